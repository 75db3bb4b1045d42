/*
 * Shows one clan member as a row that can expand to offer his party or a change of his membership.
 * Configure stores the profile, fills the labels, lets ShowRank and ShowActivity derive the badge
 * and the party state, and ends with OnSelect(false), so a refilled row starts collapsed. OnSelect
 * relies on that state and combines it with CanManage to decide what opens. Rows are reused for
 * other players, so Configure has to overwrite what the previous one showed.
 */
using FE;
using static Heist.PlayerProfile.ClanMemberLevel;

namespace Heist;

/// <summary>A member in the list. Selected, it opens when there is something that the player can do with him.</summary>
public sealed class ClanMemberEntry : Component
{
    public const int MAX_THIEVES_IN_PARTY = 4;

    public SceneObject simpleInfo = null!;
    public SceneObject simpleInHeist = null!;
    public SceneObject simpleRankBadgeLocator = null!;
    public Label simpleName = null!;
    public Label simpleLevel = null!;
    public Label simpleRole = null!;
    public Label simpleScore = null!;
    public Label rankValue = null!;
    public SceneObject[] effortIcon = [];
    public Element maskDisplay = null!;
    public MaskLoader simpleMaskLoader = null!;
    public RankSeasonBadge rankBadgeTemplate = null!;
    public Colour rankEliteColor;
    public Colour rankNormalColor;
    public Image simpleOnlineState = null!;
    public Shape onlineSprite = null!;
    public Shape offlineSprite = null!;
    public SceneObject backgroundCollapsed = null!;
    public SceneObject backgroundExpanded = null!;
    public SceneObject glowCollapsed = null!;
    public SceneObject glowExpanded = null!;
    public Image backgroundCollapsedImage = null!;
    public Image backgroundExpandedImage = null!;
    public Shape expandedBkg = null!;
    public Shape expandedBkgSelected = null!;
    public Shape collapsedBkg = null!;
    public Shape collapsedBkgSelected = null!;
    public SceneObject expandedInfo = null!;
    public SceneObject heistInfo = null!;
    public SceneObject changeMembershipButtonObj = null!;
    public SceneObject joinHeistButtonObj = null!;
    public Button joinHeistButton = null!;
    public Image[] partyMembers = [];
    public Shape partySlotFull = null!;
    public Shape partySlotEmpty = null!;

    private RankSeasonBadge? simpleRankBadge;

    public PlayerPublicProfile member { get; private set; }

    public PlayerProfile.PartyData party { get; private set; }

    public bool inParty { get; private set; }

    public bool isPartyOwner { get; private set; }

    public bool isPartyFull => party.userCount >= MAX_THIEVES_IN_PARTY;

    public bool isOwn => member.PlayerID == Profile.PublicIdAsInt;

    /// <summary>
    /// The player must be at least a co-leader, the member must not be the leader, and their levels
    /// must differ. So a co-leader can manage an ordinary member but not another co-leader.
    /// </summary>
    public bool CanManage =>
        (Profile.GetMemberLevel(Profile.PublicIdAsInt), Profile.GetMemberLevel(member.PlayerID))
            is (>= COLEADER_MEMBER_LVL and var own, not LEADER_MEMBER_LVL and var his)
        && his != own
        && !isOwn;

    private static PlayerProfile Profile => PlayerProfile.instance;

    public void Configure(PlayerPublicProfile shown)
    {
        // The mask is loaded anew only when it changes. A missing rank badge marks the first
        // Configure, when member is still at its default and its MaskID could match by chance. The
        // comparison has to come before member is replaced.
        if (simpleRankBadge == null || shown.MaskID != member.MaskID)
            simpleMaskLoader.Init(shown.MaskName);
        member = shown;
        simpleName.Text = member.DecoratedName;
        simpleLevel.Text = $"{member.Level}";
        simpleRole.Text = ClanTexts.Role(Profile.GetMemberLevel(member.PlayerID));
        simpleScore.Text = ClanTexts.Score(member.Score);
        effortIcon.ShowOnly(PlayerProfile.convertEffortToIndex(Profile.currentClanEffortGlobal));
        ShowRank();
        ShowActivity();
        OnSelect(false);
    }

    public void OnSelect(bool selected)
    {
        bool showsParty = selected && inParty && isPartyOwner;
        // A party opens the row only while a seat is free: with 3 of 4 users it expands, with 4 it
        // stays collapsed unless the player can manage the member. The glow below follows
        // whichever background is shown.
        expandedInfo.Active = (selected && CanManage) || (showsParty && !isPartyFull);
        heistInfo.Active = joinHeistButtonObj.Active = showsParty;
        joinHeistButton.Interactable = !isPartyFull;
        changeMembershipButtonObj.Active = CanManage;
        SetBackgroundSelected(selected);
        SetBackgroundExpanded(expandedInfo.Active);
        (glowCollapsed.Active, glowExpanded.Active) = (selected && !expandedInfo.Active, selected && expandedInfo.Active);
    }

    public void SetBackgroundExpanded(bool expanded) => (backgroundCollapsed.Active, backgroundExpanded.Active) = (!expanded, expanded);

    public void SetBackgroundSelected(bool selected) =>
        (backgroundCollapsedImage.Shape, backgroundExpandedImage.Shape) = selected
            ? (collapsedBkgSelected, expandedBkgSelected)
            : (collapsedBkg, expandedBkg);

    private void ShowRank()
    {
        // Clamping keeps the index inside PlayerRanks: if there were 10 ranks, 12 would become 9
        // and -1 would become 0.
        int rank = Math.Clamp(member.Rank, 0, Constants.PlayerRanks.Count - 1);
        // The badge is created once and then kept, and just configured anew for later players.
        simpleRankBadge = simpleRankBadge.Live() ?? rankBadgeTemplate.PlacedIn(simpleRankBadgeLocator);
        simpleRankBadge.Configure(Constants.PlayerRanks[rank].iconBase, Constants.PlayerRanks[rank].iconStars);
        rankValue.Text = $"{Constants.TransformPlayerRank(rank)}";
        rankValue.Colour = Constants.TransformPlayerRank(rank) == 1 ? rankEliteColor : rankNormalColor;
    }

    private void ShowActivity()
    {
        string id = $"{member.PlayerID}";
        PlayerProfile.ClanMemberActivity activity = Profile.ClanMemberActivities.GetValueOrDefault(id);
        bool leads = !isOwn && activity.canJoin;
        // Without a party record the member is no owner, though inParty still follows canJoin;
        // OnSelect asks for both and so offers nothing to join. With a record, a party of 0 users
        // leaves inParty false.
        isPartyOwner = leads && Profile.PartiesByCreator.ContainsKey(id);
        party = isPartyOwner ? Profile.PartiesByCreator[id] : default;
        simpleInHeist.Active = inParty = isPartyOwner ? party.userCount > 0 : leads;
        // Seats fill from index 0: with a userCount of 2, slots 0 and 1 are full. Without a record
        // party is the default, its count is 0 and the slots are empty.
        foreach ((int seat, Image slot) in partyMembers.Index())
            slot.Shape = seat < party.userCount ? partySlotFull : partySlotEmpty;
        // The player's own row shows as online whatever the activity record says.
        simpleOnlineState.Shape = activity.isActive || isOwn ? onlineSprite : offlineSprite;
    }
}
