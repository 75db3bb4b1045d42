namespace FE;

public sealed partial class MMVan
{
    private const float REFRESH_TIMEOUT = 240;

    /// <summary>The leader's.</summary>
    public SceneObject startButton = null!;
    public SceneObject bottomBar = null!;
    public VanChat vanChat = null!;

    private bool isPartyMode;
    private bool partyStarted;
    private bool partyCancelled;
    private bool isAbandoning;
    private float accRefreshActivity = REFRESH_TIMEOUT;

    private static Party party => PlayerProfile.instance.Party;

    public void OnStartClick()
    {
        if (!party.inParty)
        {
            Debug.LogWarning("Attempt to start game when not in party");
            PartyNotices.Tell("PARTY_YOU_LEFT");
            return;
        }
        if (party.pendingAction != Party.PendingAction.None)
            return;

        startButton.Active = bottomBar.Active = false;
        party.StartGame(success =>
        {
            if (!IsAlive)
                return;
            if (success)
            {
                OnPartyStarted();
                return;
            }

            // Back is swallowed while the bar is away.
            bottomBar.Active = true;
            OnBackClick();
        });
        if (!wasPartyStartedInEquip && !isPartyMode)
            hinting = StartRoutine(ShowHints(0));
    }

    /// <summary>A party that has not started is given up when the player has left the clan or its leader has gone quiet.</summary>
    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        base.OnPlayerProfileUpdated(profile);
        if (!isPartyMode || !party.inParty || partyStarted)
            return;

        profile.CheckIfKickedFromClan();
        if (profile.kickedFromClan || (LeaderOf(party.partyID) is { } leader && !IsAround(leader)))
            AbandonParty();

        bool IsAround(string member) =>
            profile.ClanMemberActivities.TryGetValue(member, out var activity) && activity.isActiveOrHeistStarted;
    }

    private static string? LeaderOf(string? partyID) =>
        PlayerProfile.instance.PartiesByID.TryGetValue(partyID ?? "", out var record) ? record.creatorID : null;

    private void FollowParty()
    {
        party.OnStartReceived += OnPartyStarted;
        party.OnMemberLeft += OnMemberLeft;
        RefreshPartySeating();
    }

    private void UnfollowParty()
    {
        party.OnStartReceived -= OnPartyStarted;
        party.OnMemberLeft -= OnMemberLeft;
    }

    private void LeavePartyTalk()
    {
        vanChat.LeaveChat();
        UnfollowParty();
    }

    private void RefreshPartySeating()
    {
        foreach ((MatchPersona member, int seat) in seating?.SeatedPartyMembers() ?? [])
            OnPersonaAdded(member, seat);
    }

    private void ShowPartyControls()
    {
        vanChat.Object.Active = isPartyMode;
        startButton.Active = isPartyMode && LeaderOf(Matchmaking.partyID) == PlayerProfile.instance.publicID;
        bottomBar.Active = isPartyMode && !wasPartyStartedInEquip;
        if (isPartyMode)
            vanChat.JoinChat();
    }

    private void OnPartyStarted()
    {
        partyStarted = true;
        startButton.Active = bottomBar.Active = vanChat.Object.Active = false;
        party.OnStartReceived -= OnPartyStarted;
        PlayerProfile.instance.SetActivity(isThief ? Party.ACTIVITY_THIEVING : Party.ACTIVITY_SNIPING);
        RequestMatch();
        PlayPrologue();
    }

    private void OnMemberLeft(string id)
    {
        if (id != PlayerProfile.instance.publicID && id == LeaderOf(party.partyID))
            AbandonParty();
    }

    /// <summary>The others take a member whose activity has gone stale for gone.</summary>
    private void RefreshActivity()
    {
        if ((accRefreshActivity += Clock.Delta) < REFRESH_TIMEOUT)
            return;
        PlayerProfile profile = PlayerProfile.instance;
        profile.SetActivity(party.isPartyLeader(profile.publicID) ? Party.ACTIVITY_LEADING_PARTY : Party.ACTIVITY_IN_PARTY);
        accRefreshActivity -= REFRESH_TIMEOUT;
        OnPlayerProfileUpdated(profile);
    }

    private void AbandonParty()
    {
        if (isAbandoning)
            return;
        isAbandoning = true;
        ModalParams waiting = partyCancelled
            ? new ModalParams(ModalType.Error, Title: Text("ERROR_TITLE"), Message: Text("CONNECTION_LOST"))
            : PartyNotices.Communicating;
        PartyNotices.Leave(waiting, "PARTY_DISBANDED", () =>
        {
            isAbandoning = false;
            if (IsAlive)
                GoBack(ignoreModals: true, states: 2);
        });
    }
}
