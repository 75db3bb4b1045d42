using static Heist.Constants;

namespace FE;

/// <summary>
/// The store of bags and of rifles. In its gear view they are bought, equipped and sold; in its mods view the player's mods are fitted
/// to the selected one.
/// </summary>
public sealed partial class BagRifleStore : StoreScreen
{
    /// <summary>The mods view shows. Both stores come back in the view that was left, until one is entered anew.</summary>
    public static bool modMode;

    /// <summary>It sells bags; else rifles.</summary>
    public bool bagMode;

    public Button buyButton = null!;
    public Button upgradeButton = null!;
    public Button equipButton = null!;

    /// <summary>For the selected gear and for the selected mod.</summary>
    public Button sellButton = null!;
    public Button sellButton2 = null!;
    public Label title = null!;
    public Label description = null!;

    /// <summary>The group of the action buttons.</summary>
    public SceneObject buttons = null!;

    static BagRifleStore() => World.ShuttingDown += () => modMode = false;

    private static PlayerProfile player => PlayerProfile.instance;

    public Commodity? equippedGear => bagMode ? player.equippedBag?.bag : player.equippedRifle?.rifle;

    /// <summary>The player's own entry of the selected gear; none while he does not hold it.</summary>
    public InventoryItem? selectedItem =>
        selectedGear.Live()?.commodity is not { } gear ? null
        : bagMode ? player.GetOwnedBag(gear)?.inventoryItem
        : player.GetOwnedRifle(gear)?.inventoryItem;

    public void ToggleModMode(bool on, bool force)
    {
        if (!on || (modMode && !force))
            return;
        ShowView(mods: true);
        eventListener?.OnEvent(bagMode ? Noteable.ExaminingBagMods : Noteable.ExaminingRifleMods);
    }

    public void ToggleGearMode(bool on, bool force)
    {
        if (!modMode && !force)
            return;
        if (on)
        {
            ShowView(mods: false);
            if (!isInvoking)
                eventListener?.OnEvent(Noteable.ReturnedFromExaminingMods);
        }
        CancelEquip();
    }

    public void EquipSelected()
    {
        if (!mainAnimator.GetBool(ShowParam))
            return;
        if (modMode && selectedMod != null)
        {
            equipButton.Interactable = false;
            ShowPlaceChoice(true);
        }
        else if (!modMode && selectedGear != null && MayOrder())
        {
            // MayOrder, because an unanswered sale may be of this very gear.
            if (selectedGear.commodity is UpgradableBag bag)
                player.EquipBag(bag);
            else
                player.EquipRifle((UpgradableRifle)selectedGear.commodity!);
            UpdateContents();
        }
    }

    public void SellSelected()
    {
        CancelEquip();
        AttemptSellSelected(modMode ? selectedMod.Live()?.commodity : selectedGear.Live()?.commodity, 1);
    }

    public void RefreshAfterCancel() => UpdateContents();

    /// <summary>Like the way back, this keeps the party.</summary>
    public void OnPressedGadgets()
    {
        Matchmaking.stayInPartyOnTransition = true;
        eventListener?.OnEvent(bagMode ? Noteable.SelectedThiefRole : Noteable.SelectedSniperRole);
    }

    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        if (modMode)
        {
            ToggleGearMode(true, false);
            return true;
        }

        Matchmaking.stayInPartyOnTransition = true;
        StopWatching();
        return false;
    }

    /// <summary>Equipping shows ahead of the server's answer; when that is a refusal, the profile goes back and so must the list.</summary>
    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        base.OnPlayerProfileUpdated(profile);
        if (_invoked && !modMode && listedAsEquipped != equippedGear?.productID)
            UpdateContents();
    }

    public override void ResetDismissedComponents() => StartRoutine(ResetComponents());

    protected override void PerformPreload()
    {
        int rows = Math.Max(Constants.Thief.bags.Count, Constants.Sniper.rifles.Count);
        while (gearContent.Children.Count < rows)
            gearCellTemplate.Object.Clone(gearContent).Active = false;
        OnPreloaded();
    }

    protected override void PerformInvoke()
    {
        _advertisingAvailable = false;
        tryingToWatchVideo = false;
        nextAdRequest = 0;
        base.PerformInvoke();
        if (modMode)
            ToggleModMode(true, true);
        else
            ToggleGearMode(true, true);
    }

    protected override void PerformDismiss()
    {
        base.PerformDismiss();
        StopWatching();
        selectedGear.Live()?.SetSelected(false);
        selectedGear = null;
    }

    protected override void UpdateContents()
    {
        foreach (Button button in (Button[])[buyButton, upgradeButton, equipButton, sellButton, sellButton2])
            button.Interactable = false;
        currentSale = FindSale();
        if (modMode)
            FillMods();
        else
            FillGear();
        UpdateModSlots();
        UpdateFilterBadges();
        UpdateSale();
    }

    protected override void OnStep()
    {
        base.OnStep();
        if (!_invoked)
            return;
        if ((timeToUpdate -= Clock.Delta) <= 0)
        {
            UpdateSale();
            timeToUpdate += 1;
        }
        KeepPrice();
        CentreOnCell();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        StopWatching();
    }

    private void ShowView(bool mods)
    {
        // Mods are fitted to the selected gear, also when the screen opens in their view.
        if (mods && selectedGear == null)
            FillGear();
        modMode = mods;
        (modScroll.Object.Active, gearScroll.Object.Active) = (mods, !mods);
        selectedMod = null;
        UpdateContents();
        mainAnimator.SetBool("modMode", mods);
        UpdateStats();
    }

    private IEnumerator ResetComponents()
    {
        ResetButtons(buyButton, upgradeButton, sellButton, equipButton, videoAdButton, sellButton2);
        CancelEquip();
        foreach (GadgetEquipSlot place in activePlaces)
            place.Reset();
        yield return Wait.Seconds(0.1f);
        OnDismissed();
    }
}
