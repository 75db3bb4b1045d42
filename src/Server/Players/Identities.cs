using Heist;

namespace Server;

/// <summary>
/// Links accounts to a person's game-services identity. An account is linked only by somebody who has proved the identity and holds the account's
/// token, and a token is given only for an account linked to the identity that this session has proved. Neither code nor token is stored.
/// </summary>
internal static class Identities
{
    public const string LogIn = "vq8gpslogin";

    private const string GetToken = "vq8gettoken";
    private const string Model = "identity";
    private const string ProvedNote = "identity";
    private const string DefaultNote = "default";
    private const string AccountPrefix = "account:";
    private const string TokenOwner = "tokenOf";
    private const int ShortestCode = 32;

    /// <summary>For a sign-in that comes without an account: the one that this person played last, with a new token.</summary>
    public static Record? Welcome(Transaction records, Session session, Request request)
    {
        JsonNode? parameters = request.Payload["_custom"];
        if (request.Id != LogIn || ProvedBy(parameters) is not { } key || records.Find(key) is not { } identity)
            return null;
        string last = parameters.Member("lastUid").AsText();
        Record? player = records.Find(RecordKey.User(IsLinked(identity, last) ? last : identity.GetNote(DefaultNote)));
        if (player is not null)
            Tokens.Issue(records, player, session);
        return player;
    }

    /// <summary>A result is kept with its receipt, so a token is put into it only as it is sent.</summary>
    public static JsonObject Reveal(Transaction records, Session session, Request request, JsonObject result) =>
        request.Id == GetToken && records.Find(RecordKey.User(result[TokenOwner].AsText())) is { } owner
            ? new JsonObject { ["userToken"] = Tokens.Derive(records, owner, session) }
            : result;

    [Command(LogIn)]
    private static void SignIn(Call call)
    {
        RecordKey key = ProvedBy(call.Parameters) ?? throw new Refusal(Errors.Token);
        call.Records.FindOrCreate(call.Peer.Session!.Key).SetNote(ProvedNote, key.Uid);
        MakeDefault(call.Records, call.Records.FindOrCreate(key), call.Player);
    }

    [Command(GetToken)]
    private static void GiveToken(Call call)
    {
        string uid = call.Text("userId");
        if (!IsLinked(Proved(call), uid) || call.Records.Find(RecordKey.User(uid)) is not { } account)
            throw new Refusal(Errors.Token);
        Tokens.Issue(call.Records, account, call.Peer.Session!);
        call.Result[TokenOwner] = uid;
    }

    /// <summary>The account that was left is linked too, so that the player can come back to it.</summary>
    [Command("vq8setdefgpsid")]
    [Command("vq8setdefgcid")]
    private static void SetDefault(Call call)
    {
        Record identity = Proved(call);
        if (call.Parameters.ContainsKey("refUid") && call.Text("refUid") is var left && !IsLinked(identity, left))
        {
            if (call.Records.Find(RecordKey.User(left)) is not { } account || !Tokens.Opens(call.Text("refToken"), account))
                throw new Refusal(Errors.Token);
            Link(call.Records, identity, account);
        }
        MakeDefault(call.Records, identity, call.Player);
    }

    private static RecordKey? ProvedBy(JsonNode? parameters) =>
        parameters.Member("code").AsText() is { Length: >= ShortestCode } code
        && GameServices.IdProvedBy(code) == parameters.Member("gpsid").AsText()
            ? new RecordKey(Model, GameServices.IdProvedBy(code))
            : null;

    private static Record Proved(Call call) =>
        call.Records.Find(new RecordKey(Model, call.Records.FindOrCreate(call.Peer.Session!.Key).GetNote(ProvedNote)))
        ?? throw new Refusal(Errors.Token);

    private static bool IsLinked(Record identity, string uid) => identity.GetNote(AccountPrefix + uid) != "";

    private static void Link(Transaction records, Record identity, Record account)
    {
        identity.SetNote(AccountPrefix + account.Key.Uid, "linked");
        Traces.Leave(records, identity, account, Unlink);
    }

    private static void MakeDefault(Transaction records, Record identity, Record account)
    {
        Link(records, identity, account);
        identity.SetNote(DefaultNote, account.Key.Uid);
    }

    private static void Unlink(Record identity, string uid)
    {
        identity.SetNote(AccountPrefix + uid, "");
        if (identity.GetNote(DefaultNote) == uid)
            identity.SetNote(DefaultNote, identity.Notes.Keys.FirstOrDefault(IsAccount, AccountPrefix)[AccountPrefix.Length..]);

        static bool IsAccount(string note) => note.StartsWith(AccountPrefix, StringComparison.Ordinal);
    }
}
