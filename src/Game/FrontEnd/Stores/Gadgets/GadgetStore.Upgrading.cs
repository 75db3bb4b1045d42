/*
 * Sends the order that unlocks or upgrades the selected gadget, or opens the popup that says what
 * is lacking. A button press goes through TakeNextStep, which orders without gold where cash and
 * tokens suffice. Otherwise the popup opens, and it may come back through AttemptGoldPurchase with
 * gold permitted. Both ways meet in AttemptUnlock, and the answer arrives in OnUnlockAnswered.
 * What that answer needs to know, such as isUnlock, unlockedGadget and oldLevel, is kept in fields
 * from before the order.
 */
using FE;

namespace Heist;

// Unlocking and upgrading are one command. It costs tokens and cash, and gold may stand in for cash that is missing.
public sealed partial class GadgetStore
{
    public GadgetUpgradeInstruction _gadgetUpgradeInstruction = null!;

    private GadgetData? unlockedGadget;
    private bool isUnlock;

    /// <summary>The player's level before the step.</summary>
    private int oldLevel;

    public void OnUnlockSelectedGadget() => TakeNextStep(unlocks: true);

    public void OnUpgradeSelectedGadget() => TakeNextStep(unlocks: false);

    public void HideGadgetUpgradeInstruction() => _gadgetUpgradeInstruction.OnCloseAction();

    /// <summary>
    /// This can hide the popup but not bring it up: false clears Active, while true leaves it as it
    /// was.
    /// </summary>
    public void OnUpgradeInstructionsVisible(bool visible) => _gadgetUpgradeInstruction.Object.Active &= visible;

    public void EnterGoldStore()
    {
        HideGadgetUpgradeInstruction();
        if (Core.instance.Live()?.iapStore != null)
            Core.instance.FetchMoney(Constants.PaymentModel.Gold, onReturn: null);
    }

    public void AttemptGoldPurchase(GadgetData gadget)
    {
        HideGadgetUpgradeInstruction();
        AttemptUnlock(gadget, permitGold: true);
    }

    public void DismissUpgradeOffer() => HideGadgetUpgradeInstruction();

    protected override void OnLateAnswer()
    {
        clearSelected = false;
        SelectFilter(currentFilter);
        GoOnWithLesson();
    }

    /// <summary>However an order has ended, the guide looks anew at what there is to do.</summary>
    private static void GoOnWithLesson() => TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.UPGRADE_COMPLETE);

    private static void HoldBarLabels(bool isHeld) => Core.instance.Live()?.navBars.BlockLabelUpdate = isHeld;

    private void TakeNextStep(bool unlocks)
    {
        if (!MayOrder() || isPresentingUpgrade || selectedCell.Live()?.gadgetData is not { } gadget)
            return;
        isUnlock = unlocks;
        CancelEquip();
        UpdateGadgetInfo(gadget);
        // Cash equal to the price is enough. Where there is no next step the price is null, the
        // comparison is false, and the popup opens.
        if (Constants.CanUpgradeGadget(gadget) && player.cash >= Constants.FindNextGadgetStep(gadget, !unlocks)?.Cash)
            AttemptUnlock(gadget, permitGold: false);
        else
            ShowGadgetUpgradeInstruction(gadget);
    }

    private void ShowGadgetUpgradeInstruction(GadgetData gadget)
    {
        _gadgetUpgradeInstruction.Object.Active = true;
        _gadgetUpgradeInstruction.Initialise(gadget, this);
    }

    private void AttemptUnlock(GadgetData gadget, bool permitGold)
    {
        // Asked again because a gold purchase comes here from the popup without passing through
        // TakeNextStep.
        if (!MayOrder())
            return;
        BeginOrder();
        HoldBarLabels(true);
        oldLevel = player.Level;
        unlockedGadget = gadget;
        initialTokens = gadget.GetPlayerInventoryItem()?.amount ?? 0;
        player.UnlockGadget(gadget, permitGold, OnUnlockAnswered);
    }

    private void OnUnlockAnswered(string? error, int gainedXP)
    {
        // EndOrder stands first so that the order is closed even when it was refused. If it
        // returns false, nothing further happens and the error is not shown.
        if (!EndOrder() || IsRefusal(error))
            return;
        if (isUnlock)
            StartRoutine(CelebrateUnlock());
        Core.instance.navBars.UpdateCurrency(true);
        // A gadget that cannot take another step after this one must no longer count as
        // upgradable.
        if (unlockedGadget != null && !Constants.CanUpgradeGadget(unlockedGadget))
            RemoveGadgetFomUpgradableCounts(unlockedGadget);
        PresentUpgrade();
    }

    private bool IsRefusal(string? error)
    {
        if (string.IsNullOrEmpty(error))
            return false;
        Debug.LogError(error);
        Requests.ShowError(error);
        RefreshGadgetInfo();
        GoOnWithLesson();
        return true;
    }
}
