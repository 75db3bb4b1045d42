/*
 * Describes one kind of bot, with each value tied by its Column attribute to a column of the
 * table. Plain fields carry the attribute themselves; inherited fields and entries of the gadget
 * array are filled through small reader methods. ThiefBot compares most aggressions with a draw
 * from 0 to 1.
 */
namespace Heist;

/// <summary>One row of the thief bot table: how bold, how quick and how fond of gadgets a bot is.</summary>
public class ThiefBotDef : Constants.BotDef
{
    [Column("rank")]
    public int rank;

    [Column("taunt agg")]
    public float tauntAggression = 1;

    [Column("min taunt sec")]
    public float minTauntSeconds;

    [Column("max taunt sec")]
    public float maxTauntSeconds = 3;

    /// <summary>
    /// Lowers the stamina wanted before a run: 0 keeps the full bar, 0.5 halves it and 1 removes
    /// it.
    /// </summary>
    [Column("run agg")]
    public float runAggression = 1;

    [Column("dodge agg")]
    public float dodgeAggression = 1;

    [Column("dest fuzz")]
    public float destinationFuzz;

    /// <summary>
    /// Used in two ways by ThiefBot: it divides the chance of using a slowing gadget and multiplies
    /// the pressure to drop a disguise.
    /// </summary>
    [Column("sgtp mult")]
    public float slowGadgetTimePressureMult = 5;

    /// <summary>
    /// Indexed by GadgetType. An entry that no column fills stays 0, which makes Use turn down
    /// practically every draw.
    /// </summary>
    public float[] gadgetAggression = new float[(int)ThiefBot.GadgetType.NUM_TYPES];

    [Column("cheat stamina mult")]
    public float cheatStaminaMult = 1;

    [Column("cheat adrenaline mult")]
    public float cheatAdrenalineMult = 1;

    [Column("min level")]
    private void ReadMinLevel(ParseCsv csv) => csv.Read(ref minLevel);

    [Column("max level")]
    private void ReadMaxLevel(ParseCsv csv) => csv.Read(ref maxLevel);

    [Column("stamina agg")]
    private void ReadStamina(ParseCsv csv) => ReadAggression(csv, ThiefBot.GadgetType.STAMINA);

    [Column("health agg")]
    private void ReadHealth(ParseCsv csv) => ReadAggression(csv, ThiefBot.GadgetType.HEALTH);

    [Column("disguise agg")]
    private void ReadDisguise(ParseCsv csv) => ReadAggression(csv, ThiefBot.GadgetType.DISGUISE);

    [Column("distract agg")]
    private void ReadDistract(ParseCsv csv) => ReadAggression(csv, ThiefBot.GadgetType.DISTRACT);

    [Column("drop agg")]
    private void ReadDrop(ParseCsv csv) => ReadAggression(csv, ThiefBot.GadgetType.DROP);

    [Column("trap agg")]
    private void ReadTrap(ParseCsv csv) => ReadAggression(csv, ThiefBot.GadgetType.TRAP);

    [Column("other agg")]
    private void ReadOther(ParseCsv csv) => ReadAggression(csv, ThiefBot.GadgetType.OTHER);

    /// <summary>
    /// Passes the array element by reference, so the value read lands in the array directly.
    /// </summary>
    private void ReadAggression(ParseCsv csv, ThiefBot.GadgetType type) => csv.Read(ref gadgetAggression[(int)type]);
}
