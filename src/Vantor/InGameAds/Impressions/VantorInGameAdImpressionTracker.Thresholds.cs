namespace CorvaneVantorSDK;

// What counts as seen. The values hold for all trackers, and every reply with ads brings its own.
public sealed partial class VantorInGameAdImpressionTracker
{
    public const double DefaultScreenTimeImpressionMinScreenArea = 0.03;
    public const bool DefaultScreenTimeImpressionMaxDistanceEnabled = false;
    public const float DefaultScreenTimeImpressionMaxDistance = 100;
    public const bool DefaultScreenTimeImpressionMaxAngleEnabled = true;
    public const float DefaultScreenTimeImpressionMaxAngle = 55;

    /// <summary>The least share of the whole screen that one side of the ad must cover.</summary>
    public static double ScreenTimeImpressionMinScreenArea { get; set; } = DefaultScreenTimeImpressionMinScreenArea;

    public static bool ScreenTimeImpressionMaxDistanceEnabled { get; set; } = DefaultScreenTimeImpressionMaxDistanceEnabled;

    public static float ScreenTimeImpressionMaxDistance { get; set; } = DefaultScreenTimeImpressionMaxDistance;

    public static bool ScreenTimeImpressionMaxAngleEnabled { get; set; } = DefaultScreenTimeImpressionMaxAngleEnabled;

    /// <summary>In degrees from head on.</summary>
    public static float ScreenTimeImpressionMaxAngle { get; set; } = DefaultScreenTimeImpressionMaxAngle;

    private static void ResetThresholds()
    {
        ScreenTimeImpressionMinScreenArea = DefaultScreenTimeImpressionMinScreenArea;
        ScreenTimeImpressionMaxDistanceEnabled = DefaultScreenTimeImpressionMaxDistanceEnabled;
        ScreenTimeImpressionMaxDistance = DefaultScreenTimeImpressionMaxDistance;
        ScreenTimeImpressionMaxAngleEnabled = DefaultScreenTimeImpressionMaxAngleEnabled;
        ScreenTimeImpressionMaxAngle = DefaultScreenTimeImpressionMaxAngle;
    }
}
