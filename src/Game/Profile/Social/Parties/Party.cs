using FE;

namespace Heist;

/// <summary>The player's place in a party: up to four of a clan who wait in the van and enter a round together. This file mirrors its record.</summary>
public sealed partial class Party
{
    public const string ACTIVITY_NONE = "";
    public const string ACTIVITY_ONLINE = "ACTIVITY_ONLINE";
    public const string ACTIVITY_IN_PARTY = "ACTIVITY_IN_PARTY";
    public const string ACTIVITY_LEADING_PARTY = "ACTIVITY_LEADING_PARTY";
    public const string ACTIVITY_THIEVING = "ACTIVITY_THIEVING";
    public const string ACTIVITY_SNIPING = "ACTIVITY_SNIPING";
    public const string ClanMemberPrefix = "member";
    public const string ProfileSection = "profile";

    // None in a game without a server.
    private readonly Dataset? _partyData = Meta.Instance.Live() is { Started: true } meta ? meta.FindDataSet(Meta.PARTY_DATA) : null;
    private int _startedCode;
    private bool leftPartyOnPurpose;
    private int lostTouchNotice;

    /// <summary>Raised again whenever the member's record changes.</summary>
    public event Action<string, Dictionary<string, string>>? OnMemberJoined;
    public event Action<string>? OnMemberLeft;
    public event Action? OnPartyUpdated;

    /// <summary>Another member has started the round. May be raised more than once.</summary>
    public event Action? OnStartReceived;

    /// <summary>The persona of each member, by public id.</summary>
    public Dictionary<string, Dictionary<string, string>> Members { get; private set; } = [];
    public int UserCount { get; private set; }

    /// <summary>The party's number inside the clan.</summary>
    public int innerID { get; private set; }
    public string? partyID { get; private set; }
    public RoomRegion RegionCode { get; private set; }

    public Dataset? partyData => _partyData.Live() is { ready: true } ? _partyData : null;
    public bool started => _startedCode > 0;
    public bool inParty => !string.IsNullOrEmpty(partyID);

    /// <summary>Another member has started the round, and the player belongs in the van.</summary>
    public bool isCalling => inParty && started && _startedCode != Player.PublicIdAsInt;

    /// <summary>Its leader or the player is no longer in it, so it will never start.</summary>
    public bool isDeserted =>
        inParty
        && pendingAction == PendingAction.None
        && !(Members.ContainsKey(Player.publicID) && (LeaderOf(partyID) is not { } leader || Members.ContainsKey(leader)));

    private static PlayerProfile Player => PlayerProfile.instance;

    /// <summary>None while the clan has no record of the party.</summary>
    public static string? LeaderOf(string? partyID) => Player.PartiesByID.GetValueOrDefault(partyID ?? "").creatorID;

    public bool isPartyLeader(string? userID) => inParty && LeaderOf(partyID) is { } leader && leader == userID;

    public void OnDestroy() => _partyData.Live()?.Unsubscribe(OnPartySectionChange);

    public void OnPartySectionChange(SectionChange change, DataSection ds)
    {
        switch (change, ds)
        {
            case (SectionChange.Modified, { type: ClanMemberPrefix }):
                AddPartyMember(ds);
                break;
            case (SectionChange.Modified, { id: ProfileSection }):
                LoadPartyProfile(ds);
                break;
            case (SectionChange.Deleted, { type: ClanMemberPrefix }):
                RemovePartyMember(ds);
                break;
        }
    }

    private void AddPartyMember(DataSection ds)
    {
        if (ds.Text("uid") is not { Length: > 0 } uid)
        {
            Debug.LogError("AddPartyMember: userID is invalid");
            return;
        }
        Dictionary<string, string> persona = [];
        ds.Get("dataJSON", persona);
        Members[uid] = persona;
        OnMemberJoined?.Invoke(uid, persona);
    }

    private void RemovePartyMember(DataSection ds)
    {
        if (ds.Text("uid") is not { Length: > 0 } uid)
        {
            Debug.LogError("RemovePartyMember: userID is invalid");
            return;
        }
        Members.Remove(uid);
        OnMemberLeft?.Invoke(uid);
        if (uid != Player.publicID)
            return;

        if (!leftPartyOnPurpose)
        {
            string message = Texts.Get("general_text", "PARTY_DISCONNECTED");
            Core.instance.Live()
                ?.ShowSmallModal(
                    ref lostTouchNotice,
                    new ModalParams(ModalType.Status, ModalFeature.Ok | ModalFeature.TitleError, Message: message)
                );
        }
        leftPartyOnPurpose = false;
    }

    private void LoadPartyProfile(DataSection ds)
    {
        UserCount = ds.Int("userCount");
        int start = ds.Int("start");
        if (start != 0 && start != Player.PublicIdAsInt && inParty)
            OnStartReceived?.Invoke();
        _startedCode = start;
        innerID = ds.Int("innerID");
        RegionCode = (RoomRegion)ds.Int("region");
        OnPartyUpdated?.Invoke();
    }
}
