namespace Heist;

/// <summary>On the camera that draws the level: adds the floating icons to its picture.</summary>
[Order(StepOrder.CameraReaders)]
public sealed class ThreeDeeMarkerRenderer : GameAgent, IAfterCamera
{
    /// <summary>The least cosine between the view and the direction to a marker for which it is drawn.</summary>
    public float minDot;

    static ThreeDeeMarkerRenderer() => World.ShuttingDown += () => Hide = false;

    public static bool Hide { get; set; }

    public void OnAfterCamera()
    {
        if (!Hide)
            Graphics.DrawMesh(ThreeDeeMarkerManager.mesh, Matrix4x4.Identity, GameController.assets.threeDeeMarkerMaterial);
    }

    protected override void OnLateStep() => ThreeDeeMarkerManager.Update(Object.Position, Object.Forward, minDot, Clock.Delta);
}
