/*
 * Draws one list of dates and uses it twice: a single long trial moves its clock from date to date
 * with a restart at each, and a short trial per date starts a new player there. The fixed edge
 * dates go to the new players only.
 */
namespace Bench;

/// <summary>Starts on days across ten years: of a new player each time, and of one who grows old and plays a round now and then.</summary>
internal static class DatesBench
{
    private const int FullStarts = 40;
    private const int Days = 3653;
    private const int StartsForEachRound = 3;

    private static readonly DateTime[] Edges = [new(2028, 2, 29, 12, 0, 0), new(2030, 1, 1, 0, 0, 1), new(2036, 12, 31, 23, 0, 0)];

    [Bench("wear-dates")]
    private static void Run()
    {
        int starts = Trials.Share(FullStarts);
        var dice = new Random(Trials.FirstSeed);
        // Each start gets its own slice of the days and a random point in it, so the dates rise.
        // With 40 starts a slice is about 91 days.
        DateTime[] dates =
        [
            .. Enumerable
                .Range(0, starts)
                .Select(start => Trial.UsualDate.AddDays((start + dice.NextDouble()) * Days / starts).Date.AddHours(dice.Next(23))),
        ];
        string day = Trial.Include("steps/wear-day.steps");
        Trials.Play([
            new Trial("ageing", Trials.FirstSeed, "clansman", [day, .. dates.SelectMany(Return)]),
            .. dates
                .Concat(Edges)
                .Select(date => new Trial($"day-{date:yyyy-MM-dd}", Trials.FirstSeed, "regular", [day, "monkey 20"]) { Date = date }),
        ]);
        // The one player has a start more than there are dates, for the trial begins with a day
        // before its first restart.
        Console.WriteLine($"{starts + Edges.Length} starts of new players and {starts + 1} of one player, up to {dates[^1]:yyyy-MM-dd}");

        // The clock moves by the gap to the date before, cut to whole days. Of the starts 0, 3, 6
        // and 9, which play a round, the even ones take the thief and the odd ones the sniper.
        string[] Return(DateTime date, int start) =>
            [
                "restart",
                $"clock +{(int)(date - (start == 0 ? Trial.UsualDate : dates[start - 1])).TotalDays}d",
                day,
                start % StartsForEachRound == 0 ? Trial.Include(start % 2 == 0 ? "steps/wear-thief.steps" : "steps/wear-sniper.steps") : "",
            ];
    }
}
