namespace Heist;

/// <summary>
/// The last step of the game camera's picture. Scene and overlay are drawn into one texture, which this object's camera copies to the
/// target, darkened by the fade level (1 is the picture, 0 is black) and, for surveillance views, as from a worn tape.
/// </summary>
public sealed partial class ScreenFader : Component
{
    public const CameraStage BlitEvent = CameraStage.AfterEverything;

    private const int DEPTH_BITS = 16;
    private const int FRAMES_BEFORE_REBUILD = 3;

    private static readonly PropertyId _idFadeLevel = "_FadeLevel";

    internal Shader? _fadeShader = Shader.Fade;
    internal Shader _vcrShader = Shader.Vcr;
    internal Camera? _receiver;
    internal Camera? _overlay;

    private readonly CommandList _blitBuffer = new("main blit");
    private Material? _fadeMaterial;
    private Material _vcrMaterial = null!;
    private Material _currentMaterial = null!;
    private RenderTexture? _renderTo;
    private Camera _camera = null!;
    private int _newestFade;
    private float _shownLevel = 1;

    public delegate void ScreenFaderEvent();

    /// <summary>The level that a fade last applied.</summary>
    public float FadeLevel { get; private set; }

    /// <summary>None is the screen.</summary>
    public RenderTexture? TargetTexture
    {
        get => _camera.Target;
        set => _camera.Target = value;
    }

    public RenderTexture? SourceTexture => _renderTo;

    public void InitialiseTarget(RenderTexture? target)
    {
        (int width, int height) = target != null ? (target.Width, target.Height) : (Screen.Width, Screen.Height);
        if (_renderTo == null || _renderTo.Width != width || _renderTo.Height != height)
        {
            _renderTo.Live()?.Destroy();
            _renderTo = new RenderTexture(width, height, DEPTH_BITS)
            {
                Name = $"unfaded {width}x{height}",
                IsShownUnchanged = ShowsUnchanged,
            };
            _renderTo.Create();
            DrawSceneInto(_renderTo);
            RebuildBlit();
        }

        TargetTexture = target;
        float aspect = (float)width / height;
        _camera.Aspect = aspect;
        _receiver.Live()?.Aspect = aspect;
        _overlay.Live()?.Aspect = aspect;
    }

    /// <summary>Of fades that overlap, the newest decides the level; each calls its own callback at its own end.</summary>
    public void Fade(float start, float end, float holdDuration, float fadeTime, ScreenFaderEvent? onCompletion = null)
    {
        // A round can end before its camera has been switched on: nobody sees that fade, but somebody waits for its end.
        if (Object.ActiveInWorld)
            StartRoutine(RunFade(++_newestFade, Maths.Clamp01(start), Maths.Clamp01(end), holdDuration, fadeTime, onCompletion));
        else
            onCompletion?.Invoke();
    }

    /// <summary>Changes what is seen, but not <see cref="FadeLevel"/>.</summary>
    public void InstantFade(float level)
    {
        if (_fadeMaterial == null)
            return;
        _shownLevel = Maths.Clamp01(level);
        _fadeMaterial.Set(_idFadeLevel, _shownLevel);
        _vcrMaterial.Set(_idFadeLevel, _shownLevel);
    }

    public void SetFoV(float fov)
    {
        _camera.FieldOfView = fov;
        _receiver.Live()?.FieldOfView = fov;
    }

    public void EnableCamera(bool enable)
    {
        _camera.Enabled = enable;
        _receiver.Live()?.Enabled = Enabled;
    }

    protected override void OnCreate()
    {
        if (_fadeShader == null)
            Debug.LogError("Fade shader is null");
        _currentMaterial = _fadeMaterial = new Material(_fadeShader ?? Shader.Unlit);
        _vcrMaterial = CreateVcrMaterial();
        _camera = Object.Get<Camera>()!;
        _camera.AddCommands(BlitEvent, _blitBuffer);
        InitialiseTarget(null);
        Screen.Resized += FollowWindow;
    }

    protected override void OnStep()
    {
        StepScanLine();
        StepWobble();
    }

    protected override void OnAppPause(bool paused)
    {
        if (!paused)
            StartRoutine(RebuildAfterResume());
    }

    protected override void OnDestroy()
    {
        Screen.Resized -= FollowWindow;
        DrawSceneInto(null);
        _renderTo.Live()?.Destroy();
        _fadeMaterial.Live()?.Destroy();
        _vcrMaterial.Destroy();
    }

    private bool ShowsUnchanged() => _shownLevel >= 1 && !ApplyVCR && TargetTexture == null && _camera.IsRunning;

    private void FollowWindow()
    {
        if (TargetTexture == null)
            InitialiseTarget(null);
    }

    private void DrawSceneInto(RenderTexture? texture)
    {
        _receiver.Live()?.Target = texture;
        _overlay.Live()?.Target = texture;
    }

    private void RebuildBlit()
    {
        _blitBuffer.Clear();
        if (_renderTo != null)
            _blitBuffer.Copy(_renderTo, TextureSlot.CameraTarget, _currentMaterial);
    }

    private IEnumerator RunFade(int fade, float start, float end, float holdDuration, float fadeTime, ScreenFaderEvent? onCompletion)
    {
        ShowLevel(fade, start);
        if (holdDuration > 0)
            yield return Wait.Seconds(holdDuration);
        for (float timer = 0; timer < fadeTime; timer += Clock.Delta)
        {
            ShowLevel(fade, Maths.Lerp(start, end, timer / fadeTime));
            yield return null;
        }
        ShowLevel(fade, end);
        onCompletion?.Invoke();
    }

    private void ShowLevel(int fade, float level)
    {
        if (fade != _newestFade)
            return;
        FadeLevel = level;
        InstantFade(level);
    }

    /// <summary>The graphics device may have lost the texture while the program slept.</summary>
    private IEnumerator RebuildAfterResume()
    {
        DrawSceneInto(null);
        yield return null;
        _renderTo.Live()?.Destroy();
        _renderTo = null;
        RebuildBlit();
        for (int i = 0; i < FRAMES_BEFORE_REBUILD; i++)
            yield return null;
        InitialiseTarget(TargetTexture);
    }
}
