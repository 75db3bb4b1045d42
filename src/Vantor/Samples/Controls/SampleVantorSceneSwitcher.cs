/*
 * Picks the first entry whose orientations contain the current one, deactivates the scene's roots
 * and loads that entry's scene. On creation it destroys its own object unless the listed scenes
 * are in the build.
 */
namespace CorvaneVantorSDK;

/// <summary>Leads to another sample: to the scene of it that suits the way in which the screen is held.</summary>
public class SampleVantorSceneSwitcher : Component
{
    public TargetSceneByOrientations[] _targetScenesByOrientations = [];

    public void SwitchScene()
    {
        int target = Array.FindIndex(_targetScenesByOrientations, entry => entry.Orientations.Contains(Screen.Orientation));
        // FindIndex gives -1 when no entry lists the orientation; returning before the roots are
        // deactivated keeps the present scene usable.
        if (target < 0)
        {
            Log.Warning("Target scene not found.", this);
            return;
        }
        SampleScenes.DeactivateRoots();
        SampleScenes.LoadAfresh(_targetScenesByOrientations[target].TargetSceneName);
    }

    public IEnumerable<string> GetTargetSceneNames() => _targetScenesByOrientations.Select(entry => entry.TargetSceneName);

    protected override void OnCreate()
    {
        if (SceneUtils.AreScenesInBuild(GetTargetSceneNames()))
            return;
        Log.Info("Not all target scenes are in Build Settings. Destroying scene switcher.");
        Object.Destroy();
    }

    public readonly record struct TargetSceneByOrientations(string TargetSceneName, ScreenOrientation[] Orientations);
}
