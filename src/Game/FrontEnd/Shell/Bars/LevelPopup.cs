/*
 * Opens and closes the popup on the player's level and fills it from his experience. Show works
 * out the level and the one after it, and ShowWay writes the ring, the missing experience, the
 * gains and a reward. While the popup is open, OnStep closes it when the core reports a back
 * request.
 */
using FE;

namespace Heist;

/// <summary>Shows how far the player has come in his level, and what the next one brings.</summary>
[Order(StepOrder.Popups)]
public sealed class LevelPopup : Component
{
    public Image xpRingFill = null!;
    public Image nextRewardItem = null!;
    public Label xpNeeded = null!;
    public Label nextHealthBoost = null!;
    public Label nextStaminaBoost = null!;
    public Label nextAdrenalineBoost = null!;
    public Animator mainAnimator = null!;

    public bool IsShowing { get; private set; }

    /// <summary>No level comes after the player's.</summary>
    public bool IsAtTop { get; private set; }

    public void Show()
    {
        Object.Active = true;
        mainAnimator.SetTrigger("show");
        IsShowing = true;

        int xp = PlayerProfile.instance.xp;
        int level = Constants.ComputePlayerLevel(xp);
        int topLevel = Constants.PlayerLevels.Count - 1;
        IsAtTop = level >= topLevel;
        // At level 0 nothing is written, unless that is also the top. At the top the next level is
        // the level itself.
        if (level > 0 || IsAtTop)
            ShowWay(xp, level, Math.Min(level + 1, topLevel));
        Director.instance.Live()?.OnEvent(Noteable.ShowingMainScreenPopup);
    }

    public void Hide()
    {
        if (!IsShowing)
            return;
        Director.instance.Live()?.OnEvent(Noteable.HiddenMainScreenPopup);
        // A show trigger not yet consumed would otherwise open the popup again after it was
        // hidden.
        mainAnimator.ResetTrigger("show");
        mainAnimator.SetTrigger("hide");
        IsShowing = false;
    }

    protected override void OnStep()
    {
        if (IsShowing && Core.TakesBack(this))
            Hide();
    }

    private void ShowWay(int xp, int level, int nextLevel)
    {
        long from = Constants.GetExperienceForPlayerLevel(level);
        long to = Constants.GetExperienceForPlayerLevel(nextLevel);
        // From 1000 to 1500 with 1200 experience the ring fills to 0.4 and 300 is still needed. At
        // the top both bounds are equal, and the test avoids dividing by zero.
        xpRingFill.FillAmount = to > from ? (float)(xp - from) / (to - from) : 0;
        xpNeeded.Text = TextHelper.FormatText("tutorial_text", "tutorial_level_needed", Math.Max(0, to - xp));
        LevelGains.Write(level, nextLevel, nextHealthBoost, nextStaminaBoost, nextAdrenalineBoost);

        // Switched off first, so that a level without new gear does not show an earlier reward.
        nextRewardItem.Enabled = false;
        if (Constants.FindUnlockedGear(level, nextLevel) is { Count: > 0 } gear)
            nextRewardItem.ShowSprite(Dice.Pick(gear).icon);
    }
}
