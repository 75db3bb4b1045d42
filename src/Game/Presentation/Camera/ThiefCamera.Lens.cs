namespace Heist;

// The game camera while this one holds it: its angle, its layers, and the fades in whose dark a cut can happen.
public sealed partial class ThiefCamera
{
    /// <summary>For this the views of covers are made; a window that is narrower still shows more above and below.</summary>
    private const float NARROWEST_ASPECT = 4 / 3f;

    private const float _gameUnfaded = 1;
    private const float _gameFaded = 0;
    private const float _gameFadeHoldTimeA = 0;
    private const float _gameFadeRiseTimeA = 0.05f;
    private const float _gameFadeHoldTimeB = 0.05f;
    private const float _gameFadeRiseTimeB = 0.2f;

    public float FOV = 75;
    public float FOV_SPEED = 3;

    private GameCamera? _gameCamera;
    private ScreenFader? _screenFader;
    private float targetFOV;
    private bool _gameFadeInProgress;
    private bool _gameWillFadeUp;

    public bool fadeInProgress => _gameFadeInProgress;

    private bool IsDark => _gameFadeInProgress && _screenFader != null && Maths.Approximately(_screenFader.FadeLevel, 0);

    public void TakeGameCamera()
    {
        _gameCamera = gameController.TakeGameCamera(Object);
        _gameCamera.AddOverlayLayer(Layers.ThiefRenderEffect);
        _gameCamera.AddOverlayLayer(Layers.ThreeDeeUI);
        _screenFader = _gameCamera.screenFader;
        UpdateFieldOfView();
        PerformFadeUp();
        SnapBehindThief();
    }

    public void ReleaseGameCamera()
    {
        if (_gameCamera == null)
            return;
        gameController.ReleaseGameCamera();
        _gameCamera = null;
    }

    public void UpdateFieldOfView()
    {
        if (_gameCamera != null)
            _gameCamera.SetFieldOfView(_gameCamera.mainCamera.Fit(targetFOV, NARROWEST_ASPECT));
    }

    public void EnableCamera(bool enable)
    {
        if (_screenFader != null)
            _screenFader.EnableCamera(enable);
        else
            Object.Get<Camera>()?.Enabled = enable;
    }

    /// <summary>Down to black and up again, so that a cut can happen in the dark.</summary>
    public void PerformFade()
    {
        if (BeginFade())
            _screenFader!.Fade(_gameUnfaded, _gameFaded, _gameFadeHoldTimeA, _gameFadeRiseTimeA, PerformFadeUpUnchecked);
    }

    public void PerformFadeUp()
    {
        if (BeginFade())
            PerformFadeUpUnchecked();
    }

    public void PerformFadeUpUnchecked()
    {
        _gameWillFadeUp = true;
        _screenFader!.Fade(_gameFaded, _gameUnfaded, _gameFadeHoldTimeB, _gameFadeRiseTimeB, () =>
            _gameFadeInProgress = _gameWillFadeUp = false
        );
    }

    /// <summary>False without a fader, and while a fade runs.</summary>
    private bool BeginFade()
    {
        bool wasFading = _gameFadeInProgress;
        _gameFadeInProgress = _screenFader != null;
        return _gameFadeInProgress && !wasFading;
    }

    private void EaseFieldOfView(float goal)
    {
        targetFOV = Maths.Lerp(targetFOV, goal, FOV_SPEED * Clock.Delta);
        UpdateFieldOfView();
    }

    private void ClearEffects()
    {
        if (_gameCamera == null)
            return;
        foreach (Thief thief in Thief.thieves)
            thief.ShowHeat(false);
        _gameCamera.EnableNightVision(false);
        _gameCamera.RemoveOverlayLayer(Layers.ThiefRenderEffect);
        _gameCamera.RemoveOverlayLayer(Layers.ThreeDeeUI);
    }
}
