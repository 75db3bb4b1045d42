/*
 * Extends the plain item tile with a stat display chosen by the kind of commodity. Configure lets
 * the base fill the tile, drops a quantity of one, then hands a list of icon, name and value to
 * statDisplay, which decides how to lay it out. The display is optional; without it the stats are
 * skipped.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The large tile of an offer: a rifle, bag or mask also says what it can do.</summary>
public sealed class SalesPopupFeatureItem : IAPItem
{
    public SalesPopupStatDisplay? statDisplay;
    public BoostIcons _boostIcons = null!;
    public Sprite _spriteCapacity = null!;
    public Sprite _spriteToughness = null!;
    public Sprite _spriteDripRate = null!;

    public static string ConvertToNumber(int value) => BagRifleStore.ConvertToNumber(value);

    public static string ConvertToNumber(float value) => BagRifleStore.ConvertToNumber(value);

    /// <summary>
    /// Formats the number first and then sets it into the store text that carries the unit's
    /// wording.
    /// </summary>
    public static string ConvertDripRate(float rate) => TextHelper.FormatStoreText("DRIP_RATE_VALUE", ConvertToNumber(rate));

    public override void Configure(Commodity commodity, int quantity)
    {
        // Has to run first, because the lines below overrule the quantity that the base may have
        // set.
        base.Configure(commodity, quantity);
        // A single item needs no count. Currency is exempt, so a single pack keeps its quantity
        // label.
        if (quantity == 1 && commodity is not CurrencySKU)
        {
            _quantity.Live()?.Text = "";
            _quantity.Live()?.Object.Active = false;
        }
        switch (commodity)
        {
            case UpgradableBag bag:
                ShowBagStats(bag);
                break;
            case UpgradableRifle rifle:
                ShowRifleStats(rifle);
                break;
            case ThiefMask mask:
                ShowMaskStats(mask);
                break;
            default:
                // Without this, a tile used before for a rifle would still show the rifle's stats.
                statDisplay.Live()?.Hide();
                break;
        }
    }

    private void ShowRifleStats(UpgradableRifle rifle) =>
        statDisplay
            .Live()
            ?.Show([
                new(_boostIcons.Damage, TextHelper.GetStoreText("DAMAGE"), ConvertToNumber(rifle.damage)),
                new(_boostIcons.Accuracy, TextHelper.GetStoreText("ACCURACY"), ConvertToNumber(rifle.accuracy)),
                new(_boostIcons.FireRate, TextHelper.GetStoreText("FIRE_RATE"), ConvertToNumber(rifle.fireRate)),
            ]);

    /// <summary>
    /// Uses the bag's base figures, with sprites set on this tile, whereas rifles take theirs from
    /// _boostIcons.
    /// </summary>
    private void ShowBagStats(UpgradableBag bag) =>
        statDisplay
            .Live()
            ?.Show([
                new(_spriteCapacity, TextHelper.GetStoreText("CAPACITY"), ConvertToNumber(bag.baseCapacity)),
                new(_spriteToughness, TextHelper.GetStoreText("TOUGHNESS"), ConvertToNumber(bag.baseToughness)),
                new(_spriteDripRate, TextHelper.GetStoreText("DRIP_RATE"), ConvertDripRate(bag.baseDripRate)),
            ]);

    /// <summary>
    /// The list comes ready made from _boostIcons, so its length is not fixed here as it is for
    /// rifles and bags.
    /// </summary>
    private void ShowMaskStats(ThiefMask mask) => statDisplay.Live()?.Show(_boostIcons.Describe(mask));

    /// <param name="_value">Empty for a stat that has none.</param>
    public readonly record struct StatDisplayItem(Sprite? _icon, string _desc, string _value);
}
