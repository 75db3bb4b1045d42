using FE;

namespace Heist;

/// <summary>The screen of the season's standing. It shows, once, what has changed since he last saw it.</summary>
public sealed class RankSeasonEOR : UiScreen
{
    public RankingScreen rankingScreen = null!;
    public Animator mainAnimator = null!;
    public Button continueButton = null!;
    public Button leaderboardsButton = null!;
    public SeasonGiftPopup seasonGiftPopup = null!;

    /// <summary>The round that has been shown here.</summary>
    private RoundResolution.RoundData? lastRoundData;
    private Constants.RankSeason? seasonShown;
    private bool eorMode;
    private bool sawEOR;

    private static PlayerProfile Profile => PlayerProfile.instance;

    internal static int ElitePlaceIn(RoundResolution.RoundData round, string? playerID) =>
        round.eliteRanks?.FindIndex(row => row.playerID == playerID) is >= 0 and int index
            ? round.eliteTableOffset + index + 1
            : RankingScreen.NOT_IN_TABLE;

    public void Show()
    {
        mainAnimator.SetBool(ShowParam, true);
        seasonShown = Profile.currentSeason;
        RoundResolution.RoundData? round = null;
        if (eorMode && !sawEOR)
        {
            round = EnterVault.lastRoundData;
            lastRoundData = EnterVault.lastRoundData;
            sawEOR = true;
        }

        // A round whose report was refused has no numbers.
        if (round is not (null or { initialCustomers: 0, customerChange: 0 }))
            Present(round.initialCustomers + round.customerChange, ElitePlaceIn(round, Profile.publicID), round.eliteTableSize);
        else if (Constants.ComputePlayerRankForDisplay(Profile.customers) == 1)
            FetchElitePlace();
        else
            Present(Profile.customers, RankingScreen.NOT_IN_TABLE, 0);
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

    /// <summary>The season may turn while the player looks at his standing.</summary>
    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        if (IsRunning && !isDismissing && seasonShown != profile.currentSeason)
            Show();
    }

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
        eorMode = EnterVault.isEOR;
        // A round whose result lay open over the season's turn changes nothing in the new one.
        sawEOR = lastRoundData == EnterVault.lastRoundData || EnterVault.lastRoundData?.season != Profile.currentSeason;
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
                Present(Profile.customers, string.IsNullOrEmpty(error) ? rank + 1 : RankingScreen.NOT_IN_TABLE, total);
        });
    }

    /// <summary>The show starts where he has last seen himself, so that the prizes of new ranks are seen to be collected.</summary>
    private void Present(int customers, int elitePlace, int eliteCount)
    {
        (int from, int best) = Profile.toldStanding;
        Profile.toldStanding = (Profile.customers, (int)Profile.stats.GetStat("seasonBest"));
        rankingScreen.Initialize(
            from,
            customers - from,
            elitePlace,
            eliteCount,
            Constants.TransformPlayerRank(Math.Max(1, best)),
            showContinue: eorMode,
            ResetDismissedComponents
        );
    }
}
