/*
 * Sends paid purchases to the server and keeps their stored records until it accepts or finally
 * refuses them. Finish sends one at a time; a purchase that finds another under way leaves its
 * callback in waitingCallers and is taken up by a retry. OnStep starts a retry when nothing is in
 * progress, the pause is over and the messenger is connected. RetryPending sends one record, and
 * OnRetried asks for another round while records remain.
 */
namespace Vq8;

// Showing receipts to the server, one at a time, until it has judged each.
public sealed partial class IAP
{
    private const float RetryPause = 5;

    /// <summary>Errors that say nothing about the purchase.</summary>
    private static readonly string[] LinkErrors = ["ERR_DEVICELIMIT", "ERR_UNKNOWN"];

    /// <summary>By evid, those whose purchase had to wait for another.</summary>
    private readonly Dictionary<string, FinishCallback> waitingCallers = [];

    private bool handledFailedPurchases;
    private bool finishInProgress;
    private bool retryLastPurchase;
    private float earliestRetry;

    /// <summary>
    /// A null error means success; Finish turns an empty one into null.
    /// </summary>
    private delegate void FinishCallback(string? error, Dictionary<string, ParseNode> reply);

    protected override void OnStep()
    {
        // The first step is spent on this cleaning, so retries start at the second at the
        // earliest.
        if (!handledFailedPurchases)
        {
            RemoveFailedPurchasesPrefs();
            handledFailedPurchases = true;
            return;
        }
        TakeUpHeldBack();
        if (
            retryLastPurchase
            && !finishInProgress
            && Clock.RealTime >= earliestRetry
            && userData.Live()?.messenger.Live() is { connected: true }
        )
        {
            RetryPending();
        }
    }

    /// <summary>
    /// The purchase must already be in the preferences: when another is in progress, just the
    /// callback is kept here, and RetryPending reads the record back by its evid.
    /// </summary>
    private void Finish(PaidPurchase paid, FinishCallback continuation)
    {
        if (finishInProgress)
        {
            (waitingCallers[paid.Evid], retryLastPurchase) = (continuation, true);
            return;
        }
        finishInProgress = true;
        userData!.Send("vq8 iap finish", IfRefused.Answered, paid.Write, (error, reply) =>
            OnFinished(paid, string.IsNullOrEmpty(error) ? null : error, reply, continuation)
        );
    }

    private void OnFinished(PaidPurchase paid, string? error, Dictionary<string, ParseNode> reply, FinishCallback continuation)
    {
        // A failure whose reply asks for a retry, or a link error, keeps the record and waits:
        // ERR_UNKNOWN at 100 seconds allows the next try at 105. Success or another error removes
        // the record.
        if (error != null && (reply.Int("retry") != 0 || LinkErrors.Contains(error)))
            (retryLastPurchase, earliestRetry) = (true, Clock.RealTime + RetryPause);
        else
            RemoveFromPrefs(paid.Evid);
        // Cleared before the callbacks, so that they can call Finish and have it sent at once.
        finishInProgress = false;
        if (error == null)
            PurchaseFinishObserver?.Invoke(paid.Sku, reply, ReadReceipt(paid.Receipt));
        continuation(error, reply);
    }

    private void RetryPending()
    {
        // Lowered first, and raised again by OnFinished or OnRetried. If the records left all
        // belong to other accounts, nothing is sent and it stays down, with the records kept.
        retryLastPurchase = false;
        Debug.Info($"IAB: purchases left to retry: {Preferences.GetText(EvidsKey)}");
        foreach (string evid in PendingEvids)
        {
            PaidPurchase record = ReadRecord(evid);
            if (record.Receipt != "")
            {
                // Another account's would be refused, and so be lost.
                if (!ReadReceipt(record.Receipt).DeveloperPayload.StartsWith($"{Dataset.userUniqueId}:", StringComparison.Ordinal))
                    continue;
                Finish(record, (error, reply) => OnRetried(record, error, reply));
                return;
            }
            // A record without a receipt has nothing to show the server, so it is dropped and the
            // loop goes on.
            RemoveFromPrefs(evid);
        }
    }

    private void OnRetried(PaidPurchase paid, string? error, Dictionary<string, ParseNode> reply)
    {
        if (error == null)
            Debug.Info($"IAB: purchase restored {paid.Sku}, evid={paid.Evid}");
        else
            Debug.LogErrorf("IAB: Purchase restore failed {0}, evid={1}", paid.Sku, paid.Evid);
        // Keeps a retry that OnFinished asked for, and goes on to further records. After a success
        // no new pause is set.
        retryLastPurchase |= PendingEvids.Length > 0;
        // The waiting caller is answered once, with an error too, even if the record is kept for
        // another try.
        if (waitingCallers.Remove(paid.Evid, out FinishCallback? caller))
            caller(error, reply);
    }

    private sealed record PaidPurchase(
        string Sku,
        string Evid,
        string Receipt,
        float Price,
        string Currency,
        string Payload,
        bool IsSubscription
    )
    {
        /// <summary>
        /// Fills the message that Finish sends, with the subscription flag as 1 or 0.
        /// </summary>
        public void Write(Json json)
        {
            json.Name("evid").Value(Evid).Name("usemorvustore").Value("1").Name("sku").Value(Sku);
            json.Name("receipt").EscapedValue(Receipt).Name("price").Value((double)Price).Name("currency").Value(Currency);
            json.Name("subscription").Value(IsSubscription ? 1 : 0).Name("payload").EscapedValue(Payload);
        }
    }
}
