namespace Heist;

/// <summary>The round's one camera rig, which the controller lends to the intro, the local player and the exit view in turn.</summary>
[Order(StepOrder.CameraReaders)]
public sealed class GameCamera : Component
{
    public Camera mainCamera = null!;
    public Camera initialCollector = null!;
    public Camera overlayCamera = null!;
    public ScreenFader screenFader = null!;
    public NightVision nightVision = null!;
    public Effect wantMask;

    [Flags]
    public enum Effect
    {
        NightVision = 1,
    }

    public bool UsingNightVision => nightVision.Enabled;

    public void SetFieldOfView(float fov)
    {
        screenFader.SetFoV(fov);
        overlayCamera.FieldOfView = fov;
    }

    public void AddOverlayLayer(int layer) => overlayCamera.CullingMask |= LayerMask.Of(layer);

    public void RemoveOverlayLayer(int layer) => overlayCamera.CullingMask &= ~LayerMask.Of(layer);

    public void AddCollectorLayer(int layer) => initialCollector.CullingMask |= LayerMask.Of(layer);

    public void RemoveCollectorLayer(int layer) => initialCollector.CullingMask &= ~LayerMask.Of(layer);

    public void EnableOverlay(bool enable) => overlayCamera.Enabled = enable;

    public void EnableNightVision(bool enable)
    {
        wantMask = enable ? wantMask | Effect.NightVision : wantMask & ~Effect.NightVision;
        nightVision.Enabled = enable;
    }

    /// <summary>The overlay goes on drawing into the fader's source: in the target itself, the fader's copy would paint over it.</summary>
    public void ChangeRenderTarget(RenderTexture? target) => screenFader.InitialiseTarget(target);

    protected override void OnLateStep() => overlayCamera.FieldOfView = mainCamera.FieldOfView;
}
