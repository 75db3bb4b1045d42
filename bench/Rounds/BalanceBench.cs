/*
 * Plays rounds between bots in a headless world and prints one table row for each group of them.
 * Both benches describe their rounds as a lazy sequence of orders, seed each from its index, let
 * WatchedRound.Play run it to the end and hand the grouped results to Print. The world has to
 * begin before the first round and stay up until the last one is played, which in the fairness
 * bench happens only while Print goes through the groups.
 */
using Heist;
using Server;

namespace Bench;

/// <summary>Rounds between bots on every level, every strength against every other: who wins, and whether it is worth watching.</summary>
internal static class BalanceBench
{
    private const int RoundsPerPairing = 5;
    private const int RoundsPerLevel = 30;

    [Bench("balance")]
    private static void Run()
    {
        Log.Output = null;
        World.Begin(new HeadlessHost(), seed: 1);
        BotStrength[] strengths = Enum.GetValues<BotStrength>();
        IEnumerable<RoundOrder> orders =
            from level in Content.Level.All
            from thieves in strengths
            from sniper in strengths
            from repeat in Enumerable.Range(0, RoundsPerPairing)
            select new RoundOrder(level.Name, GameRole.None, thieves, sniper);
        // Made into a list because the rounds are grouped twice and searched once more below; a
        // lazy sequence would play them anew each time. The seed goes on counting across pairings
        // and levels, so no two rounds share one.
        List<WatchedRound> rounds = [.. orders.Select((order, index) => WatchedRound.Play(order with { Seed = index + 1 }))];

        Print("thieves/sniper", rounds.GroupBy(round => $"{round.Order.ThiefStrength}/{round.Order.SniperStrength}"));
        Print(
            "equal strength",
            rounds.Where(round => round.Order.ThiefStrength == round.Order.SniperStrength).GroupBy(round => round.Order.Level)
        );
        // The seed printed with it lets this one round be played again.
        WatchedRound worst = rounds.MaxBy(round => round.LongestStand)!;
        Console.WriteLine(
            $"{rounds.Count} rounds, all ended, {Log.ErrorCount} errors; longest stand in the open {worst.LongestStand:0.0} s "
                + $"({worst.Order.Level}, seed {worst.Order.Seed})"
        );
        World.Shutdown();
    }

    /// <summary>
    /// Enough rounds between bots of equal strength to tell whether a level is fair. Without the easy ones, whose sniper lets beginners get
    /// away, and bots even more often.
    /// </summary>
    [Bench("fairness")]
    private static void RunLevels()
    {
        Log.Output = null;
        World.Begin(new HeadlessHost(), seed: 1);
        IEnumerable<RoundOrder> orders =
            from level in SightBench.Levels
            from strength in (BotStrength[])[BotStrength.Normal, BotStrength.Hard]
            from repeat in Enumerable.Range(0, RoundsPerLevel)
            select new RoundOrder(level, GameRole.None, strength, strength);
        // Nothing is played on this line. GroupBy plays each round once, when Print asks for the
        // first group, so the title row appears before the wait.
        Print(
            "equal strength",
            orders.Select((order, index) => WatchedRound.Play(order with { Seed = index + 1 })).GroupBy(round => round.Order.Level)
        );
        World.Shutdown();
    }

    internal static void Print(string title, IEnumerable<IGrouping<string, WatchedRound>> groups)
    {
        Console.WriteLine($"{title, -16} rounds escaped  died  late seconds shots   hit  hurt taunts dodges gadgets covers stand");
        foreach (IGrouping<string, WatchedRound> group in groups)
        {
            // Escaped, died and late are shares of this number. Of 100 thieves with 60 escaped and
            // 30 dead, the remaining 10% are late.
            double thieves = GameController.kNominalThiefCount * group.Count();
            double escaped = group.Sum(round => round.Result.Escaped);
            double died = group.Sum(round => round.Result.Died);
            // Hits are pooled over all shots of the group, so a round with many shots weighs more.
            // The minimum of 1 keeps a group without a shot from dividing by zero.
            double hit = group.Sum(round => round.Result.Hits) / Math.Max(group.Sum(round => (double)round.Result.Shots), 1);
            Console.WriteLine(
                $"{group.Key, -16} {group.Count(), 6} {escaped / thieves, 7:0%} {died / thieves, 5:0%} {1 - (escaped + died) / thieves, 5:0%} "
                    + $"{group.Average(round => round.Result.Seconds), 7:0} {group.Average(round => round.Result.Shots), 5:0} {hit, 5:0%} "
                    + $"{group.Sum(round => round.HurtEscapes) / Math.Max(escaped, 1), 5:0%} {group.Average(round => round.Taunts), 6:0.0} "
                    + $"{group.Average(round => round.Dodges), 6:0.0} {group.Average(round => round.Result.Gadgets), 7:0.0} "
                    + $"{group.Average(round => round.Covers.Count), 6:0.0} {group.Max(round => round.LongestStand), 5:0.0}"
            );
        }
    }
}
