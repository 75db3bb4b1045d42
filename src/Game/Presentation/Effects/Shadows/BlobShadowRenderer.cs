namespace Heist;

/// <summary>On the game camera: lays out the blob shadows that it can see, and draws them in one call.</summary>
[Order(StepOrder.CameraReaders)]
public sealed class BlobShadowRenderer : GameAgent, IAfterCamera
{
    /// <summary>The cosine of half the cone in which shadows are drawn.</summary>
    public float minDot = 0.5f;

    public void OnAfterCamera() => Graphics.DrawMesh(BlobShadowManager.mesh, Matrix4x4.Identity, GameController.assets.blobShadowMaterial);

    protected override void OnLateStep()
    {
        if (GameController.instance != null)
            BlobShadowManager.Update(Object.Position, Object.Forward, minDot, GameController.instance.floorLayers);
    }
}
