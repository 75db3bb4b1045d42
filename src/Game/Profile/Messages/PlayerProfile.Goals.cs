/*
 * Measures progress towards a campaign goal and sends the commands that start a goal and claim its
 * prize. Progress is what the watched statistic has gained over its start value, compared with the
 * distance from start to end value. Both commands log a failure and hand the error on to the
 * caller's callback.
 */
using CorvaneVantorSDK;

namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>No bar looks full before the goal is reached.</summary>
    private const float ALMOST_THERE = 0.95f;

    public bool vantorGoalStarted => !string.IsNullOrEmpty(currentVantorGoalId);
    /// <summary>
    /// Compares the raw gain with the goal, not the capped share that the bar shows.
    /// </summary>
    public bool vantorCanClaimReward => currentVantorGoalValue >= vantorTotalGoalAmount();

    /// <summary>How far the watched statistic has grown since the goal was started.</summary>
    public long currentVantorGoalValue
    {
        get
        {
            // The statistic's name stored with the profile comes first; the catalogue is asked
            // only when that is empty, which also avoids its error log for an unknown goal.
            string? stat = string.IsNullOrEmpty(vantorStatToWatch) ? getCurrentVantorGoal._stat_to_watch : vantorStatToWatch;
            // Without a profile instance, a statistic's name or the statistics themselves,
            // progress counts as 0.
            return instance == null || stat == null || stats == null ? 0 : stats.GetStat(stat) - currentVantorGoalStartValue;
        }
    }

    /// <summary>An empty row when the catalogue does not know the goal.</summary>
    public Constants.VantorGoalsDef getCurrentVantorGoal
    {
        get
        {
            if (!Constants.FindVantorGoal(currentVantorGoalId, out Constants.VantorGoalsDef goal))
                Debug.LogErrorf("Cannot find goal for id {0}", currentVantorGoalId);
            return goal;
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float vantorGoalProgressPct
    {
        get
        {
            if (instance == null)
                return 0;
            // The cast keeps this from being a whole-number division. From 100 to 300 with the
            // statistic at 295, 195 / 200 is 0.975 and shows as 0.95; at 300 it is 1.
            float reached = currentVantorGoalValue / (float)vantorTotalGoalAmount();
            return reached < 1 ? Math.Min(reached, ALMOST_THERE) : 1;
        }
    }

    public int vantorTotalGoalAmount() => currentVantorGoalEndValue - currentVantorGoalStartValue;

    public void VantorStartGoal(VantorCampaign campaign, string userId, Action<string?>? callback)
    {
        Ask(
            "vantor start goal",
            IfRefused.Answered,
            json => json.Name("campaignid").Value(campaign.id).Name("vantoruserid").Value(userId),
            OnResult
        );

        // The reply's content is not used; a null or empty error means the goal was started.
        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            if (!string.IsNullOrEmpty(error))
                Debug.LogError("Couldn't start vantor goal: " + error);
            callback?.Invoke(error);
        }
    }

    /// <summary>The callback gets the gold that was paid in place of a prize.</summary>
    public void VantorClaimedPrize(string campaignId, int responseCode, Action<string?, int>? callback)
    {
        Ask(
            "vantor claim prize",
            IfRefused.Repeated,
            json => json.Name("campaignId").Value(campaignId).Name("vantorerror").Value($"{responseCode}"),
            OnResult
        );

        void OnResult(string? error, Dictionary<string, ParseNode> recv)
        {
            bool claimed = string.IsNullOrEmpty(error);
            if (!claimed)
                Debug.LogError("Couldn't claim vantor prize: " + error);
            // The gold is read from the reply only after a success, and a failure reports 0.
            callback?.Invoke(error, claimed ? recv.Int("alternativegoldreward") : 0);
        }
    }
}
