namespace CorvaneVantorSDK;

/// <summary>On a button: turns the screen, and then loads the sample scene that was laid out for it.</summary>
public class SampleVantorOrientationSwitcher : Component
{
    public string _portraitSceneName = "DefaultSamplePortrait";
    public string _landscapeSceneName = "DefaultSampleLandscape";

    public void SwitchOrientation()
    {
        IEnumerator switching =
            Scenes.Active.Name == _portraitSceneName
                ? SwitchToScene(_landscapeSceneName, ScreenOrientation.LandscapeRight)
                : SwitchToScene(_portraitSceneName, ScreenOrientation.Portrait);

        // A routine ends when its object is deactivated, and the facade is the one object that is not.
        VantorConnect.instance.StartRoutine(switching);
    }

    protected override void OnCreate()
    {
        if (!SceneUtils.AreScenesInBuild([_portraitSceneName, _landscapeSceneName]))
        {
            Log.Info("Portrait and Landscape scene are not in Build Settings. Destroying orientation switcher.");
            Object.Destroy();
            return;
        }
        EventList clicked = Object.Get<Button>()!.Clicked;
        clicked.RemoveAll();
        clicked.Add(SwitchOrientation);
    }

    private static IEnumerator SwitchToScene(string sceneName, ScreenOrientation orientation)
    {
        SampleScenes.DeactivateRoots();
        Screen.Orientation = orientation;
        while (Screen.Orientation != orientation)
            yield return null;
        SampleScenes.LoadAfresh(sceneName);
    }
}
