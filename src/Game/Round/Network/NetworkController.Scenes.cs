namespace Heist;

public sealed partial class NetworkController
{
    private const float TEXTURE_PATIENCE = 10;

    private Routine? roundLoading;

    /// <summary>Loads a round: the first scene replaces everything, the others are added. Room messages wait meanwhile.</summary>
    public void LoadAdditiveScenes(SceneDesc[] requested)
    {
        // Two at once would each add their level to the other's.
        StopRoutine(roundLoading);
        roundLoading = StartRoutine(LoadScenes(requested));
    }

    public void LoadSingleLevel(string name)
    {
        RealtimeNetwork.IsDispatching = false;
        stopwatch.Restart();
        Scenes.Load(name, SceneMode.Single);
        thisLevel = name;
    }

    public bool HasLoadingSplash() => splash != null;

    public void ClearLoadingSplash()
    {
        SwitchOff(splash);
        splash = null;
        AudioController.FindOrLoad().SetSfxFade(1, 1);
    }

    public bool IsSceneInSceneManager(string name) => name != Scenes.BootName && Scenes.IsShipped(name);

    private static void SwitchOff(Scene? scene)
    {
        foreach (SceneObject root in scene?.Roots.ToArray() ?? [])
            root.Active = false;
    }

    private IEnumerator LoadScenes(SceneDesc[] requested)
    {
        int main = Array.FindIndex(requested, scene => scene.type == SceneType.Main);
        if (main < 0)
        {
            Debug.LogError("Could not locate main scene in load request");
            yield break;
        }

        AudioController.FindOrLoad().SetSfxFade(0, 0.1f);
        RealtimeNetwork.IsDispatching = false;
        stopwatch.Restart();
        nextLevel = requested[main].name;
        bool texturesDone = FE.Core.instance == null;
        FE.Core.instance.Live()?.VantorHandleTextureProcessing(nextLevel, _ => texturesDone = true);
        for (float waited = 0; !texturesDone && waited < TEXTURE_PATIENCE; waited += Clock.UnscaledDelta)
            yield return null;

        thisLevel = null;
        for (int i = 0; i < requested.Length; i++)
        {
            yield return Scenes.Load(requested[i].name, i == 0 ? SceneMode.Single : SceneMode.Additive);
            OnSceneLoaded(requested[i], Scenes.Named(requested[i].name));
        }

        stopwatch.Stop();
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_LEVEL);
        MetaAnalytics.OnLevelLoaded((float)stopwatch.Elapsed.TotalSeconds);
        RealtimeNetwork.IsDispatching = true;
    }

    private void OnSceneLoaded(SceneDesc request, Scene? scene)
    {
        switch (request.type)
        {
            case SceneType.HUD:
                SwitchOff(scene);
                break;
            case SceneType.Splash:
                splash = scene;
                break;
            case SceneType.Main:
                if (scene != null)
                    Scenes.Active = scene;
                nextLevel = null;
                thisLevel = request.name;
                break;
        }
    }
}
