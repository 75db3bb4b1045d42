/*
 * Serves the commands that write a clan's profile. Create tests the founder, takes the price and
 * notes the founding, then has Clan.Found make the record and call back to fill the profile.
 * Change asks for a co-leader at least and writes only those fields whose parameters were sent.
 * Both share the helpers that check a value; Wording and Region throw a Refusal instead of
 * returning a bad one.
 */
using Heist;
using static Server.ClanErrors;

namespace Server;

/// <summary>Founding a clan, and changing what its profile says.</summary>
internal static class ClanCharter
{
    public const int Motifs = 16;
    public const int Patterns = 12;

    private const string RegionVolume = "clan_regions";
    private const string FoundedNote = "clans founded";

    /// <summary>Each takes a number and a record for good.</summary>
    private const int MostFoundedADay = 5;

    /// <summary>
    /// The place in this list is the layer: motif goes to badge0, pattern to badge1, colour to
    /// badge2. The limits in BadgePart stand in the same order, so the two must change together.
    /// </summary>
    private static readonly string[] FoundersBadge = ["motif", "pattern", "colour"];

    /// <summary>The first stands for all of them.</summary>
    public static IReadOnlyList<string> Regions => field ??= ReadRegions();

    [Command("create clan")]
    private static void Create(Call call)
    {
        Require(Clan.IdOf(call.Player) == "", InAnotherClan, CodeMember);
        Require(call.Player.Level >= Constants.GameGlobals.clanCreateMinLevel, Errors.Locked, CodeMember);
        Require(call.Player["clan"]["canCreate"].AsLong() != 0, Errors.Locked, CodeMember);
        Currency currency = Constants.GameGlobals.clanCreateCurrency == Constants.PaymentModel.Gold ? Currency.Gold : Currency.Cash;
        Require(call.Player.Balance(currency) >= Constants.GameGlobals.clanCreateCost, Errors.Funds, CodeMember);
        call.Charge(currency, Constants.GameGlobals.clanCreateCost);
        // Counts the notes made before this one, so five foundings pass and the sixth in a day is
        // refused.
        Require(call.Player.NotesOfADay(FoundedNote, call.Records.Now).Length < MostFoundedADay, Errors.Limit, CodeMember);
        call.Player.NoteForADay(FoundedNote, call.Records.Now);

        // Found runs this before it publishes the clan, since the register claims name, tag and
        // region from the finished profile; a name already taken throws from there.
        var clan = Clan.Found(call.Records, call.Player, profile =>
        {
            profile["name"] = Line(call, "clanName", name => RegexHelper.IsValidNickName(name, lengthCheck: true)).TrimEnd();
            profile["tag"] = Line(call, "clanTag", RegexHelper.IsValidClanTag);
            profile["description"] = Wording(call, "clanDescription", RegexHelper.IsValidDescription);
            profile["MOTD"] = "";
            profile["min_level"] = MinLevel(call, "minLevel");
            profile["private"] = call.Flag("private");
            profile["region"] = Region(call);
            foreach ((int layer, string parameter) in FoundersBadge.Index())
                profile[$"badge{layer}"] = BadgePart(call, parameter, layer);
        });
        call.Result["clanID"] = clan.Id;
    }

    /// <summary>Only what has changed is sent.</summary>
    [Command("change info", Models.Clan)]
    [Command("change badge", Models.Clan)]
    private static void Change(Call call)
    {
        Clan clan = call.AddressedClan(CodeMember);
        Require(clan.LevelOf(call.Player.Key.Uid) >= PlayerProfile.ClanMemberLevel.COLEADER_MEMBER_LVL, NotAllowed, CodeMember);
        foreach (string parameter in call.Parameters.Select(member => member.Key))
            Take(call, parameter, clan.Profile);
        // Region is the one field changed here that the register holds as well, as its shelf;
        // without a new claim, searches would keep the old one.
        if (call.Parameters.ContainsKey("region"))
            clan.Publish();
    }

    private static void Take(Call call, string parameter, Section profile)
    {
        switch (parameter)
        {
            case "desc":
                profile["description"] = Wording(call, parameter, RegexHelper.IsValidDescription);
                break;
            case "motd":
                profile["MOTD"] = Wording(call, parameter, RegexHelper.IsValidMOTD);
                break;
            case "minlvl":
                profile["min_level"] = MinLevel(call, parameter);
                break;
            case "private":
                profile["private"] = call.Flag(parameter);
                break;
            case "region":
                profile["region"] = Region(call);
                break;
            case "badge0" or "badge1" or "badge2":
                profile[parameter] = BadgePart(call, parameter, layer: parameter[^1] - '0');
                break;
        }
    }

    private static string Wording(Call call, string parameter, Func<string, bool> isValid) =>
        isValid(call.Text(parameter)) ? call.Text(parameter) : throw new Refusal(Errors.InvalidName, CodeMember);

    /// <summary>The shared rules let a last line feed pass.</summary>
    private static string Line(Call call, string parameter, Func<string, bool> isValid) =>
        Wording(call, parameter, text => isValid(text) && !text.EndsWith('\n'));

    private static long MinLevel(Call call, string parameter) => call.Int(parameter, 0, Constants.PlayerLevels.Count);

    /// <summary>
    /// The highest number is one less than the count: layer 0 allows 0 to 15, layer 1 allows 0 to
    /// 11, and layer 2 depends on the number of clan colours.
    /// </summary>
    private static long BadgePart(Call call, string parameter, int layer) =>
        call.Int(parameter, 0, new[] { Motifs, Patterns, Constants.ClanColours.Count }[layer] - 1);

    /// <summary>
    /// An empty region means the first of the list; an unknown one is refused, so the register gets
    /// no shelf outside it.
    /// </summary>
    private static string Region(Call call) =>
        call.Text("region") switch
        {
            "" => Regions[0],
            string region when Regions.Contains(region) => region,
            _ => throw new Refusal(Errors.Param),
        };

    /// <summary>
    /// Called at the first use of Regions, which then keeps the list, so later changes to the
    /// volume go unseen until a restart. Region falls back on the first key, so there must be at
    /// least one.
    /// </summary>
    private static List<string> ReadRegions()
    {
        var volume = new TextBible.Bible(RegionVolume);
        Meta.LoadCsv(RegionVolume, volume.Initialize, withTuning: false);
        return volume.GetKeys();
    }
}
