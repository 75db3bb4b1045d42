/*
 * Picks one of several child objects to show a reward and fills in its picture, text and badges.
 * Both Setup methods first hide the variants, so a panel can be used again for another reward. The
 * one taking an ID tries commodities, then bundles, then the words for cash and gold; the one
 * taking a pack uses the in-app purchase variant. Mods, bundles and unlisted product types all go
 * through ShowAsGadget.
 */
using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>Shows one reward in the variant that suits it.</summary>
public sealed class RewardPanel : Component
{
    public const string TEMPLATE = "RewardPanel";

    /// <summary>The variants. The wide one is for bags and rifles; the gadget's also serves mods and bundles.</summary>
    public SceneObject? wideReward;
    public SceneObject? cashReward;
    public SceneObject? goldReward;
    public SceneObject? maskReward;
    public SceneObject? gadgetReward;
    public SceneObject? iapReward;
    public Image wideImage = null!;
    public Image maskImage = null!;
    public Image maskQuality = null!;
    public Image gadgetImage = null!;
    public Image gadgetQuality = null!;
    public Image iapImage = null!;
    public Image? rarity;

    /// <summary>Of each pair of amounts one is enough; the nicer is preferred.</summary>
    public Label? cashAmount;
    public Label? nicerCashAmount;
    public Label? goldAmount;
    public Label? nicerGoldAmount;
    public Label? gadgetAmount;
    public Label? nicerGadgetAmount;
    public Label iapDescription = null!;
    public Sprite? common;
    public Sprite? rare;
    public Sprite? epic;
    public Sprite? BronzeQuality;
    public Sprite? SilverQuality;
    public Sprite? GoldQuality;

    public static string GetMultiplier(int amount) => TextHelper.FormatGeneralText("ITEM_MULT_FMT_INV", amount);

    /// <summary>
    /// An empty name asks for the unknown sprite, and the image stays disabled until its sprite
    /// arrives, so the last reward's picture does not linger.
    /// </summary>
    public static void LoadSprite(string? name, Image image) => image.ShowSprite(name);

    public static void Activate(SceneObject? item, bool active) => item.Live()?.Active = active;

    /// <summary>
    /// With both labels present the rich one gets the text and the plain one is switched off, so
    /// the amount is not shown twice. With neither, nothing happens.
    /// </summary>
    public static void SetText(Label? plain, Label? rich, string text)
    {
        if (rich != null)
            Activate(plain.Live()?.Object, false);
        (rich.Live() ?? plain.Live())?.Text = text;
    }

    /// <param name="rewardID">A product, a bundle, "cash" or "gold"; anything else shows nothing.</param>
    /// <param name="amount">How many.</param>
    /// <param name="level">Of a gadget.</param>
    public void Setup(string? rewardID, int amount, int level)
    {
        HideVariants();
        // HideVariants leaves this one out, so it has to be switched off separately.
        Activate(iapReward, false);
        if (string.IsNullOrEmpty(rewardID))
            return;

        // The order matters: a product or bundle whose ID was "cash" or "gold" would win over the
        // currency. The currency words match in any case, so "Cash" works too.
        if (FetchCommodity(rewardID) is { } commodity)
        {
            ShowCommodity(commodity, amount, level);
        }
        else if (FetchBundle(rewardID) is { } bundle)
        {
            ShowAsGadget(bundle.icon, GetMultiplier(amount));
        }
        else if (rewardID.Equals("cash", StringComparison.OrdinalIgnoreCase))
        {
            Activate(cashReward, true);
            SetText(cashAmount, nicerCashAmount, FormatPrefixCashFigure(amount));
        }
        else if (rewardID.Equals("gold", StringComparison.OrdinalIgnoreCase))
        {
            Activate(goldReward, true);
            SetText(goldAmount, nicerGoldAmount, $"{amount}");
        }
    }

    /// <summary>Shows a pack that is sold for real money.</summary>
    public void Setup(CurrencySKU? sku)
    {
        HideVariants();
        // The badge has its own active flag, which hiding the gadget variant around it does not
        // change.
        gadgetQuality.Object.Active = false;
        if (sku is null)
            return;
        Activate(iapReward, true);
        iapDescription.Text = sku.name;
        LoadSprite(sku.icon, iapImage);
    }

    public void UpdateQualityBadge(CommodityQuality quality, Image image)
    {
        // Anything but bronze and silver gets the gold sprite, so a new quality needs its own arm
        // here. The badge is switched on as well, since it may have been hidden for an earlier
        // reward.
        image.Sprite = quality switch
        {
            CommodityQuality.Bronze => BronzeQuality,
            CommodityQuality.Silver => SilverQuality,
            _ => GoldQuality,
        };
        image.Object.Active = true;
    }

    public void UpdateRarityBadge(Rarity value)
    {
        // Values other than common and rare take the epic sprite. Without a rarity image nothing
        // is set or shown.
        rarity
            .Live()
            ?.Sprite = value switch
            {
                Rarity.Common => common,
                Rarity.Rare => rare,
                _ => epic,
            };
        Activate(rarity.Live()?.Object, true);
    }

    private void HideVariants()
    {
        // A variant that is not assigned is passed over by Activate.
        foreach (SceneObject? variant in (ReadOnlySpan<SceneObject?>)[wideReward, cashReward, goldReward, maskReward, gadgetReward])
            Activate(variant, false);
    }

    private void ShowCommodity(Commodity commodity, int amount, int level)
    {
        switch (commodity.productType)
        {
            // The wide variant shows neither amount nor quality.
            case ProductType.Bag or ProductType.Rifle:
                Activate(wideReward, true);
                LoadSprite(commodity.icon, wideImage);
                break;
            case ProductType.Mask:
                Activate(maskReward, true);
                LoadSprite(commodity.icon, maskImage);
                UpdateQualityBadge(commodity.quality, maskQuality);
                break;
            case ProductType.BagMod or ProductType.RifleMod:
                ShowAsGadget(commodity.icon, GetMultiplier(amount));
                // Has to follow ShowAsGadget, which switches this badge off.
                UpdateQualityBadge(commodity.quality, gadgetQuality);
                break;
            default:
                // Titles, safes and the like land here too, and have no levels to look up.
                Commodity shown = commodity is GadgetData ? FindGadget(commodity.productID, level) ?? commodity : commodity;
                // The icon comes from the commodity itself, while the name and rarity come from
                // the entry for the level if one is found. A single item shows its name; three
                // show the multiplier text for 3.
                ShowAsGadget(
                    string.IsNullOrEmpty(commodity.icon) ? "stamp" : commodity.icon,
                    amount == 1 ? shown.name : GetMultiplier(amount)
                );
                // ShowAsGadget has just hidden the rarity, so it is set afterwards.
                UpdateRarityBadge(shown.rarity);
                break;
        }
    }

    private void ShowAsGadget(string? icon, string text)
    {
        Activate(gadgetReward, true);
        // Both badges start hidden, as a bundle has neither; callers switch on the one they need.
        Activate(gadgetQuality.Object, false);
        Activate(rarity.Live()?.Object, false);
        LoadSprite(icon, gadgetImage);
        SetText(gadgetAmount, nicerGadgetAmount, text);
    }
}
