/*
 * Loads the achievements and turns progress toward a goal into a text and a fraction.
 * LoadAchievements indexes the rows by id, takes the list from that index and then links the
 * successors, so FindAchievement finds nothing until it has run. FormatProgress uses no loaded
 * achievement: callers pass in the format, comparator and numbers.
 */
namespace Heist;

public static partial class Constants
{
    private const int SECONDS_AN_HOUR = 3600;

    private static Dictionary<string, Achievement> _achievementMap = [];

    public static List<Achievement> Achievements { get; private set; } = [];

    public static void LoadAchievements()
    {
        _achievementMap = IndexRows(LoadList<Achievement>("achievements"), "achievements", "id", row => row.id);
        Achievements = [.. _achievementMap.Values];
        Achievements.ForEach(achievement => achievement.Link(_achievementMap));
    }

    public static Achievement? FindAchievement(string id) => _achievementMap.GetValueOrDefault(id);

    public static string GetAchievementsText(string key) => Texts.Get("achievements_text", key);

    /// <summary>The way to a goal as a text and as a fraction from 0 to 1. For a difference the fraction is the share still missing.</summary>
    public static string FormatProgress(
        AchievementProgressFormat format,
        string? comparator,
        int current,
        int threshold,
        out float fraction
    )
    {
        fraction = 0;
        // Negative progress gives an empty text and a fraction of 0. Refusing thresholds below 1
        // also keeps the division further down from dividing by zero.
        if (current < 0 || threshold < 1)
            return "";

        // A goal already met is pulled back to the threshold: with GT, 12 against 10 counts as 10,
        // and with LT, 3 against 10 also counts as 10. The gap is then 0 in both cases.
        int value = comparator switch
        {
            Achievement.GT => Math.Min(current, threshold),
            Achievement.LT => Math.Max(current, threshold),
            _ => current,
        };
        int gap = Math.Abs(threshold - value);
        if (
            gap == 0
            && format is AchievementProgressFormat.Difference or AchievementProgressFormat.Time or AchievementProgressFormat.TimeDifference
        )
        {
            fraction = 1;
            return GetAchievementsText("PROGRESS_DONE");
        }

        // The cast forces a float division. With 7 of 10 under GT, Difference gives 3 / 10 = 0.3
        // and the other formats give 0.7.
        fraction = Math.Clamp((format == AchievementProgressFormat.Difference ? gap : value) / (float)threshold, 0, 1);
        // Time chooses the hour form by the threshold, so that both times are written alike;
        // TimeDifference shows only the gap and chooses by that.
        return format switch
        {
            AchievementProgressFormat.Difference => Text("FMT_DIFFERENCE", [gap]),
            AchievementProgressFormat.Time when threshold >= SECONDS_AN_HOUR => Text("FMT_HMMSS", [.. Hours(value), .. Hours(threshold)]),
            AchievementProgressFormat.Time => Text("FMT_MSS", [.. Minutes(value), .. Minutes(threshold)]),
            AchievementProgressFormat.TimeDifference when gap >= SECONDS_AN_HOUR => Text("FMT_dHMMSS", Hours(gap)),
            AchievementProgressFormat.TimeDifference => Text("FMT_dMSS", Minutes(gap)),
            AchievementProgressFormat.CashCompare => Text(
                "FMT_DEFAULT",
                [FormatPrefixCashFigure(value), FormatPrefixCashFigure(threshold)]
            ),
            _ => Text("FMT_DEFAULT", [value, threshold]),
        };

        static string Text(string key, object[] numbers) => Texts.Format("achievements_text", key, numbers);
        // 3725 seconds become 1, 2 and 5: 3725 / 3600 is 1, 62 % 60 is 2 and 3725 % 60 is 5.
        static object[] Hours(int seconds) => [seconds / SECONDS_AN_HOUR, seconds / 60 % 60, seconds % 60];
        static object[] Minutes(int seconds) => [seconds / 60, seconds % 60];
    }
}
