namespace Content.Cameras;

/// <summary>Turns every billboard to the camera that it sits on.</summary>
[Order(StepOrder.CameraReaders)]
internal sealed class BillboardTurner : Component
{
    protected override void OnLateStep() => Heist.Billboard.BatchUpdateTransforms(Object.Position);
}
