namespace Content.Cameras;

/// <summary>Keeps a sign in the world from filling the picture when the camera comes close to it.</summary>
[Order(StepOrder.CameraReaders)]
internal sealed class NearShrinker : Component
{
    private const float FullSizeFrom = 6;

    protected override void OnLateStep()
    {
        if (GameController.instance.Live()?.gameCamera.Live() is { } camera)
            Object.LocalScale = new Vector3(MathF.Min(1, Vector3.Distance(Object.Position, camera.Object.Position) / FullSizeFrom));
    }
}
