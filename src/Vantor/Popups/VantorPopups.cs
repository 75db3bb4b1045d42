namespace CorvaneVantorSDK;

/// <summary>Stands in: the SDK has no popups yet, so none is ever open.</summary>
public static class VantorPopups
{
    public static bool IsAPopupActive() => false;
}
