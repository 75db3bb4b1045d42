/*
 * Plays long careers as separate trials, each a chain of whole rounds in one game, and then reads
 * the weights that the game printed along the way. A steady rise from mark to mark in the printed
 * table shows memory that is not given back.
 */
using Desktop;

namespace Bench;

/// <summary>Whole rounds from hub to hub, in both roles by turns, and the memory after them.</summary>
internal static class RoundsBench
{
    private const int FullRounds = 1000;

    /// <summary>
    /// Share is a divisor: of 1000 rounds the first player gets 500 and the other two 250 each.
    /// </summary>
    private static readonly (string Player, int Share)[] Careers = [("regular", 2), ("clansman", 4), ("beginner", 4)];

    [Bench("wear-rounds")]
    private static void Run()
    {
        List<TrialResult> results = Trials.Play(
            Careers.Select((career, index) => TrialOf(career.Player, Trials.FirstSeed + index, Trials.Share(FullRounds) / career.Share))
        );
        Console.WriteLine($"{results.Sum(result => result.After(Scales.Heading).Count())} rounds");
        results.ForEach(PrintMemory);
    }

    private static Trial TrialOf(string player, int seed, int rounds) =>
        new(
            $"rounds-{seed}",
            seed,
            player,
            [
                "audit begins",
                "home",
                "audit",
                .. Enumerable
                    .Range(0, rounds)
                    .Select(round => Trial.Include(round % 2 == 0 ? "steps/wear-thief.steps" : "steps/wear-sniper.steps")),
            ]
        );

    private static void PrintMemory(TrialResult result)
    {
        // A line holds whole numbers parted by single spaces, the heap first and the process
        // second. Both are divided by 1024 to give MB, so they come in KB.
        long[][] weights = [.. result.After(Scales.Heading).Select(line => line.Split(' ').Select(long.Parse).ToArray())];
        // The last round is a mark too. Marks beyond it are skipped, a double is printed once, and
        // a trial without any weights prints just its heading.
        int[] marks = [2, 10, 30, 100, 200, 300, 400, weights.Length];
        Console.WriteLine($"{result.Trial.Player}, in MB:");
        foreach (int round in marks.Distinct().Where(round => round >= 1 && round <= weights.Length))
        {
            Console.WriteLine(
                $"  after round {round, 3}: heap {weights[round - 1][0] / 1024.0:0.0}, process {weights[round - 1][1] >> 10}"
            );
        }
    }
}
