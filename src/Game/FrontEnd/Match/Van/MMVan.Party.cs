/*
 * Handles the van for a party: following its start, showing the leader's controls and giving the
 * party up. The start can arrive through the leader's click, the OnStartReceived event or
 * PerformInvoke, and each path ends in OnPartyStarted, which asks for the match. Until then, a
 * profile update can lead to AbandonParty, which leaves the screen. The flags partyStarted and
 * partyCancelled record which of these has happened.
 */
namespace FE;

public sealed partial class MMVan
{
    /// <summary>The leader's.</summary>
    public SceneObject startButton = null!;
    public SceneObject bottomBar = null!;
    public VanChat vanChat = null!;

    private readonly PartyWait wait = new();
    private bool isPartyMode;
    private bool partyStarted;
    private bool partyCancelled;

    private static Party party => PlayerProfile.instance.Party;

    public void OnStartClick()
    {
        if (!party.inParty)
        {
            Debug.LogWarning("Attempt to start game when not in party");
            PartyNotices.Tell("PARTY_YOU_LEFT");
            return;
        }
        // An action still pending makes further clicks do nothing.
        if (party.pendingAction != Party.PendingAction.None)
            return;

        startButton.Active = bottomBar.Active = false;
        party.StartGame(success =>
        {
            // The reply may come after the screen has been destroyed.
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

        // Must run before kickedFromClan is read on the next line.
        profile.CheckIfKickedFromClan();
        if (profile.kickedFromClan || PartyWait.HasQuietLeader(profile))
            AbandonParty();
    }

    private void FollowParty()
    {
        party.OnStartReceived += OnPartyStarted;
        RefreshPartySeating();
    }

    private void UnfollowParty() => party.OnStartReceived -= OnPartyStarted;

    private void LeavePartyTalk()
    {
        vanChat.LeaveChat();
        UnfollowParty();
    }

    /// <summary>
    /// Members seated before the screen subscribed raised no event for it, so they are replayed as
    /// arrivals.
    /// </summary>
    private void RefreshPartySeating()
    {
        foreach ((MatchPersona member, int seat) in seating?.SeatedPartyMembers() ?? [])
            OnPersonaAdded(member, seat);
    }

    /// <summary>
    /// PerformInvoke calls this before OnPartyStarted, which hides the same controls; in reverse
    /// order they would come back after the start.
    /// </summary>
    private void ShowPartyControls()
    {
        vanChat.Object.Active = isPartyMode;
        startButton.Active = isPartyMode && Party.LeaderOf(Matchmaking.partyID) == PlayerProfile.instance.publicID;
        bottomBar.Active = isPartyMode && !wasPartyStartedInEquip;
        if (isPartyMode)
            vanChat.JoinChat();
    }

    private void OnPartyStarted()
    {
        // From here on, profile updates no longer give the party up.
        partyStarted = true;
        startButton.Active = bottomBar.Active = vanChat.Object.Active = false;
        // Unsubscribed so that a later start event does not request the match again.
        party.OnStartReceived -= OnPartyStarted;
        PlayerProfile.instance.SetActivity(isThief ? Party.ACTIVITY_THIEVING : Party.ACTIVITY_SNIPING);
        RequestMatch();
        PlayPrologue();
    }

    private void AbandonParty()
    {
        // OnNetworkError sets partyCancelled before calling, which selects the connection error
        // over the usual waiting notice.
        ModalParams waiting = partyCancelled
            ? new ModalParams(ModalType.Error, Title: Text("ERROR_TITLE"), Message: Text("CONNECTION_LOST"))
            : PartyNotices.Communicating;
        wait.Abandon(waiting, () =>
        {
            PartyNotices.Tell("PARTY_DISBANDED");
            // The notice is given even if the screen is gone, but only a living screen may
            // navigate.
            if (IsAlive)
                GoBack(ignoreModals: true, states: 2);
        });
    }
}
