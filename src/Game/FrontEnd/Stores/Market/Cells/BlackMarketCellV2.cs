/*
 * Shows one of the goods on the market's counter and reports a tap on it with its data. Configure
 * comes first: it stores the item and the click action, then fills title, stock, quality, colours
 * and price. After that OnStep only watches for a changed price. ColoursOf and ShowQuality need
 * nothing but the colours and sprites set on the object, so they also work on a cell that was
 * never configured.
 */
using static Heist.Constants;

namespace FE;

/// <summary>One of the market's goods. Its template also lends its colours to the popups.</summary>
public class BlackMarketCellV2 : Component
{
    public SimplePriceDisplay price = null!;
    public SalePriceDisplay salePrice = null!;
    public SceneObject priceArea = null!;
    public BlackMarketTitle title = null!;
    public Label availableCount = null!;
    public Label itemsOwned = null!;
    public SceneObject availableBanner = null!;
    public SceneObject soldOutBanner = null!;
    public Animator animator = null!;
    public ItemTypeBanner itemType = null!;
    public BlackMarketCommodityIcon commodityIcon = null!;
    public Image qualityIcon = null!;
    public Sprite[] qualitySprites = [];
    public MaskBoostDisplay maskBoostDisplay = null!;
    public SceneObject qualityContainerHigh = null!;
    public SceneObject qualityContainerLow = null!;
    public bool displayQualityHigh = true;
    public SideWell sideWell = null!;
    public Colour[] lootCaseQualityTitleColors = [];

    /// <summary>By theme.</summary>
    public BlackMarketCellColorSet[] color_sets = [];

    private int themeId = GreyMarket.GeneralTheme;
    private Action<GreyMarketCellData>? _onClicked;
    private int shownPrice;

    public CommodityQuality itemQuality { get; private set; }

    public GreyMarketCellData? _item { get; private set; }

    /// <summary>
    /// Rests on the order of ProductType: a type placed before Bag counts as a gadget, with a stock
    /// count and a sold-out banner.
    /// </summary>
    public static bool IsGadget(Commodity commodity) => commodity.productType < ProductType.Bag;

    /// <summary>
    /// A gadget's rarity is read as a quality by its number and capped, so a rarity above Gold's
    /// number still gives Gold. Other goods carry their own quality.
    /// </summary>
    public static CommodityQuality GetQuality(Commodity commodity) =>
        IsGadget(commodity) ? (CommodityQuality)Math.Min((int)commodity.rarity, (int)CommodityQuality.Gold) : commodity.quality;

    public static string DescribeOwned(Commodity commodity) =>
        GreyMarket.ShowNumberOwned(commodity)
            ? TextHelper.FormatStoreText("BLACK_MARKET_OWNED", commodity.GetPlayerInventoryItemCount())
            : "";

    /// <summary>
    /// A theme past the end takes the last set: with 5 sets, theme 7 reads index 4. There must be
    /// at least one set.
    /// </summary>
    public BlackMarketCellColorSet ColoursOf(int theme) => color_sets[Math.Min(theme, color_sets.Length - 1)];

    public void ShowQuality(Image icon, Commodity commodity)
    {
        icon.Object.Active = GreyMarket.ShowQualityIcon(commodity);
        // The sprite is chosen even when the icon is hidden, so qualitySprites may not be empty.
        icon.Sprite = qualitySprites[Math.Min((int)commodity.quality, qualitySprites.Length - 1)];
    }

    public void Configure(GreyMarketCellData cell, Action<GreyMarketCellData>? onClicked)
    {
        Object.Active = true;
        _item = cell;
        _onClicked = onClicked;
        PendStartShow();
        availableBanner.Active = IsGadget(cell.commodity);
        availableCount.Text = $"{cell.AmountAvailable}";
        // Goods that are not gadgets show no stock count, so they are not marked as sold out
        // either, even at 0.
        soldOutBanner.Active = IsGadget(cell.commodity) && cell.AmountAvailable == 0;
        title.Show(cell, lootCaseQualityTitleColors);
        ConfigureByCommodity(cell.commodity);
        ConfigurePrice(cell);
        SetDisplayQuality();
    }

    public virtual void OnPointerClick()
    {
        // A quality without a cue logs an error, but the tap is still reported below.
        string? cue = itemQuality switch
        {
            CommodityQuality.Gold => "click_gold",
            CommodityQuality.Silver => "click_silver",
            CommodityQuality.Bronze => "click_bronze",
            _ => null,
        };
        if (cue == null)
            Debug.LogError($"Unable to find click sound for quality: {itemQuality}");
        else
            Object.Send(nameof(UISpotEffectOnCue.CueWithName), cue);
        _onClicked?.Invoke(_item!);
    }

    /// <summary>A promotion may begin or end while the goods lie on the counter.</summary>
    protected override void OnStep()
    {
        // ConfigurePrice stores the new cost in shownPrice, so a change is drawn once. The test of
        // priceArea also keeps a price hidden by HidePrice from coming back, since ConfigurePrice
        // would switch the area on again.
        if (priceArea.Active && _item != null && _item.GetCost(1, includeDiscount: true) != shownPrice)
            ConfigurePrice(_item);
    }

    private void PendStartShow() => animator.SetTrigger("show");

    private void ConfigureByCommodity(Commodity commodity)
    {
        ShowQuality(qualityIcon, commodity);
        commodityIcon.SetIcon(commodity, null);
        itemsOwned.Text = DescribeOwned(commodity);
        itemType.Show(commodity);
        maskBoostDisplay.Object.Active = commodity is ThiefMask { Boost: not ThiefMask.BoostFlags.None };
        if (maskBoostDisplay.Object.Active)
            maskBoostDisplay.Configure(commodity);
        (themeId, itemQuality) = (GreyMarket.GetThemeIdForItem(commodity), GetQuality(commodity));
        // Needs the themeId assigned just above; before that it would use the colours of the
        // previous goods.
        sideWell.SetBkgColors(ColoursOf(themeId), themeId);
        maskBoostDisplay._maskBoostDesc.Colour = ColoursOf(themeId).sidebanner_type_text;
    }

    /// <summary>
    /// Asks for the cost of one piece with discount, just as OnStep does. If the two asked
    /// differently, the price could be redrawn on each step.
    /// </summary>
    private void ConfigurePrice(GreyMarketCellData cell)
    {
        (priceArea.Active, shownPrice) = (cell.hasPrice, cell.GetCost(1, includeDiscount: true));
        if (cell.hasPrice)
            PriceDisplay.Choose(price, salePrice, cell, 1, enoughCurrency: true);
    }

    private void SetDisplayQuality() =>
        (qualityContainerHigh.Active, qualityContainerLow.Active) = (displayQualityHigh, !displayQualityHigh);
}
