using FE;

namespace Heist;

/// <summary>The screen of the season's standing. After a round it shows, once, what that changed.</summary>
public sealed class RankSeasonEOR : UiScreen
{
    public RankingScreen rankingScreen = null!;
    public Animator mainAnimator = null!;
    public Button continueButton = null!;
    public Button leaderboardsButton = null!;
    public SeasonGiftPopup seasonGiftPopup = null!;

    /// <summary>The round that has been shown here.</summary>
    private RoundResolution.RoundData? lastRoundData;
    private bool eorMode;
    private bool sawEOR;

    private static PlayerProfile Profile => PlayerProfile.instance;

    private static int BestRank => Constants.TransformPlayerRank(Math.Max(1, (int)Profile.stats.GetStat("seasonBest")));

    internal static int ElitePlaceIn(RoundResolution.RoundData round, string? playerID) =>
        round.eliteRanks?.FindIndex(row => row.playerID == playerID) is >= 0 and int index
            ? round.eliteTableOffset + index + 1
            : RankingScreen.NOT_IN_TABLE;

    public void Show()
    {
        mainAnimator.SetBool(ShowParam, true);
        RoundResolution.RoundData? round = null;
        if (eorMode && !sawEOR)
        {
            round = EnterVault.lastRoundData;
            lastRoundData = EnterVault.lastRoundData;
            sawEOR = true;
        }

        // A round whose report was refused has no numbers.
        if (round is not (null or { initialCustomers: 0, customerChange: 0 }))
            PresentRound(round);
        else if (Constants.ComputePlayerRankForDisplay(Profile.customers) == 1)
            FetchElitePlace();
        else
            PresentStanding(0, 0);
    }

    public void Hide()
    {
        mainAnimator.SetBool(ShowParam, false);
        rankingScreen.Hide();
    }

    public void OnContinuePressed() => eventListener?.OnEvent(Noteable.ExitPostEOR);

    public void OnLeaderboardsPressed() => eventListener?.OnEvent(Noteable.ExitPostEORToLeaderboards);

    public void OnInfoPressed() => eventListener?.OnEvent(Noteable.RequestRankSeasonInfo);

    public void OnClaimSeasonGifts() => eventListener?.OnEvent(Noteable.Inbox);

    public void UpdateSeasonGiftPopup() => SeasonGifts.Announce(seasonGiftPopup, OnPopupClosed);

    public void OnPopupClosed() { }

    public override void ResetDismissedComponents() => OnDismissed();

    protected override void OnCreate()
    {
        base.OnCreate();
        // The screen can be sent away while it still waits for the server.
        rankingScreen.onHiddenCallback = ResetDismissedComponents;
    }

    protected override void PerformInvoke()
    {
        TakeSpeed(mainAnimator);
        Director.instance.Live()?.ActivateBackButton(false);
        Core.instance.backgroundCameraRig.Live()?.ShowBackground();
        (eorMode, sawEOR) = (EnterVault.isEOR, lastRoundData == EnterVault.lastRoundData);
        if (!eorMode || sawEOR)
            UpdateSeasonGiftPopup();
        Show();
        OnInvoked();
    }

    protected override void PerformDismiss()
    {
        TakeSpeed(mainAnimator);
        Hide();
    }

    private void FetchElitePlace()
    {
        Core.instance.ShowCommunicatingModal();
        Profile.RetrieveMyRank("seasonElite", (error, rank, total) =>
        {
            Core.instance.Live()?.DismissCommunicatingModal();
            if (this != null && IsRunning && !isDismissing)
                PresentStanding(string.IsNullOrEmpty(error) ? rank + 1 : RankingScreen.NOT_IN_TABLE, total);
        });
    }

    private void PresentRound(RoundResolution.RoundData round)
    {
        // The profile knows of a new best already; the show starts before it, so that its prize is seen to be collected.
        bool isNewBest = round.midSeasonCash > 0 || round.midSeasonGold > 0;
        int best = isNewBest ? Constants.ComputePlayerRankForDisplay(round.initialCustomers) : BestRank;
        int place = ElitePlaceIn(round, Profile.publicID);
        rankingScreen.Initialize(
            round.initialCustomers,
            round.customerChange,
            place,
            round.eliteTableSize,
            best,
            showContinue: true,
            ResetDismissedComponents
        );
    }

    private void PresentStanding(int elitePlace, int eliteCount) =>
        rankingScreen.Initialize(Profile.customers, 0, elitePlace, eliteCount, BestRank, showContinue: eorMode, ResetDismissedComponents);
}
