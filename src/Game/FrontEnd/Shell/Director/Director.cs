namespace FE;

/// <summary>
/// Runs the front end: only it changes the state, and it lives as long as its scene, so each return from a round has a new one.
/// This file has its life and its frame; the start-up, the flow of screens, events, camera, bars and adverts have their own.
/// </summary>
public sealed partial class Director : Component, IScreenFader, IEventListener
{
    public const string bootScene = "bank";
    public const string QuitScene = "android_quit";
    public const string GachaPresentationScene = "gacha_overlay";
    public const int _targetFrameRate = 30;

    private const int _fastFrameThreshold = 12;
    private const int FAST_DEVICE_REST_MS = 2;

    /// <summary>Why the front end is entered. Whoever loads its scene sets it; the start-up passes it on once and clears it.</summary>
    public static Noteable entryEvent;

    public Definition _feDefinition = null!;
    public VaultThief? _vaultThief;

    private int _fastConsecutiveFrames;
    private bool _fastDevice;

    static Director() => World.ShuttingDown += () => (entryEvent, _logger) = (Noteable.Nothing, null);

    public static Director? instance { get; private set; }

    public SeatingPlan seating { get; private set; } = null!;

    public static string GetGeneralText(string key) => TextBible.instance!.GetText("general_text", key, false);

    /// <summary>What holds in all menus, whatever a round has set.</summary>
    internal static void ApplyMenuSettings()
    {
        Clock.TargetFrameRate = _targetFrameRate;
        Input.MultiTouch = false;
        Input.PointerCaptured = false;
    }

    protected override void OnCreate()
    {
        if (instance == null)
            instance = this;
        else
            Debug.LogError("Too many Director instances", this);
        RegisterWithAdMediation();
        ApplyMenuSettings();
        Screen.StaysAwake = false;
        seating = new SeatingPlan();
        SnapCameraMove(_camDataInitial, raiseLights: false);
        _gachaSelector = new GachaCaseSelector(_gachaBriefcase, _premiumGachaCase);
        _gachaSelector.ConcealCases();
        CreateLogger();
    }

    protected override void OnStart() => StartRoutine(StartFrontEnd());

    protected override void OnStep()
    {
        MeasureCPUPerformance();
        if (_fastDevice && World.Host.IsRealTime)
            Thread.Sleep(FAST_DEVICE_REST_MS);

        if (Input.TakeBack())
            OnClickBack(applicationBackButton: false);
        UpdateNetworkModal();
        WatchTuningAndEvents();
    }

    protected override void OnDestroy()
    {
        PlayerProfile.profileChangeCallback -= OnPlayerProfileUpdate;
        if (ReferenceEquals(instance, this))
            instance = null;
        seating.Terminate();
        UnregisterWithAdMediation();
        LeaveMessenger();
        GameData.Instance.Live()?.InAppPurchases.Live()?.PurchaseFinishObserver -= OnPurchasedIAP;
    }

    private void MeasureCPUPerformance()
    {
        _fastConsecutiveFrames = Clock.Delta < 1f / _targetFrameRate ? _fastConsecutiveFrames + 1 : 0;
        _fastDevice |= _fastConsecutiveFrames > _fastFrameThreshold;
    }
}
