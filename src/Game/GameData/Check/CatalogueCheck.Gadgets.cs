/*
 * Checks the tables behind the gadgets: area effects, bombs, the two gadget tables with their
 * qualities, and the costs of each level. A rule takes a cell and returns null when it is right or
 * the complaint when it is not, and it may look at other cells of the row or at the row above.
 * CheckGadgetTables pairs columns with rules, hands them to Check and calls CheckGadgets once for
 * each role. CustomColumns supplies the rules for the columns whose meaning depends on the
 * gadget's class.
 */
using static Heist.CellRules;

namespace Heist;

internal sealed partial class CatalogueCheck
{
    /// <summary>
    /// Read together to find the highest gadget level. The names must agree with those that
    /// CheckGadgets builds from its role, as "thief" gives "thief_gadgets_2".
    /// </summary>
    private static readonly string[] GadgetTables = ["thief_gadgets_2", "sniper_gadgets_2"];

    /// <summary>The thief's gadgets that do nothing without an object.</summary>
    private static readonly string[] TagsWithAsset =
    [
        GadgetTags.Decoy,
        GadgetTags.Jammer,
        GadgetTags.SoundJammer,
        GadgetTags.Launch,
        GadgetTags.Groundhog,
        GadgetTags.Parachute,
        GadgetTags.Buddy,
    ];

    /// <summary>Follows the level above it in the same series, or begins a series with 0.</summary>
    private static string? NextLevel(Cell cell)
    {
        // Below a level 2 of the same pid 3 is expected, and where the pid changes or the table
        // begins, 0. If the level above is not a number the sum is NaN and this cell is let pass,
        // so one bad cell does not raise a second complaint here.
        float expected = cell["pid"].Above?.Text == cell["pid"].Text ? cell.Above!.Number + 1 : 0;
        return float.IsNaN(expected) || cell.Number == expected ? null : IsNot(cell, $"{expected}, the next level of {cell["pid"].Text}");
    }

    /// <summary>
    /// Only the row directly above is compared, so a change in mid-series is reported once, where
    /// it happens, and the rows of a series must stand together.
    /// </summary>
    private static string? AsInSeries(Cell cell) =>
        cell["pid"].Above?.Text != cell["pid"].Text || cell.Above!.Text == cell.Text
            ? null
            : $"'{cell.Text}' differs from the '{cell.Above.Text}' of the level before";

    private void CheckGadgetTables()
    {
        CellRule effect = Optional(In("area_effects", "name"));
        // Some rules hang on a neighbour: a freq above 0 demands a dur above 0, and the type
        // StaminaDrain demands such a freq, hence both.
        Check(
            "area_effects",
            [
                ("name", Id),
                ("type", Member<AreaEffectType>()),
                .. Each(Positive, "trig_r", "fx_r"),
                ("dmg_t", Member<DamageType>()),
                ("underground_fx", effect),
                ("dmg", Count),
                ("dist_a", Share),
                .. Each(Amount, "in_r", "delay"),
                ("dur", cell => (cell["freq"].Number > 0 ? Positive : Amount)(cell)),
                ("freq", By("type", type => type == "StaminaDrain" ? Positive : Amount)),
                ("cust", By("type", type => type is "BigHead" or "Disease" or "Poison" ? Positive : Amount)),
            ]
        );
        Check(
            "bombs",
            [
                ("name", Id),
                ("p_name", Template),
                .. Each(Positive, "life_t", "disarm_t", "disarm_r"),
                ("d_motion", Flag),
                ("e_name", Template),
            ]
        );

        // Gathered by reflection from the public fields of GadgetTags, so a constant added there
        // is accepted here without a change. GetValue(null) works only while those fields are
        // static or const.
        CellRule knownTag = OneOf([.. typeof(GadgetTags).GetFields().Select(tag => $"{tag.GetValue(null)}")]);
        CheckGadgets("thief", Constants.ProductType.ThiefGadget, By("class", name => name == nameof(SurpriseGadgetData) ? Word : knownTag));
        CheckGadgets("sniper", Constants.ProductType.SniperGadget, Word);

        // Levels start at 0, so a highest level of 9 means 10 records. The appended 0 keeps Max
        // from throwing when both tables are empty.
        int levels = 1 + (int)GadgetTables.SelectMany(table => Table(table).Column("level")).Select(cell => cell.Number).Append(0).Max();
        foreach (string table in (string[])["gadget_xp", "gadget_xp_rare", "gadget_xp_epic"])
        {
            // The level column counts up from 0, so enough records also means that the highest
            // gadget level has its own.
            Check(table, ("level", CountsFrom(0)), ("xp", Count), ("cost", Count));
            NeedsRecords(table, levels, "one for each level of a gadget");
        }

        Check("cooldown_costs", [("level", CountsFrom(0)), .. Each(Count, "common_cost", "rare_cost", "epic_cost")]);
        NeedsRecords("cooldown_costs", levels, "one for each level of a gadget");
    }

    private void CheckGadgets(string role, Constants.ProductType productType, CellRule tag)
    {
        string table = role + "_gadgets_2";
        // The rule is chosen for each row and applied to the same cell at once. The listed tags,
        // traps and ammo must name a template; for other gadgets the cell may stay empty, but what
        // it holds must still be a template.
        CellRule asset = cell =>
            (
                TagsWithAsset.Contains(cell["tag"].Text) || cell["class"].Text is nameof(TrapGadgetData) or nameof(AmmoGadgetData)
                    ? Template
                    : Optional(Template)
            )(cell);
        // A pid comes back on each level of its series, so it is not held to be unique here. The
        // mode cell is a list split by '|', which is why Timeboxed is searched for inside the
        // text. Columns "custom 1" to "custom 3" take the entries 0 to 2 of CustomColumns, and a
        // missing entry makes the column unused.
        Check(
            table,
            [
                ("pid", All(ProductId, KeyOf("gadget_name_text", "gadget_description_text"), In(role + "_gadgets_qualities", "Bronze"))),
                ("level", All(Count, NextLevel)),
                ("class", All(OneOf([.. GadgetDataFactory.ClassNames]), AsInSeries)),
                ("available", Flag),
                ("tokens", Count),
                ("charges", Whole(1)),
                ("equip_cooldown", Like(@"(\d+\.)?[012]?\d:[0-5]\d:[0-5]\d", "a time (h:mm:ss)")),
                ("min rank", PlayerLevel),
                ("type", All(Member<GadgetType>(), AsInSeries)),
                ("tag", All(tag, AsInSeries)),
                ("mode", All(ListOf('|', Member<GadgetMode>()), AsInSeries)),
                ("filter", Member<GadgetFilter>()),
                ("product_type", OneOf($"{productType}")),
                ("quality", Quality),
                ("rarity", Member<Constants.Rarity>()),
                ("icon", Picture),
                ("asset name", asset),
                ("cooldown", Amount),
                ("duration", By("mode", mode => mode.Contains(nameof(GadgetMode.Timeboxed)) ? Positive : Amount)),
                ("health", By("tag", name => Whole(name is GadgetTags.Disguise or GadgetTags.Decoy or GadgetTags.Parachute ? 1 : 0))),
                ("everyone", Flag),
                ("adrenaline", Amount),
                ("speed_mul", Positive),
                ("shared cooldown", Count),
                ("areafx", Optional(In("area_effects", "name"))),
                ("bomb", Optional(In("bombs", "name"))),
                .. Each(Optional(PartsOf('=', KeyOf("gadget_param_text"), Filled)), "param1", "param2"),
                .. Enumerable
                    .Range(0, 3)
                    .Select(i => ($"custom {i + 1}", By("class", name => CustomColumns(name, table).ElementAtOrDefault(i) ?? Unused))),
            ]
        );
        // Together with the pid rule above this binds both ways: a gadget needs a Bronze cell, and
        // a Bronze cell must name a gadget of this table.
        Check(role + "_gadgets_qualities", [("Bronze", All(In(table, "pid"), Unique)), .. Each(All(ProductId, Unique), "Silver", "Gold")]);
    }

    /// <summary>
    /// Position decides: the first rule is for "custom 1". EMPGadgetData has two, so its "custom 3"
    /// must stay unused, and a class without a case here may use none of the three.
    /// </summary>
    private CellRule[] CustomColumns(string className, string table)
    {
        // One number of a flight, with or without a fraction. The RPG pattern built from it takes
        // "12", "12-20", "12/1.5" and "12-20/1.5".
        const string Speed = @"\d+(\.\d+)?";
        CellRule mod = Optional(In("rifle_mods", "pid"));
        return className switch
        {
            nameof(SniperGadgetData) => [mod],
            nameof(AmmoGadgetData) => [mod, Amount],
            nameof(ArmourPiercingGadgetData) => [mod, Amount, Positive],
            nameof(TrapGadgetData) => [mod, Positive, Template],
            nameof(GroundhogGadgetData) => [Positive, Amount],
            nameof(ParachuteGadgetData) => [Like(@"[1-9]\d*(@\d+(-\d+)?)?", "a drop (count@lowest-highest)"), Flag, Number(0.1f, 10)],
            nameof(DisguiseGadgetData) => [cell => cell.Text == "0" ? null : ListOf('|', Member<DisguiseFlags>())(cell), Amount, Positive],
            nameof(AntidoteGadgetData) => [Share, Flag, Flag],
            nameof(RPGGadgetData) => [Like($"{Speed}(-{Speed})?(/{Speed})?", "a flight (start-final/seconds)"), Positive, Amount],
            nameof(EMPGadgetData) => [Positive, Positive],
            nameof(SurpriseGadgetData) => [ListOf(',', In(table, "pid")), All(ListOf(',', Count), OneForEachPrize)],
            nameof(StatModifierGadgetData) => [Positive, Flag, Amount],
            _ => [],
        };

        // Compares the lengths of the two lists only: three prizes in "custom 1" need three
        // weights here. What the entries hold is left to the ListOf rules.
        static string? OneForEachPrize(Cell cell) =>
            cell.Text.Split(',').Length == cell["custom 1"].Text.Split(',').Length ? null : "there must be one weight for each prize";
    }
}
