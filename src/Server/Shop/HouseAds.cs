using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>
/// The game's adverts for its own offers, each for three days or until he has bought: two mixed bundles, which are sold nowhere else, and a
/// pack of gold, which the store always has.
/// </summary>
internal static class HouseAds
{
    private const string Prefix = PlayerProfile.HouseAdSectionPrefix + "_";
    private const string BundlePrefix = "offer_";
    private const string CountersSection = "houseAds";
    private const string TurnNote = "advert turn";
    private const long Run = 3 * TimeSpan.MillisecondsPerDay;
    private const int BundlesAtOnce = 2;

    private static readonly string[] Counters = ["seen", "opened", "conversions", "firstShown"];

    public static void Rotate(Record player, long now)
    {
        if (player.SectionsNamed(Prefix).Any(ad => Vq8.Countdown.Left(EndOf(ad) - now, Run) > 0))
            return;
        foreach (Section over in player.SectionsNamed(Prefix).ToArray())
            player.Delete(over.Name);
        foreach (string counter in Counters)
            player[CountersSection][counter] = new JsonObject();

        long turn = player.CountUp(TurnNote) - 1;
        foreach (ProductBundle bundle in InTurn(Combos.For(player, BundlePrefix), turn, BundlesAtOnce))
            Post(player, now, "bundle_popup", bundle, $"{bundle.nameVolume}/{bundle.textKey}");

        // The popup of a pack finds its bonus bundle under the pack's own id.
        CurrencySKU[] packs = [.. Currencies.GoldSKUs.Where(pack => pack.available && pack.bonusBundleID == pack.productID)];
        foreach (ProductBundle bonus in InTurn(packs, turn, 1).Select(pack => FetchBundle(pack.productID)).OfType<ProductBundle>())
            Post(player, now, "iap_popup", bonus, $"cash_gold_sku_name_text/{bonus.productID}");
    }

    public static bool Offers(Record player, ProductBundle bundle, long now) => FindOffer(player, bundle, now) is not null;

    /// <summary>The server does not wait for the client to report that an offer has been taken.</summary>
    public static void NoteSale(Record player, ProductBundle bundle, long now)
    {
        if (FindOffer(player, bundle, now) is { } id)
            Count(player, "conversions", id, _ => 1);
    }

    /// <summary>An advert that counts as opened is not shown, and sells nothing.</summary>
    public static void TakeDownUnwanted(Record player)
    {
        foreach (Section ad in player.SectionsNamed(Prefix).ToArray())
        {
            bool isSold = player[CountersSection]["conversions"].HasMember(IdOf(ad));
            if (isSold || (FetchBundle(SubjectOf(ad)) is { category: BundleType.ComboPack } bundle && !Combos.Suits(player, bundle)))
                Count(player, "opened", IdOf(ad), _ => 1);
        }
    }

    [Command("house ad seen")]
    private static void NoteSeen(Call call) => Count(call, "seen", times => times + 1);

    [Command("house ad opened")]
    private static void NoteOpened(Call call) => Count(call, "opened", _ => 1);

    [Command("house ad first shown")]
    private static void NoteFirstShown(Call call) => Count(call, "firstShown", time => time > 0 ? time : call.Records.Now);

    [Command("house ad converted")]
    private static void NoteConverted(Call call) => Count(call, "conversions", _ => 1);

    private static IEnumerable<T> InTurn<T>(T[] all, long turn, int count) =>
        Enumerable.Range(0, Math.Min(count, all.Length)).Select(i => all[(turn * count + i) % all.Length]);

    private static void Post(Record player, long now, string action, ProductBundle bundle, string title)
    {
        // The client calls what one sale ends "once only", and counts down to an end that it knows. A pack has neither.
        bool isOnlyHere = bundle.category == BundleType.ComboPack;
        long id = player.CountUp("adverts");
        Section ad = player[Prefix + id];
        ad["imageurl"] = bundle.productID + ".png";
        ad["actions"] = new JsonObject { ["screen"] = $"{action}/{bundle.productID}" };
        ad["attrs"] = new JsonArray(
            new JsonObject { ["id"] = "role", ["value"] = nameof(HouseAdDefinition.Role.Thief) },
            new JsonObject { ["id"] = "maxConversions", ["value"] = isOnlyHere ? 1 : int.MaxValue },
            new JsonObject { ["id"] = "text", ["value"] = title }
        );
        ad[isOnlyHere ? "tots" : "until"] = now + Run;
        ad["order"] = id;
    }

    private static long EndOf(Section ad) => Math.Max(ad["tots"].AsLong(), ad["until"].AsLong());

    private static string IdOf(Section ad) => ad.Name[Prefix.Length..];

    /// <summary>The id of the bundle that a click opens.</summary>
    private static string SubjectOf(Section ad) => ad["actions"]?["screen"].AsText().Split('/')[^1] ?? "";

    /// <summary>The id of the advert that still has this bundle for sale.</summary>
    private static string? FindOffer(Record player, ProductBundle bundle, long now) =>
        player
            .SectionsNamed(Prefix)
            .Where(ad => now <= EndOf(ad) && SubjectOf(ad) == bundle.productID)
            .Select(IdOf)
            .FirstOrDefault(id => !player[CountersSection]["opened"].HasMember(id));

    /// <summary>An advert may be taken down while the report about it is on its way; that report is let pass.</summary>
    private static void Count(Call call, string counter, Func<long, long> change)
    {
        string id = call.Int("hadId").ToString(CultureInfo.InvariantCulture);
        if (call.Player.Find(Prefix + id) is not null)
            Count(call.Player, counter, id, change);
    }

    private static void Count(Record player, string counter, string id, Func<long, long> change)
    {
        JsonObject counts = player[CountersSection][counter] as JsonObject ?? [];
        counts[id] = change(counts[id].AsLong());
        player[CountersSection][counter] = counts;
    }
}
