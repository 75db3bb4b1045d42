/*
 * Keeps unfinished purchases on the device, so that they outlast a restart. SaveToPrefs writes a
 * record's keys and then enters its evid in the list, ReadRecord makes a PaidPurchase of it again,
 * and RemoveFromPrefs deletes both. Changes to the list go through WriteEvids, which also flushes
 * the preferences.
 */
namespace Vq8;

// The pending purchases in the preferences: a list of evids, and seven keys for each. They belong to the server that opened them:
// another one refuses them, and a refused one is forgotten.
public sealed partial class IAP
{
    /// <summary>
    /// Computed at each use, so a change of serverMark switches to that server's records at once.
    /// With the mark "x", the sku of evid "E7" is kept under "xiap:sku:E7".
    /// </summary>
    private static string Mark => ServerMessenger.serverMark + "iap:";
    private static string EvidsKey => Mark + "evids";
    private static string SkuKey => Mark + "sku:";
    private static string ReceiptKey => Mark + "receipt:";
    private static string PriceKey => Mark + "price:";
    private static string PayloadKey => Mark + "payload:";
    private static string CurrencyKey => Mark + "currency:";
    private static string SubscriptionKey => Mark + "subscription:";
    private static string ErrorKey => Mark + "error:";

    /// <summary>
    /// Empty entries are dropped because splitting an empty text would otherwise give one empty
    /// evid. An evid must not contain a colon.
    /// </summary>
    private static string[] PendingEvids => Preferences.GetText(EvidsKey).Split(':', StringSplitOptions.RemoveEmptyEntries);

    public static void RemoveFromPrefs(string evid)
    {
        // An empty evid would address the bare key prefixes, which belong to no record.
        if (evid == "")
            return;
        foreach (string key in (string[])[SkuKey, ReceiptKey, PriceKey, PayloadKey, CurrencyKey, SubscriptionKey, ErrorKey])
            Preferences.Delete(key + evid);
        if (PendingEvids.Contains(evid))
            WriteEvids(PendingEvids.Except([evid]));
    }

    public static void RemoveFailedPurchasesPrefs()
    {
        // PendingEvids is a fresh array, so records can be removed during the loop.
        foreach (string evid in PendingEvids)
        {
            string error = Preferences.GetText(ErrorKey + evid);
            if (error == "")
                continue;
            RemoveFromPrefs(evid);
            Debug.Info($"IAB: Removed purchase evid: {evid} with error: {error}");
        }
    }

    /// <summary>
    /// Overwrites the whole record: an empty receipt or error wipes the one stored before. The
    /// payload comes from CurrentPayload, which the caller must have set.
    /// </summary>
    public void SaveToPrefs(string evid, SKU? sku, string receipt, string error)
    {
        if (sku == null)
        {
            Debug.LogError("IAB: Attempt to save null SKU to prefs");
            return;
        }
        Preferences.SetText(SkuKey + evid, sku.sku);
        Preferences.SetText(ReceiptKey + evid, receipt);
        Preferences.SetFloat(PriceKey + evid, sku.priceAmount);
        Preferences.SetText(PayloadKey + evid, CurrentPayload);
        Preferences.SetText(CurrencyKey + evid, sku.currencyCode);
        Preferences.SetInt(SubscriptionKey + evid, sku.subscription ? 1 : 0);
        Preferences.SetText(ErrorKey + evid, error);
        // The evid is listed after its keys are written. Union keeps the order and adds no
        // duplicate: "E1:E2" with E2 stays the same, with E3 it becomes "E1:E2:E3".
        WriteEvids(PendingEvids.Union([evid]));
    }

    private static void WriteEvids(IEnumerable<string> evids)
    {
        string list = string.Join(':', evids);
        // With no evids left the key is deleted instead of being kept with an empty text.
        if (list == "")
            Preferences.Delete(EvidsKey);
        else
            Preferences.SetText(EvidsKey, list);
        Preferences.Flush();
    }

    /// <summary>
    /// Price and currency come from the record and not from the catalogue, so they are those of the
    /// time of purchase.
    /// </summary>
    private static PaidPurchase ReadRecord(string evid) =>
        new(
            Preferences.GetText(SkuKey + evid),
            evid,
            Preferences.GetText(ReceiptKey + evid),
            Preferences.GetFloat(PriceKey + evid),
            Preferences.GetText(CurrencyKey + evid),
            Preferences.GetText(PayloadKey + evid),
            Preferences.GetInt(SubscriptionKey + evid) != 0
        );
}
