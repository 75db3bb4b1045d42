/*
 * Decides from a commodity how the market's screens dress it: the sprite and banner of its type,
 * its theme, its short description, and whether quality and number owned are shown. The methods
 * are static and depend on the commodity alone, so the popups use them without an instance of the
 * screen. Product types that a switch does not name fall to its default: no sprite, an empty text
 * or the general theme.
 */
using static Heist.Constants;

namespace FE;

// How each type of product is dressed.
public sealed partial class GreyMarket
{
    public const int GadgetTheme = 0;
    public const int GeneralTheme = 1;
    public const int ModTheme = 2;
    /// <summary>
    /// Safes have one theme for each quality, counted up from here, so this must stay the highest
    /// of the theme ids. A safe whose quality has the number 2 gets 3 + 2 = 5.
    /// </summary>
    public const int FirstSafeTheme = 3;

    private const int NoSprite = -1;

    /// <summary>Into gadget, mask boost, bag and rifle.</summary>
    public static int GetItemTypeSpriteIndex(Commodity commodity) =>
        commodity.productType switch
        {
            ProductType.SniperGadget or ProductType.ThiefGadget => 0,
            ProductType.Mask when commodity is ThiefMask mask && mask.Boost.HasFlag(ThiefMask.BoostFlags.DodgeAdrenaline) => 1,
            ProductType.Bag or ProductType.BagMod => 2,
            ProductType.Rifle or ProductType.RifleMod => 3,
            _ => NoSprite,
        };

    /// <summary>
    /// A mask without the DodgeAdrenaline boost matches no case of the sprite switch and so has no
    /// banner.
    /// </summary>
    public static bool ShowItemTypeBanner(Commodity commodity) => GetItemTypeSpriteIndex(commodity) != NoSprite;

    public static string GetShortCommodityDescription(Commodity commodity) =>
        commodity.productType switch
        {
            ProductType.SniperGadget or ProductType.ThiefGadget => TextHelper.GetStoreText("PRODUCTTYPE_GADGET_DESCRIPTION"),
            ProductType.Bag => TextHelper.GetStoreText("PRODUCTTYPE_BAG_DESCRIPTION"),
            ProductType.Rifle => TextHelper.GetStoreText("PRODUCTTYPE_RIFLE_DESCRIPTION"),
            ProductType.RifleMod => TextHelper.GetStoreText("PRODUCTTYPE_RIFLEBOOST_DESCRIPTION"),
            ProductType.BagMod => TextHelper.GetStoreText("PRODUCTTYPE_BAGBOOST_DESCRIPTION"),
            ProductType.Mask => TextHelper.GetStoreText("PRODUCTTYPE_DODGE_BONUS"),
            _ => "",
        };

    public static int GetThemeIdForItem(Commodity commodity) =>
        commodity.productType switch
        {
            ProductType.SniperGadget or ProductType.ThiefGadget => GadgetTheme,
            ProductType.RifleMod or ProductType.BagMod => ModTheme,
            ProductType.LootSafe => FirstSafeTheme + (int)commodity.quality,
            _ => GeneralTheme,
        };

    /// <summary>
    /// Needs both tests: gold fails the first, a gadget passes it but fails the second, a mask
    /// passes both.
    /// </summary>
    public static bool ShowQualityIcon(Commodity commodity) =>
        ShowNumberOwned(commodity) && commodity.productType is not (ProductType.SniperGadget or ProductType.ThiefGadget);

    public static bool ShowNumberOwned(Commodity commodity) =>
        commodity.productType is not (ProductType.Gold or ProductType.Cash or ProductType.LootSafe);
}
