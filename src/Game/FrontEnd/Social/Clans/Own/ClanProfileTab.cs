/*
 * Fills the clan's own page from the player's profile. Configure clears the old rank and member
 * rows, asks the server for the rank and calls Refresh, which rewrites the texts, badge and
 * challenge and then requests the members' profiles. Later changes of the profile only set
 * isStale, and OnLateStep answers that flag with a single Refresh while the clan window is open.
 * The same step redraws the challenge's remaining time once a second.
 */
using FE;

namespace Heist;

/// <summary>The clan at a glance, its challenge and its members. This file shows the first two.</summary>
public sealed partial class ClanProfileTab : ClanTab
{
    public const string EffortTable = "EFFORT";

    public ClanInspect clanInspect = null!;
    public ClanBadge badgeTemplate = null!;
    public ClanChatTab clanChat = null!;
    public Label clanName = null!;
    public Label clanID = null!;
    public Label clanRank = null!;
    public Label clanNumMembers = null!;
    public Label clanMinLevel = null!;
    public Label clanPrivacy = null!;
    public Label clanRegion = null!;
    public SceneObject clanBadgeParent = null!;
    public Label challengeTime = null!;
    public Label challengeDescription = null!;
    public Label challengeRewardAmount = null!;
    public SceneObject[] challengeIcon = [];
    public Button startHeistButton = null!;
    public SceneObject editButtonObj = null!;
    public SceneObject leaveClanButtonObj = null!;

    private float timerRefresh = 1;
    private bool isStale;

    /// <summary>Changes with every word from a member. Whoever comes back from elsewhere may bring another score, name or mask.</summary>
    private long lastWords;

    /// <summary>The player is going of his own accord, and needs not be told that he is out.</summary>
    public bool leftClan { get; set; }

    public void Configure()
    {
        selectedMember = null;
        clanNumMembers.Text = "";
        ShowRank(TextHelper.GetGeneralText("CLAN_RANK_TBD"));
        // One row around the clan is enough, as only its own place is shown. The placeholder stays
        // until OnPlayerResultsRetrieved accepts an answer.
        Profile.RetrieveRankingTable(EffortTable, PlayerProfile.RankingView.FocusUser, 1, getRelatedClans: false, OnPlayerResultsRetrieved);
        HideRowsFrom(0);
        gettingMembers.Active = true;
        Refresh();
    }

    /// <summary>One change of the server's may bring several of these: the tab is redone once, at the frame's end.</summary>
    public void OnPlayerProfileUpdated(PlayerProfile profile) => isStale = true;

    public void OnPlayerResultsRetrieved(string? error, string tableName, Dictionary<string, ParseNode> response)
    {
        // The answer comes later, when the tab may be gone or the player in another clan, so the
        // first row counts only if its Id is still that of the player's clan.
        if (IsAlive && !PlayerProfile.LogIfFailed(error) && new RankingPage(response).Rows is [var first, ..] && first.Id == Profile.clanID)
            ShowRank(first.Position);
    }

    public void OnChallengeClick() => Director.instance.Live()?.OnEvent(Noteable.RequestCartelLeaderboards);

    public void ConfigureChallenge()
    {
        UpdateChallengeTime();
        challengeIcon.ShowOnly(PlayerProfile.convertEffortToIndex(Profile.currentClanEffortGlobal));
        ClanTexts.ShowChallenge(challengeDescription);
        // The amount is the second field between colons: "a:500:b" gives "500". A null prize or
        // one without a colon gives the store's "????" text.
        string amount = Profile.currentClanTopPrizeGlobal?.Split(':').ElementAtOrDefault(1) ?? TextHelper.GetStoreText("????");
        TextHelper.FormatGeneralText(challengeRewardAmount, "ITEM_MULT_FMT_SMALL", Markup.Escape(amount));
    }

    public void UpdateChallengeTime() => challengeTime.Text = ClanTexts.ChallengeTimeLeft();

    protected override void OnCreate() => PlayerProfile.profileChangeCallback += OnPlayerProfileUpdated;

    /// <summary>
    /// The callback is static and outlives the tab, so without this it would go on calling a
    /// destroyed one.
    /// </summary>
    protected override void OnDestroy() => PlayerProfile.profileChangeCallback -= OnPlayerProfileUpdated;

    protected override void OnLateStep()
    {
        if (!clanInspect.isOpen)
            return;

        // While the clan is not loaded the flag stays set, and the refresh happens in the first
        // late step after loading.
        if (isStale && Profile.inClan && Profile.clanLoaded)
            Refresh();
        if ((timerRefresh -= Clock.Delta) > 0)
            return;

        // Adding a second instead of setting one keeps the overshoot: from -0.02 the timer goes to
        // 0.98, and the ticks do not drift.
        timerRefresh += 1;
        UpdateChallengeTime();
        // With 12 members and 10 profiles the tab turns stale and asks again in the next late
        // step. While there is no list of profiles at all the comparison is false, and nothing is
        // asked from here.
        isStale |= Profile.clanMembers.Count > Profile.clanMemberProfiles?.Count;
    }

    private void Refresh()
    {
        isStale = false;
        clanName.Text = Profile.clanName ?? "";
        clanID.Text = ClanTexts.OwnID();
        clanMinLevel.Text = ClanTexts.MinLevel(Profile.clanMinLevel);
        clanPrivacy.Text = ClanTexts.Privacy(Profile.clanPrivate);
        TextHelper.SetClanRegion(clanRegion, string.IsNullOrEmpty(Profile.clanRegion) ? ClanTexts.AllRegions : Profile.clanRegion);
        // The leader sees the edit button and everyone else the leave button, never both.
        editButtonObj.Active = Profile.clanLeader == Profile.publicID;
        leaveClanButtonObj.Active = !editButtonObj.Active;
        badgeTemplate.ShowIn(clanBadgeParent, Profile.clanBadge);
        ConfigureChallenge();

        long words = Profile.ClanMemberActivities.Values.Sum(static member => member.timestamp);
        // The sum of the timestamps stands for all members: 300 and 500 give 800, and when the
        // second speaks at 560 it becomes 860. The flag is only ever raised here, so a clan
        // already dirty stays so, and it must be set before the profiles are requested below.
        Profile.clanDirty |= words != lastWords;
        lastWords = words;
        Profile.GetClanMemberPublicProfiles(OnClanMemberResponse);
    }

    private void ShowRank(object place) => TextHelper.FormatGeneralText(clanRank, "RANK_NUMBER", ClanTexts.Stressed(place));
}
