namespace Content.Screens;

/// <summary>Keeps a camera's picture in step with the interface: in a high window it shows more above and below, not less at the sides.</summary>
public sealed class FramedView : Component
{
    private const float DesignAspect = 16 / 9f;

    private Camera camera = null!;
    private float halfHeight;

    protected override void OnCreate()
    {
        camera = Object.Get<Camera>()!;
        halfHeight = MathF.Tan(float.DegreesToRadians(camera.FieldOfView / 2));
    }

    protected override void OnLateStep() =>
        camera.FieldOfView = 2 * float.RadiansToDegrees(MathF.Atan(halfHeight * MathF.Max(1, DesignAspect / camera.Aspect)));
}
