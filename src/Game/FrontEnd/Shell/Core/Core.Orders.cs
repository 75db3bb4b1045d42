namespace FE;

// The wait of those paying buttons that belong to no store.
public sealed partial class Core
{
    private readonly OrderWait order = new();

    /// <summary>Some counter has let the player go without its answer.</summary>
    internal bool hasOverdueOrder { get; set; }

    /// <summary>Waits behind the communicating overlay. None while an earlier order is unanswered: then nothing may be sent.</summary>
    internal int? BeginOrder()
    {
        if (!OrderWait.MayOrder())
            return null;
        ShowCommunicatingModal();
        return order.Begin(DismissCommunicatingModal);
    }

    /// <summary>False when the answer is late, and the player may be anywhere. Otherwise the overlay is the caller's to take down.</summary>
    internal static bool EndOrder(int ticket) => instance.Live()?.order.Ends(ticket) == true;
}
