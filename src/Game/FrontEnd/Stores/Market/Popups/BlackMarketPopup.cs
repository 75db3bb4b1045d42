/*
 * Fills the popup from a cell and runs its coming and going. Show stores the cell and the
 * callback, PendStartShow starts the way in, and UpdateUI draws the goods. OnHide only starts the
 * way out, and the object stays active until OnHidden switches it off. Refresh is for changes from
 * outside: it redraws goods that are still offered and hides the popup for others. The purchase
 * methods of this class work on the same _item, shownPrice and isHiding.
 */
using static Heist.Constants;

namespace FE;

/// <summary>Describes one offer or safe of the black market, and sells one of it or all that are left.</summary>
public sealed partial class BlackMarketPopup : Component
{
    public Label availableCount = null!;
    public Label discountPrice = null!;
    public Label itemsOwned = null!;
    public Label itemsOwnedLevelUp = null!;
    public Label itemDescription = null!;
    public Label levelUpDescription = null!;
    public MaskBoostSlots maskBoosts = null!;
    public BlackMarketPopupPurchaseButton[] priceButtons = [];
    public BlackMarketCellV2 cellTemplate = null!;
    public Animator animator = null!;
    public SceneObject availableBanner = null!;
    public SceneObject saleBanner = null!;
    public SceneObject levelUpBanner = null!;
    public SceneObject purchaseCompleteBanner = null!;
    public BlackMarketTitle title = null!;
    public ItemTypeBanner itemType = null!;
    public Image qualityIcon = null!;
    public BlackMarketCommodityIcon commodityIcon = null!;
    public GreyMarket greyMarket = null!;
    public SideWell sideWell = null!;
    public LootDescription safeDescription = null!;
    public Label? devLabel;

    private int themeId = GreyMarket.GeneralTheme;
    private GreyMarketCellData _item = null!;
    private PurchaseAction? onPurchase;
    /// <summary>
    /// The discounted price of one piece as last drawn, which OnStep compares with the current one.
    /// </summary>
    private int shownPrice;

    public delegate void PurchaseAction(PlayerProfile.GreyMarketItem offer, int quantity);

    /// <summary>
    /// True from OnHide until OnHidden or a new show; meanwhile presses on the price buttons are
    /// ignored.
    /// </summary>
    public bool isHiding { get; private set; }

    /// <summary>
    /// A safe has no offer behind it and counts as still offered. An offer must equal the one the
    /// profile now holds for that product, so a successor for the same product does not pass.
    /// </summary>
    private bool isStillOffered =>
        _item.greyMarketItem is not { } offer || PlayerProfile.instance.GetOffer(_item.commodity.productID) == offer;

    public void Show(GreyMarketCellData cell, PurchaseAction? onPurchase)
    {
        (_item, this.onPurchase) = (cell, onPurchase);
        // A banner from an earlier purchase may still be up, since its animation can be cut short
        // by hiding.
        purchaseCompleteBanner.Active = false;
        PendStartShow();
        commodityIcon.SetIcon(cell.commodity, null);
        UpdateUI(cell);
        // Has to follow UpdateUI, which sets the themeId that the colours are taken from.
        SetBkgColors();
        devLabel.Live()?.Object.Active = false;
        MetaAnalytics.OnShowBlackMarketPopup(cell);
    }

    public void PendStartShow()
    {
        (Object.Active, isHiding) = (true, false);
        animator.SetTrigger("show");
    }

    public void OnHide()
    {
        if (isHiding)
            return;
        isHiding = true;
        animator.SetTrigger("hide");

        // It has not come in yet, so there is no way out whose end would be reported.
        if (animator.IsPending("show"))
            OnHidden();
    }

    /// <summary>
    /// Ends the way out, and is also called directly where no animation is to be waited for. Both
    /// fields are cleared, so the next OnHide is not mistaken for a repeat.
    /// </summary>
    public void OnHidden() => Object.Active = isHiding = false;

    public void OnBuyAnimationEnded() => purchaseCompleteBanner.Active = false;

    /// <summary>What can be afforded may have changed, and other goods may have taken the place of these.</summary>
    public void Refresh()
    {
        if (isStillOffered)
            UpdateUI(_item);
        else
            OnHide();
    }

    public void UpdateUI(GreyMarketCellData cell)
    {
        Commodity commodity = cell.commodity;
        // A safe counts as one piece here rather than as its unlimited amount, so it gets the
        // single button alone. An offer with 5 left gets buttons for 1 and 5, with 1 left only the
        // first, and with 0 neither.
        int available = cell.greyMarketItem?.Available ?? 1;
        shownPrice = cell.GetCost(1, includeDiscount: true);
        ShowPriceButton(priceButtons[0], cell, 1, isShown: available > 0);
        ShowPriceButton(priceButtons[1], cell, available, isShown: available > 1);

        title.Show(cell, cellTemplate.lootCaseQualityTitleColors);
        safeDescription.Object.Active = commodity is SafeProduct;
        itemDescription.Object.Active = commodity is not SafeProduct;
        if (commodity is SafeProduct safe)
            safeDescription.ConfigureLootLabels(safe, showGoldAndCash: true);
        else
            itemDescription.Text = cell.saleDescription;
        SetLevelUpDescription(commodity);

        (availableBanner.Active, availableCount.Text) = (cell.isGreyMarketItem, $"{available}");
        cellTemplate.ShowQuality(qualityIcon, commodity);
        itemsOwned.Text = itemsOwnedLevelUp.Text = BlackMarketCellV2.DescribeOwned(commodity);

        themeId = GreyMarket.GetThemeIdForItem(commodity);
        itemType.Show(commodity);
        // Reads the colours of themeId, so the theme must be set before this.
        maskBoosts.InitialiseMaskBoosts(commodity, cellTemplate.ColoursOf(themeId).sidebanner_type_bar);

        saleBanner.Active = cell.hasDiscount;
        if (cell.hasDiscount)
            TextHelper.FormatStoreText(discountPrice, "SALE_OFF", cell.Discount);
    }

    /// <summary>
    /// Chooses the text by what the player holds, not only by what is offered. Without an inventory
    /// slot for the gadget, or without a series for it, the text names the offered gadget's own
    /// tokens.
    /// </summary>
    private static string DescribeNextLevel(GadgetData offered)
    {
        if (offered.GetPlayerInventoryItem() is not { commodity: GadgetData owned } slot || GetGadgetSeries(owned) is not { } series)
            return TextHelper.FormatStoreText("BLACK_MARKET_REQUIRED_FOR_UNLOCK", offered.tokens);
        // The slot exists but is still locked, so the tokens named are those of the level it
        // holds, or 0 if the series has no such level.
        if (slot.unlockSignal != InventoryItem.UNLOCKED)
        {
            return TextHelper.FormatStoreText(
                "BLACK_MARKET_REQUIRED_FOR_UNLOCK",
                series.TryGetGadget(owned.level, out GadgetData? first) ? first.tokens : 0
            );
        }

        // Levels count from 0, so a series of 5 levels is complete at level 4.
        if (owned.level >= series.NumLevels - 1)
            return TextHelper.GetStoreText("BLACK_MARKET_MAX_LEVEL");
        series.TryGetGadget(owned.level + 1, out GadgetData? next);
        // The player sees levels counted from 1: someone who owns level 1 is told the tokens of
        // level 2, which is shown as 3.
        return TextHelper.FormatStoreText("BLACK_MARKET_REQUIRED_FOR_BOOST", next?.tokens ?? 0, (next?.level ?? 0) + 1);
    }

    private void SetLevelUpDescription(Commodity commodity)
    {
        // Gadgets show the level-up banner in place of the plain count of pieces owned; UpdateUI
        // writes that count to both labels, so either can be shown.
        levelUpBanner.Active = commodity is GadgetData;
        itemsOwned.Object.Active = commodity is not GadgetData;
        if (commodity is GadgetData gadget)
            levelUpDescription.Text = DescribeNextLevel(gadget);
    }

    private void SetBkgColors() => sideWell.SetBkgColors(cellTemplate.ColoursOf(themeId), themeId);

    private void ShowPriceButton(BlackMarketPopupPurchaseButton button, GreyMarketCellData cell, int quantity, bool isShown)
    {
        button.Object.Active = isShown;
        if (isShown)
            button.Configure(cell, quantity, OnPressPrice);
    }
}
