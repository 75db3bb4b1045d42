/*
 * Plays a month for each of eight seeds and prints one line of figures per player, with a diary by
 * rounds for the first seed alone. Every player gets a server and a scratch folder of its own, so
 * the runs do not touch each other. The printers work from what the player leaves behind: his
 * diary, his round count and his standing.
 */
using Heist;
using Server;
using static Heist.Constants;

namespace Bench;

/// <summary>Thirty days of a middling player: when each thing comes for one of them, and the figures that the tables are tuned to for several.</summary>
internal static class EconomyBench
{
    private const int Players = 8;
    /// <summary>
    /// At three minutes a round this gives 40, the length of his first evening.
    /// </summary>
    private const int EarlyRounds = 2 * 60 / MiddlingPlayer.MinutesPerRound;

    [Bench("economy")]
    private static void Run()
    {
        for (int seed = 1; seed <= Players; seed++)
        {
            using var folder = new ScratchFolder("economy");
            // This block ends first, so the server is disposed before the folder is.
            using (var player = new MiddlingPlayer(folder.Path, seed))
            {
                player.PlayMonth();
                if (seed == 1)
                    PrintDiary(player);
                PrintFigures(seed, player);
            }
        }
        Console.WriteLine(
            $"safes open in {string.Join(", ", lootSafes.Select(safe => $"{safe.RemainingTime(1, 1) / TimeSpan.MillisecondsPerMinute:0} min"))}"
        );
    }

    private static void PrintDiary(MiddlingPlayer player)
    {
        foreach (
            IGrouping<int, (int Round, Happening Kind, string What)> round in player
                .Diary.Where(entry => entry.Round <= EarlyRounds || entry.Kind is not (Happening.Opened or Happening.Bought))
                .GroupBy(entry => entry.Round)
        )
        {
            double hours = round.Key * MiddlingPlayer.MinutesPerRound / 60.0;
            Console.WriteLine($"round {round.Key, 3}, {hours, 4:0.0} h: {string.Join(", ", round.Select(entry => entry.What))}");
        }
    }

    private static void PrintFigures(int seed, MiddlingPlayer player)
    {
        // Round 0 stands in front so that the wait for the first novelty counts too. News in
        // rounds 2, 3 and 7 of 10 gives waits of 2, 1, 4 and 3.
        int[] rounds = [.. player.Diary.Where(entry => entry.Kind != Happening.Level).Select(entry => entry.Round).Prepend(0).Distinct()];
        int LongestWait(int until) =>
            rounds.Zip(rounds.Skip(1).Append(player.Rounds)).Where(pair => pair.First < until).Max(pair => pair.Second - pair.First);

        int firstUpgrade = player.Diary.First(entry => entry.Kind == Happening.Upgraded).Round;
        Console.WriteLine(
            $"player {seed}: first upgrade in round {firstUpgrade}; something new at least every {LongestWait(EarlyRounds)} rounds in the first two hours, "
                + $"every {LongestWait(int.MaxValue)} later; {player.Standing()}"
        );
    }
}
