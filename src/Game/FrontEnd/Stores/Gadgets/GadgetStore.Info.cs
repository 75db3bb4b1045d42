/*
 * Fills the panel about a gadget and decides which buttons under it can be used. UpdateGadgetInfo
 * looks up the held item and the next step once and passes them to the Show methods, so that
 * texts, bars and buttons agree. RefreshGadgetInfo repeats this for the selected cell, except
 * during an order or a show. HideActions takes away the buttons alone when nothing is selected,
 * and the rest of the panel keeps the last gadget.
 */
using FE;

namespace Heist;

// The panel about the selected gadget, and the buttons under it.
public sealed partial class GadgetStore
{
    public Label selectedGadgetName = null!;
    public Label selectedGadgetRarity = null!;
    public Label selectedGadgetLevelText = null!;
    public Image selectedGadgetLevelBar = null!;
    /// <summary>
    /// Indexed by the number of the gadget's quality, so its order must follow that enum.
    /// </summary>
    public Sprite[] qualitySprites = [];
    public Image selectedGadgetQuality = null!;
    public Label selectedGadgetDescription = null!;
    public Label selectedGadgetTokensCount = null!;
    public Image selectedGadgetTokenBack = null!;
    public Image selectedGadgetTokenIcon = null!;

    /// <summary>By rarity.</summary>
    public Sprite[] tokenBacks = [];
    public Colour enoughTokens = Colour.Green;
    public Colour notEnoughTokens = Colour.Red;

    /// <summary>The first is the line of experience, the others show the gadget's parameters of their own index.</summary>
    public GadgetStat[] selectedGadgetStats = [];

    /// <summary>The first while the step can be taken, the second while it lies ahead.</summary>
    public SceneObject upgradeXPLabel = null!;
    public SceneObject nextUpgradeXPLabel = null!;
    public Label upgradeXP = null!;
    public Label? tutorialXPGain;

    public Button unlockButton = null!;
    public Button upgradeButton = null!;
    public SceneObject unlockButtonObject = null!;
    public SceneObject upgradeButtonObject = null!;
    public Label unlockCost = null!;
    public Label upgradeCost = null!;
    public Colour enoughForUnlock = Colour.Green;
    public Colour notEnoughForUnlock = Colour.Red;

    /// <summary>What the panel is about. It stays while the carousel moves.</summary>
    public GadgetData? shownGadget { get; private set; }

    /// <param name="gadget">The level reached, or the first for a gadget that is not held.</param>
    public void UpdateGadgetInfo(GadgetData gadget)
    {
        InventoryItem? item = gadget.GetPlayerInventoryItem();
        // The step is null at the last level, and then the token goal, the experience line and
        // both step buttons drop out.
        GadgetStep? step = gadget.NextLevel != null ? Constants.FindNextGadgetStep(gadget, item.IsUnlocked) : null;
        bool canUpgrade = step != null && item is { isCoolingDown: false } && Constants.CanUpgradeGadget(gadget);

        shownGadget = gadget;
        ShowIdentity(gadget);
        ShowTokens(item, step);
        // A gadget that is still locked can pass the test for canUpgrade, so IsUnlocked is asked
        // as well; otherwise an unlock would be shown as an upgrade.
        gadgetInfoLevelAnimator.SetBool("canUpgrade", canUpgrade && item.IsUnlocked);
        ShowExperience(item, step, canUpgrade);
        for (int i = 1; i < selectedGadgetStats.Length; i++)
        {
            selectedGadgetStats[i].Object.Active = i < gadget.statParams.Count;
            if (i < gadget.statParams.Count)
                selectedGadgetStats[i].Configure(gadget, i, canUpgrade && item.IsUnlocked);
        }

        ShowEquipButton(item);
        ShowBuyout(item);
        // During a cooldown the step is withheld, so neither unlock nor upgrade is offered beside
        // the buyout.
        ShowStepButtons(item is { isCoolingDown: true } ? null : step, item.IsUnlocked);
    }

    public void UpdateTokenCount(int have, int need, Colour colour) =>
        selectedGadgetTokensCount.Text = TextHelper
            .FormatStoreText("GADGET_EQUIP_TOKENS_COUNT", have, need)
            .Replace("[color]", $"#{colour.ToHex(withAlpha: true)}");

    public void HighlightStat(int index, bool on)
    {
        // A line that is gone is logged instead of thrown on, and one that is hidden in the scene
        // is passed over.
        if (selectedGadgetStats[index].Live() is not { } line)
            Debug.LogError($"Null reference in UpdateGadgetInfo: Dismissing screen? {isDismissing}");
        else if (line.Object.ActiveInWorld)
            line.Highlight(on);
    }

    /// <summary>From the press until the end of its show the panel keeps the old level, which the show turns into the new one.</summary>
    private void RefreshGadgetInfo()
    {
        if (!isWaitingForAnswer && !isPresentingUpgrade && selectedCell.Live()?.gadgetData is { } gadget)
            UpdateGadgetInfo(gadget);
    }

    private void ShowIdentity(GadgetData gadget)
    {
        selectedGadgetName.Text = gadget.name;
        selectedGadgetRarity.Text = gadget.RarityCaption;
        // The caption's length changes with the rarity, so its parent is laid out again at once.
        selectedGadgetRarity.Element.Parent!.LayOutNow();
        selectedGadgetLevelText.Text = gadget.LevelCaption;
        selectedGadgetQuality.Sprite = qualitySprites[(int)gadget.quality];
        selectedGadgetDescription.Text = gadget.description;
        selectedGadgetTokenBack.Sprite = tokenBacks[(int)gadget.rarity];
        selectedGadgetTokenIcon.ShowSprite(gadget.icon);
    }

    private void ShowTokens(InventoryItem? item, GadgetStep? step)
    {
        (int have, int need) = (item?.amount ?? 0, step?.Target.tokens ?? 0);
        // 15 of 20 tokens fill the bar to 0.75, and 30 of 20 stop at 1. The cast avoids
        // whole-number division, and the test for need keeps a missing step from dividing by zero.
        selectedGadgetLevelBar.FillAmount = need > 0 ? Maths.Clamp01((float)have / need) : 0;
        if (step != null)
            UpdateTokenCount(have, need, have < need ? notEnoughTokens : enoughTokens);
        else
            selectedGadgetTokensCount.Text = $"<color=#{enoughTokens.ToHex(withAlpha: true)}>{have}";
    }

    private void ShowExperience(InventoryItem? item, GadgetStep? step, bool canUpgrade)
    {
        selectedGadgetStats[0].Object.Active = step != null;
        if (step == null)
            return;
        // An item waiting to be unlocked counts as within reach even when canUpgrade is false, for
        // instance during a cooldown.
        bool awaitsUnlock = item?.unlockSignal == InventoryItem.READY_TO_UNLOCK;
        bool isAtHand = canUpgrade || awaitsUnlock;
        (upgradeXPLabel.Active, nextUpgradeXPLabel.Active) = (isAtHand, !isAtHand);
        // An amount that still lies ahead gets a plus sign, so 50 reads as +50.
        upgradeXP.Text = isAtHand ? Texts.Number(step.Xp) : $"+{Texts.Number(step.Xp)}";
        HighlightStat(0, canUpgrade && !TutorialManager.inTutorial);
        if (awaitsUnlock && TutorialManager.inTutorial)
            tutorialXPGain.Live()?.Text = upgradeXP.Text;
    }

    private void ShowStepButtons(GadgetStep? step, bool isUnlocked)
    {
        // At most one of the two buttons is shown, and without a step neither is. The price is
        // written to both labels, so the visible one is right in either case.
        unlockButtonObject.Active = unlockButton.Interactable = step != null && !isUnlocked;
        upgradeButtonObject.Active = upgradeButton.Interactable = step != null && isUnlocked;
        if (step == null)
            return;
        unlockCost.Text = upgradeCost.Text = step.Cash < 1 ? TextHelper.GetStoreText("FREE") : Constants.FormatCurrency(step.Cash);
        unlockCost.Colour = upgradeCost.Colour = ColourOfPrice(step.Cash);
    }

    /// <summary>
    /// Cash that equals the price counts as enough, as it does in OnBuyoutCooldown.
    /// </summary>
    private Colour ColourOfPrice(int cash) => player.cash >= cash ? enoughForUnlock : notEnoughForUnlock;

    private void HideActions()
    {
        // With the button off, ShowEquipButton takes the next selection as a new appearance and
        // can play its glint.
        equipButtonObject.Active = equipButton.Interactable = false;
        equipButtonLabel.Text = "";
        ShowStepButtons(null, isUnlocked: false);
        // Also clears quotedBuyout, which stops the work in FollowCooldown until a price is shown
        // again.
        ShowBuyout(null);
    }
}
