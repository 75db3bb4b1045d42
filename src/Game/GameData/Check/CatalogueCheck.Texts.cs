/*
 * Checks the text volumes, which are files of keys and texts, and the places that use them.
 * CheckVolumes looks at each text by itself, while KeyOf lets the rules of other tables demand
 * that a text exists. CheckKeysInCode compares the texts with what the code asks for and how many
 * values it passes. CheckDescriptions goes last in depth: it needs the game's data loaded, and
 * searches finished descriptions for placeholders that were never filled.
 */
using System.Text;
using System.Text.RegularExpressions;
using CorvaneVantorSDK;
using static Heist.CellRules;

namespace Heist;

internal sealed partial class CatalogueCheck
{
    /// <summary>
    /// Kept out of the loop over volumes because it has one column for each language instead of a
    /// key and a text; CheckSdkTexts reads it.
    /// </summary>
    private const string SDK_TEXTS = "text/vantor_translations.csv";

    /// <summary>
    /// Matches a bracketed part such as "[damage]" or a numbered one such as "{0:0.#}"; a brace
    /// must be followed by a digit to count.
    /// </summary>
    [GeneratedRegex(@"\[[^\]]*\]|\{\d[^}]*\}")]
    private static partial Regex Placeholder { get; }

    /// <summary>How many values a text takes; none when its braces are broken.</summary>
    private static int? ValuesTaken(string text)
    {
        try
        {
            // The count is the highest index plus one, not the number of placeholders: "{0} of
            // {2}" takes 3.
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>
    /// Text with broken braces passes here, as CheckVolumes already reports it.
    /// </summary>
    private static CellRule Takes(int values) =>
        cell => ValuesTaken(cell.Text) is { } taken && taken != values ? $"the text takes {taken} values and is given {values}" : null;

    private static string? LeftOver(string text) =>
        Placeholder.Match(text) is { Success: true } left ? $"nothing fills {left.Value}" : null;

    private Sheet Volume(string name) => Open($"text/{name}.csv");

    private Cell? TextOf(string volume, string key) => Volume(volume).Column("key").FirstOrDefault(cell => cell.Text == key)?["text"];

    /// <summary>
    /// Tests that the file exists before opening it, so a wrong volume name becomes a complaint
    /// like a missing key. All volumes that lack the text are named, joined by commas.
    /// </summary>
    private CellRule KeyOf(params string[] volumes) =>
        cell =>
            volumes
                .Where(volume => !DataFiles.Exists($"text/{volume}.csv") || !Volume(volume).Holds("key", cell.Text))
                .Select(volume => $"the volume '{volume}' has no text '{cell.Text}'")
                .Aggregate((string?)null, (before, why) => before is null ? why : $"{before}, {why}");

    private void CheckVolumes()
    {
        foreach (Sheet volume in DataFiles.List("text", "*.csv").Where(path => path != SDK_TEXTS).Select(Open))
        {
            // Broken braces are reported before pictures are looked at. For a hint, "Hide
            // here:door:key" must name the pictures "door" and "key"; a hint without a colon
            // passes.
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

        // Keys that end in "_x" take exactly one value, the others none.
        foreach (Cell key in Volume("bookie_text").Column("key"))
            Apply(Takes(key.Text.EndsWith("_x", StringComparison.Ordinal) ? 1 : 0), key["text"]);
        CheckSdkTexts();
    }

    private void CheckKeysInCode()
    {
        foreach (TextUse use in TextUse.FindAll())
        {
            // Passing more values than the text takes is allowed, passing fewer is not: "{0} {1}"
            // fails with one value. When the number of values is unknown the comparison is false
            // and nothing is reported.
            if (TextOf(use.Volume, use.Key) is { } text)
                Apply(cell => ValuesTaken(cell.Text) > use.Values ? Takes(use.Values!.Value)(cell) : null, text);
            else if (!Volume(use.Volume).Column("key").Any(key => key.Text.StartsWith(use.Key, StringComparison.Ordinal) && !use.IsWhole))
                report.Fault(Volume(use.Volume).Path, $"'{use.Key}' is missing; {use.Asker} asks for it");
        }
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
            // The first line sets the width. The fault points at the first empty cell, or at
            // column 1 when only the number of cells is wrong, since IndexOf then gives -1.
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
        // The lookups of gadget and text take for granted that both exist, so this must run only
        // after the tables have passed. The description is tested once, at level 0, and the
        // parameters at each level.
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
