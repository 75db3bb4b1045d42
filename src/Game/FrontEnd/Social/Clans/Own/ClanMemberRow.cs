/*
 * Shows a member on one line with his level, rank and effort and, if he leads a party, its seats.
 * Configure stores the three callbacks and fills the row, and ShowActivity works out the party
 * state from the member's activity and the table of parties. The Report overrides pass presses on
 * to the callbacks together with the row itself, so one handler can serve many rows.
 */
namespace FE;

/// <summary>
/// A press that has just begun reports a holdTime of 0; release and click pass on the time that
/// they are given.
/// </summary>
public delegate void ClanMemberRowAction(float holdTime, ClanMemberRow row);

/// <summary>A member in one line, with the party that he leads.</summary>
public sealed class ClanMemberRow : HoldableRow
{
    public Shape selfRow = null!;
    public Shape otherRow = null!;
    public Image backgroundImage = null!;
    public Image memberMask = null!;
    public Label memberName = null!;
    public Label memberLevel = null!;
    public Label memberRank = null!;
    public Label memberEffort = null!;
    public SceneObject leaderIcon = null!;
    public SceneObject teamContainer = null!;
    public SceneObject away = null!;
    public SceneObject joinText = null!;
    public SceneObject fullText = null!;
    public MaskLoader maskLoader = null!;
    public Image[] teamMembers = [];
    public Colour emptyColour;
    public Colour fullColour;
    public SceneObject[] effortIcon = [];

    private ClanMemberRowAction? onDown;
    private ClanMemberRowAction? onUp;
    private ClanMemberRowAction? onClick;

    public PlayerPublicProfile member { get; private set; }

    public bool isPartyOwner { get; set; }

    public bool isPartyFull { get; private set; }

    private static PlayerProfile Profile => PlayerProfile.instance;

    public void Configure(
        PlayerPublicProfile shown,
        bool isLeader,
        ClanMemberRowAction? down,
        ClanMemberRowAction? up,
        ClanMemberRowAction? click
    )
    {
        member = shown;
        onDown = down;
        onUp = up;
        onClick = click;
        bool isOwn = member.PlayerID == Profile.PublicIdAsInt;
        memberName.Text = member.DecoratedName;
        memberLevel.Text = $"{member.Level}";
        TextHelper.FormatGeneralText(memberRank, "RANK_SHORT", Constants.TransformPlayerRank(member.Rank));
        memberEffort.Text = ClanTexts.Score(member.Score);
        maskLoader.Init(member.MaskName);
        effortIcon.ShowOnly(PlayerProfile.convertEffortToIndex(Profile.currentClanEffortGlobal));
        // A member without a record gets the default, whose activity is null. The player's own
        // activity and a timed-out one are also passed on as null, which turns off the away mark
        // and the team display.
        PlayerProfile.ClanMemberActivity seen = Profile.ClanMemberActivities.GetValueOrDefault($"{member.PlayerID}");
        ShowActivity(isOwn || seen.timedOut ? null : seen.activity);
        leaderIcon.Active = isLeader;
        backgroundImage.Shape = isOwn ? selfRow : otherRow;
        Select(false);
    }

    protected override void ReportDown() => onDown?.Invoke(0, this);

    protected override void ReportUp(float heldSeconds) => onUp?.Invoke(heldSeconds, this);

    protected override void ReportClick(float heldSeconds) => onClick?.Invoke(heldSeconds, this);

    private void ShowActivity(string? activity)
    {
        // An activity is required as well, so a party record that outlasts its creator's activity
        // does not make him an owner.
        isPartyOwner =
            Profile.PartiesByCreator.TryGetValue($"{member.PlayerID}", out PlayerProfile.PartyData party)
            && !string.IsNullOrEmpty(activity);
        away.Active = activity == Party.ACTIVITY_THIEVING;
        teamContainer.Active = party.userCount > 0 && activity == Party.ACTIVITY_LEADING_PARTY;
        // The seat images set the limit: with four of them, 4 users fill the party and 3 do not. A
        // party that is not displayed does not count as full, whatever its size.
        isPartyFull = teamContainer.Active && party.userCount >= teamMembers.Length;
        (joinText.Active, fullText.Active) = (!isPartyFull, isPartyFull);
        // If no party was found the userCount is 0, and the seats take emptyColour.
        foreach ((int seat, Image slot) in teamMembers.Index())
            slot.Colour = seat < party.userCount ? fullColour : emptyColour;
    }
}
