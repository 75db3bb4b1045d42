namespace CorvaneVantorSDK;

public static class VantorPopupConstants
{
    public const int NoSortingOrder = int.MinValue;

    /// <summary>The view shows at the order that its canvas was made with.</summary>
    public const int NoSortingOrderOverride = int.MinValue;
}
