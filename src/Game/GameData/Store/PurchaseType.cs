namespace Heist;

public static partial class Constants
{
    /// <summary>Whether a purchase may use money that is held for a bet.</summary>
    public enum PurchaseType
    {
        Default,
        BookieEscrow,
    }
}
