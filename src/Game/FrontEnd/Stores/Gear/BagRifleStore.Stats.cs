/*
 * Fills the comparison panel for the selected bag or rifle. UpdateStats picks the panel by
 * bagMode; each update method works out the selected gear's numbers and those of the equipped
 * gear, then passes every stat through Fill, which sets text and colour, and UpdateDifference,
 * which shows the gap. Bag numbers come from StatsOf, rifle numbers from modded copies made by
 * WithOwnMods. The layouts are redone last, once all texts are in place.
 */
using static Heist.Constants;

namespace FE;

// The selected gear's numbers against those of the equipped one, both with their mods.
public sealed partial class BagRifleStore
{
    /// <summary>
    /// Stats are floats, so a gap under this counts as none: 5.0004 against a base of 5 keeps the
    /// unmodified colour.
    /// </summary>
    private const float SAME_WITHIN = 0.001f;

    public SceneObject bagComparison = null!;
    public SceneObject rifleComparison = null!;
    public Layout bagLayout = null!;
    public Layout rifleLayoutLeft = null!;
    public Layout rifleLayoutRight = null!;

    /// <summary>For a value that mods have changed, and for any other.</summary>
    public Colour modifiedValueColor = Colour.Green;
    public Colour unmodifiedValueColor = Colour.Black;
    public GearStat _bagCapacity = null!;
    public GearStat _bagToughness = null!;
    public GearStat _bagDripRate = null!;
    public GearStat _bagWeight = null!;
    public GearStat _rifleDamage = null!;
    public GearStat _rifleAccuracy = null!;
    public GearStat _rifleClipSize = null!;
    public GearStat _rifleReloadTime = null!;
    public GearStat _rifleReloadStability = null!;
    public GearStat _rifleRecoil = null!;
    public GearStat _rifleZoom = null!;
    public GearStat _rifleFireRate = null!;

    /// <summary>With as many decimals as it has, two at most.</summary>
    public static string ConvertToNumber(float num)
    {
        // Rounded: in single precision 2.1 times 100 falls just short of 210.
        int hundredths = (int)MathF.Round(num * 100);
        // 2.25 gives 225 and prints two decimals; 2.1 gives 210 and prints one; 2 gives 200, and
        // the integer division selects the int overload, so this does not call itself.
        return hundredths % 100 != 0 ? num.ToString(hundredths % 10 != 0 ? "N2" : "N1", Texts.NFI) : ConvertToNumber(hundredths / 100);
    }

    public static string ConvertToNumber(int num) => Texts.Number(num);

    public void UpdateBagStats()
    {
        // The pattern also fails when nothing is selected, and then both panels stay as they were.
        if (selectedGear.Live()?.commodity is not UpgradableBag record)
            return;
        (bagComparison.Active, rifleComparison.Active) = (true, false);
        // Without stats the panel is already switched, but its rows keep their earlier contents.
        if (StatsOf(record) is not { } shown)
            return;
        Bag worn = player.upgradedBag;

        Fill(_bagCapacity, FormatCurrency(shown.capacity), shown.capacity, record.baseCapacity, worn.capacity)
            .UpdateDifference(shown.capacity - worn.capacity, negativeIsPositive: false);
        (float tough, float wornTough) = (MathF.Min(shown.toughness, maxBagToughness), MathF.Min(worn.toughness, maxBagToughness));
        // Both sides are capped before they are compared. With a cap of 100, toughness 120 against
        // 110 reads 100 with no difference.
        Fill(_bagToughness, ConvertToNumber(tough), tough, record.baseToughness, wornTough)
            .UpdateDifference(tough - wornTough, negativeIsPositive: false);
        // Less dripping is better, so a negative difference takes the colour of a gain; weight
        // works the same way.
        Fill(_bagDripRate, WithUnit("DRIP_RATE_VALUE", shown.dripRate), shown.dripRate, record.baseDripRate, worn.dripRate)
            .UpdateDifference(shown.dripRate - worn.dripRate, negativeIsPositive: true);
        // Weight is passed as its own unmodified value, so it keeps the unmodified colour.
        Fill(_bagWeight, WithUnit("WEIGHT_VALUE", shown.weight), shown.weight, shown.weight, worn.weight)
            .UpdateDifference(shown.weight - worn.weight, negativeIsPositive: true);
        bagLayout.Element.LayOutNow();
    }

    public void UpdateRifleStats()
    {
        if (selectedGear.Live()?.commodity is not UpgradableRifle record)
            return;
        (rifleComparison.Active, bagComparison.Active) = (true, false);
        UpgradableRifle shown = WithOwnMods(record);
        // With no rifle equipped the selected one is compared with itself, which makes every
        // difference zero.
        UpgradableRifle worn = WithOwnMods(player.equippedRifle?.rifle ?? record);

        Fill(_rifleDamage, ConvertToNumber(shown.damage), shown.damage, record.baseDamage, worn.damage)
            .UpdateDifference(shown.damage - worn.damage, negativeIsPositive: false);
        Fill(_rifleAccuracy, ConvertToNumber(shown.accuracy), shown.accuracy, record.baseAccuracy, worn.accuracy)
            .UpdateDifference(shown.accuracy - worn.accuracy, negativeIsPositive: false);
        Fill(_rifleClipSize, ConvertToNumber(shown.ammoClip), shown.ammoClip, record.baseAmmoClip, worn.ammoClip)
            .UpdateDifference(shown.ammoClip - worn.ammoClip, negativeIsPositive: false);
        // Subtracted the other way round, so a shorter reload reads as a plus: 2 seconds worn
        // against 1.5 shown gives +0.5.
        Fill(_rifleReloadTime, WithUnit("RELOAD_TIME_VALUE", shown.reloadTime), shown.reloadTime, record.baseReloadTime, worn.reloadTime)
            .UpdateDifference(worn.reloadTime - shown.reloadTime, negativeIsPositive: false);
        // Reversed like the reload time. The cast selects the whole-number overload and cuts off
        // any fraction, so a gap of 0.9 shows nothing.
        Fill(_rifleReloadStability, ConvertToNumber(shown.reloadDrift), shown.reloadDrift, record.baseReloadDrift, worn.reloadDrift)
            .UpdateDifference((int)(worn.reloadDrift - shown.reloadDrift), negativeIsPositive: false);
        Fill(_rifleRecoil, ConvertToNumber(shown.recoil), shown.recoil, record.baseRecoil, worn.recoil)
            .UpdateDifference((int)(shown.recoil - worn.recoil), negativeIsPositive: true);
        Fill(_rifleZoom, ConvertToNumber(shown.zoom), shown.zoom, record.baseZoom, worn.zoom)
            .UpdateDifference(shown.zoom - worn.zoom, negativeIsPositive: false);
        Fill(_rifleFireRate, WithUnit("FIRE_RATE_VALUE", shown.fireRate), shown.fireRate, record.baseFireRate, worn.fireRate)
            .UpdateDifference(shown.fireRate - worn.fireRate, negativeIsPositive: false);
        rifleLayoutLeft.Element.LayOutNow();
        rifleLayoutRight.Element.LayOutNow();
    }

    private static string WithUnit(string key, float value) => TextHelper.FormatStoreText(key, ConvertToNumber(value));

    /// <summary>
    /// Three sources: the equipped bag uses the player's upgraded bag, a bag not held is calculated
    /// from its record, and another held bag applies its own values. Null means that a bag counted
    /// as held has no entry.
    /// </summary>
    private static Bag? StatsOf(UpgradableBag record)
    {
        // This returns the player's own object, not a copy, so callers must only read it.
        if (record.productID == player.equippedBag?.bag?.productID)
            return player.upgradedBag;
        Bag stats = new();
        if (player.GetAvailableItems(record) < 1)
        {
            record.CalculateBagStats(ref stats);
        }
        else if (player.GetOwnedBag(record) is { } owned)
        {
            owned.ApplyValuesToBag(ref stats);
        }
        else
        {
            Debug.LogErrorf("No owned bag found for {0}", record.name);
            return null;
        }
        return stats;
    }

    /// <summary>The catalogue's record is shared, so the mods go on a copy.</summary>
    private static UpgradableRifle WithOwnMods(UpgradableRifle record)
    {
        UpgradableRifle copy = record.Clone();
        copy.ClearMods();
        OwnedRifle? owned = player.GetOwnedRifle(record);
        // Comparing with null is false, so for a rifle the player does not own the loop never runs
        // and the copy stays without mods.
        for (int place = 0; place < owned?.numMods; place++)
        {
            // A place may be empty, and those after it still count.
            if (owned.GetMod(place) is { } mod)
                copy.AddMod(mod);
        }
        // The mods must all be on the copy before its numbers are worked out.
        copy.UpdateStats();
        return copy;
    }

    private void UpdateStats()
    {
        if (bagMode)
            UpdateBagStats();
        else
            UpdateRifleStats();
    }

    /// <summary>
    /// Returns the row so that the caller can chain UpdateDifference, whose sign and direction vary
    /// by stat.
    /// </summary>
    private GearStat Fill(GearStat row, string text, float shown, float unmodified, float worn)
    {
        row.UpdateStat(text, MathF.Abs(shown - unmodified) < SAME_WITHIN ? unmodifiedValueColor : modifiedValueColor);
        row.values = (shown, worn);
        return row;
    }
}
