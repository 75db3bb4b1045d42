/*
 * Holds the three tables of named settings, game_globals, thief_defaults and adsconstants, against
 * the columns of their settings types. CheckSettings gives the key column a rule that accepts only
 * names the type has, and lets By pick the value's rule from the key in the same record. Special
 * keys get rules of their own; the rest go to KindOf, which decides by the type of the field.
 * Rules see only records that exist, so NeedsKeys then looks the other way, for keys that no
 * record has.
 */
using static Heist.CellRules;

namespace Heist;

internal sealed partial class CatalogueCheck
{
    /// <summary>The globals whose default of zero or nothing breaks a feature.</summary>
    private static readonly string[] NeededGlobals =
    [
        "waitPlayersTimeout",
        "tutorial_level",
        "escape_distance",
        "coverpoints_shown_min_distance",
        "headshot_multiplier",
        "bag_shots_allowed",
        "thief_gadget_level_locks",
        "sniper_gadget_level_locks",
        "thief_tutorial_gadget",
        "goldCashExchangeRateGadgets",
        "clan_max_members",
        "clan_max_download",
        "clan_create_cost",
        "clanJoinGiftScalingID",
        "clanGiftScalingID",
        "blackmarket_refresh_time_mins",
        "max_lootsafe_slots",
        "customerGainThiefContainment",
        "thief_hint_count",
        "sniper_hint_count",
        "maxCharactersTickerChat",
        "player_rename_bundle",
    ];

    private static string[] KeysOf(Type settings) => [.. Columns.Of(settings).All.Select(column => column.Name)];

    /// <summary>
    /// A key without a column or field gives a null type and so Anything: the key's own rule
    /// already complains, and the value draws no second fault. An int field gives Count, which
    /// takes 0 but not -1.
    /// </summary>
    private static CellRule KindOf(Type settings, string key) =>
        Columns.Of(settings).All.FirstOrDefault(column => column.Name == key)?.Field?.FieldType switch
        {
            { } type when type == typeof(int) => Count,
            { } type when type == typeof(float) => Amount,
            { } type when type == typeof(bool) => Flag,
            { } type when type == typeof(Colour) => HexColour,
            { IsEnum: true } type => OneOf(Enum.GetNames(type)),
            _ => Anything,
        };

    private static CellRule SettingOf(Type settings) =>
        All(cell => Columns.Of(settings).Has(cell.Text) ? null : IsNot(cell, "a setting"), Unique);

    private void CheckSettings()
    {
        Check(
            "game_globals",
            ("index", All(Count, Unique)),
            ("key", SettingOf(typeof(Constants.GameGlobals))),
            ("value", By("key", Global))
        );
        // Only the listed globals must be there, whereas the two tables below need a record for
        // each column of their settings type.
        NeedsKeys("game_globals", "key", NeededGlobals);

        // Speeds and the three weight settings must be at least 0.001, where KindOf would let a
        // float field be 0.
        Check(
            "thief_defaults",
            ("index", All(Count, Unique)),
            ("key", SettingOf(typeof(Constants.Thief))),
            ("value", By("key", key => key switch
                    {
                        "bagShotLoss" => Share,
                        "maxBagWeight" or "minWeightMult" or "maxWeightMult" => Positive,
                        _ => key.EndsWith("Speed", StringComparison.Ordinal) ? Positive : KindOf(typeof(Constants.Thief), key),
                    }))
        );
        NeedsKeys("thief_defaults", "key", KeysOf(typeof(Constants.Thief)));

        Check(
            "adsconstants",
            ("name", SettingOf(typeof(Constants.AdsConstants))),
            ("value", By("name", key => KindOf(typeof(Constants.AdsConstants), key)))
        );
        NeedsKeys("adsconstants", "name", KeysOf(typeof(Constants.AdsConstants)));
    }

    /// <summary>
    /// The arms are tried from the top, so a named key wins over the test for "_url", and that over
    /// the type of the field. A clan_create_cost of "gold:500" splits into two parts that pass
    /// OneOf and Count; "500" alone fails for want of a second part.
    /// </summary>
    private CellRule Global(string key) =>
        key switch
        {
            "tutorial_level" => In("maps", "scene file"),
            "thief_gadget_level_locks" or "sniper_gadget_level_locks" => PartsOf(',', PlayerLevel, PlayerLevel, PlayerLevel),
            "thief_tutorial_gadget" => In("thief_gadgets_2", "pid"),
            "goldCashExchangeRateGadgets" or "blackmarket_refresh_time_mins" => Whole(1),
            "max_lootsafe_slots" => Whole(1, 4),
            "clan_create_cost" => PartsOf(':', OneOf("cash", "gold"), Count),
            "clanJoinGiftScalingID" or "clanGiftScalingID" => Scaling(Constants.SafeScalingCategory.Gift),
            "player_rename_bundle" => Bundle,
            "cash_most_popular_sku" => In("cash_purchase", "sku"),
            "gold_most_popular_sku" => In("gold_purchase", "sku"),
            "customerGainThiefContainment" => PartsOf(',', Count, Count, Count, Count, Count),
            "fake_loading_bar_time" or "fake_meta_loading_bar_time" => Positive,
            "thief_hint_count" => HintCount("THIEF_HINT_"),
            "sniper_hint_count" => HintCount("SNIPER_HINT_"),
            _ when key.Contains("_url", StringComparison.Ordinal) => Optional(Like(@"https?://\S+", "a web address")),
            _ => KindOf(typeof(Constants.GameGlobals), key),
        };

    /// <summary>
    /// Counts up from 0 and stops at the first gap: with keys ending in 0, 1 and 3 the count is 2,
    /// and the cell must say 2. Without a hint numbered 0 the cell fails whatever it says.
    /// </summary>
    private CellRule HintCount(string prefix) =>
        cell =>
        {
            int hints = 0;
            while (Volume("general_text").Holds("key", prefix + hints))
                hints++;
            return hints > 0 && cell.Number == hints ? null : $"general_text has {hints} hints from {prefix}0 on";
        };

    private void NeedsKeys(string table, string column, string[] keys)
    {
        // The fault goes to the file as a whole, since a missing record has no line to point at.
        foreach (string key in keys.Where(key => !Table(table).Holds(column, key)))
            report.Fault(Table(table).Path, $"'{key}' is missing");
    }
}
