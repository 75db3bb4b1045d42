namespace Heist;

/// <summary>Knows which load is under way, and learns how long each kind takes.</summary>
public static class LoadingBar
{
    private const float LERP_RATE = 0.8f;

    private static readonly Dictionary<Mode, float> loadingTimes = [];
    private static float shownAt;

    static LoadingBar() =>
        World.ShuttingDown += () =>
        {
            currentMode = Mode.NO_MODE;
            loadingTimes.Clear();
        };

    public enum Mode
    {
        NO_MODE,
        FAKE_LOADING_INITIAL,
        FAKE_LOADING_LEVEL,
        FAKE_LOADING_META,
    }

    public static Mode currentMode { get; private set; }

    /// <summary>How far the load has come, going by the earlier ones of its kind.</summary>
    public static float progress =>
        loadingTimes.TryGetValue(currentMode, out float usual) ? Maths.InverseLerp(0, usual, Clock.RealTime - shownAt) : 0;

    public static void Show(Mode mode) => (currentMode, shownAt) = (mode, Clock.RealTime);

    public static void Hide(Mode mode)
    {
        if (mode != currentMode)
            return;
        float measured = Clock.RealTime - shownAt;
        loadingTimes[mode] = Maths.Lerp(loadingTimes.GetValueOrDefault(mode, measured), measured, LERP_RATE);
        currentMode = Mode.NO_MODE;
    }
}
