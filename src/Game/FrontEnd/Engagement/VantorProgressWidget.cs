/*
 * Switches between the invitation and the progress bar according to the profile, and drives the
 * inherited pulse with the goal's progress. Configure stores the press handler and makes the first
 * update; UpdateWidget is to be called again when the profile has changed. The bar reports its
 * arrival to OnBarArrived, which remembers the value as the start of the next run.
 */
namespace FE;

/// <summary>The hub's button for a sponsor's goal: an invitation while none runs, and then the goal's bar.</summary>
public sealed class VantorProgressWidget : PulsingPrize
{
    public const string REWARD_TRIGGER = "PlayRewardFirstTime";

    public SceneObject layoutProgression = null!;
    public SceneObject layoutPromo = null!;
    public AnimatedBar progressBar = null!;
    public UISpotEffectOnCue confettiSound = null!;
    public Animator widgetAnimator = null!;
    public Particles rewardAnimation = null!;

    private Action? _onPress;
    /// <summary>
    /// The share at which the bar last arrived. It begins at 0, so the first update fills the bar
    /// from empty.
    /// </summary>
    private float animateFromPct;

    public static bool CanShow() =>
        Constants.GameGlobals.vantorEnabled
        && !TutorialManager.inTutorial
        && TutorialManager.IsGateCleared(TutorialGate.TapLootSafeComplete)
        && !Core.HasCrossPromo();

    public void Configure(Action onPress)
    {
        _onPress = onPress;
        UpdateWidget();
        widgetAnimator.ResetTrigger(REWARD_TRIGGER);
    }

    public void UpdateWidget()
    {
        PlayerProfile profile = PlayerProfile.instance;
        (layoutProgression.Active, layoutPromo.Active) = (profile.vantorGoalStarted, !profile.vantorGoalStarted);
        if (!profile.vantorGoalStarted)
        {
            rewardAnimation.Object.Active = false;
            StopPulse();
            return;
        }

        float pct = _pulserProg = profile.vantorGoalProgressPct;
        // At 1 or more the reward is left as it is, since OnBarArrived decides when to show it and
        // a repeated update must not cut it short.
        if (pct < 1)
            rewardAnimation.Object.Active = false;
        progressBar.SetValue(animateFromPct, pct, animate: animateFromPct != pct, () => OnBarArrived(pct), null);
        StartPulse();
    }

    public void OnWidgetPress() => _onPress?.Invoke();

    /// <summary>The bar says so in every frame; only the first time after it has run full is celebrated.</summary>
    private void OnBarArrived(float pct)
    {
        // A run from 0.8 to 1 celebrates once: 1 is then stored below, and later reports of the
        // same value fail the comparison.
        if (pct >= 1 && animateFromPct != pct && IsRunning)
        {
            rewardAnimation.Object.Active = true;
            widgetAnimator.SetTrigger(REWARD_TRIGGER);
            confettiSound.CueWithName("onShow");
        }
        animateFromPct = pct;
    }
}
