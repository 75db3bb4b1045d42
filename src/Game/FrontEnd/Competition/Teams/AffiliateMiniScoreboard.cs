/*
 * Lists the sides of the currently promoted event with their scores. Initialise finds the event
 * and the player's side, fills the rows and asks for the rankings, whose reply later writes the
 * scores. A check once a second calls Initialise again when the promoted event has changed, and
 * otherwise just refreshes the date and rule. The player's own row is looked up by side name each
 * time, and the mask state, equip button and card click all build on it.
 */
using FE;

namespace Heist;

/// <summary>The sides of the promoted event with their scores. It marks the player's own, and offers its mask.</summary>
public sealed class AffiliateMiniScoreboard : Component
{
    private const float CHECK_SECONDS = 1;

    public Label _title = null!;
    public Label _date = null!;
    public ScoreRow[] _rows = [];
    public Sprite? _maskEquipped;
    public Sprite? _maskUnequipped;
    public SceneObject _equipButtonRoot = null!;

    /// <summary>What the player has to do next, or will score by.</summary>
    public Label? _rule;

    private Constants.AffiliatedEvent? _event;
    /// <summary>
    /// Null while there is no event or the player has not joined a side; OwnRow is then null as
    /// well.
    /// </summary>
    private PlayerProfile.Affiliation? _playerAffiliation;
    private float sinceCheck;

    public bool hasEvent => _event != null;

    private static PlayerProfile Profile => PlayerProfile.instance;

    private ScoreRow? OwnRow => FindRow(_playerAffiliation?.Fealty);

    public void Initialise()
    {
        // Until the constants have loaded the texts stay as they are. OnStep calls again once they
        // are there and an event is found.
        if (Constants.loaded)
        {
            _event = Constants.FindPromotedEvent(TimeHelper.nowDT);
            _playerAffiliation = _event == null ? null : Profile.Live()?.FindAffiliation(_event.ID);
            _title.Text = _event?.Title ?? "NO EVENT";
            if (_event != null)
                ShowSides(_event);
            ShowTimes();
        }
        ShowEquipButton(FindOwnedMask() != null && !IsWearingMask());
    }

    public ScoreRow? FindRow(string? side) => Array.Find(_rows, row => row.Affiliate != null && row.Affiliate.Fealty == side);

    /// <summary>
    /// Null when the player has no side here, when the side requires no gear, or when he doesn't
    /// own that mask.
    /// </summary>
    public InventoryItem? FindOwnedMask() =>
        OwnRow?.Affiliate!.RequiredGear is { } gear ? Profile.Live()?.ownedMasks.FirstOrDefault(item => gear.Equals(item.commodity)) : null;

    public bool IsWearingMask() => OwnRow?.Affiliate!.RequiredGear is { } gear && gear.Equals(Profile.Live()?.mask?.commodity);

    public void ShowEquipButton(bool show) => _equipButtonRoot.Active = show;

    public void OnClickEquip()
    {
        // An unanswered sale may be of this very mask.
        if (IsWearingMask() || FindOwnedMask() is not { } mask || !OrderWait.MayOrder())
            return;
        Profile.SetThiefMask(mask);
        ShowEquipButton(false);
        // OwnRow can't be null here, since FindOwnedMask found the mask through it. The row is
        // redrawn because its sprite depends on the mask just put on.
        ShowMembership(OwnRow!);
    }

    public void OnClickCard()
    {
        if (OwnRow == null)
        {
            // A player without a side is sent to choose one if a choice is pending; otherwise the
            // click does nothing.
            if (Constants.IsAffiliationPending())
                Director.instance.Live()?.GoTo("choose_affiliation");
            return;
        }
        Core.instance.ShowModal(
            IsWearingMask()
                ? new ModalParams(ModalType.Status, ModalFeature.Ok, "COMPETE", "YOU'RE READY TO PARTICIPATE")
                : new ModalParams(
                    ModalType.Status,
                    ModalFeature.Yes | ModalFeature.No,
                    "COMPETE",
                    "WEAR YOUR TEAM MASK TO PARTICIPATE!",
                    OnPositveAction: OnClickEquip
                )
        );
    }

    protected override void OnEnable() => Initialise();

    /// <summary>An event may begin, come into force or end while the player looks on.</summary>
    protected override void OnStep()
    {
        if ((sinceCheck += Clock.Delta) < CHECK_SECONDS)
            return;
        // Subtracting keeps the remainder: 1.03 seconds leaves 0.03, so the checks hold their
        // pace.
        sinceCheck -= CHECK_SECONDS;
        if (Constants.loaded && _event != Constants.FindPromotedEvent(TimeHelper.nowDT))
            Initialise();
        else
            ShowTimes();
    }

    private static string DateLine(Constants.AffiliatedEvent contest) =>
        TextBible.instance.Live() is not { } texts ? ""
        : TimeHelper.nowDT <= contest.PromoteFrom ? $"begins: {texts.GetDate(contest.BeginsOn)}"
        : TimeHelper.nowDT <= contest.EndsOn ? $"ends: {FormatEnd(contest.EndsOn)}"
        : $"ended: {texts.GetDate(contest.EndsOn)}";

    private static string FormatEnd(DateTime end) =>
        TextHelper.FormatMoment(end, TimeHelper.nowDT, Constants.GameGlobals.minSeasonEndCountdownHours);

    /// <summary>
    /// Without a side the player is told to pick one. With one, 90 seconds before the start gives a
    /// countdown; from less than a second before it, and ever after, the short rule is shown.
    /// </summary>
    private string RuleOf(Constants.AffiliatedEvent contest) =>
        OwnRow == null ? Texts.Get("goals_text", "TEAM_PICK")
        : contest.BeginsOn - TimeHelper.nowDT is { TotalSeconds: >= 1 } wait
            ? Texts.Format("goals_text", "TEAM_BEGINS", TextHelper.FormatTimer(wait))
        : Texts.Get("goals_text", "TEAM_SHORT_RULE");

    private void ShowTimes()
    {
        _date.Text = _event == null ? "" : DateLine(_event);
        _rule.Live()?.Text = _event == null ? "" : RuleOf(_event);
    }

    private void ShowSides(Constants.AffiliatedEvent contest)
    {
        List<string> names = [];
        // Zip stops at the shorter list, so sides beyond the number of rows are neither shown nor
        // asked for.
        foreach ((ScoreRow row, Constants.Affiliation side) in _rows.Zip(contest.Affiliations.Values))
        {
            names.Add(side.Fealty);
            ConfigureRow(side, row);
        }
        // The sides are requested by name, and ApplyRanking matches the reply's ids against those
        // same names.
        Profile.Live()?.RetrieveMemberRankings(contest.ScoreTable!, names, OnRankingsRetrieved);
    }

    /// <summary>A side's last known score stays until the new one has come; before the first there is none to tell, not even 0.</summary>
    private void ConfigureRow(Constants.Affiliation side, ScoreRow row)
    {
        if (row.Affiliate != side)
            (row.Affiliate, row._score.Text) = (side, "");
        // Must follow the assignment of Affiliate, because OwnRow finds the player's row by it.
        ShowMembership(row);
        row._image.ShowSpriteIfAny(side.RequiredGear?.icon);
    }

    private void ShowMembership(ScoreRow row)
    {
        row._playerMembership.Object.Active = row == OwnRow;
        // The sprite is set on every row passed in, but shows only where the line above made it
        // active.
        row._playerMembership.Sprite = IsWearingMask() ? _maskEquipped : _maskUnequipped;
    }

    /// <summary>
    /// The reply arrives later, when this component may already be destroyed; the null check then
    /// keeps it from touching dead labels.
    /// </summary>
    private void OnRankingsRetrieved(string? error, string table, Dictionary<string, ParseNode> reply)
    {
        if (!string.IsNullOrEmpty(error))
        {
            Debug.LogError(error);
        }
        else if (this != null)
        {
            foreach (RankingPage.Row ranking in new RankingPage(reply).Rows)
                ApplyRanking(ranking);
        }
    }

    private void ApplyRanking(RankingPage.Row ranking)
    {
        // An id with no row is logged, but an empty id is skipped silently.
        if (FindRow(ranking.Id) is { } row)
            row._score.Text = Texts.Number(ranking.Score);
        else if (ranking.Id != "")
            Debug.LogErrorf("Could not find row for '{0}'", ranking.Id);
    }

    public sealed class ScoreRow
    {
        public required Image _image;
        public required Image _playerMembership;
        public required Label _score;
        public Constants.Affiliation? Affiliate;
    }
}
