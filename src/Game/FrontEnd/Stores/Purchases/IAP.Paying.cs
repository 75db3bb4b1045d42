/*
 * Takes a purchase from the request to its end. Purchase checks it, Begin has the server open it
 * under an evid, AskStore records it and sends the player to the store, and OnPurchaseComplete
 * hands the answer to AfterStore, which passes a paid one to Finish. OnPurchaseCompleted is the
 * single slot for the purchase at the store, and CurrentSku and CurrentPayload belong to it. Store
 * products that arrive while finishInProgress is set wait in heldBack until TakeUpHeldBack.
 */
namespace Vq8;

// From the server's opening of a purchase to the store's answer. The store is asked for one purchase at a time.
public sealed partial class IAP
{
    /// <summary>What the store handed over while the server was judging another purchase.</summary>
    private readonly Queue<StoreProduct> heldBack = [];

    /// <summary>
    /// The continuation of the purchase now at the store. Not null means that the store is taken,
    /// so AskStore refuses a second one.
    /// </summary>
    private PurchaseDelegate? OnPurchaseCompleted;
    private string? CurrentSku;
    /// <summary>
    /// SaveToPrefs writes this field into the record instead of taking a parameter, so it has to be
    /// right before each call.
    /// </summary>
    private string CurrentPayload = "";

    /// <summary>It is the player who is waited for, not the server.</summary>
    public bool IsAtTheTill => OnPurchaseCompleted != null && heldBack.Count == 0;

    public void Purchase(string sku, PurchaseDelegate callback) => Purchase(sku, "", callback);

    /// <summary>
    /// onComplete hears first, then callback. A refusal such as "not ready" reaches onComplete as
    /// "error:not ready"; a null receipt counts as cancelled.
    /// </summary>
    public void Purchase(string sku, OnPurchaseCompleteCallback onComplete, PurchaseDelegate callback) => Purchase(sku, (receipt, reply) =>
        {
            onComplete(receipt?.RawData ?? "error", receipt?.Cancelled ?? true);
            callback(receipt, reply);
        });

    /// <summary>Calls back once, at the end; every failure comes as an error receipt.</summary>
    public void Purchase(string sku, string payload, PurchaseDelegate callback)
    {
        void Refuse(string logged, string errorText)
        {
            Debug.LogError(logged);
            callback(CreateErrorReceipt(sku, errorText), null);
        }

        // A refusal calls back before Purchase returns, with a null reply because the server was
        // not asked.
        if (!CanPurchase())
            Refuse("IAB: cannot do purchases just now", "not ready");
        else if (FindSKU(sku, searchStore: false) is not { } product)
            Refuse($"IAB: invalid SKU {sku}", $"invalid SKU {sku}");
        else if (product.subscription)
            Refuse("IAB: cannot purchase subscriptions", "subscriptions not suppported");
        else
            Begin(product, payload, callback);
    }

    public DesktopStore.Processing ProcessPurchase(StoreProduct product)
    {
        // Pending leaves the product open at the store. TakeUpHeldBack must confirm it later.
        if (finishInProgress)
        {
            heldBack.Enqueue(product);
            return DesktopStore.Processing.Pending;
        }
        // Complete may only be returned after this call, because this is where KeepPaid writes the
        // receipt to the preferences.
        OnPurchaseComplete(ComposeReceipt(product));
        return DesktopStore.Processing.Complete;
    }

    /// <summary>
    /// The reason is put in lower case because CreateErrorReceipt looks for "cancel" with a
    /// case-sensitive match.
    /// </summary>
    public void OnPurchaseFailed(StoreProduct product, DesktopStore.PurchaseFailure reason) =>
        OnPurchaseComplete(ErrorPrefix + reason.ToString().ToLowerInvariant());

    /// <summary>The store has answered. A paid receipt is on the device before the server is told.</summary>
    public void OnPurchaseComplete(string text)
    {
        // This must run before the fields are cleared below, since an error receipt gets its
        // product from CurrentSku.
        IReceipt receipt = ReadReceipt(text);
        if (receipt is { Error: false, EVID: not "" })
            KeepPaid(receipt);

        if (OnPurchaseCompleted is { } waiting)
        {
            // The slot is emptied before the continuation runs, so that the continuation can start
            // another purchase without being told that one is in progress.
            OnPurchaseCompleted = null;
            CurrentSku = null;
            CurrentPayload = "";
            waiting(receipt, null);
        }
        else
        {
            // Nobody waits for this answer, for instance when the store delivers a purchase from
            // an earlier run. A paid one asks for a retry; an error leaves the flag as it was.
            retryLastPurchase |= !receipt.Error;
        }
    }

    private void KeepPaid(IReceipt receipt)
    {
        string sku = string.IsNullOrEmpty(CurrentSku) ? receipt.ProductID : CurrentSku;
        if (FindSKU(sku, searchStore: false) is not { } product)
        {
            Debug.LogErrorf("IAB: SKU {0} not found.", sku);
            return;
        }
        // The payload is read back from the record because SaveToPrefs is about to write
        // CurrentPayload over it. For a purchase from an earlier run the field is empty, and the
        // stored payload would be lost.
        CurrentPayload = Preferences.GetText(PayloadKey + receipt.EVID);
        SaveToPrefs(receipt.EVID, product, receipt.RawData, "");
    }

    private void Begin(SKU product, string payload, PurchaseDelegate callback)
    {
        // A zero price is only logged; the purchase goes on.
        if (product.priceAmount == 0)
            Debug.LogErrorf("IAB: attempt to purchase with no price: SKU={0}, Ready={1}", product.sku, Ready);
        userData!.Send("vq8 iap begin", IfRefused.Answered, Fill, OnOpened);

        void Fill(Json json)
        {
            json.Name("sku").Value(product.sku).Name("usemorvustore").Value("1").Name("index").Value(product.index);
            json.Name("name").EscapedValue(product.title).Name("price").Value((double)product.priceAmount);
            json.Name("currency").Value(product.currencyCode);
            if (payload != "")
                json.Name("payload").EscapedValue(payload);
        }

        void OnOpened(string? error, Dictionary<string, ParseNode> reply)
        {
            if (string.IsNullOrEmpty(error))
            {
                string evid = reply.Text("evid");
                // AskStore and OnPurchaseComplete both pass a receipt and a null reply to this
                // continuation, hence the ignored argument and the "!".
                AskStore(product, evid, payload, (receipt, _) => AfterStore(product, evid, payload, receipt!, callback));
                return;
            }
            Debug.LogError($"IAB: error when opening purchase: {error}");
            callback(CreateErrorReceipt(product.sku, error), reply);
        }
    }

    private void AskStore(SKU product, string evid, string payload, PurchaseDelegate continuation)
    {
        // Checked here and not in Purchase, because two purchases can both be waiting for the
        // server's opening. The second to arrive is refused, and AfterStore files the error under
        // its evid.
        if (OnPurchaseCompleted != null)
        {
            continuation(CreateErrorReceipt(product.sku, "purchase already in progress"), null);
            return;
        }
        CurrentSku = product.sku;
        CurrentPayload = payload;
        OnPurchaseCompleted = continuation;
        // Recorded before the store is asked, so that the evid is still known if the game ends
        // during payment. The receipt stays empty until KeepPaid fills it.
        SaveToPrefs(evid, product, "", "");
        controller!.InitiatePurchase(product.storeSku, StorePayloadOf(evid));
    }

    private void AfterStore(SKU product, string evid, string payload, IReceipt receipt, PurchaseDelegate callback)
    {
        Debug.Info($"IAB: Purchase done {product.sku}, evid={evid}");
        if (receipt.Error)
        {
            if (receipt.Cancelled)
                Debug.Info("IAB: Cancelled purchase.");
            // The error text marks the record as failed, which is what RemoveFailedPurchasesPrefs
            // looks for.
            SaveToPrefs(evid, product, "", $"Error: {receipt.ErrorText}");
            callback(receipt, null);
            return;
        }
        var paid = new PaidPurchase(
            product.sku,
            evid,
            receipt.RawData,
            product.priceAmount,
            product.currencyCode,
            payload,
            product.subscription
        );
        Finish(paid, (error, reply) =>
        {
            Debug.Info($"IAB: DoServer complete: {product.sku}, evid={evid}");
            // A null error means acceptance. Otherwise the caller gets an error receipt, even
            // though the store has reported the payment.
            callback(error == null ? receipt : CreateErrorReceipt(product.sku, error), reply);
        });
    }

    private void TakeUpHeldBack()
    {
        // Takes one product per call. As finishInProgress is false here, ProcessPurchase cannot
        // put it back in the queue; its result is ignored because the confirmation follows, after
        // the receipt has been dealt with.
        if (!finishInProgress && heldBack.TryDequeue(out StoreProduct? product))
        {
            ProcessPurchase(product);
            controller!.ConfirmPendingPurchase(product);
        }
    }
}
