using System.Text;
using System.Text.RegularExpressions;
using CorvaneVantorSDK;
using static Heist.CellRules;

namespace Heist;

internal sealed partial class CatalogueCheck
{
    private const string SDK_TEXTS = "text/vantor_translations.csv";

    /// <summary>The texts that the game looks up by name and fills in, with the number of values it passes.</summary>
    private static readonly (string Volume, int Values, string Keys)[] FormattedTexts =
    [
        ("general_text", 0, "LEVEL_SELECT_RANDOM CHAT_CONTINUATION UNDEFINED_TITLE_STYLING"),
        (
            "general_text",
            1,
            "BALANCE_FULL BALANCE_THOUSAND BALANCE_THOUSAND_ZERO BALANCE_10THOUSAND BALANCE_10THOUSAND_ZERO BALANCE_MILLION "
                + "BALANCE_MILLION_ZERO BALANCE_10MILLION BALANCE_10MILLION_ZERO BALANCE_BILLION BALANCE_BILLION_ZERO "
                + "CASH_CODE ITEM_MULT_FMT LEVEL_SHORTEST"
        ),
        ("general_text", 2, "PLAYER_CLAN_NAME_COMBINED"),
        ("achievements_text", 0, "PROGRESS_DONE"),
        ("achievements_text", 1, "FMT_DIFFERENCE"),
        ("achievements_text", 2, "FMT_DEFAULT FMT_dMSS"),
        ("achievements_text", 3, "FMT_dHMMSS"),
        ("achievements_text", 4, "FMT_MSS"),
        ("achievements_text", 6, "FMT_HMMSS"),
        ("store_text", 0, "STORE_BEST_VALUE SPECIAL_OFFER"),
        ("cash_gold_sku_name_text", 1, "cash_format"),
        ("gadget_param_text", 0, "gp_charges gp_cooldown gp_equipCooldown"),
        (
            "core_game_text",
            0,
            "thiefout_escaped thiefout_arrested snipeout_all_thieves_killed snipeout_no_thieves_escaped snipeout_oh_well "
                + "snipeout_two_thieves_killed snipeout_not_all_thieves_escaped "
                + "encourage_hit encourage_awesome_0 encourage_awesome_1 encourage_awesome_2 "
                + "encourage_awesome_3 encourage_awesome_4 damage_effect_bag_hit damage_effect_so_close sniper_destruction_bonus"
        ),
        ("core_game_text", 0, "local_player_name"),
        ("core_game_text", 1, "CAMERA_LABEL"),
        ("core_game_text", 2, "timer_format"),
        ("error_codes_text", 0, "ERR_UNKNOWN ERR_PARAM ERR_TOKEN ERR_LIMIT disbanded"),
        ("hud_text", 0, "sniper tonight role_sniper watch_escaped_0 watch_escaped_1 watch_escaped_2 watch_escaped_3 watch_escaped_4"),
        (
            "title_screen_text",
            0,
            "PLAY_ROUND QUIT PLAY_AGAIN BACK ROLE_Thief ROLE_Sniper ROLE_None HINT_Thief HINT_Sniper HINT_None STRENGTH_Easy "
                + "STRENGTH_Normal STRENGTH_Hard VERDICT_ESCAPED VERDICT_CAUGHT VERDICT_LEFT VERDICT_OVER VERDICT_STOPPED_0 VERDICT_STOPPED_1 "
                + "VERDICT_STOPPED_2 VERDICT_STOPPED_3 VERDICT_STOPPED_4 FATE_None FATE_Arrested FATE_Killed FATE_Headshot FATE_Escaped"
        ),
        ("title_screen_text", 2, "HITS"),
        ("title_screen_text", 4, "SUMMARY"),
    ];

    [GeneratedRegex(@"\[[^\]]*\]|\{\d[^}]*\}")]
    private static partial Regex Placeholder { get; }

    /// <summary>How many values a text takes; none when its braces are broken.</summary>
    private static int? ValuesTaken(string text)
    {
        try
        {
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    private static CellRule Takes(int values) =>
        cell => ValuesTaken(cell.Text) is { } taken && taken != values ? $"the text takes {taken} values and is given {values}" : null;

    private static string? LeftOver(string text) =>
        Placeholder.Match(text) is { Success: true } left ? $"nothing fills {left.Value}" : null;

    private Sheet Volume(string name) => Open($"text/{name}.csv");

    private Cell? TextOf(string volume, string key) => Volume(volume).Column("key").FirstOrDefault(cell => cell.Text == key)?["text"];

    private CellRule KeyOf(params string[] volumes) =>
        cell =>
            volumes
                .Where(volume => !DataFiles.Exists($"text/{volume}.csv") || !Volume(volume).Holds("key", cell.Text))
                .Select(volume => $"the volume '{volume}' has no text '{cell.Text}'")
                .FirstOrDefault();

    private void CheckVolumes()
    {
        foreach (Sheet volume in DataFiles.List("text", "*.csv").Where(path => path != SDK_TEXTS).Select(Open))
        {
            Check(
                volume,
                ("key", All(Filled, Unique)),
                (
                    "text",
                    All(
                        Filled,
                        cell => ValuesTaken(cell.Text) is null ? "a brace opens or closes no placeholder" : null,
                        By("key", HintPictures)
                    )
                )
            );
            report.Count("texts", volume.Records.Count);
        }

        foreach ((string volume, int values, string keys) in FormattedTexts)
        {
            foreach (string key in keys.Split(' '))
            {
                if (TextOf(volume, key) is { } text)
                    Apply(Takes(values), text);
                else
                    report.Fault(Volume(volume).Path, $"'{key}' is missing");
            }
        }

        foreach (Cell key in Volume("bookie_text").Column("key"))
            Apply(Takes(key.Text.EndsWith("_x", StringComparison.Ordinal) ? 1 : 0), key["text"]);
        CheckSdkTexts();
    }

    /// <summary>Whatever follows a colon in a hint names a picture.</summary>
    private CellRule HintPictures(string key) =>
        cell =>
            key.Contains("_HINT_", StringComparison.Ordinal) && cell.Text.Split(':', 2) is [_, var names]
                ? ListOf(':', Picture)(cell with { Text = names })
                : null;

    private void CheckSdkTexts()
    {
        List<string>[] lines =
        [
            .. (DataFiles.ReadText(SDK_TEXTS) ?? "").TrimEnd().ReplaceLineEndings("\n").Split('\n').Select(CSVUtils.SplitRow),
        ];
        for (int i = 0; i < lines.Length; i++)
        {
            if (lines[i].Count != lines[0].Count || lines[i].Contains(""))
                report.Fault(SDK_TEXTS, i + 1, Math.Max(1, lines[i].IndexOf("") + 1), "a line needs a key and one text for each language");
        }

        foreach (string key in Enum.GetValues<VantorConnectResponseCode>().Select(L10n.TextBible.GetResponseCodeTranslationKey))
        {
            if (!lines.Any(line => line.FirstOrDefault() == key))
                report.Fault(SDK_TEXTS, $"'{key}' is missing");
        }
    }

    /// <summary>Has every gadget and piece of gear describe itself, and looks for placeholders that are still there.</summary>
    private void CheckDescriptions()
    {
        foreach (Cell id in GadgetTables.SelectMany(table => Table(table).Column("pid")))
        {
            GadgetData gadget = Constants.FindGadget(id.Text, (int)id["level"].Number)!;
            if (gadget.level == 0)
                Apply(_ => LeftOver(gadget.description), TextOf("gadget_description_text", id.Text)!);
            Apply(cell => LeftOver(gadget.FormatDescription(cell.Text)), id["param1"]);
            Apply(cell => LeftOver(gadget.FormatDescription(cell.Text)), id["param2"]);
        }

        foreach (Gear gear in Constants.Commodities.Values.OfType<Gear>())
            Apply(_ => LeftOver(gear.description), TextOf("rifles_bags_mods_description_text", gear.productID)!);
    }
}
