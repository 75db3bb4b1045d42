/*
 * Shows the running clan challenge as a ranked list of clans, a row of prize ranges and a corner
 * that fades between top prize and time left. PerformInvoke requests the list and the prizes,
 * whose replies arrive in OnResultsRetrieved and OnGetClanChallengeRewards. Once the screen is
 * ready, OnStep refreshes the texts about every second, requests a new list if the profile names
 * another challenge, and drives the crossfade.
 */
using FE;

namespace Heist;

/// <summary>The clans' challenge: its table, its prizes and the time that is left.</summary>
public sealed class ClanLeaderboards : LeaderboardScreen
{
    private const float EFFORT_UPDATE_SEC = 1;

    public Label effortText = null!;
    public Label effortTime = null!;
    public Label topReward = null!;
    public SceneObject[] effortIcon = [];
    public ClanChallengeRankEntry rankEntryTemplate = null!;
    public SceneObject rankEntries = null!;

    /// <summary>The two take turns in one place.</summary>
    public Group rewardGroup = null!;
    public Group timerGroup = null!;
    public float fadeTime = 0.3f;
    public float fadeHoldTime = 3;

    private Crossfade _crossfadeState;
    private float _crossfadeTimer;
    /// <summary>
    /// Starts full, so the first step after the screen is ready refreshes without waiting a second.
    /// </summary>
    private float accEffortTime = EFFORT_UPDATE_SEC;

    /// <summary>The challenge whose scores are shown.</summary>
    private string? challenge;

    /// <summary>
    /// The order is the cycle, since UpdateCrossfade adds 1 to move on and only ToPrize wraps
    /// round. With the default times a full turn lasts 3 + 0.3 + 3 + 0.3 = 6.6 seconds.
    /// </summary>
    private enum Crossfade
    {
        Prize,
        ToTimer,
        Timer,
        ToPrize,
    }

    private static PlayerProfile Profile => PlayerProfile.instance;

    public static string GetStoreText(string key) => TextHelper.GetStoreText(key);

    /// <param name="rewardString">Ranges as "first place:cash or gold:amount", joined by commas.</param>
    public void OnGetClanChallengeRewards(string rewardString)
    {
        if (this == null)
            return;
        // Brackets with fewer than three parts are dropped, so an empty string leaves none and
        // every row is hidden below.
        string[][] brackets = [.. rewardString.Split(',').Select(bracket => bracket.Split(':')).Where(parts => parts.Length >= 3)];
        int FirstPlace(int bracket) => Cells.TryInt(brackets[bracket][0], out int place) ? place : 0;

        // Rows are only ever added; those beyond the current brackets are deactivated and kept for
        // a longer reply.
        while (rankEntries.Children.Count < brackets.Length)
            rankEntryTemplate.Object.Clone(rankEntries);
        foreach ((int i, SceneObject row) in rankEntries.Children.Index())
        {
            row.Active = i < brackets.Length;
            // A range ends one place before the next begins. "1:gold:500,2:gold:300,4:cash:1000"
            // gives 1 to 1, 2 to 3, and 4 with an open end.
            int last = i + 1 < brackets.Length ? FirstPlace(i + 1) - 1 : ClanChallengeRankEntry.OPEN;
            if (row.Active)
                row.Get<ClanChallengeRankEntry>()!.Configure(FirstPlace(i), last, brackets[i][1], brackets[i][2]);
        }
        rankEntries.Get<Element>()!.LayOutNow();
    }

    public void UpdateEffortText()
    {
        ClanTexts.ShowChallenge(effortText);
        topReward.Text = Profile.currentClanTopPrizeGlobal?.Split(':').ElementAtOrDefault(1) ?? GetStoreText("UNKNOWN");
        effortTime.Text = ClanTexts.ChallengeTimeLeft();
        effortIcon.ShowOnly(ConvertFromLeaderboardToEffortIndex(Profile.currentClanEffortGlobal));
    }

    protected override void PerformInvoke()
    {
        base.PerformInvoke();
        rankingView = PlayerProfile.RankingView.Top;
        // Needs rankingView set first, because the request for the list is sent from here with
        // that view.
        ShowChallenge();
        Profile.GetClanChallengeRewards(OnGetClanChallengeRewards);
        (_crossfadeState, _crossfadeTimer) = (Crossfade.Prize, 0);
        ApplyCrossfade();
    }

    protected override void OnResultsRetrieved(string? error, string table, Dictionary<string, ParseNode> reply)
    {
        if (!Arrived(error))
            return;
        var page = new RankingPage(reply);
        Dictionary<string, ClanPublicProfile> clans = page.RankedClans();
        ShowRows(page, (widget, row) =>
        {
            // Rows without a known clan are hidden, and answering false keeps them from becoming
            // the row scrolled to.
            widget.Active = row.Id != "undefined" && clans.ContainsKey(row.Id);
            if (!widget.Active)
                return false;
            bool isOwn = row.Id == Profile.clanID;
            widget.Get<ClanLeaderboardEntry>()!.Init(row.Position, row.Score, (int)nType, clans[row.Id], isOwn && Profile.inClan);
            return isOwn;
        });
    }

    protected override void OnStep()
    {
        if (!ready)
            return;
        base.OnStep();
        if ((accEffortTime += Clock.Delta) >= EFFORT_UPDATE_SEC)
        {
            // Subtracting keeps the excess: 1.25 seconds leaves 0.25 towards the next refresh, so
            // the rhythm doesn't drift.
            accEffortTime -= EFFORT_UPDATE_SEC;
            if (challenge == Profile.currentClanEffortGlobal)
                UpdateEffortText();
            else
                ShowChallenge();
        }
        UpdateCrossfade();
    }

    private void ShowChallenge()
    {
        challenge = Profile.currentClanEffortGlobal;
        nType = (EffortIndex)ConvertFromLeaderboardToEffortIndex(challenge);
        ShowLeaderboard(true, "EFFORT");
        UpdateEffortText();
    }

    private void UpdateCrossfade()
    {
        bool rests = _crossfadeState is Crossfade.Prize or Crossfade.Timer;
        if ((_crossfadeTimer += Clock.Delta) >= (rests ? fadeHoldTime : fadeTime))
            (_crossfadeState, _crossfadeTimer) = (_crossfadeState == Crossfade.ToPrize ? Crossfade.Prize : _crossfadeState + 1, 0);
        ApplyCrossfade();
    }

    private void ApplyCrossfade()
    {
        // Only the two fading states use this. Halfway, at 0.15 of 0.3 seconds, it is 0.5 cubed =
        // 0.125, so in ToTimer the prize is still at 0.875 and the timer at 0.125.
        float gone = Ease.InCubic.At(Maths.Clamp01(_crossfadeTimer / fadeTime));
        rewardGroup.Alpha = _crossfadeState switch
        {
            Crossfade.Prize => 1,
            Crossfade.ToTimer => 1 - gone,
            Crossfade.Timer => 0,
            _ => gone,
        };
        timerGroup.Alpha = 1 - rewardGroup.Alpha;
    }
}
