/*
 * Checks the tables of the player's progress (levels, ranks, seasons, titles, achievements,
 * challenges) and those of the events. Each table is described as pairs of column and rule and
 * handed to Check; where a rule needs more than its own cell, it reads the row, the row above or
 * another table. The ranks are measured against the levels table, and the event texts against the
 * text tables that the seasons name. The static rules at the top serve achievements and challenges
 * alike.
 */
using static Heist.CellRules;

namespace Heist;

internal sealed partial class CatalogueCheck
{
    private static readonly CellRule Comparator = OneOf(Constants.Achievement.GT, Constants.Achievement.EQ, Constants.Achievement.LT);
    /// <summary>
    /// May be empty, but then Statistic demands a stat_to_watch, unless the row fills another of
    /// the columns it was given.
    /// </summary>
    private static readonly CellRule ProfileValue = Optional(OneOf("lastLevel", "lastRank"));
    private static readonly CellRule ProgressFormat = Member<Constants.AchievementProgressFormat>();

    /// <summary>A row that watches nothing else must name a statistic.</summary>
    private static CellRule Statistic(params string[] otherwise) =>
        cell => (otherwise.Any(column => cell[column].Text.Length > 0) ? Unused : Word)(cell);

    private void CheckProgressTables()
    {
        // The index is the level itself, counted from 0, so the highest level is the number of
        // records less one. EndsAtTop relies on this.
        Check(
            "levels",
            ("index", CountsFrom(0)),
            ("xp", Threshold),
            ("stamina", Whole(1)),
            ("health", Whole(1)),
            ("max_adrenaline", Positive)
        );
        // The spans of expected levels must together reach from 0 to the highest level. They may
        // overlap, but leave no level out.
        Check(
            "ranks",
            ("index", CountsFrom(0)),
            ("customers", Threshold),
            ("min_expected_level", All(PlayerLevel, LeavesNoGap)),
            ("max_expected_level", All(PlayerLevel, NotBelow("min_expected_level"), EndsAtTop)),
            ("icon", PartsOf(':', Picture, Whole(0, 5)))
        );
        NeedsRecords("ranks", 2, "for scores are counted from the second");

        // Entries are split at ',' and their parts at ':', so each placing is a whole number from
        // 1, a prize and another whole number from 1.
        CellRule placings = ListOf(',', PartsOf(':', Whole(1), Prize, Whole(1)));
        Check(
            "rank_season",
            ("id", All(Id, KeyOf("rank_season_titles_text", "rank_season_description_text"))),
            ("startson", Date),
            ("endson", DateFrom("startson")),
            ("participationrank", Whole(1, Table("ranks").Records.Count)),
            ("rewards", placings),
            ("eliterewards", placings),
            ("elitetitle", Optional(In("titles", "pid"))),
            ("elitepromos", ListOf(',', KeyOf("rank_season_rewards_text"))),
            ("seasonpromo", Optional(KeyOf("rank_season_rewards_text")))
        );
        Check(
            "titles",
            ("pid", All(ProductId, Unique, KeyOf("titles_stylings_text", "titles_descriptions_text"))),
            ("quality", Quality),
            ("variety", Member<Constants.TitleVariety>())
        );
        // next_id must name a row of this same table and no two rows may name the same one, so two
        // series cannot run into one. An empty cell ends a series.
        Check(
            "achievements",
            ("id", All(Id, KeyOf("achievements_descriptions_text", "achievements_descriptions_long_text", "achievements_completed_text"))),
            ("category", Member<Constants.AchievementType>()),
            ("quality", Quality),
            ("next_id", Optional(All(In("achievements", "id"), Unique))),
            ("stat_to_watch", Statistic("profile_to_watch", "collection_to_watch")),
            ("profile_to_watch", ProfileValue),
            ("collection_to_watch", Optional(In("mask_collections", "collection_id"))),
            ("comparator", Comparator),
            ("value", Whole(1)),
            ("progress_format", ProgressFormat),
            ("available", Flag),
            ("rewards", Rewards)
        );

        (string, CellRule)[] challenge =
        [
            ("id", All(Id, KeyOf("challenges_text"))),
            ("itemid", By("stat_to_watch", stat => stat == "consumed" ? Product : Unused)),
            ("stat_to_watch", Statistic("profile_to_watch")),
            ("profile_to_watch", ProfileValue),
            ("comparator", Comparator),
            ("value", Whole(1)),
            ("progress_format", ProgressFormat),
            ("rewards", Rewards),
        ];
        // The three challenge tables share the columns above, so a change there touches them all.
        // The itemid is wanted only where stat_to_watch is "consumed"; with any other statistic it
        // must stay unused.
        Check("challenge_standard", [.. challenge, ("skip_cost", Count)]);
        Check("challenge_special", challenge);
        Check("challenge_daily", [.. challenge, ("level", PlayerLevel)]);

        // After a rank that ends at 5 the next may begin at 6 or lower, while 7 is refused. The
        // first row has none above it, so the sum is null, the limit becomes 0 and the first rank
        // must begin there.
        static string? LeavesNoGap(Cell cell) =>
            cell.Number > (cell["max_expected_level"].Above?.Number + 1 ?? 0) ? "no rank expects the level before this one" : null;

        string? EndsAtTop(Cell cell) =>
            cell.Line > cell.Sheet.Records.Count && cell.Number < Table("levels").Records.Count - 1
                ? "no rank expects the levels above this one"
                : null;
    }

    private void CheckEventTables()
    {
        CellRule tag = Member<Constants.EventTag>();
        // The text tables depend on the row's tag, so they are gathered anew for each cell: the
        // key is looked up in the tables named by the seasons of that tag. A reward text therefore
        // has to be written for the seasons that share its tag.
        CellRule eventText = cell =>
            KeyOf([
                .. Table("event_season")
                    .Column("text")
                    .Where(volume => volume["tag"].Text == cell["tag"].Text)
                    .Select(volume => volume.Text),
            ])(cell);
        // The text cell holds the name of a text table and not a key. The rule is built from that
        // name and given a copy of the cell that reads "e_title", which tests that the table has
        // this key.
        Check(
            "event_season",
            ("id", All(Whole(1), Unique)),
            ("tag", tag),
            ("start", Date),
            ("end", DateFrom("start")),
            ("text", cell => KeyOf(cell.Text)(cell with { Text = "e_title" }))
        );
        Check(
            "event_rewards",
            ("tag", tag),
            ("minwin", Count),
            ("topx", Count),
            ("text", eventText),
            ("wintext", eventText),
            ("rewards", Rewards)
        );
        // A crit is demanded when the text key ends in "_x" and refused otherwise. The comparison
        // is ordinal, so "_X" does not count.
        Check(
            "bookie_bets",
            [
                ("id", All(Whole(1), Unique)),
                ("what", OneOf("escape", "use", "destroy", "kill", "win")),
                ("crit", By("text", key => key.EndsWith("_x", StringComparison.Ordinal) ? Filled : Unused)),
                .. Each(KeyOf("bookie_text"), "text", "desc"),
                ("pid", Bundle),
                ("odds", Whole(1)),
            ]
        );
        // The three dates form a chain, each checked against the one before it: promotion,
        // beginning, end.
        Check(
            "affiliated_events",
            ("id", KeyOf("affiliated_events_titles_text")),
            ("promote_from", Date),
            ("begins_on", DateFrom("promote_from")),
            ("ends_on", DateFrom("begins_on")),
            ("score_table", Word),
            ("fealty", Word),
            ("gift_pid", Optional(Bundle)),
            ("required_gear", Optional(Product))
        );
        Check("vantor_goals", ("id", Id), ("stat_to_watch", All(GoalText("TITLE"), GoalText("DESCR"))), ("goalamount", Whole(1)));

        // Builds the key from the statistic's name: "kills" with "TITLE" becomes
        // VANTOR_GOAL_KILLS_TITLE. A new goal thus needs two entries in general_text, and the
        // invariant upper case keeps the key the same under every system language.
        CellRule GoalText(string part) =>
            cell => KeyOf("general_text")(cell with { Text = $"VANTOR_GOAL_{cell.Text.ToUpperInvariant()}_{part}" });
    }
}
