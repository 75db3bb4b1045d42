/*
 * Runs a safe's show from start to end, leaving the look of each stage to a subclass. OpenLootSafe
 * stores the show, quiets the music, hides the bars and lets the container open. The container's
 * callback, OnShowReward, deals the cards and switches on the control that ends the show. Clicking
 * that control starts ReturnFade, which puts the hub back while the picture is faded out.
 */
namespace FE;

/// <summary>The show of a safe's opening: the cut to the case, the prizes' cards, and the way back.</summary>
public abstract class GachaUIScreen : UiScreen, IGachaPresentation, IGachaAwareness
{
    private const float QUIET_MUSIC = 0.1f;
    private const float MUSIC_FADE_SECONDS = 1;

    public GachaResults gachaResults = null!;
    public SceneObject endLootSafePresentation = null!;
    public string endLootSafeClickSound = "done_bronze";
    public Canvas? _raycaster;

    /// <summary>
    /// Kept for the whole show, because the cards are filled only when the container calls back.
    /// </summary>
    protected GachaShow _gachaParams;

    public virtual bool PresentingGacha { get; private set; }

    private bool awardsMoney => _gachaParams._goldAwarded > 0 || _gachaParams._cashAwarded > 0;

    public virtual void OpenLootSafe(GachaShow show)
    {
        (_gachaParams, PresentingGacha) = (show, true);
        Fade();
        _raycaster.Live()?.TakesInput = true;
        gachaContainer!.BeginContainer(show._quality, show._flavour);
        gachaContainer.OpenContainer(OnShowReward);
        endLootSafeClickSound = show._quality switch
        {
            Constants.CommodityQuality.Bronze => "done_bronze",
            Constants.CommodityQuality.Silver => "done_silver",
            _ => "done_gold",
        };
        AudioController.FindOrLoad().SetMusicFade(QUIET_MUSIC, MUSIC_FADE_SECONDS);
        // The |= keeps a block that is already set, even if this safe awards no money.
        // BringBackBars lifts it.
        Core.instance.navBars.BlockLabelUpdate |= awardsMoney;
        Core.instance.navBars.Hide(null, instant: false);
    }

    public void OnShowReward()
    {
        // The object must be active before BeginPresentation, which does nothing while the
        // component isn't running.
        gachaResults.Object.Active = true;
        gachaResults.Configure(_gachaParams._itemsAwarded, _gachaParams._goldAwarded, _gachaParams._cashAwarded);
        gachaResults.BeginPresentation();
        endLootSafePresentation.Active = true;
    }

    public void OnClickEndLootSafePresentation()
    {
        endLootSafePresentation.Send(nameof(UISpotEffectOnCue.CueWithName), endLootSafeClickSound);
        // Switching this off also stops GachaOverlay.OnPress from starting the return a second
        // time.
        endLootSafePresentation.Active = false;
        StartRoutine(ReturnFade());
    }

    public void OnDoneReward()
    {
        // Hiding comes before switching off, because HidePresentation returns early once the
        // component isn't running.
        gachaResults.HidePresentation();
        gachaResults.Object.Active = false;
    }

    public override void ResetDismissedComponents() { }

    /// <summary>
    /// Called as the show starts, whereas Unfade comes while the picture is faded out on the way
    /// back, and OnDoneOpening once it has faded in again.
    /// </summary>
    protected abstract void Fade();

    protected abstract void Unfade();

    protected abstract void OnDoneOpening();

    protected override void PerformInvoke() { }

    protected override void PerformDismiss() { }

    private IEnumerator ReturnFade()
    {
        if (screenFader is not { } fader)
        {
            PresentingGacha = false;
            yield break;
        }

        fader.FadeOut(1);
        // The cut back, the container's reset and the removal of the cards wait for this, so that
        // the player doesn't see them happen.
        yield return Wait.While(() => fader.IsFading);
        Director.instance.Live()?.ReturnFromCut(instant: true, null, null);
        gachaContainer!.HideApparatus();
        gachaContainer.ResetContainer(instant: false);
        OnDoneReward();
        BringBackBars();
        AudioController.FindOrLoad().SetMusicFade(1, MUSIC_FADE_SECONDS);
        Unfade();

        if (definitions.fadeHold > 0)
            yield return Wait.Seconds(definitions.fadeHold);
        fader.FadeIn(1);
        yield return Wait.While(() => fader.IsFading);
        OnDoneOpening();
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.OPENED_LOOTSAFE);
        // Cleared last, so listeners to OnDoneOpening and the tutorial event still find the show
        // in progress.
        PresentingGacha = false;
    }

    private void BringBackBars()
    {
        NavBars bars = Core.instance.navBars;
        bars.BlockLabelUpdate = false;
        bars.Show(null, instant: false);
    }
}
