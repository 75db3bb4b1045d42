/*
 * Runs one goal at a time for a player, with its whole state in his profile. Start picks the goal
 * and notes where the watched count stands and must get to; Claim compares the count with that end
 * and frees the place for the next goal.
 */
using static Heist.Constants;

namespace Server;

/// <summary>The goals that a campaign of the engagement service ties its prize to. The prize itself is the service's to give.</summary>
internal static class PrizeGoals
{
    private const string Current = "currentVantorGoalId";
    private const int LongestId = 64;
    private const int GoldInstead = 25;

    [Command("vantor start goal")]
    private static void Start(Call call)
    {
        (string campaign, string user) = (call.Text("campaignid"), call.Text("vantoruserid"));
        if (campaign.Length is 0 or > LongestId || user.Length > LongestId)
            throw new Refusal(Errors.Param);
        Section profile = call.Player["profile"];
        // The check for an empty list also keeps the remainder below from dividing by zero.
        if (profile[Current].AsText() != "" || vantorGoals.Count == 0)
            throw new Refusal(Errors.Limit);

        // The goals take turns, whichever campaign asks.
        VantorGoalsDef goal = vantorGoals[
            (vantorGoals.FindIndex(row => row.id == profile["previousVantorGoalId"].AsText()) + 1) % vantorGoals.Count
        ];
        // Only progress from now on counts: with a count of 12 and a goal of 5, the end is 17. An
        // unknown previous id gives index -1, so the turn begins at row 0.
        long start = call.Player.Stat(goal._stat_to_watch ?? "");
        profile[Current] = goal.id;
        profile["vantorStatToWatch"] = goal._stat_to_watch;
        profile["currentVantorGoalStartValue"] = start;
        profile["currentVantorGoalEndValue"] = start + goal.goalAmount;
        profile["vantorUserId"] = user;
    }

    [Command("vantor claim prize")]
    private static void Claim(Call call)
    {
        Section profile = call.Player["profile"];
        if (profile[Current].AsText() == "")
            throw new Refusal(Errors.NotOwned);
        if (call.Player.Stat(profile["vantorStatToWatch"].AsText()) < profile["currentVantorGoalEndValue"].AsLong())
            throw new Refusal(Errors.NotReady);
        // Copied before it is cleared, since Start finds the next goal by it. Once cleared, a
        // second claim is refused.
        profile["previousVantorGoalId"] = profile[Current];
        profile[Current] = "";

        // The campaign has ended while its goal was played for.
        if (call.Text("campaignId") == "")
        {
            call.Player.Gain(Currency.Gold, GoldInstead);
            call.Result["alternativegoldreward"] = GoldInstead;
        }
    }
}
