using CorvaneVantorSDK;
using static CorvaneVantorSDK.VantorConnect;

namespace Content.Samples;

/// <summary>Tells the facade how its scene was laid out, and turns the window if the scene was opened in one of the other shape.</summary>
internal sealed class SampleOrientation : Component
{
    public bool IsPortrait { get; set; }

    protected override void OnStart()
    {
        VantorConnect.instance.orientation = IsPortrait ? VantorPresentationOrientation.Portrait : VantorPresentationOrientation.Landscape;
        Screen.Orientation = IsPortrait ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeRight;
    }
}
