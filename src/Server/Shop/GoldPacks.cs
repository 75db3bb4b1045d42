using Heist;
using static Heist.Constants;

namespace Server;

/// <summary>
/// Gold that is bought in the store. A purchase is opened here, paid there and finished here, and pays out once however often it is
/// finished. The store deals in play money, so its receipt is no proof and its price is only kept for the player's history.
/// </summary>
internal static class GoldPacks
{
    private const string PurchasesNote = "purchases";
    private const string MappingPrefix = PlayerProfile.IAPOfferPrefix + "_";
    private const string HistoryPrefix = PlayerProfile.IAPSectionPrefix + "_";
    private const int PurchasesKept = 50;
    private const int HistoryKept = 100;

    /// <summary>One that is begun may have been paid, and be shown only at the next start.</summary>
    private const int OpenPurchasesKept = 1000;
    private const double HighestPrice = 1_000_000;

    /// <summary>A mask that he already has is replaced, in a pack's bonus, by the best that he lacks, up to its own quality.</summary>
    public static void ReplaceOwnedBonuses(Record player)
    {
        foreach ((int index, CurrencySKU pack) in Currencies.GoldSKUs.Index())
        {
            JsonObject replaced = [];
            foreach (ThiefMask owned in FetchBundle(pack.bonusBundleID)?.contents.Keys.OfType<ThiefMask>().Where(Has) ?? [])
            {
                IEnumerable<ThiefMask> others = ThiefMaskList.Where(mask => mask.available && mask.quality <= owned.quality && !Has(mask));
                if (others.MaxBy(mask => mask.quality) is { } other)
                    replaced[owned.productID] = other.productID;
            }
            string name = MappingPrefix + (index + 1);
            if (replaced.Count == 0)
                player.Delete(name);
            else
                (player[name]["linkid"], player[name]["items"]) = (pack.bonusBundleID, replaced);
        }

        bool Has(ThiefMask mask) => player.Owns(mask.productID);
    }

    [Command("vq8 iap begin")]
    private static void Begin(Call call)
    {
        if (Currencies.FindGoldSKU(call.Text("sku")) is not { available: true } pack)
            throw new Refusal(Errors.NotOwned);
        string evid = $"{call.Player.Key.Uid}-{call.Player.CountUp("purchases begun")}";
        JsonObject purchases = call.Player.NotedObject(PurchasesNote);
        purchases[evid] = new JsonObject { ["sku"] = pack.productID };
        List<IGrouping<bool, string>> kinds = [.. purchases.GroupBy(each => each.Value!["result"] is null, each => each.Key)];
        foreach (IGrouping<bool, string> alike in kinds)
        {
            foreach (string old in alike.SkipLast(alike.Key ? OpenPurchasesKept : PurchasesKept))
                purchases.Remove(old);
        }
        call.Player.NoteObject(PurchasesNote, purchases);
        call.Result["evid"] = evid;
    }

    [Command("vq8 iap finish")]
    private static void Finish(Call call)
    {
        JsonObject purchases = call.Player.NotedObject(PurchasesNote);
        JsonNode purchase = purchases[call.Text("evid")] ?? throw new Refusal(Errors.NotOwned);
        if (purchase["sku"].AsText() != call.Text("sku") || call.Text("receipt") == "")
            throw new Refusal(Errors.Param);

        if (purchase["result"] is JsonObject first)
        {
            call.Tell(first);
            return;
        }
        CurrencySKU pack = Currencies.FindGoldSKU(call.Text("sku")) ?? throw new Refusal(Errors.NotOwned);
        Deliver(call, pack);
        AddToHistory(call, pack);
        purchase["result"] = call.Result.DeepClone();
        call.Player.NoteObject(PurchasesNote, purchases);
    }

    private static void Deliver(Call call, CurrencySKU pack)
    {
        Record player = call.Player;
        player.Gain(Currency.Gold, pack.amount);
        player.Count("goldBought", pack.amount);
        if (FetchBundle(pack.bonusBundleID) is not { } bonus)
            return;

        JsonNode? replaced = player
            .SectionsNamed(MappingPrefix)
            .FirstOrDefault(mapping => mapping["linkid"].AsText() == bonus.productID)
            ?["items"];
        call.Deliver(
            bonus.contents.Select(part =>
                (Commodities.GetValueOrDefault(replaced?[part.Key.productID].AsText() ?? "") ?? part.Key, part.Value.quantity)
            )
        );
        HouseAds.NoteSale(player, bonus, call.Records.Now);
    }

    private static void AddToHistory(Call call, CurrencySKU pack)
    {
        // A strange price or currency must not cost him what he has paid for.
        Record player = call.Player;
        double price = Math.Round(Math.Clamp(call.Parameters["price"].AsDouble(), 0, HighestPrice), 2);
        string currency = call.Parameters["currency"].AsText();

        // The client files the history by time, and two purchases of one moment would hide each other.
        long latest = player.SectionsNamed(HistoryPrefix).Select(earlier => earlier["ts"].AsLong()).DefaultIfEmpty().Max();
        Section entry = player[HistoryPrefix + (player["profile"]["iaps"].AsLong() % HistoryKept + 1)];
        entry["rcpt_name"] = pack.productID;
        entry["ts"] = Math.Max(call.Records.Now, latest + 1);
        entry["currency"] = currency.Length == 3 && currency.All(char.IsAsciiLetterUpper) ? currency : pack.sku.currencyCode;
        entry["price"] = price;
        entry["priceGBP"] = price;
        player["profile"].Add("iaps", 1);

        double spent = player.SectionsNamed(HistoryPrefix).Sum(each => each["priceGBP"].AsDouble());
        int spender = spent >= AdsConstants.highSpendThreshold ? 2 : 1;
        player["monetizedAds"]["spenderType"] = Math.Max(spender, player["monetizedAds"]["spenderType"].AsLong());
    }
}
