/*
 * Builds one trial per seed, in which a random monkey plays several lives parted by kills, and
 * hands them to Trials to run. The seed settles the player, the date, the moments of the kills and
 * the jumps of the clock, so a trial can be repeated from its number. Afterwards the printed
 * sights of all the trials are merged by kind.
 */
using Desktop;

namespace Bench;

/// <summary>A day and a night of the monkey, as many players on many dates, under a breaking link, and killed every few minutes.</summary>
internal static class MonkeyBench
{
    private const int FullTrials = 48;
    private const int SecondsOfATrial = 1800;
    private const int Kills = 3;

    private static readonly string?[] Players =
    [
        null,
        "spender",
        "clansman",
        "skint",
        "elite",
        "beginner",
        "swamped",
        "customer",
        "collector",
        "popular",
        "safes",
        "tinkerer",
    ];

    [Bench("wear-monkey")]
    private static void Run()
    {
        List<TrialResult> results = Trials.Play(Enumerable.Range(Trials.FirstSeed, Trials.Share(FullTrials)).Select(TrialOf));
        int sound = results.Count(result => result.IsFine);
        // 48 sound trials of 1800 seconds make 24.0 hours and 144 kills; a trial with a fault
        // counts for nothing here.
        Console.WriteLine(
            $"{sound * SecondsOfATrial / 3600.0:0.0} hours of monkey and {sound * Kills} kills in the trials without a fault"
        );
        // A sight reads "kind: detail". Repeats across trials are dropped before the grouping, so
        // the count is of different details.
        foreach (
            IGrouping<string, string> kind in results
                .SelectMany(result => result.After(Sights.Heading))
                .Distinct()
                .Order()
                .Select(sight => sight.Split(": "))
                .GroupBy(sight => sight[0], sight => sight[1])
        )
        {
            Console.WriteLine($"{kind.Count()} {kind.Key}: {string.Join(", ", kind)}");
        }
    }

    private static Trial TrialOf(int seed)
    {
        var dice = new Random(seed);
        // The steps are drawn in full before the date, from the same dice. Swapping the two would
        // give every seed another trial.
        return new Trial($"monkey-{seed}", seed, Players[seed % Players.Length], [.. Steps(dice)])
        {
            Date = Trial.UsualDate.AddHours(dice.Next(365 * 24)),
        };
    }

    private static IEnumerable<string> Steps(Random dice)
    {
        // Sorted kill moments with the end of the trial behind them: 300, 700, 1500 and 1800 give
        // lives of 300, 400, 800 and 300 seconds.
        int[] ends = [.. Enumerable.Range(0, Kills).Select(_ => dice.Next(SecondsOfATrial)).Order(), SecondsOfATrial];
        foreach ((int life, int end) in ends.Index())
        {
            yield return Trial.Include("steps/troubled.steps");
            // The first factor is 0 or 1, so about half of the lives begin with no jump, the
            // others with up to 47 hours.
            yield return $"clock +{dice.Next(2) * dice.Next(48)}h";
            yield return "home";
            yield return "audit";
            yield return "troubles on";
            // For the first life the index is -1, which yields 0, so its length is counted from
            // the start.
            yield return $"monkey {end - ends.ElementAtOrDefault(life - 1)}";
            if (life < Kills)
                yield return "kill at work";
        }
        yield return "troubles off";
        yield return "home";
        yield return "audit";
    }
}
