/*
 * Draws one slot of the player's profile and sends the requests that start or open its safe.
 * SetSlot binds it to an index and two callbacks and must come first; UpdateMe then watches for
 * the safe becoming ready and refreshes the time. A tap opens a ready safe at once or shows the
 * popup, which calls back into StartOpeningTimer or OpenLootSafe. The isOpening flag lasts from
 * the request to LootSafeOpened, which closes any gold order, reports the prizes and tells the
 * listener that the slot changed.
 */
using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>One of the hub's places for a loot safe: empty, waiting, being cracked or ready.</summary>
public sealed class LootSafeSlotItem : Component
{
    private const float REFRESH_SECONDS = 1;

    public Image safeIcon = null!;
    public Sprite safeEmpty = null!;
    public Sprite safeBronze = null!;
    public Sprite safeSilver = null!;
    public Sprite safeGold = null!;
    public Sprite safeSolo = null!;
    public SceneObject emptyContainer = null!;
    public SceneObject readyToOpenContainer = null!;
    public SceneObject openNowContainer = null!;
    public SceneObject waitingContainer = null!;
    public SceneObject tapToStartContainer = null!;
    public Label timeRemaining = null!;
    public Label cost = null!;
    public Animator anim = null!;
    public Label? devLabel;
    public LootSafePopup lootSafePopup = null!;

    /// <summary>
    /// Identifies the gold order of the current opening; null when the safe is opened free.
    /// </summary>
    private int? purchaseTicket;
    private CommodityQuality quality;
    private GachaFlavour flavour;
    private Action<int>? onSlotStateChanged;
    private OpeningCallback? onOpening;
    /// <summary>
    /// Kept from the moment of the request, so that the analytics event in LootSafeOpened does not
    /// depend on what the slot holds by then.
    /// </summary>
    private LootSafeDef? _definition;
    private float updateTime;
    private bool previousCanBeOpenedState;

    public delegate void OpeningCallback(
        int slotIdx,
        GachaFlavour flavour,
        CommodityQuality quality,
        int cashWon,
        int goldWon,
        Dictionary<Commodity, int> rewards
    );

    /// <summary>From 0.</summary>
    public int slotIdx { get; private set; }

    /// <summary>The server has been asked to open it.</summary>
    public bool isOpening { get; private set; }

    public PlayerProfile.LootSafeSlot slot => PlayerProfile.instance.lootSafeSlotIndices[slotIdx];

    public void SetSlot(int index, Action<int> stateChanged, OpeningCallback opening)
    {
        slotIdx = index;
        onSlotStateChanged = stateChanged;
        // The index is already set, since slot looks itself up by slotIdx. An update time of 0
        // makes the next UpdateMe refresh at once.
        onOpening = opening;
        (_definition, updateTime) = (slot.lootSafeDef, 0);
        UpdateSlot();
        devLabel.Live()?.Object.Active = false;
    }

    public void UpdateSlot()
    {
        bool isReady = slot.canBeOpened;
        bool canStart = slot.canStartOpening();
        // The quality taken by OpenLootSafe must survive until the answer, so a redraw in between
        // leaves it alone.
        if (!isOpening)
            quality = (CommodityQuality)(slot.lootSafeDef?.quality ?? 0);
        safeIcon.Sprite = GetSafeIcon();
        timeRemaining.Object.Active = !slot.isEmpty && !isReady;
        emptyContainer.Active = slot.isEmpty;
        readyToOpenContainer.Active = isReady;
        openNowContainer.Active = slot.isOpening;
        waitingContainer.Active = slot.isWaiting && !isReady && !canStart;
        tapToStartContainer.Active = canStart;
        anim.SetBool("isnew", slot.isNew);
        anim.SetBool("timerready", canStart);
        anim.SetBool("isready", isReady && !TutorialManager.inTutorial);
    }

    /// <summary>
    /// An empty slot and an unlisted flavour both give the empty picture; the popup draws an
    /// unlisted flavour as bronze instead.
    /// </summary>
    public Sprite GetSafeIcon() =>
        slot.lootSafeDef?.flavour switch
        {
            GachaFlavour.Special => safeBronze,
            GachaFlavour.Deluxe => safeSilver,
            GachaFlavour.Legendary => safeGold,
            GachaFlavour.Solo or GachaFlavour.Tutorial => safeSolo,
            _ => safeEmpty,
        };

    public void UpdateMe()
    {
        bool isReady = slot.canBeOpened;
        // Checked on each call, ahead of the one-second limit, so the listener hears of a change
        // in either direction without delay. The remembered state starts as false, so a safe that
        // is ready at the first call is reported too.
        if (isReady != previousCanBeOpenedState)
            onSlotStateChanged?.Invoke(slotIdx);
        previousCanBeOpenedState = isReady;
        // An empty slot, or a ready one already drawn as ready, needs no ticking. A safe that has
        // just become ready still shows its time label, so it passes on to one more UpdateSlot.
        // Because an empty slot stops here, UpdateSlot must be called from elsewhere when it is
        // filled.
        if (slot.isEmpty || (isReady && !timeRemaining.Object.Active && readyToOpenContainer.Active) || (updateTime -= Clock.Delta) > 0)
            return;

        updateTime = REFRESH_SECONDS;
        UpdateSlot();
        cost.Text = $"{slot.openingCost}";
        UpdateTimeText();
    }

    public void OnLootsafePress()
    {
        if (isOpening)
            return;
        Object.Send(nameof(CueWithName), "onClick");
        if (slot.isEmpty)
            Core.instance.ShowLootsafeEmptyInstruction();
        else if (slot.canBeOpened)
            OpenLootSafe(buy: false);
        else
            lootSafePopup.Show(this);
    }

    public void OpenLootSafe(bool buy)
    {
        if (isOpening || slot.lootSafeDef is not { } safe)
            return;
        // A purchase needs an order first. If none can be begun, the method leaves before
        // isOpening is set, so the slot can still be tapped.
        purchaseTicket = buy ? Core.instance.BeginOrder() : null;
        if (buy && purchaseTicket == null)
            return;
        isOpening = true;
        _definition = safe;
        quality = (CommodityQuality)safe.quality;
        flavour = safe.flavour;
        Core.instance.ShowCommunicatingModal();
        // Requests count slots from 1, so slotIdx 0 is sent as 1.
        PlayerProfile.instance.OnOpenLootSafe(slotIdx + 1, buy, LootSafeOpened);
    }

    public void StartOpeningTimer()
    {
        Core.instance.ShowCommunicatingModal();
        PlayerProfile.instance.OnStartOpeningTimerLootSafe(slotIdx + 1, error =>
        {
            // The item may have been destroyed while the request was under way.
            if (this == null || !Requests.Succeeded(error))
                return;
            UpdateSlot();
            onSlotStateChanged?.Invoke(slotIdx);
        });
    }

    /// <summary>A new safe lands with the sound of its weight.</summary>
    public void CueWithName(string? name)
    {
        // The cues below are sent under this method's own name, so the exact match keeps
        // "thump_gold" from being taken for another landing.
        if (name != "thump")
            return;
        string? cue = quality switch
        {
            CommodityQuality.Gold => "thump_gold",
            CommodityQuality.Silver => "thump_silver",
            CommodityQuality.Bronze => "thump_bronze",
            _ => null,
        };
        if (cue == null)
            Debug.LogError($"Unable to find case landing sound for quality: {quality}");
        else
            Object.Send(nameof(CueWithName), cue);
    }

    public void OnCompletedIsNewAnimation()
    {
        slot.isNew = false;
        UpdateSlot();
    }

    public void OnStateChange() => UpdateSlot();

    private void UpdateTimeText()
    {
        var left = TimeSpan.FromMilliseconds(slot.remainingTime);
        // A safe not yet started shows whole hours when its minutes come out even: 180 minutes
        // gives 3 hours, while 90 leaves 30 and uses the timer format.
        if (!slot.isOpening && (int)left.TotalMinutes % 60 == 0)
            timeRemaining.Text = TextHelper.FormatGeneralText("VAULT_SAFESLOT_TIMELEFT_H", (int)left.TotalHours);
        else
            TextHelper.SetTimer(timeRemaining, left);
    }

    private void LootSafeOpened(
        string? error,
        int cashCost,
        int goldCost,
        int slotIndex,
        GachaFlavour reportedFlavour,
        int cashWon,
        int goldWon,
        Dictionary<Commodity, int> rewards
    )
    {
        // Cleared before any test, so a failed request can be tried again.
        isOpening = false;
        // The order is ended even if the item is gone or the request failed. The answer is late
        // when EndOrder returns false, and a free opening has no ticket and cannot be late. A late
        // success still updates the slot and the analytics but starts no presentation, and its
        // error is tested without Requests.Succeeded.
        bool isLate = purchaseTicket is { } ticket && !Core.EndOrder(ticket);
        if (this == null || !(isLate ? string.IsNullOrEmpty(error) : Requests.Succeeded(error)))
            return;
        if (slotIndex != 0)
            MetaAnalytics.OnOpenedLootSafe(_definition!, cashCost, goldCost, goldWon, cashWon, rewards);
        if (!isLate)
            onOpening?.Invoke(slotIdx, flavour, quality, cashWon, goldWon, rewards);
        UpdateSlot();

        // A safe that was bought open never counted as ready, and its timer no longer holds up the others.
        onSlotStateChanged?.Invoke(slotIdx);
    }
}
