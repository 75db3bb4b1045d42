namespace FE;

/// <summary>
/// A counter's wait for the answer to one order. When the server stays silent the player is told and let go. The order stands,
/// its late answer only moves the balances, and until that has come no counter takes another.
/// </summary>
internal sealed class OrderWait
{
    private const float LongestWait = 8;

    private Action? giveUp;
    private int lastTicket;
    private float waited;

    /// <summary>The player is at the till, or the line is lost, which has a notice of its own.</summary>
    private static bool IsExplained =>
        GameData.Instance.Live()?.InAppPurchases.Live() is { } purchases
        && (purchases.IsAtTheTill || purchases.userData.Live()?.messenger.Live() is { connected: false });

    /// <summary>False, and the player is told why, while an order that was given up is unanswered: he would pay twice for one wish.</summary>
    public static bool MayOrder()
    {
        Core core = Core.instance;

        // An order that was dropped with its record is never answered.
        core.hasOverdueOrder &= Meta.Instance.Live()?.IsAtRest == false;
        if (core.hasOverdueOrder)
            TellOfSilence();
        return !core.hasOverdueOrder;
    }

    /// <returns>The ticket for <see cref="Ends"/>.</returns>
    public int Begin(Action onSilence)
    {
        (giveUp, waited) = (onSilence, 0);
        return ++lastTicket;
    }

    /// <summary>The answer is there. False when nobody waits for it any more.</summary>
    public bool Ends(int ticket)
    {
        bool isAwaited = IsAwaited(ticket);
        if (isAwaited)
            giveUp = null;
        else
            Core.instance.Live()?.hasOverdueOrder = false;
        return isAwaited;
    }

    public bool IsAwaited(int ticket) => ticket == lastTicket && giveUp != null;

    public void Step()
    {
        if (giveUp == null)
            return;
        waited = IsExplained ? 0 : waited + Clock.UnscaledDelta;
        if (waited < LongestWait)
            return;
        Core.instance.hasOverdueOrder = true;
        Callbacks.RunOnce(ref giveUp);
        TellOfSilence();
    }

    private static void TellOfSilence() =>
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Message,
                ModalFeature.Ok,
                TextHelper.GetStoreText("ORDER_SILENT_TITLE"),
                TextHelper.GetStoreText("ORDER_SILENT")
            )
        );
}
