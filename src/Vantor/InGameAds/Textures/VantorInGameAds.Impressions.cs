/*
 * Holds two static settings, a user ID and a list of cameras, each replaced as a whole by its
 * setter and then logged under its own flag. LoadInGameAds sets the user ID as soon as a
 * successful answer arrives, and Reset puts both back to null.
 */
using System.Collections.ObjectModel;

namespace CorvaneVantorSDK;

// Under whose name, and through which cameras, a look at an ad is counted. Both outlive the scenes.
public static partial class VantorInGameAds
{
    private const string ImpressionLogColour = "#FFFFCC";

    public static string? ImpressionUserId { get; private set; }

    /// <summary>Null, never empty, when there is none.</summary>
    public static ReadOnlyCollection<Camera>? ImpressionCameras { get; private set; }

    public static void SetImpressionUserId(string? impressionUserId)
    {
        ImpressionUserId = impressionUserId;
        string shown = string.IsNullOrEmpty(impressionUserId) ? "(No user ID)" : impressionUserId;
        LogIf(VantorInGameAdsLogFlags.SetImpressionUserId, ImpressionLogColour, $"Set impression user ID: {shown}");
    }

    public static void SetImpressionCamera(Camera? impressionCamera) => SetImpressionCameras([impressionCamera]);

    public static void SetImpressionCameras(IEnumerable<Camera?>? impressionCameras)
    {
        // Null and dead cameras are dropped at the moment of the call; one that dies later stays
        // in the list.
        List<Camera> present = [.. impressionCameras?.Select(camera => camera.Live()).OfType<Camera>() ?? []];
        ImpressionCameras = present.Count > 0 ? present.AsReadOnly() : null;
        string shown = present.Count > 0 ? string.Join(", ", present.Select(camera => camera.Name)) : "(No cameras)";
        LogIf(VantorInGameAdsLogFlags.SetImpressionCameras, ImpressionLogColour, $"Set impression cameras: {shown}");
    }
}
