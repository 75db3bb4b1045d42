namespace Content.Gadgets;

/// <summary>Keeps a sign from filling the picture when the camera passes it: from close by it looks no larger than from a few metres.</summary>
[Order(StepOrder.CameraReaders)]
internal sealed class SmallNearby : GameAgent
{
    private const float FullSizeDistance = 7;

    protected override void OnLateStep()
    {
        if (gameController.Live()?.gameCamera.Live() is { } eye)
            Object.LocalScale = new Vector3(MathF.Min(1, Vector3.Distance(eye.Object.Position, Object.Position) / FullSizeDistance));
    }
}
