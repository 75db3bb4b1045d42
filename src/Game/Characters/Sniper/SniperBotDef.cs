/*
 * Holds the settings that SniperBot reads through its row. Each pair of min and max bounds a
 * random draw, made anew for a retarget, a shot or a change of what the bot looks at. The two
 * angle columns pass through ReadCosine, because the bot compares cosines.
 */
namespace Heist;

/// <summary>One row of the sniper bot table: how fast the bot turns, how often it fires and how well.</summary>
[OtherColumns(OtherColumnsAttribute.Bare, "disabled", "gadget quality prob")]
public class SniperBotDef : Constants.BotDef
{
    [Column("rank")]
    public byte rank = 1;

    [Column("min retarget time")]
    public float minRetargetTime = 0.1f;

    [Column("max retarget time")]
    public float maxRetargetTime = 2;

    [Column("min shoot time")]
    public float minShootTime = 0.5f;

    [Column("max shoot time")]
    public float maxShootTime = 2;

    /// <summary>
    /// A factor on the whole of Haze; at 0 that scatter vanishes.
    /// </summary>
    [Column("shot haze")]
    public float shotHaze = 1;

    /// <summary>A cosine; the table gives degrees.</summary>
    public float minSwitchByLookingAngle = 0.9f;

    /// <summary>A cosine; the table gives degrees.</summary>
    public float minShootDOTAccuracy = 0.9994f;

    [Column("min look at rotation rate")]
    public float minLookAtRotationRate = 4;

    [Column("max look at rotation rate")]
    public float maxLookAtRotationRate = 4;

    [Column("priority", Empty.Zero)]
    public SniperBot.TargetPriority priority = SniperBot.TargetPriority.Closest;

    /// <summary>
    /// The aggressions are held against Dice.Value, so a higher one wins more often: this one at a
    /// shot at a thief, the other two when a retarget finds no thief to shoot.
    /// </summary>
    [Column("ammo aggression")]
    public float ammoAggression;

    [Column("trap aggression")]
    public float trapAggression;

    [Column("scope aggression")]
    public float scopeAggression;

    [Column("min switch by looking angle")]
    private void ReadSwitchAngle(ParseCsv csv) => ReadCosine(csv, ref minSwitchByLookingAngle);

    /// <summary>
    /// The largest angle becomes the least cosine: 60 degrees gives 0.5, and a closer aim gives
    /// more.
    /// </summary>
    [Column("max shoot angle")]
    private void ReadShootAngle(ParseCsv csv) => ReadCosine(csv, ref minShootDOTAccuracy);

    private static void ReadCosine(ParseCsv csv, ref float cosine)
    {
        // NaN marks a cell without a number, which leaves the field's default in place.
        float degrees = csv.ReadFloat(float.NaN);
        if (!float.IsNaN(degrees))
            cosine = MathF.Cos(float.DegreesToRadians(degrees));
    }
}
