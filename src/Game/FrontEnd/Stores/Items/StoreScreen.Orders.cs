namespace FE;

// One order at a time. When the server stays silent the player may look around or leave, but not order again: what he sees is out of date.
public abstract partial class StoreScreen
{
    private readonly OrderWait order = new();
    private int orderTicket;

    /// <summary>The screen stands still for the answer to an order.</summary>
    protected bool isWaitingForAnswer => order.IsAwaited(orderTicket);

    /// <summary>False while an order is unanswered. A player who has been let go is told why.</summary>
    protected bool MayOrder() => !isWaitingForAnswer && OrderWait.MayOrder();

    /// <summary>Waits behind the communicating overlay.</summary>
    protected void BeginOrder()
    {
        Core.instance.ShowCommunicatingModal();
        BeginOrder(TakeDownOverlay);
    }

    /// <summary>False when nobody waits for the answer: it is late, or the screen has been left, as when the party's round has started.</summary>
    protected bool EndOrder()
    {
        if (!IsInTime())
            return false;
        TakeDownOverlay();
        return IsAlive && _invoked;
    }

    /// <summary>An order that was given up has been answered, and anything may have changed.</summary>
    protected virtual void OnLateAnswer() => UpdateContents();

    private static void TakeDownOverlay()
    {
        Core.instance.Live()?.navBars.BlockLabelUpdate = false;
        Core.instance.Live()?.DismissCommunicatingModal();
    }

    private void BeginOrder(Action onSilence) => orderTicket = order.Begin(onSilence);

    private bool IsInTime()
    {
        if (order.Ends(orderTicket))
            return true;
        if (Director.instance.Live()?.currentScreen.Live() is StoreScreen { _invoked: true } shown && shown.GetType() == GetType())
            shown.OnLateAnswer();
        return false;
    }
}
