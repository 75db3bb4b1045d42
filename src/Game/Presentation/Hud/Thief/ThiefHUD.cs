/*
 * Drives the thief's on-screen display while a round runs. OnCreate registers the object in the
 * static instance and OnStart begins the routine that wires it to the roster. From then on
 * OnLateStep decides at each step what is visible and refreshes the bars, cash and distance, while
 * UpdateSlowly handles the parts that updater lets through less often. Shake writes to an
 * amplitude shared beyond this class, so OnLateStep and OnDestroy have to reset it.
 */
namespace FE;

public enum ThiefHUDMarkerType
{
    Attention,
    Trap,
}

/// <summary>The thief's display.</summary>
[Order(StepOrder.CameraReaders)]
public sealed partial class ThiefHUD : GameAgent
{
    public const int EXIT_MARKER0 = 0;
    public const int THIEF_NAME_MARKER0 = 1;
    public const int THIEF_NAME_MARKER1 = 2;
    public const int THIEF_NAME_MARKER2 = 3;
    public const int THIEF_NAME_MARKER3 = 4;

    public const int SNIPER_EMOTE_MARKER = 5;

    /// <summary>The display of the running round; null for the sniper and between rounds.</summary>
    public static ThiefHUD instance = null!;

    public Camera camera = null!;
    public HUDUpdater updater;

    /// <summary>Everything that shows during play only.</summary>
    public SceneObject root = null!;

    public SceneObject options = null!;
    public Spectating spectating = null!;
    public HUDMarker markers = null!;
    public Shiner glintShiner = null!;
    public EmoteBox? emoteBox;
    public SceneObject fadeToBlack = null!;

    /// <summary>Off, the display stays hidden, for filming.</summary>
    public bool _trailerToggle = true;

    /// <summary>
    /// Carried from step to step: OnLateStep feeds the old value and the options panel to
    /// HudRules.NextOptionsBlock, and input counts as blocked until the result is 0.
    /// </summary>
    private int optionsBlocks;
    private float _shakeTime;
    private bool _shaking;

    private static GameController? Round => GameController.instance;
    private static Thief? LocalThief => HudRules.LocalThief;

    /// <summary>
    /// Overlapping shakes merge by their maximum and do not add up: 0.2 for 1 s on top of 0.5 with
    /// 0.3 s left gives 0.5 for 1 s.
    /// </summary>
    public void Shake(float amplitude, float time)
    {
        SharedShake.amplitude = MathF.Max(SharedShake.amplitude, amplitude);
        _shakeTime = MathF.Max(_shakeTime, time);
        _shaking = true;
    }

    /// <summary>
    /// Without a local thief this is false for either state, so asking for false is not the
    /// negation of asking for true.
    /// </summary>
    public bool IsThiefInGame(bool state) => LocalThief != null && LocalThief.inGame == state;

    /// <summary>Attention objects announce themselves here; this display draws no markers for them.</summary>
    public void AddHUDMarker(ThiefHUDMarkerType type, bool looping, SceneObject target) { }

    /// <inheritdoc cref="AddHUDMarker"/>
    public void RemoveHUDMarker(SceneObject target) { }

    public bool IsOptionsBlockingInput() => optionsBlocks != 0;

    public void OnToggleOptions() => options.Active = !options.Active;

    public void OnQuit() => Round.Live()?.QuitGame();

    public void PerformEOR(Action? callback)
    {
        // The callback runs within this same call, right after the black object is switched on; it
        // does not wait for a fade to finish.
        fadeToBlack.Active = true;
        callback?.Invoke();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        instance = this;
        root.Active = Round == null;
        intro.Active = epilogue.Active = false;
    }

    protected override void OnStart() => StartRoutine(WireToRoster());

    protected override void OnLateStep()
    {
        root.Active = _trailerToggle && (Round == null || Round.state == GameState.Play);
        // Hiding the root also closes the options, and they stay closed when it returns, because
        // this can only clear the flag. It must precede NextOptionsBlock, which looks at the
        // panel.
        options.Active &= root.Active;
        optionsBlocks = HudRules.NextOptionsBlock(optionsBlocks, options);
        if (Round.Live() is not { } round || round.localThief.Live() is not { } player)
            return;

        Thief thief = player.thief;
        ShowRoundState(round, thief);
        ShowBars(thief, round.state == GameState.Play);
        UpdateCashText(false);
        UpdateDistanceText(Clock.Delta, false);
        if (!spectating.IsSpectating && thief.inGame && round.state == GameState.Play)
            gadgetAnimator.SetBool(HudParams.DrawerExpand, player.canUseGadgets);
        if (updater.WillUpdate())
            UpdateSlowly(player);
        if (_shaking && (_shakeTime -= Clock.Delta) <= 0)
            (SharedShake.amplitude, _shaking) = (0, false);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // The amplitude is shared, so a display that is not shaking leaves it alone.
        if (_shaking)
            SharedShake.amplitude = 0;
        // A newer display may have registered itself already, and its reference must survive the
        // end of this one.
        if (ReferenceEquals(instance, this))
            instance = null!;
    }

    private void UpdateSlowly(ThiefPlayer player)
    {
        ShowEject(player);
        theGadgets.Active = player.thief.isAlive && !player.thief.escaped;
        if (!player.thief.inGame)
            markers.SetThreeDeeObject(EXIT_MARKER0, null);
    }
}
