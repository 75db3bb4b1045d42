/*
 * Animates the cell's opacity, size and token bar. StandOut and DrainBar only set targets and
 * timers, and Fade, Scale and Drain bring the cell towards them in each step. The upgrade show
 * drains the bar, pops level and quality through the animator, and can be broken off with
 * CancelUpgrade.
 */
namespace Heist;

// How a cell stands out while it is selected, and its part in the show of an upgrade.
public sealed partial class GadgetCell
{
    public float lockedAlpha = 0.6f;
    public float alphaSpeed = 0.5f;
    public Group mainGroup = null!;
    public SceneObject celebrateUnlock = null!;
    public SceneObject celebrateUpgrade = null!;

    /// <summary>The bool "canUpgrade", and the triggers "popLevel", "popQuality" and "reset".</summary>
    public Animator levelAnimator = null!;
    public float selectedScale = 1.1f;
    public float scaleUpTime = 0.5f;
    public float scaleDownTime = 0.2f;
    public Curve xScaleUpCurve = null!;
    public Curve yScaleUpCurve = null!;
    public Curve scaleDownCurve = null!;

    /// <summary>
    /// Seconds left of the change of size; at 0 Scale leaves the cell alone.
    /// </summary>
    private float selectedScaleTime;
    private bool scalingUp = true;
    private float targetOpacity = 1;
    private float barDrainDuration;
    private float barDrainTime;

    public void DrainBar(float duration)
    {
        barDrainDuration = barDrainTime = duration;
        upgradable.Hide(quick: true);
        levelAnimator.SetBool("canUpgrade", false);
    }

    public void PopLevel() => levelAnimator.SetTrigger("popLevel");

    public void PopQuality() => levelAnimator.SetTrigger("popQuality");

    /// <summary>
    /// gadgetData still holds the level from before the upgrade until the cell is bound again, so
    /// the new caption is that of NextLevel. At the top of the series nothing changes.
    /// </summary>
    public void OnPresentNewSelectedGadgetLevel()
    {
        if (gadgetData?.NextLevel is { } next)
            gadgetLevel.Text = next.LevelCaption;
    }

    public void OnPresentNewSelectedGadgetQuality()
    {
        if (gadgetData?.NextLevel is { } next)
            gadgetQuality.Sprite = qualitySprites[(int)next.quality];
    }

    public void CancelUpgrade()
    {
        levelAnimator.SetBool("canUpgrade", false);
        // Triggers that have not played yet would otherwise pop after the reset.
        levelAnimator.ResetTrigger("popLevel");
        levelAnimator.ResetTrigger("popQuality");
        levelAnimator.SetTrigger("reset");
        barDrainTime = 0;
        celebrateUnlock.Active = celebrateUpgrade.Active = false;
    }

    private void StandOut(bool selected, bool instant)
    {
        // Only a gadget that is neither selected nor unlocked is dimmed.
        targetOpacity = selected || invItem.IsUnlocked ? 1 : lockedAlpha;
        if (instant)
            mainGroup.Alpha = targetOpacity;

        // A cell that is bound anew was never large: it must not shrink from that size.
        if (instant && !selected)
            (selectedScaleTime, Object.LocalScale) = (0, Vector3.One);
        else if (!TutorialManager.inTutorial)
            (scalingUp, selectedScaleTime) = (selected, selected ? scaleUpTime : scaleDownTime);
    }

    /// <summary>
    /// Each step covers a share of the remaining distance, so the fade slows towards its end: at
    /// speed 0.5 and a step of 0.02 s, 0.6 goes to 0.604 on the way to 1. It would hardly ever
    /// arrive, hence the jump once the rest is tiny.
    /// </summary>
    private void Fade() =>
        mainGroup.Alpha =
            MathF.Abs(mainGroup.Alpha - targetOpacity) < 1e-6f
                ? targetOpacity
                : float.Lerp(mainGroup.Alpha, targetOpacity, Maths.Clamp01(alphaSpeed * Clock.Delta));

    private void Scale()
    {
        if (selectedScaleTime <= 0)
            return;
        selectedScaleTime = MathF.Max(0, selectedScaleTime - Clock.Delta);
        // Runs from 0 to 1: with 0.2 s left of 0.5 it is 0.6. The last step sets the exact final
        // size, whatever the curves end on.
        float t = 1 - selectedScaleTime / (scalingUp ? scaleUpTime : scaleDownTime);
        Object.LocalScale =
            selectedScaleTime == 0 ? new Vector3(scalingUp ? selectedScale : 1)
            : scalingUp ? new Vector3(xScaleUpCurve.Evaluate(t), yScaleUpCurve.Evaluate(t), 1)
            : new Vector3(scaleDownCurve.Evaluate(t));
    }

    private void Drain()
    {
        // With 0.5 s left of 2 the bar is a quarter full. The clamp catches the last step, which
        // may take the time below 0, and a duration of 0 never reaches the division.
        if (barDrainTime > 0)
            gadgetBar.FillAmount = Maths.Clamp01((barDrainTime -= Clock.Delta) / barDrainDuration);
    }
}
