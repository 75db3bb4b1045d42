/*
 * Changes the numbers of a bag by a set of factors, and takes the change back. ApplyModToBag
 * multiplies and RemoveModFromBag divides, both through Combine, so the two cover the same stats.
 * The bag must already hold its base numbers from CalculateBagStats.
 */
namespace Heist;

public sealed class BagMod : ModBase
{
    public override Constants.ProductType productType => Constants.ProductType.BagMod;

    /// <summary>
    /// Each call fills two placeholders: a capacity factor of 1.25 puts 1.25 for [CAP] and 25 for
    /// [%CAP].
    /// </summary>
    public override string description =>
        PutFactor(PutFactor(PutFactor(base.description, "CAP", capacityMult), "TGH", toughnessMult), "DRP", dripRateMult);

    /// <summary>
    /// The factors start at 1, so a column missing from the table leaves its stat alone.
    /// </summary>
    [Column("capacity mult")]
    public float capacityMult { get; init; } = 1;

    [Column("toughness mult")]
    public float toughnessMult { get; init; } = 1;

    [Column("drip rate mult")]
    public float dripRateMult { get; init; } = 1;

    [Column("stamina drain mult")]
    public float staminaDrainMult { get; init; } = 1;

    [Column("jump stamina drain mult")]
    public float jumpStaminaDrainMult { get; init; } = 1;

    /// <summary>Read, but applied to nothing.</summary>
    [Column("adrenaline drain mult")]
    public float adrenalineDrainMult { get; init; } = 1;

    [Column("adrenaline gain mult")]
    public float adrenalineGainMult { get; init; } = 1;

    [Column("gadget cooldown mult")]
    public float gadgetCoolDownMult { get; init; } = 1;

    [Column("run speed mult")]
    public float runSpeedMult { get; init; } = 1;

    public void ApplyModToBag(ref Bag bag) => Combine(bag, (stat, factor) => stat * factor);

    public void RemoveModFromBag(ref Bag bag) => Combine(bag, (stat, factor) => stat / factor);

    /// <summary>
    /// Bag is a class, so writing to its fields here changes the caller's bag. A new stat added
    /// here is both applied and removed.
    /// </summary>
    private void Combine(Bag bag, Func<float, float, float> with)
    {
        // Rounded, not cut, so that removal finds its way back: 10 times 1.25 is 12.5, which
        // becomes 12, and 12 / 1.25 = 9.6 becomes 10 again.
        bag.capacity = (int)MathF.Round(with(bag.capacity, capacityMult));
        bag.toughness = with(bag.toughness, toughnessMult);
        bag.dripRate = with(bag.dripRate, dripRateMult);
        bag.staminaDrainMult = with(bag.staminaDrainMult, staminaDrainMult);
        bag.jumpStaminaDrainMult = with(bag.jumpStaminaDrainMult, jumpStaminaDrainMult);
        bag.adrenalineGainMult = with(bag.adrenalineGainMult, adrenalineGainMult);
        bag.gadgetCoolDownMult = with(bag.gadgetCoolDownMult, gadgetCoolDownMult);
        bag.runSpeedMult = with(bag.runSpeedMult, runSpeedMult);
    }
}
