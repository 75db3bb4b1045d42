namespace FE;

// OWED(director): the bodies
/// <summary>Runs the front end: one for each load of its scene.</summary>
public sealed partial class Director : Component, IScreenFader, IEventListener
{
    public const string bootScene = "bank";
    public const string QuitScene = "android_quit";

    public static Noteable entryEvent;

    public Definition _feDefinition = null!;
    public Action<Noteable>? onNoteable;
    public Action? onResetFrontend;
    public StateChange? OnStateChange;
    public bool suppressNetworkErrors;
    public CameraData? _camDataInsideVanStart,
        _camDataInsideVanEnd,
        _camDataSniperRoom;

    static Director() => World.ShuttingDown += () => entryEvent = Noteable.Nothing;

    public delegate void StateChange(FlowState? oldState, FlowState newState);

    public delegate void EnterSceneCallback(SceneObject? root);

    public static Director? instance { get; private set; }
    public SeatingPlan seating { get; private set; } = null!;
    public UiScreen? currentScreen { get; private set; }
    public FlowState? feState { get; private set; }
    public bool pointOfNoReturn { get; private set; }
    public string[] currentActionParts { get; private set; } = [];
    public bool IsFading => false;
    public bool IsFaded => false;
    public bool IsInCut => false;

    public void OnEvent(Noteable what) => onNoteable?.Invoke(what);

    public void DoAction(Dictionary<string, object> payload) { }

    public void ReactToHouseAd(HouseAdDefinition ad) { }

    public FlowState? FindFrontendState(string? stateName) => null;

    public void RequestChangeFeState(FlowState state, EnterSceneCallback? onLoaded = null) { }

    public void OnClickBack(bool applicationBackButton) { }

    public void PerformBackAction(bool ignoreModals, int count) { }

    public bool IsBackActionPermitted(bool ignoreModals) => false;

    public void ActivateBackButton(bool activate) { }

    public void UpdateBackButton() { }

    public void OnLeaveIAPStore() { }

    public void TransitionToClans() { }

    public void FadeOut(float speedScale) { }

    public void FadeIn(float speedScale) { }

    public void TransitionToPopupView(bool showing) { }

    public void CutToGacha(Action? onFadingUp, Action? onCutComplete) { }

    public void ReturnFromCut(bool instant, Action? onFadingUp, Action? onReset) { }

    public string GetCurrentScreenName() => "";

    public bool CanShowClanPopup() => false;

    public void PreloadInterstitials() { }

    public void ShowRewardedAd(string adTag) { }
}
