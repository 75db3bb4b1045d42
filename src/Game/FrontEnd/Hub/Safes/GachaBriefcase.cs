/*
 * Runs the presentation of a safe's prizes through an animator. BeginContainer dresses the case
 * and cuts to it, and OnFadingUp then starts the shaking. OpenContainer raises the reveal flag
 * after a delay, and events placed on the reveal clips drive the glow, the banker's reaction and
 * finally the report to the caller. ResetContainer returns the case to idle. The chosen quality is
 * kept throughout, since it selects both the reveal and the animators that go with it.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The case in which a safe's prizes are presented: it shakes, springs open and reports that it has.</summary>
public sealed partial class GachaBriefcase : Component, IGachaContainer
{
    public const string ShakeParam = "Shake";
    public const string RevealParam = "Reveal";
    public const string QualityParam = "GachaQuality";
    public const string IdleState = "gatcha_case_hold_idle";

    private const float HURRIED = 4;

    /// <summary>States and clips alike, from bronze to gold.</summary>
    public static readonly string[] RevealStates = ["gatcha_case_reveal", "gatcha_case_reveal_silver", "gatcha_case_reveal_gold"];

    public SceneObject _apparatus = null!;
    public SceneObject? _glowBox;
    public SceneObject? _activationRoot;
    /// <summary>
    /// This delay and the next are handed to a timed routine, unlike the values below, which are
    /// fractions of a clip's length.
    /// </summary>
    public float _shakeDelay = 0.3f;
    public float _openDelay = 0.2f;

    // Shares of each quality's reveal.
    public float _reportOpeningDelay = 0.8f;
    /// <summary>
    /// OnStart reads these shares once to place the clip events, so changing them later has no
    /// effect. A share of 0.1 on a clip of two seconds falls at 0.2 seconds.
    /// </summary>
    public float _showGlowBox = 0.1f;
    public float _hideGlowBox = 0.8f;
    public float _bankerReaction = 0.3f;
    public float _reportOpeningDelaySilver = 0.8f;
    public float _showGlowBoxSilver = 0.1f;
    public float _hideGlowBoxSilver = 0.8f;
    public float _bankerReactionSilver = 0.3f;
    public float _reportOpeningDelayGold = 0.8f;
    public float _showGlowBoxGold = 0.1f;
    public float _hideGlowBoxGold = 0.8f;
    public float _bankerReactionGold = 0.3f;
    public List<TriggeredAnimator> _slaveAnimators = [];

    private Action? _onOpened;
    private CommodityQuality _quality;
    /// <summary>
    /// True from OpenContainer until the clip reports the case open; it is what lets Hurry act.
    /// </summary>
    private bool _opening;

    public IVaultThief? Banker { get; set; }

    private Animator animator => Object.Get<Animator>()!;

    public void HideApparatus() => _apparatus.Active = false;

    public void ShowApparatus() => _apparatus.Active = true;

    public void BeginContainer(CommodityQuality quality, GachaFlavour flavour)
    {
        // There are just three reveals, so any quality other than bronze or silver is presented as
        // gold.
        _quality = quality is CommodityQuality.Bronze or CommodityQuality.Silver ? quality : CommodityQuality.Gold;
        SetBriefcaseQuality(_quality, flavour);

        // The set is put up in the dark of the cut.
        HideApparatus();
        _activationRoot.Live()?.Active = true;
        // Connects the animator's state notifiers to this case, so that entering a reveal can
        // lower the flags.
        foreach (AnimStateEntry notifier in animator.GetBehaviours<AnimStateEntry>())
            notifier.OnEntry = OnStateEntered;
        animator.Speed = 1;
        animator.SetInt(QualityParam, (int)_quality);
        // With a director, the apparatus reappears when the cut calls back; without one, the same
        // step runs directly.
        if (Director.instance != null)
            Director.instance.CutToGacha(OnFadingUp, null);
        else
            OnFadingUp();
    }

    public void OnFadingUp()
    {
        ShowApparatus();
        Banker?.BeginGacha();
        StartRoutine(Routines.After(_shakeDelay, () => animator.SetBool(ShakeParam, true)));
    }

    /// <summary>
    /// The callback is stored before the delay starts and is invoked by OnCaseOpened, not when this
    /// method returns.
    /// </summary>
    public void OpenContainer(Action? onOpened)
    {
        (_onOpened, _opening) = (onOpened, true);
        StartRoutine(Routines.After(_openDelay, () => animator.SetBool(RevealParam, true)));
    }

    /// <summary>
    /// Ignored unless an opening is under way. OnCaseOpened sets the speed back to normal.
    /// </summary>
    public void Hurry()
    {
        if (_opening)
            animator.Speed = HURRIED;
    }

    public void ResetContainer(bool instant)
    {
        // The animator and banker are put back only while the case is active in the world; the
        // activation root is switched off in either case.
        if (Object.ActiveInWorld)
        {
            Calm();
            animator.Play(IdleState);
            Banker?.EndGacha();
        }
        _activationRoot.Live()?.Active = false;
    }

    /// <summary>
    /// Called by the event on the reveal clip. The state and speed are restored before the
    /// callback, so the caller finds the case no longer opening.
    /// </summary>
    public void OnCaseOpened()
    {
        (_opening, animator.Speed) = (false, 1);
        _onOpened?.Invoke();
    }

    public void OnShowGlowBox() => _glowBox.Live()?.Active = true;

    public void OnHideGlowBox() => _glowBox.Live()?.Active = false;

    public void OnBankerReaction() => Banker?.ReactToGacha();

    /// <summary>
    /// The index was stored in the clip event at start, so the list must keep its order afterwards.
    /// The quality is checked here because the event fires whenever its clip plays, whatever
    /// quality is being presented.
    /// </summary>
    public void OnTriggerSlave(int index)
    {
        if (_slaveAnimators[index] is var slave && slave._quality == _quality)
            slave._what.SetTrigger(slave._triggerName);
    }

    protected override void OnStart()
    {
        Calm();
        AddRevealEvents(RevealStates[0], _reportOpeningDelay, _showGlowBox, _hideGlowBox, _bankerReaction);
        AddRevealEvents(RevealStates[1], _reportOpeningDelaySilver, _showGlowBoxSilver, _hideGlowBoxSilver, _bankerReactionSilver);
        AddRevealEvents(RevealStates[2], _reportOpeningDelayGold, _showGlowBoxGold, _hideGlowBoxGold, _bankerReactionGold);
        foreach ((int index, TriggeredAnimator slave) in _slaveAnimators.Index())
            AddEvent(slave._masterState, slave._when, nameof(OnTriggerSlave), index);
        OnHideGlowBox();
        // If opening was requested before the start, the root has to stay visible for the reveal.
        if (!_opening)
            _activationRoot.Live()?.Active = false;
    }

    private void Calm()
    {
        animator.SetBool(ShakeParam, false);
        animator.SetBool(RevealParam, false);
    }

    /// <summary>
    /// Both flags are lowered as soon as a reveal begins, which leaves them ready to be raised for
    /// the next presentation.
    /// </summary>
    private void OnStateEntered(StateInfo state)
    {
        if (RevealStates.Contains(state.Name))
            Calm();
    }

    /// <summary>
    /// The method names travel as text, and nameof keeps them in step with a rename.
    /// </summary>
    private void AddRevealEvents(string clip, float opened, float glowOn, float glowOff, float reaction)
    {
        AddEvent(clip, opened, nameof(OnCaseOpened));
        AddEvent(clip, glowOn, nameof(OnShowGlowBox));
        AddEvent(clip, glowOff, nameof(OnHideGlowBox));
        AddEvent(clip, reaction, nameof(OnBankerReaction));
    }

    private void AddEvent(string clipName, float share, string operation, object? argument = null)
    {
        // Matches clips by exact name and adds the event to each match. A name that fits no clip
        // adds nothing, and without the opened event the caller's callback would not run.
        foreach (AnimClip clip in animator.Machine!.Clips.Where(clip => clip.Name == clipName))
            animator.AddEvent(clip, new ClipEvent(share * clip.Length, operation, argument));
    }

    /// <summary>Another animator, set off at a share of one of the case's clips, for one quality.</summary>
    public sealed record TriggeredAnimator(
        Animator _what,
        float _when,
        string _masterState,
        string _triggerName,
        CommodityQuality _quality
    );
}
