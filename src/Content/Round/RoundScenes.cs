namespace Content.Round;

/// <summary>The scenes round a round.</summary>
internal static class RoundScenes
{
    [Scene(GameController.FRONT_END_SCENE)]
    private static void FrontEnd(Scene scene) => scene.Add("Front end");
}
