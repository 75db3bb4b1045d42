namespace CorvaneVantorSDK;

/// <summary>The two halves of leaving a sample scene.</summary>
internal static class SampleScenes
{
    public static void DeactivateRoots()
    {
        foreach (SceneObject root in Scenes.Active.Roots.ToList())
            root.Active = false;
    }

    /// <summary>The facade goes, so that the next scene's own takes its place, and the loader, whose load could not end without it.</summary>
    public static void LoadAfresh(string sceneName)
    {
        VantorConnect.instance.Live()?.Object.Destroy();
        VantorInGameAdLoader.Instance.Live()?.Object.Destroy();
        Scenes.Load(sceneName);
    }
}
