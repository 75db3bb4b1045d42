/*
 * Takes a purchase from the dialog to the listener, with a file that remembers what was paid.
 * Initialize prices the wanted products and posts Start, which reports a failure or the ready
 * store and then hands over this server's unfinished purchases. InitiatePurchase opens the dialog,
 * OnChosen stores the payment before anything is delivered, and HandOver gives it to the listener.
 * A record leaves the file when the listener answers Complete or ConfirmPendingPurchase is called,
 * so an interrupted delivery is repeated at a later start.
 */
using System.Globalization;

namespace Heist;

/// <summary>The desktop's store, which takes play money. A purchase is kept in a file from its payment until the game calls it complete.</summary>
public sealed class DesktopStore
{
    /// <summary>The code that the standard keeps for what is no real currency.</summary>
    private const string CURRENCY = "XTS";

    public const string PAID_LINE = "Paid in play money: ";

    private static readonly StoredList<Paid> Unfinished = new("purchases.json");

    private readonly IStoreListener listener;
    /// <summary>
    /// True from the opening of the dialog until its answer, so that only one purchase is asked
    /// about at a time.
    /// </summary>
    private bool isAsking;

    static DesktopStore() => World.ShuttingDown += () => Fault = Faults.None;

    private DesktopStore(List<StoreProduct> products, IStoreListener listener) => (Products, this.listener) = (products, listener);

    public enum Faults
    {
        None,

        /// <summary>Does not start.</summary>
        Failing,
        Silent,

        /// <summary>Does not sell the first product asked for.</summary>
        Missing,
        Declined,
    }

    public enum StartFailure
    {
        PurchasingUnavailable,
        NoProductsAvailable,
        AppNotKnown,
    }

    public enum PurchaseFailure
    {
        UserCancelled,

        /// <summary>The player chose to finish later. It is paid, and the game need not complain.</summary>
        CancelledUntilNextStart,
        ProductUnavailable,
        ExistingPurchasePending,
        PaymentDeclined,
    }

    public enum Processing
    {
        Complete,
        Pending,
    }

    public static Faults Fault { get; set; }

    public IReadOnlyList<StoreProduct> Products { get; }

    /// <param name="wanted">Only their ids and kinds are read.</param>
    public static void Initialize(IStoreListener listener, IEnumerable<StoreProduct> wanted)
    {
        Dictionary<string, decimal> prices = ReadPrices();
        // A product left unpriced keeps its price of 0 and therefore counts as not available.
        List<StoreProduct> products =
        [
            .. wanted.Select((product, index) => index == 0 && Fault == Faults.Missing ? product : Priced(product, prices)),
        ];
        // When silent, the listener hears neither success nor failure. Otherwise Start is posted,
        // so that Initialize has returned before the first callback.
        if (Fault != Faults.Silent)
            World.Post(new DesktopStore(products, listener).Start);
    }

    public void InitiatePurchase(string productId, string payload)
    {
        StoreProduct product = Find(productId);
        if (isAsking || !product.AvailableToPurchase)
        {
            PurchaseFailure reason = isAsking ? PurchaseFailure.ExistingPurchasePending : PurchaseFailure.ProductUnavailable;
            // Posted, so that the caller is out of InitiatePurchase before it hears of the
            // failure.
            World.Post(() => listener.OnPurchaseFailed(product, reason));
            return;
        }
        isAsking = true;
        StoreDialog.Ask(product, choice => OnChosen(choice, product, payload));
    }

    /// <summary>Completes a purchase that was left pending.</summary>
    public void ConfirmPendingPurchase(StoreProduct product) =>
        Unfinished.Write(Unfinished.Read().Where(paid => paid.TransactionId != product.TransactionId));

    /// <summary>
    /// With no price file the table is empty, so no product gets a price from it.
    /// </summary>
    private static Dictionary<string, decimal> ReadPrices() =>
        JsonRecords.Read<Dictionary<string, decimal>>(DataFiles.ReadText("tables/play_money_prices.json") ?? "{}");

    private static StoreProduct Priced(StoreProduct product, Dictionary<string, decimal> prices)
    {
        if (!prices.TryGetValue(product.Id, out decimal price))
            return product;
        // The invariant culture fixes the decimal point: 4.5 becomes "4.50" on every system.
        return product with
        {
            Title = Texts.Get("cash_gold_sku_name_text", product.Id),
            Description = Constants.Currencies.GetDescription(product.Id),
            Price = price,
            PriceText = Texts.Format("desktop_text", "STORE_PRICE", price.ToString("0.00", CultureInfo.InvariantCulture)),
            CurrencyCode = CURRENCY,
        };
    }

    /// <summary>
    /// An unfinished purchase may name a product that is no longer listed. It gets a bare product
    /// with its id, which can be handed over but, having no price, not bought.
    /// </summary>
    private StoreProduct Find(string id) => Products.FirstOrDefault(product => product.Id == id) ?? new StoreProduct(id);

    private void Start()
    {
        if (Fault == Faults.Failing)
        {
            listener.OnInitializeFailed(StartFailure.PurchasingUnavailable, "the store is switched off");
        }
        else if (!Products.Any(product => product.AvailableToPurchase))
        {
            listener.OnInitializeFailed(StartFailure.NoProductsAvailable, "none of the products has a price");
        }
        else
        {
            // The listener must have the store before old purchases reach it. FindAll makes a list
            // of its own, so HandOver can rewrite the file during the loop.
            listener.OnInitialized(this);
            Unfinished.Read().FindAll(paid => paid.Server == ServerMessenger.serverMark).ForEach(HandOver);
        }
    }

    private void OnChosen(StoreDialog.Choice choice, StoreProduct product, string payload)
    {
        // Cleared before any callback, so the listener may start another purchase from within it.
        isAsking = false;
        // A new id for each attempt tells two purchases of the same product apart. The payment
        // counts only once the record is stored; if writing fails, the purchase is reported as
        // declined.
        var paid = new Paid(product.Id, Guid.NewGuid().ToString("N"), payload, ServerMessenger.serverMark);
        if (choice == StoreDialog.Choice.Cancel)
            listener.OnPurchaseFailed(product, PurchaseFailure.UserCancelled);
        else if (Fault == Faults.Declined || !Unfinished.Write(Unfinished.Read().Append(paid)))
            listener.OnPurchaseFailed(product, PurchaseFailure.PaymentDeclined);
        else
            OnPaid(paid, finishesLater: choice == StoreDialog.Choice.FinishLater);
    }

    /// <summary>
    /// The record is in the file by now. Finishing later therefore only reports the delay, and the
    /// next Start on the same server hands the purchase over.
    /// </summary>
    private void OnPaid(Paid paid, bool finishesLater)
    {
        Debug.ILog(PAID_LINE + paid.ProductId);
        if (finishesLater)
            listener.OnPurchaseFailed(Find(paid.ProductId), PurchaseFailure.CancelledUntilNextStart);
        else
            HandOver(paid);
    }

    private void HandOver(Paid paid)
    {
        string receipt = JsonRecords.Write(
            new
            {
                Store = "PlayMoney",
                TransactionID = paid.TransactionId,
                paid.Payload,
            }
        );
        if (
            listener.ProcessPurchase(Find(paid.ProductId) with { Receipt = receipt, TransactionId = paid.TransactionId })
            == Processing.Complete
        )
        {
            // The file is read again here because the listener may have changed it during the
            // call. Records compare by all their fields, so only this purchase goes; one answered
            // with Pending stays until it is confirmed.
            Unfinished.Write(Unfinished.Read().Where(other => other != paid));
        }
    }

    /// <param name="Server">On which the purchase was opened. No other can finish it.</param>
    private sealed record Paid(string ProductId, string TransactionId, string Payload, string Server = "");
}
