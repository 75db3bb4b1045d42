/*
 * Builds the member list and keeps the selection and the quick-join buttons in line with it.
 * OnClanMemberResponse sorts the members, refills the rows, restores the selection by player ID
 * and rebuilds quickHeistIDs, into which OnQuickPartyJoin indexes. A row belongs to a place and
 * not to a player, so selectedMember must be found anew at each refill.
 */
namespace Heist;

// The list of members and their parties. Rows are kept and filled anew; the selection follows its player.
public sealed partial class ClanProfileTab
{
    public SceneObject memberContent = null!;
    public SceneObject gettingMembers = null!;
    public ClanMemberEntry rowTemplate = null!;
    public Button[] quickHeists = [];
    public SceneObject[] quickHeistFlash = [];
    public UISpotEffectOnCue positiveButtonCue = null!;
    public UISpotEffectOnCue negativeButtonCue = null!;

    private readonly List<ClanMemberEntry> rows = [];
    private ClanMemberEntry? selectedMember;

    /// <summary>The parties that have a seat free, in the order of their leaders' rows.</summary>
    public List<string> quickHeistIDs { get; set; } = [];

    public void OnClanMemberResponse()
    {
        if (!IsAlive)
            return;

        Dictionary<int, PlayerPublicProfile> known = Profile.clanMemberProfiles ?? [];
        (bool, int, int) Standing(int id) => (known.TryGetValue(id, out PlayerPublicProfile member), member.Score, id);
        // Sorts the profile's own list in place, descending: known profiles first, then the higher
        // score, then the higher ID. With 9 and 7 both at 50 and 3 unknown, the order is 9, 7, 3.
        // The ID settles ties, since List.Sort is not stable.
        Profile.clanMembers.Sort((one, other) => Standing(other).CompareTo(Standing(one)));

        int? selectedID = selectedMember.Live()?.member.PlayerID;
        gettingMembers.Active = false;
        // Must be null before the rows are filled: OnSelectMember toggles, and a row still held as
        // selected would be deselected instead.
        selectedMember = null;
        quickHeistIDs = [];
        int shown = 0;
        // Members whose profile is not known get no row, though the count below includes them.
        foreach (int id in Profile.clanMembers.Where(known.ContainsKey))
            ShowRow(shown++, known[id], isSelected: id == selectedID);
        HideRowsFrom(shown);
        clanChangeMembership.Follow(selectedMember);

        clanNumMembers.Text = ClanTexts.MemberCount(Profile.clanMembers.Count);
        foreach ((int index, SceneObject flash) in quickHeistFlash.Index())
            flash.Active = index < quickHeistIDs.Count;
    }

    public void OnSelectMember(ClanMemberEntry entry)
    {
        selectedMember.Live()?.OnSelect(false);
        selectedMember = entry == selectedMember ? null : entry;
        selectedMember.Live()?.OnSelect(true);
    }

    public void OnKickedFromClan() => (selectedMember, quickHeistIDs) = (null, []);

    public void OnMemberJoinPartyClick()
    {
        if (selectedMember != null)
            clanInspect.OnJoinParty(selectedMember.party.partyID, reset: false);
    }

    public void OnQuickPartyJoin(int index)
    {
        // An index past the end gives null, which plays the negative cue and makes OnJoinParty
        // return at once.
        string? partyID = quickHeistIDs.ElementAtOrDefault(index);
        (partyID != null ? positiveButtonCue : negativeButtonCue).CueWithName("onClick");
        clanInspect.OnJoinParty(partyID, reset: false);
    }

    private void ShowRow(int place, PlayerPublicProfile member, bool isSelected)
    {
        // Places rise from 0 without gaps, so at most one row is missing and a single clone is
        // enough.
        if (place == rows.Count)
            rows.Add(rowTemplate.Object.Clone(memberContent).Get<ClanMemberEntry>()!);

        ClanMemberEntry row = rows[place];
        row.Object.Active = true;
        row.Configure(member);
        if (isSelected)
            OnSelectMember(row);
        if (row.inParty && row.isPartyOwner && !row.isPartyFull)
            quickHeistIDs.Add(row.party.partyID);
    }

    private void HideRowsFrom(int place)
    {
        foreach (ClanMemberEntry row in rows.Skip(place))
            row.Object.Active = false;
    }
}
