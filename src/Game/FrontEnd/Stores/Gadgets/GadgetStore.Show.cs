/*
 * Plays the timed show of an unlock or upgrade and leaves the screen in its final state.
 * PresentUpgrade starts RunPresentation, which waits for PresentStep, and that branches into
 * PresentUnlock or PresentNewStats. Beside the routine, StepUpgradePresentation moves the level
 * bar and the token count by the time passed at each call. Until the refill at the end the cell
 * holds its old level, so the new one is read from NextLevel. Played out or cancelled, a show ends
 * in ShowOutcome, and isPresentingUpgrade tells the other methods that one is running.
 */
using FE;

namespace Heist;

// The show after an unlock or upgrade. The server has done everything by then; any press on the carousel cuts it short.
public sealed partial class GadgetStore
{
    /// <summary>Keeps the player's hands off until the news of his first season is up.</summary>
    public SceneObject fullscreenButtonObject = null!;

    /// <summary>They give off stars while they are active.</summary>
    public SceneObject gadgetInfoLevelXPFX = null!;
    public SceneObject selectedCellLevelXPFX = null!;

    /// <summary>The bool "canUpgrade", and the triggers "popLevel" and "popQuality".</summary>
    public Animator gadgetInfoLevelAnimator = null!;
    public UISpotEffectOnCue barDrainEffect = null!;
    public UISpotEffectOnCue barDrainEndEffect = null!;
    public UISpotEffectOnCue starDrainEffect = null!;
    public UISpotEffectOnCue starDrainEndEffect = null!;
    public float levelBarDrainDuration = 3;
    public float popStatsDelay = 0.2f;
    public float popNextStatDelay = 0.2f;
    public float showXPTime = 5;
    public float showLevelChangeDelay = 2.3f;
    public float showQualityChangeDelay = 0.3f;
    public float endUpgradePresentationDelay = 0.1f;
    public float tokenCountdownTime = 2;
    public float unlockParticleTime = 2;
    public SceneObject unlockCelebrationDisplay = null!;
    public float unlockCelebrationDelay = 0.5f;

    /// <summary>
    /// Kept so that CancelUpgradePresentation can stop the routine halfway.
    /// </summary>
    private Routine? upgradePresentation;
    private float levelBarDrainTime;
    /// <summary>
    /// Tokens left once the step is paid; the count runs down from initialTokens to this.
    /// </summary>
    private int tokenTarget;
    private int tokenTotal;
    private int initialTokens;
    private float tokenTimer;

    public bool isPresentingUpgrade { get; private set; }

    public void OnClickFullscreenButton() { }

    public void OnPresentNewSelectedGadgetLevel()
    {
        // The cell still holds the old level during the show, so the caption comes from the next
        // one. Outside a show this does nothing.
        if (isPresentingUpgrade && selectedCell.Live()?.gadgetData?.NextLevel is { } next)
            selectedGadgetLevelText.Text = next.LevelCaption;
    }

    public void OnPresentNewSelectedGadgetQuality()
    {
        if (isPresentingUpgrade && selectedCell.Live()?.gadgetData?.NextLevel is { } next)
            selectedGadgetQuality.Sprite = qualitySprites[(int)next.quality];
    }

    public void CancelUpgradePresentation()
    {
        if (!isPresentingUpgrade)
            return;
        ShowXPEffects(false);
        foreach (UISpotEffectOnCue sound in (UISpotEffectOnCue[])[barDrainEffect, barDrainEndEffect, starDrainEffect, starDrainEndEffect])
            sound.Stop();
        // The flag must fall before RefreshGadgetInfo is called below, which does nothing while a
        // show is running.
        StopRoutine(upgradePresentation);
        (isPresentingUpgrade, fullscreenButtonObject.Active) = (false, false);

        foreach (GadgetCell cell in Cells())
            cell.CancelUpgrade();

        // A short list shows the gadget in several cells.
        itemScroll.Refresh();
        RefreshGadgetInfo();
        ShowOutcome();
        Core.instance.navBars.SetLabels(player);
    }

    private static void FillExperienceBar(float seconds)
    {
        // The fill time is set and the block lifted before UpdateLabels. RunPresentation later
        // reads the same time for its last wait.
        NavBars bars = Core.instance.navBars;
        (bars._playerXPFilltime, bars.BlockLabelUpdate) = (seconds, false);
        bars.UpdateLabels(player);
    }

    private IEnumerator CelebrateUnlock()
    {
        // A display that is still on from an earlier unlock is switched off for one step of the
        // routine, so that switching it on starts it anew.
        if (unlockCelebrationDisplay.Active)
        {
            unlockCelebrationDisplay.Active = false;
            yield return null;
        }
        unlockCelebrationDisplay.Active = true;
        yield return Wait.Seconds(unlockCelebrationDelay);
        unlockCelebrationDisplay.Active = false;
    }

    private void PresentUpgrade()
    {
        // An earlier show is brought to its end first, so that two routines never work on the same
        // panel.
        CancelUpgradePresentation();
        upgradePresentation = StartRoutine(RunPresentation());
    }

    private IEnumerator RunPresentation()
    {
        isPresentingUpgrade = true;
        HoldBarLabels(true);
        // The shield goes up when this step raised the player to exactly the level at which the
        // seasons begin.
        fullscreenButtonObject.Active = player.Level != oldLevel && player.Level == Constants.GameGlobals.rankSeasonMinLevel;
        // Without a live cell the show itself is skipped, but the outcome below still appears.
        if (selectedCell.Live() is { gadgetData: { } gadget } cell)
            yield return PresentStep(cell, gadget);

        // A refill clears centerOnCell, so it is left out while the carousel is on its way to
        // another cell. If the selected cell is gone, the row keeps its present offset.
        if (centerOnCell == null)
            RefillAround(selectedCell.Live()?.gadgetIndex ?? gadgetIndexOffset);
        ShowOutcome();
        // Cleared before the last wait, so that a press during it cannot run ShowOutcome a second
        // time and count an unlock twice.
        isPresentingUpgrade = false;

        // Should the news never come, the screen must not stay shut.
        yield return Wait.Seconds(Core.instance.navBars._playerXPFilltime);
        fullscreenButtonObject.Active = false;
    }

    private IEnumerator PresentStep(GadgetCell cell, GadgetData gadget)
    {
        // An unlock reaches the gadget's own level, an upgrade the next one.
        GadgetData reached = isUnlock ? gadget : gadget.NextLevel ?? gadget;
        // Taken before the first wait, so that second counts towards showXPTime in
        // PresentNewStats.
        float startTime = Clock.Time;
        unlockButton.Interactable = upgradeButton.Interactable = false;
        tokenTotal = reached.tokens;
        // With 50 tokens at the start and a step that takes 20, the target is 30.
        tokenTarget = initialTokens - reached.tokens;
        tokenTimer = tokenCountdownTime;
        starDrainEffect.Cue();
        ShowXPEffects(true);
        yield return Wait.Seconds(1);

        yield return isUnlock ? PresentUnlock() : PresentNewStats(cell, startTime);
        yield return Wait.Seconds(showLevelChangeDelay);
        starDrainEffect.Stop();
        starDrainEndEffect.Cue();

        if (!isUnlock)
        {
            gadgetInfoLevelAnimator.SetTrigger("popLevel");
            cell.PopLevel();
            yield return Wait.Seconds(showQualityChangeDelay);
        }
        // In an unlock both are the same gadget, so the quality pops in upgrades alone.
        if (reached.quality != gadget.quality)
        {
            gadgetInfoLevelAnimator.SetTrigger("popQuality");
            cell.PopQuality();
        }
        yield return Wait.Seconds(endUpgradePresentationDelay);
    }

    private IEnumerator PresentUnlock()
    {
        FillExperienceBar(unlockParticleTime + 1);
        yield return Wait.Seconds(unlockParticleTime);
        ShowXPEffects(false);
    }

    private IEnumerator PresentNewStats(GadgetCell cell, float startTime)
    {
        FillExperienceBar(levelBarDrainDuration + 1);
        // A value above 0 sets StepUpgradePresentation draining the panel's bar; the cell gets the
        // same duration, so both run dry together.
        levelBarDrainTime = levelBarDrainDuration;
        cell.DrainBar(levelBarDrainDuration);
        barDrainEffect.Cue();
        gadgetInfoLevelAnimator.SetBool("canUpgrade", false);
        foreach (GadgetEquipSlot slot in equippedGadgets.Where(slot => slot.invItem == cell.invItem))
            slot.ShowUpgradeFX(false);
        yield return Wait.Seconds(popStatsDelay);

        foreach (GadgetStat line in selectedGadgetStats)
        {
            // Hidden lines, and those for which PopStat returns false, cost no delay.
            if (line.Object.Active && line.PopStat())
                yield return Wait.Seconds(popNextStatDelay);
        }
        // With the set times and three popping lines, about 1.8 seconds have passed here, and the
        // loop waits out the rest of the 5. If more time has gone by, it ends at once.
        while (Clock.Time - startTime < showXPTime)
            yield return null;
        barDrainEffect.Stop();
        barDrainEndEffect.Cue();
    }

    /// <summary>How every show ends, played out or cut short.</summary>
    private void ShowOutcome()
    {
        // A drain cut short would otherwise go on in the next show.
        levelBarDrainTime = 0;
        ShowXPEffects(false);
        HoldBarLabels(false);
        UpdateContents();
        foreach (GadgetFilterButton button in gadgetFilterButtons.Where(button => isUnlock && button.filter == currentFilter))
            button.AddNumUnlocked(1);
        foreach (GadgetEquipSlot slot in equippedGadgets)
        {
            // Picks the slots whose level was passed just now: going from 4 to 6 opens those
            // locked until 5 or 6, but not one that was open at 4.
            if (oldLevel < LevelLockOf(slot.slotIndex) && LevelLockOf(slot.slotIndex) <= player.Level)
                slot.Unlock();
        }
        GoOnWithLesson();
    }

    private void ShowXPEffects(bool on) => gadgetInfoLevelXPFX.Active = selectedCellLevelXPFX.Active = on;

    private void StepUpgradePresentation()
    {
        if (!isPresentingUpgrade)
            return;
        if (levelBarDrainTime > 0)
        {
            // With 1.5 of 3 seconds left the bar stands at 0.5. The clamp catches the last step,
            // which can go below zero, and the stars stop with it. In an unlock the time stays 0
            // and the bar is left alone.
            selectedGadgetLevelBar.FillAmount = Maths.Clamp01((levelBarDrainTime -= Clock.Delta) / levelBarDrainDuration);
            if (levelBarDrainTime <= 0)
                ShowXPEffects(false);
        }

        // Halfway through the countdown, a run from 50 to 30 shows 30 + 0.5 * 20 = 40. Once the
        // time is up the share stays 0 and the count rests on the target.
        float left = Maths.Clamp01((tokenTimer -= Clock.Delta) / tokenCountdownTime);
        UpdateTokenCount((int)(tokenTarget + left * (initialTokens - tokenTarget)), tokenTotal, enoughTokens);
    }
}
