namespace Server;

/// <summary>The refusals of clan commands, and the members of a reply in which their callers look for them.</summary>
internal static class ClanErrors
{
    public const string CodeMember = "errCode";
    public const string ResultMember = "result";

    public const string Full = "clan_full";
    public const string Private = "clan_private";
    public const string Busy = "clan_busy";
    public const string LowLevel = "clan_low_level";
    public const string CannotJoin = "clan_cannot_join";
    public const string InAnotherClan = "CLAN_ALREADY_ACCEPTED";
    public const string NameTaken = "clan_name_taken";
    public const string NotAllowed = "clan_not_allowed";
    public const string NoMember = "clan_no_member";

    public static void Require(bool condition, string code, string member = ResultMember)
    {
        if (!condition)
            throw new Refusal(code, member);
    }

    /// <summary>The clan whose record the command was sent on.</summary>
    public static Clan AddressedClan(this Call call, string member = ResultMember) =>
        Clan.Find(call.Records, call.Record.Key.Uid) ?? throw new Refusal(Errors.Disbanded, member);
}
