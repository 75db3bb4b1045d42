namespace Heist;

/// <summary>Lets a sparkle grow with its distance from the viewer, so that it is seen from afar.</summary>
public sealed class SelfGlimmer : Component
{
    public Particles glimmer = null!;
    public float minDist = 15;
    public float maxDist = 200;
    public float minScale = 2;
    public float maxScale = 6;

    private GameController? gameController;

    protected override void OnCreate() => gameController = GameController.instance;

    protected override void OnStep()
    {
        // A level's objects may be created before its controller.
        if (gameController == null && (gameController = GameController.instance) == null)
            return;

        Component? viewer =
            gameController.state == GameState.Intro ? gameController.introCam : gameController.gameCamera.Live()?.mainCamera;
        if (viewer != null)
        {
            glimmer.SizeFactor = Maths.Lerp(
                minScale,
                maxScale,
                Maths.InverseLerp(minDist, maxDist, Vector3.Distance(Object.Position, viewer.Object.Position))
            );
        }
    }
}
