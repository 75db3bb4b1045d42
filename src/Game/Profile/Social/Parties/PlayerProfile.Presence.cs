/*
 * Keeps what each clan member was last doing and which parties are open, and turns a report that a
 * known member leads a party into an invitation. LoadClanMember stores the activity and calls
 * OfferParty, which checks the party against the dictionaries that AddParty and DeleteParty
 * maintain and shows a popup. A yes goes through JoinPartyOf into the party; a no silences that
 * leader for a while. The player's own activity goes into his member section.
 */
using FE;

namespace Heist;

// What the members of the clan are doing, and the parties that they lead.
public sealed partial class PlayerProfile
{
    /// <summary>
    /// 240 s times 1,000 gives 240,000 ms, a minute short of the 300,000 after which an activity
    /// has timed out. A declined leader is held back for the same span.
    /// </summary>
    private const long ActivityPause = (long)ClanMemberActivity.ACTIVITY_REFRESH_TIMEOUT * TimeSpan.MillisecondsPerSecond;

    // By leader, when the player has said no. He may say without end that he leads a party, and open one after the other.
    private readonly Dictionary<int, long> declinedLeaders = [];

    /// <summary>
    /// Built on first read, and only then does it look for its dataset: read before Meta has
    /// started, it keeps null for good.
    /// </summary>
    public Party Party
    {
        get => field ??= new Party();
        private set;
    }

    public bool inParty => Party.inParty;

    /// <summary>By public id. An entry is never removed; it grows stale.</summary>
    public Dictionary<string, ClanMemberActivity> ClanMemberActivities { get; } = [];
    public Dictionary<string, PartyData> PartiesByCreator { get; } = [];
    public Dictionary<string, PartyData> PartiesByID { get; } = [];

    /// <summary>The clan would soon take the player for gone.</summary>
    public bool IsActivityDue =>
        OwnMemberSection is { } own && Countdown.Left(own.Long("activity_ts") + ActivityPause - TimeHelper.now, ActivityPause) <= 0;

    public string GetActivity() => OwnMemberSection?.Text("activity") ?? "";

    public void SetActivity(string activity)
    {
        OwnMemberSection?.Set("activity", activity);
        // Written even when the activity is unchanged, since the fresh time is what keeps it from
        // timing out.
        OwnMemberSection?.Set("activity_ts", TimeHelper.now);
    }

    public bool PartyIsJoinable(string? partyID) =>
        PartiesByID.TryGetValue(partyID ?? "", out PartyData party)
        && party.userCount is > 0 and < MAX_PLAYERS_PER_PARTY
        && ClanMemberActivities.GetValueOrDefault(party.creatorID).canJoin;

    public void LoadClanMember(DataSection ds)
    {
        if (ds.Text("uid") is not { } uid || !Cells.TryInt(uid, out int id) || ds.Text("activity") is not { } activity)
            return;
        // Stored before any offer, because PartyIsJoinable reads the leader's activity from here.
        ClanMemberActivities[uid] = new ClanMemberActivity(ds.Long("activity_ts"), activity);
        if (!clanMembers.Contains(id))
        {
            // A member seen for the first time brings no offer, even if he leads a party; his next
            // report can.
            clanMembers.Add(id);
            clanDirty = true;
        }
        else if (activity == Party.ACTIVITY_LEADING_PARTY && IsFreeForAParty())
        {
            OfferParty(id);
        }
    }

    public void AddParty(DataSection ds)
    {
        var party = new PartyData(ds.Int("userCount"), ds.Text("globalID", ""), ds.Text("creatorID", ""));
        // A leader's new party replaces his old one under his id, while the old one stays in
        // PartiesByID until it is deleted.
        PartiesByCreator[party.creatorID] = PartiesByID[party.partyID] = party;
    }

    public void DeleteParty(DataSection ds)
    {
        string partyID = ds.Text("globalID", "");
        string creatorID = ds.Text("creatorID", "");
        PartiesByID.Remove(partyID);
        // The batch that closes a party may have brought its leader's next one already.
        if (PartiesByCreator.GetValueOrDefault(creatorID).partyID == partyID)
            PartiesByCreator.Remove(creatorID);
    }

    private bool IsFreeForAParty() => clanLoaded && GetActivity() == Party.ACTIVITY_ONLINE && !inParty;

    private void OfferParty(int leaderID)
    {
        if (clanMemberProfiles == null || !clanMemberProfiles.TryGetValue(leaderID, out PlayerPublicProfile leader))
            return;
        string? party = PartiesByCreator.GetValueOrDefault($"{leaderID}").partyID;
        if (!PartyIsJoinable(party))
            return;
        // A leader who was never declined gives 0, so his pause is long over.
        long declined = declinedLeaders.GetValueOrDefault(leaderID);
        if (Countdown.Left(declined + ActivityPause - TimeHelper.now, ActivityPause) > 0)
            return;
        Core.instance.Live()
            ?.ShowClanPopup(
                new Core.ClanPopupInfo(
                    Core.ClanPopupInfo.Mode.HEIST,
                    leader.Nickname,
                    $"mask_{leader.MaskID}",
                    onPositive: () => JoinPartyOf(leaderID),
                    onNegative: () => declinedLeaders[leaderID] = TimeHelper.now,
                    party: party
                )
            );
    }

    private void JoinPartyOf(int leaderID)
    {
        // Looked up anew, since the leader may have closed his party or opened another while the
        // popup stood.
        if (!PartiesByCreator.TryGetValue($"{leaderID}", out PartyData party) || Core.instance.Live() is not { } core)
            return;
        core.ShowCommunicatingModal();
        core.OnJoinParty(party.partyID, false, success =>
        {
            core.DismissCommunicatingModal();
            if (!success)
                return;
            Matchmaking.stayInPartyOnTransition = true;
            core.EnterParty();
        });
    }

    /// <summary>A party that a member of the clan leads.</summary>
    public readonly record struct PartyData(int userCount, string partyID, string creatorID);
}
