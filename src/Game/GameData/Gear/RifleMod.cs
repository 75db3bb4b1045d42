/*
 * Describes a rifle part: bonuses that are added, factors that are multiplied and switches that
 * are turned on. It only holds the numbers and writes them into its description; UpgradableRifle
 * works them into its stats.
 */
namespace Heist;

public sealed class RifleMod : ModBase
{
    public override Constants.ProductType productType => Constants.ProductType.RifleMod;

    public override string description
    {
        get
        {
            string text = Put(base.description, "ACC", bonusAccuracy, 2);
            text = Put(text, "CLP", bonusClipSize, 0);
            text = Put(text, "STB", stabilityMultiplier, 2);
            // The percent is shown without a sign: a multiplier of 0.75 gives 25 here, where
            // PutFactor would give -25.
            text = Put(text, "%STB", MathF.Abs(stabilityMultiplier - 1) * 100, 0);
            text = Put(text, "ZOM", zoomMod, 1);
            text = PutFactor(text, "FRT", fireRateMultiplier);
            text = PutFactor(text, "RLD", reloadTimeMultiplier);
            return PutFactor(text, "DMG", damageMultiplier);
        }
    }

    /// <summary>
    /// Added to the stat, so its neutral value is 0; the multipliers below start at 1 for the same
    /// reason.
    /// </summary>
    [Column("bonus accuracy")]
    public float bonusAccuracy { get; init; }

    [Column("bonus clip size")]
    public byte bonusClipSize { get; init; }

    /// <summary>On recoil and on the drift while reloading: less is steadier.</summary>
    [Column("stability mult")]
    public float stabilityMultiplier { get; init; } = 1;

    [Column("zoom")]
    public float zoomMod { get; init; }

    [Column("fire rate mult")]
    public float fireRateMultiplier { get; init; } = 1;

    [Column("reload time mult")]
    public float reloadTimeMultiplier { get; init; } = 1;

    [Column("damage mult")]
    public float damageMultiplier { get; init; } = 1;

    /// <summary>
    /// A mod can only switch the laser or autofire on: the rifle has it as soon as one of its mods
    /// does.
    /// </summary>
    [Column("use laser")]
    public bool useLaser { get; init; }

    [Column("autofire")]
    public bool autofire { get; init; }
}
