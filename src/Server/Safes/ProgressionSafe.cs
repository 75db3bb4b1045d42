using Heist;
using Vq8;
using static Heist.Constants;

namespace Server;

/// <summary>The safe that is filled with points, for a thief and for a sniper in turn, and opens once a day.</summary>
public static class ProgressionSafe
{
    public static GoalType GoalOf(Record player) => (GoalType)State(player)["goalType"].AsLong();

    public static bool IsFull(Record player) =>
        FindProgressionSafe(GoalOf(player), out ProgressionSafeDef safe) && State(player)["points"].AsLong() >= safe.goal;

    /// <summary>The next safe, without points.</summary>
    public static void Begin(Record player, GoalType goal) => (State(player)["goalType"], State(player)["points"]) = ((int)goal, 0);

    /// <summary>Points count up to the goal, and not while the safe is cooling down.</summary>
    public static (int Before, int After) AddPoints(Record player, long now, int points)
    {
        int before = (int)State(player)["points"].AsLong();
        if (IsCoolingDown(player, now) || !FindProgressionSafe(GoalOf(player), out ProgressionSafeDef safe))
            return (before, before);
        int after = Math.Max(before, Math.Min(before + points, safe.goal));
        State(player)["points"] = after;
        return (before, after);
    }

    [Command("open progression safe")]
    private static void Open(Call call)
    {
        Record player = call.Player;
        GoalType goal = GoalOf(player);
        if (!IsFull(player) || IsCoolingDown(player, call.Records.Now))
            throw new Refusal(Errors.NotReady);

        FindProgressionSafe(goal, out ProgressionSafeDef safe);
        call.Result["goalid"] = call.Unpack(SafeScalingCategory.Progression, safe.scalingID, player.RankIndex).productID;
        call.Result["goaltype"] = goal.ToString();
        Begin(player, goal == GoalType.Thief ? GoalType.Sniper : GoalType.Thief);

        // The practice safe ends the solo road, and does not use up a new player's first day.
        if (goal == GoalType.Practice)
            player["profile"]["soloProgress"] = 1;
        else
            State(player)["lastOpenedTs"] = call.Records.Now;
    }

    private static Section State(Record player) => player[PlayerProfile.ProgressionSafeSection];

    private static bool IsCoolingDown(Record player, long now) =>
        ProgressionChestCoolDownTimeLeftMs(State(player)["lastOpenedTs"].AsLong(), TimeHelper.MillisecondsSinceEpochToUTCTime(now)) > 0;
}
