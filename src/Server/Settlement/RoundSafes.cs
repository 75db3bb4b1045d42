using FE;
using Tutorial;
using static Heist.Constants;

namespace Server;

/// <summary>The loot safe that a round can win, and its points towards the progression safe.</summary>
internal static class RoundSafes
{
    public static void Stake(Call call, Outcome outcome, SeatReport seat, bool isSolo)
    {
        // No safe was at stake for somebody who has left. Until the tutorial has shown both roles, the result screen has no word for one.
        Record player = call.Player;
        if (seat.Fate == Fate.Left || (player.IsInTutorial && !player.HasCleared(TutorialGate.FirstThiefMatchComplete)))
            return;
        if (Choose(player, isSolo) is not { } safe)
            return;

        bool won = outcome.IsWinFor(seat);
        if (won && LootSafes.Award(player, safe.id) is > 0 and var slot)
        {
            call.Result["lootsafeid"] = safe.id;
            call.Result["lootslotidx"] = slot;
            return;
        }

        call.Result["lootsafeid"] = -safe.id;
        call.Result["nosafereason"] =
            won ? "no slots"
            : seat.IsThief ? "busted"
            : "sniper";
    }

    public static void Progress(Call call, Outcome outcome, SeatReport seat)
    {
        int earned = (ProgressionSafe.GoalOf(call.Player), seat.Fate) switch
        {
            (GoalType.Sniper, Fate.OnWatch) => outcome.Busts,
            (GoalType.Thief, Fate.Escaped) => 1,
            (GoalType.Practice, not Fate.Left) => 1,
            _ => 0,
        };
        (int before, int after) = ProgressionSafe.AddPoints(call.Player, call.Records.Now, earned);
        call.Result["prog_points_prev"] = before;
        call.Result["prog_points_cur"] = after;
    }

    /// <summary>Practice has a safe of its own, but a player's very first is the same wherever he wins it.</summary>
    private static LootSafeDef? Choose(Record player, bool isSolo)
    {
        FindLootSafe(LootSafes.Draw(player), out LootSafeDef? drawn);
        return isSolo && drawn?.flavour != GachaFlavour.Tutorial ? lootSafes.Find(safe => safe.flavour == GachaFlavour.Solo) : drawn;
    }
}
