/*
 * Checks the tables a round is played with: maps, the sniper's cash, clan colours, bags, rifles
 * and their mods, bots, masks and avatars. CheckRoundTables does the first three itself, then
 * calls CheckGear, CheckBots once for each set of bots, and CheckMasks. Column lists common to
 * several tables are written once and spread into each. Quality and Each are also used by the
 * gadget and progress checks of this class. Several upper limits come from Constants, so a change
 * there moves what the sheets may hold.
 */
using static Heist.CellRules;

namespace Heist;

internal sealed partial class CatalogueCheck
{
    private static readonly CellRule Quality = Member<Constants.CommodityQuality>();

    /// <summary>
    /// Shared by bags, rifles and both kinds of mod, whose names and descriptions live in the same
    /// two text tables.
    /// </summary>
    private CellRule GearId => All(ProductId, Unique, KeyOf("rifles_bags_mods_name_text", "rifles_bags_mods_description_text"));

    /// <summary>
    /// Saves repeating a rule: Each(Flag, "use laser", "autofire") yields two pairs, to be spread
    /// into a table's list.
    /// </summary>
    private static IEnumerable<(string, CellRule)> Each(CellRule rule, params string[] columns) => columns.Select(column => (column, rule));

    private void CheckRoundTables()
    {
        // The lists use different separators: ',' between texture groups, '|' between disguises.
        Check(
            "maps",
            ("scene file", All(Id, Asset("scene", Scenes.IsShipped))),
            ("loading image", Picture),
            ("brandedtextureidgroups", Optional(ListOf(',', Word))),
            ("duration", Positive),
            ("wip", Flag),
            ("disguises", Optional(ListOf('|', Template))),
            ("weight", Amount),
            ("textcolour", HexColour),
            ("display name", KeyOf("core_game_text"))
        );
        // Flag judges one cell at a time, so that at least one map is finished has to be asked of
        // the whole column. It takes a single wip of "0" to pass.
        if (!Table("maps").Holds("wip", "0"))
            report.Fault(Table("maps").Path, "every level is work in progress");

        Check("sniper_cash", ("level", CountsFrom(0)), ("cash_per_bust", Count), ("cash_per_headshot", Count));
        // The cash rows count from 0 as the levels do, so 50 levels need rows 0 to 49. A level
        // added to "levels" needs a row here too.
        NeedsRecords("sniper_cash", Table("levels").Records.Count, "one for each level");
        Check("clan_colours", [("index", CountsFrom(0)), .. Each(HexColour, "colour", "suit", "van")]);
        CheckGear();
        CheckBots("");
        CheckBots("_solo");
        CheckMasks();
    }

    /// <summary>
    /// The lists item and slots go into both bags and rifles, so a column added to either is
    /// demanded of both tables. The highest number of mods may not lie below the base number: base
    /// 2 with max 1 is refused, even though both are within maxNumMods.
    /// </summary>
    private void CheckGear()
    {
        (string, CellRule)[] item =
        [
            ("pid", GearId),
            ("available", Flag),
            ("min rank", PlayerLevel),
            ("icon", Picture),
            ("tier", Whole(0, 255)),
        ];
        (string, CellRule)[] slots =
        [
            ("base num mods", Count),
            ("max num mods", All(Whole(0, Constants.maxNumMods), NotBelow("base num mods"))),
        ];
        Check(
            "bags",
            [
                .. item,
                ("base capacity", Whole(1)),
                ("base toughness", Share),
                ("base drip rate", Amount),
                ("base weight", Amount),
                .. slots,
                ("prefab", Template),
            ]
        );
        // Several values have a lower limit above 0: a fire rate of 0 is refused, as are a clip of
        // 2 and a zoom below 1. Accuracy, zoom and fire rate are capped by the game's own
        // constants.
        Check(
            "rifles",
            [
                .. item,
                ("base damage", Whole(1)),
                ("base accuracy", Number(0, Constants.maxRifleAccuracy)),
                ("base clip size", Whole(3, 255)),
                ("base reload time", Number(0.51f)),
                .. Each(Number(0, 255), "base reload drift", "base recoil"),
                ("base zoom", Number(1, Constants.maxRifleZoom)),
                ("base fire rate", Number(0.01f, Constants.maxFireRate)),
                .. slots,
            ]
        );

        (string, CellRule)[] mod = [("pid", GearId), ("available", Flag), ("quality", Quality), ("icon", Picture), ("fe_visible", Flag)];
        // A multiplier must be above 0, so a mod that is to leave a value as it is needs 1 there
        // and not 0.
        Check(
            "bag_mods",
            [
                .. mod,
                .. Each(
                    Positive,
                    "capacity mult",
                    "toughness mult",
                    "drip rate mult",
                    "stamina drain mult",
                    "jump stamina drain mult",
                    "adrenaline gain mult",
                    "gadget cooldown mult",
                    "run speed mult"
                ),
            ]
        );
        // The accuracy bonus may be a penalty, down to minus the highest accuracy, but the clip
        // bonus may not be negative. The gadget tables refer to the pids of this table, so
        // removing a mod can break a gadget's "custom 1".
        Check(
            "rifle_mods",
            [
                .. mod,
                ("bonus accuracy", Number(-Constants.maxRifleAccuracy, Constants.maxRifleAccuracy)),
                ("bonus clip size", Whole(0, 255)),
                ("stability mult", Positive),
                ("zoom", Amount),
                .. Each(Positive, "fire rate mult", "reload time mult", "damage mult"),
                .. Each(Flag, "use laser", "autofire"),
            ]
        );
    }

    /// <summary>
    /// The suffix picks the pair of tables: "" reads thiefbots and sniperbots, "_solo" reads
    /// thiefbots_solo and sniperbots_solo. Both pairs must have the same columns.
    /// </summary>
    private void CheckBots(string suffix)
    {
        Check(
            "thiefbots" + suffix,
            [
                ("id", Id),
                .. Span(PlayerLevel, "level"),
                ("rank", Threshold),
                ("taunt agg", Amount),
                .. Span(Amount, "taunt sec"),
                .. Each(
                    Amount,
                    "run agg",
                    "dodge agg",
                    "dest fuzz",
                    "sgtp mult",
                    "stamina agg",
                    "health agg",
                    "disguise agg",
                    "distract agg",
                    "drop agg",
                    "trap agg",
                    "other agg",
                    "cheat stamina mult",
                    "cheat adrenaline mult"
                ),
            ]
        );
        // The two angles are no pair, although one begins with "min" and the other with "max", so
        // they go through Each and are not compared. The columns made by Span are.
        Check(
            "sniperbots" + suffix,
            [
                ("id", Id),
                ("rank", Threshold),
                .. Span(Amount, "retarget time"),
                .. Span(Amount, "shoot time"),
                ("shot haze", Amount),
                .. Each(Number(0, 180), "min switch by looking angle", "max shoot angle"),
                .. Span(Positive, "look at rotation rate"),
                ("priority", Member<SniperBot.TargetPriority>()),
                .. Each(Amount, "ammo aggression", "trap aggression", "scope aggression"),
            ]
        );
        // Ranks and bots are kept in step by number: twelve ranks need twelve records in each bot
        // table, so a new rank means a new row in all four.
        NeedsRecords("thiefbots" + suffix, Table("ranks").Records.Count, "one for each rank");
        NeedsRecords("sniperbots" + suffix, Table("ranks").Records.Count, "one for each rank");

        // Span(Amount, "taunt sec") yields "min taunt sec" and "max taunt sec", the second also
        // held against the first: 3 and 3 pass, 3 and 2 do not. The column names in the sheet must
        // follow this pattern.
        static (string, CellRule)[] Span(CellRule rule, string of) =>
            [($"min {of}", rule), ($"max {of}", All(rule, NotBelow($"min {of}")))];
    }

    private void CheckMasks()
    {
        CellRule boost = Optional(Member<Constants.ThiefMask.BoostFlags>());
        // A reference to a mask that may be used once in its column, so a mask has one row of
        // animations and belongs to one collection at most.
        CellRule mask = All(In("thief_masks", "pid"), Unique);
        // A mask must have a row in mask_anims, and a row there must name a mask from here, so the
        // two are added and removed together.
        Check(
            "thief_masks",
            (
                "pid",
                All(
                    Like(@"mask_\d+", "'mask_' and a number"),
                    Unique,
                    KeyOf("masks_name_text", "masks_description_text"),
                    In("mask_anims", "pid")
                )
            ),
            ("available", Flag),
            ("quality", Quality),
            ("icon_name", Picture),
            ("asset", Asset("mask", Resources.Has<object>)),
            ("stamp_bg_colour", HexColour),
            ("stamp_nameplate_colour", HexColour),
            ("bot_wear", Flag),
            ("dodge_stamina_mult", Positive),
            ("dodge_adrenaline", Positive),
            ("boost_type_1", boost),
            ("boost_val_1", ValueOf("boost_type_1")),
            ("boost_type_2", boost),
            ("boost_val_2", ValueOf("boost_type_2"))
        );
        Check("mask_anims", [("pid", mask), .. Each(KeyOf("masks_anims_text"), "taunt", "dodge")]);
        // The index counts from 1 here, unlike the levels, ranks and clan colours, which count
        // from 0.
        Check(
            "mask_collections",
            [
                ("index", CountsFrom(1)),
                ("available", Flag),
                ("collection_id", All(KeyOf("mask_collections_text"), FitsPage)),
                ("item_id", mask),
                ("offset", PartsOf(',', Number(-1000), Number(-1000), Number(-1000))),
                ("sequence", Whole(1)),
                ("achievement_id", Optional(In("achievements", "id"))),
                ("spread", OneOf("Single", "Double")),
                .. Each(HexColour, "collection_title_colour", "collection_ui_colour"),
            ]
        );
        // Unlike a mask's name, the display name is written in the sheet itself and is not looked
        // up in a text table.
        Check(
            "thief_avatars",
            ("pid", All(ProductId, Unique)),
            ("available", Flag),
            ("display name", Filled),
            ("quality", Quality),
            ("icon_name", Picture),
            ("prefab", Template)
        );

        // A boost's value goes with its type: with boost_type_1 empty boost_val_1 must be unused,
        // and with a type named it must be above 0.
        static CellRule ValueOf(string type) => By(type, name => name.Length == 0 ? Unused : Positive);

        // Counts the rows of the same collection on earlier lines. If a page held four masks, the
        // fifth row would find four before it and be reported, while the first four would pass; so
        // the complaint falls on the surplus rows and not on the whole collection.
        static string? FitsPage(Cell cell) =>
            cell.Sheet.Column("collection_id").Count(other => other.Text == cell.Text && other.Line < cell.Line)
            < Constants.MaskCollection.MaxMasks
                ? null
                : $"a page holds {Constants.MaskCollection.MaxMasks} masks";
    }
}
