/*
 * Describes one commodity and its quantity, with everything coloured by the commodity's theme.
 * Configure stores the commodity and sets up the icon, and UpdateUI draws the rest from it;
 * animIcon picks from that icon, so it needs Configure first.
 */
using static Heist.Constants;

namespace FE;

/// <summary>One of the goods of the market's bundle, as the sales popup describes it.</summary>
public sealed class BlackMarketBundleCell : Component
{
    public Label itemDescription = null!;
    public MaskBoostSlots maskBoosts = null!;
    public BlackMarketCellColorSet[] color_sets = [];
    public IAPItem _commodityIcon = null!;
    public ItemTypeBanner itemType = null!;
    public Group backgroundFader = null!;
    public Image cellBackground = null!;
    public SideWell sideWell = null!;

    /// <summary>By theme.</summary>
    public Colour[] cellBackgroundColor = [];

    private int themeId = GreyMarket.GeneralTheme;
    private Commodity _commodity = null!;

    /// <summary>What flies into the bag.</summary>
    public SceneObject animIcon => _commodityIcon.isGadget ? _commodityIcon._tokenRoot : _commodityIcon._itemImage.Object;

    public void Configure(Commodity commodity, int quantity)
    {
        _commodity = commodity;
        _commodityIcon.Configure(commodity, quantity);
        UpdateUI();
    }

    private void UpdateUI()
    {
        // A theme without its own set takes the last one: with 4 sets, theme 6 becomes 3. The same
        // index is used for cellBackgroundColor.
        themeId = Math.Min(GreyMarket.GetThemeIdForItem(_commodity), color_sets.Length - 1);
        backgroundFader.Alpha = 1;
        itemType.Show(_commodity);
        maskBoosts.InitialiseMaskBoosts(_commodity, color_sets[themeId].sidebanner_type_bar);
        // Follows the banner, which Show has just switched on or off, so a mask has no description
        // here.
        itemDescription.Object.Active = itemType.Object.Active;
        if (itemType.Object.Active)
            itemDescription.Text = _commodity.description;
        sideWell.SetBkgColors(color_sets[themeId], themeId);
        cellBackground.Colour = cellBackgroundColor[themeId];
    }
}
