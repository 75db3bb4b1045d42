/*
 * Lends the game camera to the local sniper. TakeAim runs as the intro ends and takes the camera,
 * OnStep calls StartScope once the display exists, and ReleaseGameCamera undoes the loan when the
 * state becomes Raze. While the camera is held pitchTransform is its object, and afterwards
 * observedTransform again.
 */
namespace Heist;

// The game camera behind the scope, from the end of the intro to the end of the round.
public partial class SniperPlayer
{
    public float introFadeHoldTime = 0.1f;
    public float introFadeUpTime = 0.2f;
    public GameCamera? gameCamera;
    public Camera? viewCamera;

    private bool _startUI;

    public void TakeGameCamera()
    {
        gameCamera = gameController.TakeGameCamera(cameraMount);
        gameCamera.AddOverlayLayer(Layers.SniperScopeEffect);
        gameCamera.AddOverlayLayer(Layers.ThreeDeeUI);
        gameCamera.SetFieldOfView(_zoomCurrent);
        viewCamera = gameCamera.mainCamera;
        pitchTransform = gameCamera.Object;
    }

    public void ReleaseGameCamera()
    {
        if (gameCamera == null)
            return;

        gameCamera.RemoveOverlayLayer(Layers.SniperScopeEffect);
        gameCamera.RemoveOverlayLayer(Layers.ThreeDeeUI);
        gameController.ReleaseGameCamera();
        gameCamera = null;
        viewCamera = null;
        pitchTransform = observedTransform;
    }

    private void TakeAim()
    {
        // Must come before TakeGameCamera, which gives _zoomCurrent to the camera.
        _zoomTarget = _zoomCurrent = dialledFieldOfView;
        if (!isLocal)
            return;

        TakeGameCamera();
        body.Live()?.Object.Active = false;
        // The display may arrive later than the camera, so OnStep waits for it.
        _startUI = true;
        // Comes after the camera is taken, so that the first pitch turns the camera's object.
        if (_initialisationData != null)
            ApplyRotation(_initialisationData._initialRotateX * HALF_ANGLE, _initialisationData._initialRotateY * HALF_ANGLE);
    }

    private void StartScope(SniperUI scope)
    {
        _startUI = false;
        ScreenFader fader = gameController.gameCamera.screenFader;
        fader.InitialiseTarget(scope.sniperScopeRender.Material.Live()?.MainTexture.Live() as RenderTexture);
        fader.Fade(0, 1, introFadeHoldTime, introFadeUpTime, null);
        scope.ShowScopedUI(true);
    }
}
