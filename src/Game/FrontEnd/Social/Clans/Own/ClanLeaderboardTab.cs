/*
 * Fills the tab that ranks the clans in the running challenge. Configure clears the old rows and
 * asks for the player's own standing, the top clans and the rewards; the answers each fill their
 * own part, so their order does not matter. Ranking answers carry a request number, and one that
 * belongs to an earlier Configure is dropped. While the content is visible, OnStep renews the
 * description, the time left and the icon once a second.
 */
using FE;

namespace Heist;

/// <summary>The clans by what they have done for the running challenge, and what the best of them get.</summary>
public class ClanLeaderboardTab : ClanTab
{
    public const float EFFORT_UPDATE_SEC = 1;

    public int numClansToShow = 50;
    public Label challengeDescription = null!;
    public Label challengeTime = null!;
    public SceneObject[] challengeIcon = [];
    public SceneObject challengeRewards = null!;
    public Image[] rewardIcon = [];
    public Label[] rewardQuantity = [];
    public Sprite goldReward = null!;
    public Sprite cashReward = null!;
    public SceneObject clanContent = null!;
    public SceneObject gettingClans = null!;
    public ClanLeaderboardTabEntry rowTemplate = null!;
    public ClanLeaderboardTabEntry myClanEntry = null!;

    private LeaderboardScreen.EffortIndex effortIndex;
    /// <summary>
    /// Starts full, so that the first step with visible content refreshes at once instead of a
    /// second later.
    /// </summary>
    private float accEffortTime = EFFORT_UPDATE_SEC;
    private int showing;

    public void Configure()
    {
        // When Configure runs a second time the counter goes from 1 to 2. A reply that captured 1
        // no longer equals showing and is ignored; otherwise it would add its rows to those of the
        // newer request.
        int request = ++showing;
        PlayerProfile.RankingRetrievalDelegate UnlessStale(PlayerProfile.RankingRetrievalDelegate take) =>
            (error, table, reply) =>
            {
                if (IsAlive && request == showing)
                    take(error, table, reply);
            };

        gettingClans.Active = true;
        // Has to come before the requests, because the rows take their icon from the effortIndex
        // that it sets.
        UpdateEffortText();
        clanContent.DestroyChildren();
        clanContent.DetachChildren();
        myClanEntry.Object.Active = challengeRewards.Active = false;
        Profile.RetrieveRankingTable(
            ClanProfileTab.EffortTable,
            PlayerProfile.RankingView.FocusUser,
            1,
            getRelatedClans: false,
            UnlessStale(OnPlayerResultsRetrieved)
        );
        Profile.RetrieveRankingTable(
            ClanProfileTab.EffortTable,
            PlayerProfile.RankingView.Top,
            numClansToShow,
            getRelatedClans: false,
            UnlessStale(OnResultsRetrieved)
        );
        Profile.GetClanChallengeRewards(ShowRewards);
    }

    public virtual void OnResultsRetrieved(string? error, string tableName, Dictionary<string, ParseNode> response)
    {
        gettingClans.Active = false;
        if (PlayerProfile.LogIfFailed(error))
            return;

        var page = new RankingPage(response);
        Dictionary<string, ClanPublicProfile> clans = page.RankedClans();
        foreach ((int index, RankingPage.Row row) in page.Rows.Index())
        {
            rowTemplate
                .Object.Clone(clanContent)
                .Get<ClanLeaderboardTabEntry>()!
                .Configure(row, clans, row.Position, effortIndex, alternate: index % 2 == 0);
        }
    }

    public virtual void OnPlayerResultsRetrieved(string? error, string tableName, Dictionary<string, ParseNode> response)
    {
        // On an error or an empty table the player's own entry stays hidden, as Configure left it.
        if (!PlayerProfile.LogIfFailed(error) && new RankingPage(response).Rows is [var first, ..])
            myClanEntry.ConfigureMyClan(first, first.Position, effortIndex);
    }

    public void UpdateEffortText()
    {
        effortIndex = (LeaderboardScreen.EffortIndex)LeaderboardScreen.ConvertFromLeaderboardToEffortIndex(Profile.currentClanEffortGlobal);
        ClanTexts.ShowChallenge(challengeDescription);
        challengeTime.Text = ClanTexts.ChallengeTimeLeft();
        challengeIcon.ShowOnly((int)effortIndex);
    }

    protected override void OnStep()
    {
        if (!content.Active || (accEffortTime += Clock.Delta) < EFFORT_UPDATE_SEC)
            return;

        // The remainder is kept: 0.75 plus a step of 0.5 gives 1.25, and 0.25 carries over into
        // the next second.
        accEffortTime -= EFFORT_UPDATE_SEC;
        UpdateEffortText();
    }

    private void ShowRewards(string rewards)
    {
        challengeRewards.Active = true;
        // Commas separate the entries and colons their parts, of which the first is ignored:
        // "x:gold:50" has the kind gold and the amount 50. Zip ends with the shortest of the three
        // sequences, so rewards beyond the icons or labels are not shown.
        foreach ((string entry, Image icon, Label quantity) in rewards.Split(',').Zip(rewardIcon, rewardQuantity))
        {
            if (entry.Split(':') is not [_, string kind, string amount, ..])
                continue;

            // Any kind other than gold gets the cash icon.
            icon.Sprite = kind == "gold" ? goldReward : cashReward;
            TextHelper.FormatGeneralText(quantity, "ITEM_MULT_FMT_SMALL", Markup.Escape(amount));
        }
    }
}
