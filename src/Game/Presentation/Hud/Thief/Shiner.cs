namespace Heist;

/// <summary>The glint of the sniper's scope on a thief's screen: the larger, the more squarely it points at the viewer.</summary>
[Order(StepOrder.CameraReaders)]
public sealed class Shiner : Widget
{
    private const float SIGHT_TEST_PERIOD = 0.5f;

    /// <summary>From this cosine on, the sniper is well behind the camera.</summary>
    private const float BEHIND = 0.5f;

    public Element canvasRect = null!;
    public Particles shineEffect = null!;
    public float shineDotMin = 0.92f;
    public float shineDotMax = 0.966f;
    public float minDist = 30;
    public float maxDist = 100;
    public float minScale = 3;
    public float maxScale = 15;
    public Camera? mainCamera;

    private Shooter? sniper;
    private GameController gameController = null!;
    private float timer;
    private bool blocked;

    public bool IsValid() =>
        mainCamera != null
        && sniper != null
        && sniper.observedTransform != null
        && gameController.localThief.Live() is { } player
        && player.thief.inGame
        && player.thiefCamera != null
        && !player.thiefCamera.spectateSniper;

    public void HideShine() => shineEffect.SizeFactor = 0;

    /// <summary>The size for a sniper so far away whose aim has this cosine with the direction to the viewer.</summary>
    internal float SizeFor(float distance, float cosine) =>
        Maths.Lerp(minScale, maxScale, Maths.InverseLerp(minDist, maxDist, distance)) * Maths.InverseLerp(shineDotMin, shineDotMax, cosine);

    /// <summary>What lies behind the camera is projected mirrored; it belongs on the rim, on the side to which one must turn.</summary>
    internal static Vector2 PlaceFor(Vector3 viewportPoint)
    {
        Vector2 place = viewportPoint.XY;
        if (viewportPoint.Z < 0)
            place = new Vector2(place.X < 0.5f ? 1 : 0, 1 - place.Y);
        return Vector2.Clamp(place, Vector2.Zero, Vector2.One);
    }

    protected override void OnStart()
    {
        gameController = GameController.instance;
        if (gameController == null || gameController.localSniper != null)
            Object.Active = false;
    }

    protected override void OnLateStep()
    {
        timer -= Clock.Delta;
        if (sniper == null)
            sniper = gameController.sniper;
        HideShine();
        if (IsValid())
            Shine(sniper!.observedTransform, mainCamera!);
    }

    private void Shine(SceneObject scope, Camera viewer)
    {
        Vector3 toViewer = viewer.Object.Position - scope.Position;
        if (Vector3.Dot(toViewer.Normalized, viewer.Object.Forward) >= BEHIND)
            return;

        Element.AnchoredPosition = PlaceFor(viewer.WorldToViewport(scope.Position)) * canvasRect.Rect.Size;
        if (timer <= 0)
        {
            timer = SIGHT_TEST_PERIOD;
            blocked = Physics.Linecast(viewer.Object.Position, scope.Position, out _, gameController.bulletLayers);
        }

        if (!blocked)
            shineEffect.SizeFactor = SizeFor(toViewer.Length(), Vector3.Dot(toViewer.Normalized, scope.Forward));
    }
}
