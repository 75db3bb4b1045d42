namespace FE;

/// <summary>The order in which the front end's canvases lie on one another. A screen takes 0 to 9.</summary>
public static class SortingOrders
{
    /// <summary>The uppermost that a screen can take: that of one which lies over another.</summary>
    public const int Overlays = Bars - 1;
    public const int Bars = Core.StandardForegroundCameraDepth;
    public const int Stores = 50;
    public const int Popups = 120;

    /// <summary>The overlay; its guide and its question take the next two.</summary>
    public const int Tutorial = 140;

    public const int Fader = 150;

    /// <summary>The title shows while everything else is still black.</summary>
    public const int Title = 160;

    public const int LoadingBar = 170;
    public const int Spinner = 190;
    public const int Dialogs = 200;
}
