/*
 * Presents one slot's safe and turns the player's choice into a call on that slot's
 * LootSafeSlotItem. Show stores the item and its profile slot, fills the widgets and raises the
 * animator flag, and OnStep then refreshes time and buttons about once a second. Starting the
 * timer goes straight to the item, while a purchase is only noted in openingLootsafe and carried
 * out by OnPopupHidden. A player short of gold is sent to FetchMoney, and ComeBack decides afresh
 * on return.
 */
using static Heist.Constants;

namespace FE;

/// <summary>Offers to start one safe's timer, to open it now for gold, or to shorten the wait by a film.</summary>
[Order(StepOrder.Popups)]
public sealed partial class LootSafePopup : Component
{
    private const string SHOW = "show";
    private const float REFRESH_SECONDS = 1;

    public Animator mainAnimator = null!;
    public Image safeIcon = null!;
    public Label safeName = null!;
    public Label safeTime = null!;
    public Sprite safeBronze = null!;
    public Sprite safeSilver = null!;
    public Sprite safeGold = null!;
    public Sprite safeSolo = null!;
    public BucketBrowser buckets = null!;
    public SceneObject startButton = null!;
    public SceneObject openButton = null!;
    public Button startButtonComponent = null!;
    public Button openButtonComponent = null!;
    public Group start_button_fader = null!;
    public Group open_button_fader = null!;
    public Label openButtonPrice = null!;
    public SceneObject clockHands = null!;
    public SceneObject staticHands = null!;
    public Label? devLabel;

    private LootSafeSlotItem lootSafeSlotItem = null!;
    private PlayerProfile.LootSafeSlot? safeSlot;
    private float updateTimer;

    /// <summary>It is bought open as soon as the popup has gone.</summary>
    private bool openingLootsafe;

    /// <summary>
    /// Turns false as soon as Hide lowers the flag, although the object stays active until
    /// OnPopupHidden. A second tap while the popup is leaving is therefore ignored by the handlers
    /// that test it.
    /// </summary>
    public bool IsShowing => IsRunning && mainAnimator.GetBool(SHOW);

    private bool canAfford => PlayerProfile.instance.gold >= safeSlot!.openingCost;

    public void Show(LootSafeSlotItem slotItem)
    {
        // Cleared before the guard, so even a Show that returns early cancels a purchase still
        // waiting for the popup to go.
        openingLootsafe = false;
        devLabel.Live()?.Object.Active = false;
        if (PlayerProfile.instance.lootSafeSlotIndices.ElementAtOrDefault(slotItem.slotIdx) is not { lootSafeDef: { } safe } slot)
            return;

        (lootSafeSlotItem, safeSlot) = (slotItem, slot);
        ShowKind(safe.flavour);
        UpdateTimeText();
        // The slot has to be stored by now, because GetSafeProduct reads safeSlot to find the
        // product of the band.
        buckets.Open(slot.rank, slot.rank, GetSafeProduct, DimButtonsOfPreview);
        UpdateButtons();
        Object.Active = true;
        mainAnimator.SetBool(SHOW, true);
        InstructionPopup.NotifyChange(Noteable.ShowingMainScreenPopup);
        OfferSpeedUp(safe);
    }

    public void Hide()
    {
        if (!IsShowing)
            return;
        mainAnimator.SetBool(SHOW, false);
        InstructionPopup.NotifyChange(Noteable.HiddenMainScreenPopup);
    }

    public void Dismiss()
    {
        // Only this way out is reported as a dismissal; starting, buying and running out of time
        // call Hide directly.
        MetaAnalytics.OnLootSafePopupDismissed(safeSlot);
        Hide();
    }

    public void OnClickPreviousBucket() => buckets.OnClickPreviousBucket();

    public void OnClickNextBucket() => buckets.OnClickNextBucket();

    public void OnStartUnlock()
    {
        if (!IsShowing)
            return;
        lootSafeSlotItem.StartOpeningTimer();
        Hide();
    }

    public void OnPurchaseUnlock()
    {
        if (!IsShowing)
            return;
        // Decided before hiding, because OnPopupHidden acts on it. With 30 gold and a cost of 50
        // it stays false, so the popup merely goes away and the player is sent to get gold.
        openingLootsafe = canAfford;
        Hide();
        if (!openingLootsafe)
            Core.instance.FetchMoney(PaymentModel.Gold, ComeBack);
    }

    public void OnPopupHidden()
    {
        Object.Active = false;
        if (openingLootsafe)
            lootSafeSlotItem.OpenLootSafe(buy: true);
    }

    protected override void OnStep()
    {
        if (!IsShowing || safeSlot == null)
            return;
        // TakeBack is asked last, so it is not called while a modal or a tutorial screen is up.
        if (!Core.instance.isShowingModal && !TutorialScreen.IsRunningScreen() && Input.TakeBack())
            Dismiss();
        if ((updateTimer -= Clock.Delta) > 0)
            return;

        // Adding the interval instead of setting it carries the overshoot on: a timer at -0.02
        // restarts at 0.98, which keeps the average at one second.
        updateTimer += REFRESH_SECONDS;
        UpdateTimeText();
        UpdateButtons();
        if (safeSlot.remainingTime <= 0 && !isWatching)
            Hide();
    }

    protected override void OnDisable() => StopListening();

    private void ComeBack()
    {
        // The timer may have run out while the player was getting gold. A safe that can be opened
        // by now is opened free, and gold is spent only if it still cannot.
        if (safeSlot!.canBeOpened || canAfford)
            lootSafeSlotItem.OpenLootSafe(buy: !safeSlot.canBeOpened);
        else
            Show(lootSafeSlotItem);
    }

    private void ShowKind(GachaFlavour flavour)
    {
        // Special has no arm of its own below and takes the bronze default. An unknown flavour is
        // logged here and then drawn as bronze too.
        if (
            flavour
            is not (GachaFlavour.Special or GachaFlavour.Deluxe or GachaFlavour.Legendary or GachaFlavour.Solo or GachaFlavour.Tutorial)
        )
        {
            Debug.LogErrorf("Unknown loot flavour: {0}", flavour);
        }

        (safeIcon.Sprite, safeName.Text) = flavour switch
        {
            GachaFlavour.Deluxe => (safeSilver, TextHelper.GetGeneralText("LOOT_SAFE_SILVER")),
            GachaFlavour.Legendary => (safeGold, TextHelper.GetGeneralText("LOOT_SAFE_GOLD")),
            GachaFlavour.Solo or GachaFlavour.Tutorial => (safeSolo, TextHelper.GetGeneralText("LOOT_SAFE_TRAINING")),
            _ => (safeBronze, TextHelper.GetGeneralText("LOOT_SAFE_BRONZE")),
        };
    }

    private void UpdateTimeText()
    {
        if (safeSlot == null)
            return;
        bool stands = safeSlot.isWaiting;
        (staticHands.Active, clockHands.Active) = (stands, !stands);
        // Being startable is tested before waiting, so a safe that is both invites the player to
        // start it. A remaining time below zero is shown as zero.
        safeTime.Text =
            safeSlot.canStartOpening() ? TextHelper.GetGeneralText("VAULT_SAFESLOT_START")
            : stands ? TextHelper.GetGeneralText("VAULT_SAFESLOT_WAITING")
            : TextHelper.FormatTimer(TimeSpan.FromMilliseconds(Math.Max(0, safeSlot.remainingTime)));
    }

    private void UpdateButtons()
    {
        startButton.Active = safeSlot!.canStartOpening();
        // Exactly one button is active. A safe that cannot be started, whether it is waiting or
        // already being cracked, gets the gold price.
        openButton.Active = !startButton.Active;
        openButtonPrice.Text = PriceTags.Gold(safeSlot.openingCost);
    }

    private void DimButtonsOfPreview()
    {
        // Fading and clicking follow separate tests: a preview band is dimmed, but the buttons
        // work only on the current band.
        start_button_fader.Alpha = open_button_fader.Alpha = buckets.IsPreview ? BucketBrowser.Dimmed : 1;
        startButtonComponent.Interactable = openButtonComponent.Interactable = buckets.IsCurrentBucket;
    }

    private SafeProduct? GetSafeProduct()
    {
        if (safeSlot?.lootSafeDef is not { } safe)
            return null;
        SafeProduct? product = FindSafeProductByBucketIndex(SafeScalingCategory.Reward, safe.scalingID, buckets.SafeBucketIndex);
        if (product is null)
            Debug.LogErrorf("Can't find loot safe product for {0}", safe.multidraw);
        return product;
    }
}
