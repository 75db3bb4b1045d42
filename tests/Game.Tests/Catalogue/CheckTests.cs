/*
 * Tests the check of the game's data files by running it on the shipped data and on copies with
 * deliberate faults. An editable copy holds for one case or one round of a loop, and each run of
 * the check fills a new report, so faults do not carry over. The constructor registers the recipes
 * of the content and the server first, because the tests of texts and commands compare the data
 * with that code. A last test searches the compiled calls of the profile for commands the server
 * lacks.
 */
using Content.Services;
using Server;

namespace Heist.Tests;

public sealed class CheckTests : IDisposable
{
    private readonly TestStage stage = new();

    public CheckTests() => Recipes.RegisterAll(typeof(ServiceTemplates).Assembly, typeof(GameServer).Assembly);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheShippedDataHasNoFault()
    {
        var report = new CheckReport();
        CatalogueCheck.Run(report);

        Assert.Empty(report.Faults);
        // The number of tables guards against a check that finds no faults because it read too
        // little.
        Assert.Contains("58 tables", report.Summary);
    }

    [Fact]
    public void NonsenseOrNothingInAnyColumnOfAnyTableIsFoundInItsPlace()
    {
        HashSet<string> broken = [];
        List<string> faults = [];
        string[] tables = DataFiles.List("tables", "*.csv");
        // The widest header sets the number of rounds; narrower tables drop out of the later ones.
        int widest = tables.Max(path => DataFiles.ReadText(path)!.Split('\n')[0].Split(',').Length);
        foreach (bool empty in (bool[])[false, true])
        {
            // Each run breaks one column of every table at once. The buckets go out of step, for they name the columns of the scalings.
            for (int column = 1; column <= widest; column++)
            {
                using var data = new EditableData();
                // The filter does the damage as well: SetCell writes to the first row under the
                // header and tells whether that column exists. UnionWith runs through the whole
                // query, so the tables are all broken before the check begins.
                broken.UnionWith(
                    tables
                        .Where(path => data.SetCell(path, 2, Turned(path, column), empty ? "" : $"?{path}"))
                        .Select(path => $"{path}:2:{Turned(path, column)}:")
                );
                faults.AddRange(Faults());
            }
        }

        // The places are the same in both passes, so a column is cleared if either nonsense or an
        // empty cell was reported there. A column where empty is allowed must therefore complain
        // of nonsense, and a free text of being empty.
        broken.RemoveWhere(place => faults.Exists(fault => fault.StartsWith(place, StringComparison.Ordinal)));
        // Joined into one string so that a failure prints the places nobody complained about.
        Assert.Equal("", string.Join(' ', broken));

        // Counts from the other end: with a widest table of 12 columns, round 1 breaks column 12
        // of the buckets and round 12 breaks column 1.
        int Turned(string path, int column) => path.Contains("safe_buckets") ? widest + 1 - column : column;
    }

    [Theory]
    [InlineData("tables/bombs.csv", "\nmotion,", "\n\nmotion,", "bombs.csv:4:2: the line is blank")]
    [InlineData("tables/bombs.csv", "timed,TimeBomb,", "timed,", "bombs.csv:2:7: the line has 6 cells")]
    [InlineData("tables/bombs.csv", "life_t", "life", "bombs.csv:1:3: this column is 'life'")]
    [InlineData("tables/bombs.csv", "short_fuse", "timed", "'timed' stands in line 2 already")]
    [InlineData("tables/thief_gadgets_2.csv", "t_bush,2,", "t_bush,3,", "thief_gadgets_2.csv:4:2: level: '3' is not 2")]
    [InlineData("tables/thief_gadgets_2.csv", "\"0:00:00\"", "0:00:00", "would be read as a number")]
    [InlineData(
        "tables/thief_gadgets_qualities.csv",
        "t_bush,",
        "t_barrel,",
        "thief_gadgets_2.csv:2:1: pid: 't_bush' is not in the column"
    )]
    [InlineData("tables/titles.csv", "title_newcomer", "mask_1", "'mask_1' is a product of thief_masks already")]
    [InlineData("tables/thief_defaults.csv", "jogSpeed", "jogspeed", "'jogSpeed' is missing")]
    [InlineData("tables/rank_season.csv", "202609302359", "\"2020/01/01-1200\"", "rank_season.csv:2:3: endson: 2020/01/01-1200 is before")]
    [InlineData(
        "text/masks_name_text.csv",
        "mask_2,",
        "mask_two,",
        "thief_masks.csv:3:1: pid: the volume 'masks_name_text' has no text 'mask_2'"
    )]
    [InlineData("text/general_text.csv", "CASH_CODE,${0}", "CASH_CODE,${1}", "the text takes 2 values and is given 1")]
    [InlineData("text/general_text.csv", "CASH_CODE,${0}", "CASH_CODE,${0", "a brace opens or closes no placeholder")]
    [InlineData("text/error_codes_text.csv", "friend_self,", "friend_me,", "'friend_self' is missing; Friendships asks for it")]
    [InlineData("text/server_messages_text.csv", "WELCOME,", "HELLO,", "'WELCOME' is missing; Mail asks for it")]
    [InlineData("text/options_text.csv", "MUSIC_OFF,", "MUTE,", "'MUSIC_OFF' is missing")]
    [InlineData("text/store_text.csv", "FILTER_TRAP,", "TRAPS,", "'FILTER_TRAP' is missing")]
    [InlineData("text/gadget_description_text.csv", "[emp:radius]", "[emp:reach]", "nothing fills [emp:reach]")]
    public void AFaultIsToldWithItsPlaceAndReason(string path, string old, string text, string told)
    {
        using var data = new EditableData();
        data.Replace(path, old, text);

        // One edit can cause several faults, so it is enough that one of them has the expected
        // words.
        Assert.Contains(Faults(), fault => fault.Contains(told, StringComparison.Ordinal));
    }

    [Fact]
    public void TheServerHasEachCommandThatTheProfileAsksFor()
    {
        // Collects the command names that can reach the second value of a call to Ask. Names still
        // containing an argument are left out, since they are not complete before the program
        // runs.
        string[] asked =
        [
            .. TextFlow
                .FindCalls([typeof(PlayerProfile).Assembly])
                .Where(call => call.To.DeclaringType == typeof(PlayerProfile) && call.To.Name == "Ask")
                .SelectMany(call => call.Values[1])
                .Where(name => !TextFlow.HasArgument(name)),
        ];

        // Without a known name in the list, a search that found nothing would pass the next line.
        Assert.Contains("open lootsafe", asked);
        Assert.Equal([], asked.Except(Recipes.Marked<CommandAttribute>().Select(command => command.Mark.Name)));
    }

    private static IReadOnlyList<string> Faults()
    {
        var report = new CheckReport();
        CatalogueCheck.Run(report);
        return report.Faults;
    }
}
