namespace Content.Round;

/// <summary>The scenes round a round.</summary>
internal static class RoundScenes
{
    [Scene(SceneDesc.WATCH_HUD)]
    private static void WatchDisplay(Scene scene) => scene.Add("Watch display");
}
