/*
 * Binds one cell of the carousel to a gadget and shows its level, quality, tokens and state.
 * ScrollCellIndex fetches the record and SetGadgetData derives the player's item, the series and
 * the reached level from it; everything drawn afterwards rests on these three. SetSelected then
 * chooses the caption and the offer of an upgrade and hands size and opacity to StandOut. OnStep
 * runs the cooldown and the running animations.
 */
using FE;

namespace Heist;

/// <summary>One gadget of the store's carousel.</summary>
public sealed partial class GadgetCell : Component
{
    public GadgetStore gadgetStore = null!;
    public Image cellBackground = null!;
    public Sprite[] raritySprites = [];
    public Image gadgetIcon = null!;
    public Label gadgetLevel = null!;
    public Colour levelUpColor = Colour.Cyan;
    public Colour outOfColor = Colour.Grey;
    public float outOfSize = 0.7f;
    public Image gadgetBar = null!;
    public Sprite[] qualitySprites = [];
    public Image gadgetQuality = null!;
    public Label rarityText = null!;
    public SceneObject equipped = null!;

    /// <summary>Captions of which one is shown.</summary>
    public SceneObject lockedText = null!;
    public SceneObject unlockText = null!;
    public SceneObject levelText = null!;
    public Badge locked = null!;
    public Badge unlockable = null!;
    public Badge upgradable = null!;

    private Element _rectTransform = null!;
    private Element _parentRectTransform = null!;
    private GadgetSeries? series;

    /// <summary>None while the player holds no token of the gadget.</summary>
    public InventoryItem? invItem { get; private set; }

    /// <summary>In the store's list, which repeats in both directions.</summary>
    public int gadgetIndex { get; private set; }

    /// <summary>The level that had been reached when the cell was bound.</summary>
    public GadgetData? gadgetData { get; private set; }

    /// <summary>
    /// Levels count from 0, so in a series of 10 the last is 9. A series is only set together with
    /// gadgetData, which is why that cannot be null here.
    /// </summary>
    private bool isAtLastLevel => invItem != null && series != null && gadgetData!.level >= series.NumLevels - 1;

    public void ScrollCellIndex(int index)
    {
        // The carousel's own index is shifted by the store's offset: 2 with an offset of 5 gives
        // 7.
        gadgetIndex = index + gadgetStore.gadgetIndexOffset;
        if (gadgetStore.GetGadgetData(gadgetIndex) is { } record)
            SetGadgetData(record);
    }

    public void SetGadgetData(GadgetData record)
    {
        PlayerProfile profile = PlayerProfile.instance;
        invItem = record.GetPlayerInventoryItem();
        // Looked up only for a gadget the player holds. Without a series gadgetData falls back to
        // the record itself, and the level caption stays empty.
        series = invItem != null ? Constants.GetGadgetSeries(record) : null;
        // The level comes from the tokens consumed so far, not from the record, which may be of
        // another level.
        gadgetData = series?.GetLevelData(invItem!.totalConsumed) ?? record;

        Name = $"gadgetcell_{record.productID}";
        cellBackground.Sprite = raritySprites[(int)record.rarity];
        gadgetIcon.ShowSprite(record.icon);
        gadgetQuality.Sprite = qualitySprites[(int)gadgetData.quality];
        rarityText.Text = record.RarityCaption;
        SetEquipped(invItem != null && (profile.equippedSniperGadgets.Contains(invItem) || profile.equippedThiefGadgets.Contains(invItem)));
        // Needs invItem, series and gadgetData, so it must follow their assignment.
        ShowTokens(invItem?.amount ?? 0, gadgetData.GetRequiredTokensForNextlevel());
        // A cell is used for one gadget after another, and the instant change drops the size and
        // opacity of the last one.
        SetSelected(false, instant: true);
        coolDownWipe.Object.Active = false;
        coolDownTime.Object.Active = false;
        // At 0 the next step writes the time at once if the gadget is cooling down, and
        // ShowCooldown shows the hidden wipe and label again.
        coolDownTick = 0;
    }

    public void SetEquipped(bool isEquipped) => equipped.Active = isEquipped;

    public void SetSelected(bool selected, bool instant)
    {
        StandOut(selected, instant);
        // An upgrade is offered only on the selected cell, for an unlocked gadget that is not
        // cooling down and that CanUpgradeGadget accepts.
        bool offersUpgrade = selected && invItem is { isCoolingDown: false, IsUnlocked: true } && Constants.CanUpgradeGadget(gadgetData);
        levelAnimator.SetBool("canUpgrade", offersUpgrade);
        // The first case that fits wins: the next level on offer, nothing for a gadget not held or
        // not unlocked, the maximum, or else the level reached.
        gadgetLevel.Text =
            offersUpgrade ? NextLevelCaption()
            : series == null || !invItem.IsUnlocked ? ""
            : isAtLastLevel ? TextHelper.GetGeneralText("MAX_LEVEL")
            : gadgetData!.LevelCaption;
    }

    /// <summary>From the middle of the carousel.</summary>
    public Vector2 GetScrollPos() => _rectTransform.AnchoredPosition + _parentRectTransform.AnchoredPosition;

    /// <summary>
    /// Takes back the looks only. The cell stays bound to its gadget and index.
    /// </summary>
    public void Reset()
    {
        SetEquipped(false);
        SetSelected(false, instant: true);
        upgradable.Hide(quick: true);
        unlockable.Hide(quick: true);
        CancelUpgrade();
    }

    protected override void OnCreate()
    {
        _rectTransform = Object.Get<Element>()!;
        _parentRectTransform = _rectTransform.Parent!;
    }

    protected override void OnStep()
    {
        ShowCooldown();
        Fade();
        Scale();
        Drain();
    }

    private static void Show(Badge badge, bool isShown)
    {
        if (isShown)
            badge.Show(Dice.Range(0, 3));
        else
            badge.Hide(quick: true);
    }

    /// <summary>
    /// The next level is in one colour, and the number of levels follows smaller in another, as in
    /// "/10" at 70% for an outOfSize of 0.7. Rounding keeps the percentage a whole number.
    /// </summary>
    private string NextLevelCaption() =>
        Texts.Fill(
            Texts.NFI,
            "<color=#{0}>{1}<color=#{2}><size={3}%>/{4}",
            levelUpColor.ToHex(withAlpha: true),
            gadgetData!.NextLevel?.LevelCaption,
            outOfColor.ToHex(withAlpha: true),
            MathF.Round(outOfSize * 100),
            series?.NumLevels
        );

    private void ShowTokens(int have, int need)
    {
        // A gadget not held counts as signal 0, which also shows the locked badge below.
        int signal = invItem?.unlockSignal ?? 0;
        lockedText.Active = invItem == null;
        unlockText.Active = signal == InventoryItem.READY_TO_UNLOCK && !isAtLastLevel;
        levelText.Active = !lockedText.Active && !unlockText.Active;
        // 30 tokens of 40 fill three quarters, and a surplus stays at full. The test of need
        // avoids a division by zero, and at the last level the bar is empty.
        gadgetBar.FillAmount = need > 0 && !isAtLastLevel ? Maths.Clamp01((float)have / need) : 0;

        // Enough tokens light one badge at most, as the signal is either ready to unlock or
        // unlocked.
        bool hasEnough = invItem != null && !isAtLastLevel && have >= need;
        Show(unlockable, hasEnough && signal == InventoryItem.READY_TO_UNLOCK);
        Show(upgradable, hasEnough && signal == InventoryItem.UNLOCKED);
        Show(locked, signal == 0);
    }
}
