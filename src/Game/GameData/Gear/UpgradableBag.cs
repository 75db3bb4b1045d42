/*
 * Holds the base numbers of a bag for sale and writes them into a Bag, whose numbers BagMod then
 * changes.
 */
namespace Heist;

/// <summary>A bag as the catalogue sells it.</summary>
[OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
public sealed class UpgradableBag : Gear
{
    [Column("tier", Empty.Zero)]
    public byte tier;

    [Column("base capacity", Empty.Zero)]
    public int baseCapacity;

    [Column("base toughness", Empty.Zero)]
    public float baseToughness;

    [Column("base drip rate", Empty.Zero)]
    public float baseDripRate;

    [Column("base weight", Empty.Zero)]
    public float baseWeight;

    [Column("base num mods", Empty.Zero)]
    public int baseNumMods;

    [Column("max num mods", Empty.Zero)]
    public int maxNumMods;

    [Column("prefab")]
    public string prefabName = null!;

    public override Constants.ProductType productType => Constants.ProductType.Bag;
    public override Constants.CommodityQuality quality => Constants.CommodityQuality.Bronze;

    [Column("min rank", Empty.Zero)]
    public override int minRank { get; }

    /// <summary>
    /// Overwrites every field of the bag, mods included, so it has to run before mods are applied,
    /// and they must be applied again after it.
    /// </summary>
    public void CalculateBagStats(ref Bag bag)
    {
        bag.capacity = baseCapacity;
        bag.toughness = baseToughness;
        bag.dripRate = baseDripRate;
        bag.weight = baseWeight;
        bag.staminaDrainMult = bag.jumpStaminaDrainMult = bag.adrenalineGainMult = bag.adrenalineDrainMult = bag.gadgetCoolDownMult = 1;
        (float empty, float full) = (Constants.Thief.defaultMinWeightMult, Constants.Thief.defaultMaxWeightMult);
        // Moves in a straight line from the empty to the full multiplier by weight. If these were
        // 1 and 0.5 and the maximum weight 20, a weight of 10 would give 1 + 10 / 20 * (0.5 - 1) =
        // 0.75. A weight above the maximum goes past the full value, as nothing clamps it.
        bag.runSpeedMult = empty + baseWeight / Constants.Thief.defaultMaxBagWeight * (full - empty);
    }
}
