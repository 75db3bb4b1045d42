/*
 * Keeps the black market offers in step with the player's record and sends the market's commands.
 * LoadGreyMarketOffers and DeleteGreyMarketOffers tie each data section to an entry of
 * GreyMarketItems by its number. Purchases, update requests and prompt answers go out through Ask,
 * and the handlers pass the outcome to the caller's callback. A purchase does not touch the
 * offer's count here; that changes when the section is loaded again.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>The refresh whose goods he has seen or been told of. The record says so only once the server has answered.</summary>
    private DateTime knownStock;

    /// <summary>The offers by the number of their section, in the order in which they came.</summary>
    public OrderedDictionary<int, GreyMarketItem> GreyMarketItems { get; } = [];

    public TimeSpan TimeToRefreshMarket
    {
        get
        {
            var period = TimeSpan.FromMinutes((double)Constants.GameGlobals.blackmarketRefreshTimeMins);
            // An overdue refresh reads as zero, not as a negative time.
            TimeSpan left = Countdown.Left(GreyMarketLastRefresh + period - TimeHelper.nowDT, period);
            return left > TimeSpan.Zero ? left : TimeSpan.Zero;
        }
    }

    /// <summary>
    /// With a refresh at 12:00 and a recorded prompt at 11:00 this is true.
    /// AcknowledgedPromptViewMarket sets knownStock to 12:00, which makes it false at once, while
    /// the record still says 11:00. A refresh at 13:00 differs from knownStock and prompts again.
    /// </summary>
    public bool PromptViewMarket => GreyMarketLastRefreshPrompt < GreyMarketLastRefresh && knownStock != GreyMarketLastRefresh;
    public bool AnyGreyMarketDiscounts => GreyMarketItems.Values.Any(offer => offer is { Running: true, Available: > 0, Discount: > 0 });
    public bool AnyGreyMarketBundles => GetFirstRunningBundleOffer() != null;

    public GreyMarketItem? GetFirstRunningBundleOffer() =>
        GreyMarketItems.Values.FirstOrDefault(offer => offer is { IsBundle: true, Running: true, Available: > 0 });

    /// <summary>
    /// Finds offers that are sold out or not running too; callers that care must check Available
    /// and Running.
    /// </summary>
    public GreyMarketItem? GetOffer(string offerID) => GreyMarketItems.Values.FirstOrDefault(offer => offer.OfferID == offerID);

    public void Purchase(
        GreyMarketItem item,
        int quantity,
        HouseAdDefinition? referrer,
        Action<string?>? callback,
        BonusGachaDelegate? gachaCallback = null
    )
    {
        // The offer may have been rewritten by the time the command leaves its queue.
        string pid = item.OfferID;
        Ask(
            "gm purchase",
            IfRefused.Answered,
            json => WriteReferrer(json.Name("pid").Value(pid).Name("quantity").Value(quantity), referrer),
            OnResult
        );

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            // The command can succeed while the reply carries an error code, so both are merged
            // before anything is decided.
            error = PurchaseError(error, recv);
            bool bought = string.IsNullOrEmpty(error);
            TryGetServerReportedCost(recv, out int cashSpent, out int goldSpent);
            if (bought)
                MetaAnalytics.OnGreyMarketPurchase(item, quantity, cashSpent, goldSpent);
            // Analytics come before this check, so a purchase is reported even without a callback.
            // The bonus safe comes after it and is handed on only when there is one.
            if (!IsHeard(callback, error))
                return;
            if (bought)
                HandleBonusGacha(recv, gachaCallback);
            callback(error);
        }
    }

    public void PurchaseBlackMarketBundle(
        Constants.ProductBundle bundle,
        HouseAdDefinition? referrer,
        BundlePurchaseDelegate callback,
        BonusGachaDelegate? gachaCallback = null
    )
    {
        // IsBundle is checked as well, so a product with the same id is not bought in its place.
        // Without a match no command is sent, and the callback runs before this method returns.
        if (GreyMarketItems.Values.FirstOrDefault(offer => offer.IsBundle && offer.OfferID == bundle.productID) is { } found)
            Purchase(found, 1, referrer, error => callback(error, bundle, false), gachaCallback);
        else
            callback("ERR_GM_UNAVAIlABLE_ITEM", bundle, false);
    }

    /// <summary>The callback hears whether there are new offers.</summary>
    public void RequestGreyMarketUpdate(Action<string?, bool>? callback)
    {
        Ask("gm request update", IfRefused.Unnoticed, null, OnResult);

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            if (IsHeard(callback, error))
                callback(error, recv.Int("updated") != 0);
        }
    }

    public void AcknowledgedPromptViewMarket(bool accept, bool automatic)
    {
        // Set before the answer comes, so that the prompt does not show again while the command is
        // under way.
        knownStock = GreyMarketLastRefresh;
        Ask("gm prompt ack", IfRefused.Unnoticed);
        if (!automatic)
            MetaAnalytics.OnUserBlackMarketPrompt(accept);
    }

    public void ReportGreyMarketStats()
    {
        // Lets a report through only when there has been a refresh since the last one.
        if (GreyMarketLastRefresh <= GreyMarketLastReport)
            return;
        MetaAnalytics.OnReportGreyMarketStats();
        // The empty handler drops the error on purpose; Commands.Send logs it for a command that
        // has no handler.
        Ask("gm reported stats", IfRefused.Unnoticed, null, static (_, _) => { });
    }

    public void DevGreyMarketForceTimer(Action<string?>? callback) =>
        Ask("dev gm force timer", IfRefused.Answered, null, PassError(callback));

    public void DevGreyMarketForcePopup(Action<string?>? callback)
    {
        // Forgets the local acknowledgement, which would otherwise keep PromptViewMarket false for
        // the current refresh.
        knownStock = default;
        Ask("dev gm force popup", IfRefused.Answered, null, PassError(callback));
    }

    private static Commands.ReplyHandler PassError(Action<string?>? callback) =>
        (error, _) =>
        {
            if (IsHeard(callback, error))
                callback(error);
        };

    private void LoadGreyMarketOffers(DataSection ds)
    {
        if (NumberOf(ds) is not { } number)
            return;
        // An existing offer is updated in place: Update needs its old values as fallbacks, and
        // references to it and its position in the order stay valid.
        GreyMarketItems.TryAdd(number, new GreyMarketItem());
        GreyMarketItems[number].Update(ds);
    }

    private void DeleteGreyMarketOffers(DataSection ds)
    {
        if (NumberOf(ds) is { } number)
            GreyMarketItems.Remove(number);
    }

    private static int? NumberOf(DataSection ds) => (int?)Decimal(ds.id);
}
