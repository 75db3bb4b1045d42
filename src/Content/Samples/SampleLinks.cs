/*
 * Turns a button into a link by adding a scene switcher, with one scene name per pair of
 * orientations, to the button's own object.
 */
using Content.Screens;
using CorvaneVantorSDK;

namespace Content.Samples;

internal static class SampleLinks
{
    /// <summary>The button opens whichever of a sample's two scenes suits the window.</summary>
    public static FaceButton LeadingTo(this FaceButton button, string portraitScene, string landscapeScene)
    {
        var switcher = new SampleVantorSceneSwitcher
        {
            _targetScenesByOrientations =
            [
                new(portraitScene, [ScreenOrientation.Portrait, ScreenOrientation.PortraitUpsideDown]),
                new(landscapeScene, [ScreenOrientation.LandscapeLeft, ScreenOrientation.LandscapeRight]),
            ],
        };
        // Add hands back the switcher it attached, so the click calls the very one that sits on
        // this button.
        return button.OnClick(button.Object.Add(switcher).SwitchScene);
    }
}
