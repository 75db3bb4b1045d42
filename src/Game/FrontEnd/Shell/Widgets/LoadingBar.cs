/*
 * Shows a bar that fills over an estimated time, kept separately for each mode. Show begins a mode
 * only when none is active, OnStep advances the fill, and Hide blends the time actually taken into
 * the estimate. The first instance survives scene changes, and later ones remove themselves.
 */
namespace Heist;

/// <summary>The one loading bar. It cannot know how far a load has come, so it fills in the time that such loads have taken before.</summary>
public sealed class LoadingBar : Component
{
    public const string TEMPLATE = "LoadingBar";

    private const float LERP_RATE = 0.8f;
    private const float FAKE_INITIAL_LOAD_TIME = 14;
    private const float UNKNOWN = -1;

    public SceneObject loadingBar = null!;
    public Element fill = null!;

    /// <summary>
    /// Indexed by Mode, so a new mode needs another entry here.
    /// </summary>
    private readonly float[] loadingTimes = [UNKNOWN, UNKNOWN, UNKNOWN, UNKNOWN];
    private float accumulatedLoadTime;
    private float totalTime;
    private bool _suicide;

    public enum Mode
    {
        NO_MODE,
        FAKE_LOADING_INITIAL,
        FAKE_LOADING_LEVEL,
        FAKE_LOADING_META,
    }

    public static LoadingBar? instance { get; private set; }

    public Mode currentMode { get; private set; }

    /// <summary>Never replaces the mode that is showing.</summary>
    public static void Show(Mode mode)
    {
        if (instance.Live() is { currentMode: Mode.NO_MODE } bar)
            bar.Begin(mode);
    }

    public static void Hide(Mode mode)
    {
        // Only the load that owns the bar can hide it; a call for another mode is ignored.
        if (mode != Mode.NO_MODE && instance.Live() is { } bar && bar.currentMode == mode)
            bar.Learn();
    }

    /// <summary>
    /// An aborted load goes through Hide too, so its time also changes the estimate.
    /// </summary>
    public static void Abort() => Hide(instance.Live()?.currentMode ?? Mode.NO_MODE);

    protected override void OnCreate()
    {
        // A second bar only marks itself here and is destroyed in its first step. Its instance is
        // not registered.
        _suicide = instance != null;
        loadingBar.Active = false;
        if (_suicide)
            return;
        instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnStep()
    {
        if (_suicide)
            Object.Destroy();
        else if (loadingBar.ActiveInWorld && totalTime > 0)
            SetElapsed(accumulatedLoadTime + Clock.Delta);
        else if (loadingBar.ActiveInWorld)
            End();
    }

    /// <summary>
    /// The removal of a duplicate must not clear the bar that is still alive.
    /// </summary>
    protected override void OnDestroy() => instance = instance.Live();

    private static float FirstEstimate(Mode mode) =>
        mode switch
        {
            Mode.FAKE_LOADING_LEVEL => Constants.GameGlobals.fakeLoadingBarTime,
            Mode.FAKE_LOADING_META => Constants.GameGlobals.fakeMetaLoadingBarTime,
            _ => FAKE_INITIAL_LOAD_TIME,
        };

    private void Begin(Mode mode)
    {
        // The constant serves only the first load of a mode; later ones start from what was
        // learned.
        if (loadingTimes[(int)mode] == UNKNOWN)
            loadingTimes[(int)mode] = FirstEstimate(mode);
        (currentMode, totalTime) = (mode, loadingTimes[(int)mode]);
        loadingBar.Active = true;
        SetElapsed(0);
    }

    private void SetElapsed(float seconds)
    {
        accumulatedLoadTime = seconds;
        // Clamped, so a load that outlasts its estimate leaves the bar full.
        fill.AnchorMax = new Vector2(totalTime > 0 ? Maths.Clamp01(seconds / totalTime) : 0, 1);
    }

    private void Learn()
    {
        // Moves the estimate four fifths of the way to the measured time: 14 expected and 9 taken
        // gives 10.
        loadingTimes[(int)currentMode] = Maths.Lerp(loadingTimes[(int)currentMode], accumulatedLoadTime, LERP_RATE);
        End();
    }

    private void End()
    {
        loadingBar.Active = false;
        currentMode = Mode.NO_MODE;
    }
}
