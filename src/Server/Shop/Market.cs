/*
 * Keeps each player's offers as numbered sections of his record, and the time of the last refresh
 * in his profile. RefreshIfDue draws a new set when there is none or the old one has run out;
 * Purchase sells from those sections and counts what is sold against each offer's stock. The
 * prompt and report commands copy the refresh time into keys of their own, which thus name the
 * stock they were about and not the moment of the command.
 */
using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>The black market: a few offers for each player, replaced every few hours.</summary>
internal static class Market
{
    private const string Prefix = PlayerProfile.GreyMarketOfferPrefix + "_";
    private const string LastRefresh = "lastMarketRefresh";
    private const string LastPrompt = "lastMarketPrompt";
    private const string LastReport = "lastMarketReport";
    private const string Unavailable = "ERR_GM_UNAVAIlABLE_ITEM";

    /// <summary>A client's clock may reach the hour a little before the server's.</summary>
    private const long Leeway = 5000;

    /// <summary>
    /// Multiplied before it is cut to a whole number, so that a fraction of a minute counts.
    /// </summary>
    private static long Period => (long)(GameGlobals.blackmarketRefreshTimeMins * (double)TimeSpan.MillisecondsPerMinute);

    public static bool RefreshIfDue(Record player, long now)
    {
        Section profile = player["profile"];
        bool isStocked = player.SectionsNamed(Prefix).Any();
        // With a period of 60000, stock drawn at 0 is kept at 54999 and replaced from 55000 on.
        long refreshed = profile[LastRefresh].AsLong();

        // Goods that a clock put out while it was ahead, however little, are not for sale yet.
        if (isStocked && refreshed <= now && refreshed + Period - now > Leeway)
            return false;

        // Drawn in full before any section is overwritten, so the draw still finds the old offers
        // in the record.
        MarketOffer[] offers = [.. new MarketStock(player).Draw()];
        JsonObject timesOffered = player.NotedObject("market");
        for (int i = 0; i < offers.Length; i++)
        {
            Section section = player[Prefix + (i + 1)];
            offers[i].WriteTo(section);
            timesOffered[offers[i].Id] = timesOffered[offers[i].Id].AsLong() + 1;
            section["timesOffered"] = timesOffered[offers[i].Id].AsLong();
            // The first one drawn ranks highest: three offers get 3, 2 and 1.
            section["priority"] = offers.Length - i;
            // Sections are used again under the same numbers, and would otherwise keep the old
            // count.
            section["purchased"] = 0;
            section["startsAt"] = now - Leeway;
            section["endsOn"] = now + Period;
        }
        // A smaller draw leaves old sections over: after 5 offers, a draw of 3 deletes two. Skip
        // relies on the sections coming in the order of their numbers, and the array lets them be
        // deleted while looping.
        foreach (Section stale in player.SectionsNamed(Prefix).Skip(offers.Length).ToArray())
            player.Delete(stale.Name);
        player.NoteObject("market", timesOffered);

        // By a clock that was ahead, the player has been told of goods to come.
        if (profile[LastRefresh].AsLong() > now)
            profile[LastPrompt] = profile[LastReport] = 0;
        // Written last, because the check above needs the earlier time.
        profile[LastRefresh] = now;
        return true;
    }

    /// <summary>Leaves no more of anything than the player has a use for.</summary>
    public static void TakeBackUnwanted(Record player)
    {
        foreach (Section section in player.SectionsNamed(Prefix))
        {
            var offer = MarketOffer.Read(section);
            // A single product is limited by number, but a bundle keeps all its stock or loses
            // what is left of it.
            int wanted =
                FetchCommodity(offer.Id) is { } product ? Wares.Wanted(player, product)
                : FetchBundle(offer.Id) is { } bundle && Combos.Suits(player, bundle) ? offer.Stock
                : 0;
            int purchased = (int)section["purchased"].AsLong();
            // What he has bought stays counted: with a stock of 5, 2 bought and 1 wanted, the new
            // limit is 3, which leaves one to buy.
            section["maxAmount"] = purchased + Math.Min(offer.Stock - purchased, wanted);
        }
    }

    [Command("gm request update")]
    private static void Update(Call call) => call.Result["updated"] = RefreshIfDue(call.Player, call.Records.Now);

    [Command("gm purchase")]
    private static void Purchase(Call call)
    {
        string id = call.Text("pid");
        int quantity = (int)call.Int("quantity", least: 1);
        long now = call.Records.Now;
        Section section = call.Player.SectionsNamed(Prefix)
            .FirstOrDefault(offer => offer["offerID"].AsText() == id && now < offer["endsOn"].AsLong())
            ?? throw new Refusal(Unavailable);
        var offer = MarketOffer.Read(section);
        int purchased = (int)section["purchased"].AsLong();
        if (quantity > offer.Stock - purchased)
            throw new Refusal(Errors.Limit);

        // The price depends on how many he had bought before this purchase as well as on the
        // quantity.
        int price = MarketPrice(offer.PriceBase, offer.PriceStep, purchased, quantity);
        section["purchased"] = purchased + quantity;
        if (offer.IsBundle)
        {
            ProductBundle bundle = FetchBundle(id) ?? throw new Refusal(Unavailable);
            // A bundle's discount is its own at this moment; a single product's is the one stored
            // with the offer.
            call.Charge(offer.Currency, Discounted(price, bundle.DiscountAt(call.Records.UtcNow)));
            call.Deliver(bundle, quantity);
        }
        else
        {
            call.Charge(offer.Currency, Discounted(price, offer.Discount));
            call.Deliver([(FetchCommodity(id) ?? throw new Refusal(Unavailable), quantity)]);
        }
    }

    [Command("gm prompt ack")]
    private static void NotePrompt(Call call) => CatchUp(call, LastPrompt);

    [Command("gm reported stats")]
    private static void NoteReport(Call call) => CatchUp(call, LastReport);

    /// <summary>
    /// Puts the last refresh a whole period back, so no time is left and the next check draws new
    /// stock.
    /// </summary>
    [Command("dev gm force timer")]
    private static void ForceTimer(Call call) => Developer(call)["profile"][LastRefresh] = call.Records.Now - Period;

    [Command("dev gm force popup")]
    private static void ForcePopup(Call call) => Developer(call)["profile"][LastPrompt] = 0;

    /// <summary>Among strangers, a market that can be refilled at will would have no limits.</summary>
    private static Record Developer(Call call) => call.Settings.IsPublic ? throw new Refusal(Errors.Locked) : call.Player;

    private static void CatchUp(Call call, string key) => call.Player["profile"][key] = call.Player["profile"][LastRefresh];
}
