namespace FE;

// A clan's notices wait while the player is busy, and come out one at a time.
public sealed partial class Core
{
    public readonly Queue<ClanPopupInfo> clanInfoQueue = [];
    public ClanInfoPopup clanInfoPopup = null!;

    private Party.JoinCallback? onJoinCallback;

    public bool canShowClanPopup => isFreeForClanPopup && PlayerProfile.instance.clanLoaded;

    /// <summary>Also for a player who has no clan yet.</summary>
    public bool isFreeForClanPopup =>
        ready
        && PlayerProfile.instance != null
        && Director.instance.Live() is { IsFaded: false } director
        && director.CanShowClanPopup()
        && !clanInfoPopup.isShowing
        && !TutorialScreen.IsRunningScreen()
        && !isScreenCovered;

    public void ShowClanPopup(ClanPopupInfo info)
    {
        if (info.party != null && (clanInfoPopup.Asks(info.party) || clanInfoQueue.Any(waiting => waiting.party == info.party)))
            return;
        clanInfoQueue.Enqueue(info);
        PumpClanPopupQueue();
    }

    public void PumpClanPopupQueue()
    {
        while (canShowClanPopup && clanInfoQueue.TryDequeue(out ClanPopupInfo info))
        {
            if (info.isOutdated)
                continue;
            clanInfoPopup.Object.Active = true;
            clanInfoPopup.Configure(info, OnClanInfoPopupHidden);
            clanInfoPopup.Show();
            return;
        }
    }

    public void OnClanInfoPopupHidden() => PumpClanPopupQueue();

    public void HideClanPopup() => clanInfoPopup.Hide();

    public void CancelAllClanInfoPopups()
    {
        clanInfoQueue.Clear();
        HideClanPopup();
    }

    public void OnJoinParty(string? id, bool reset, Party.JoinCallback? callback)
    {
        if (string.IsNullOrEmpty(id))
            return;

        // An invitation may come while he is about to play in another role, or for practice. Should it lead nowhere, he still is.
        (GameRole role, bool isSolo) = (Matchmaking.matchRole, Matchmaking.soloMode);
        onJoinCallback = joined =>
        {
            if (!joined)
                (Matchmaking.matchRole, Matchmaking.soloMode) = (role, isSolo);
            callback?.Invoke(joined);
        };
        Matchmaking.partyID = id;
        Matchmaking.matchRole = GameRole.Thief;
        Matchmaking.soloMode = false;
        Director.instance.Live()?.OnEvent(Noteable.CreatingOrJoiningParty);
        StartRoutine(JoinPartyWhenIdle(id, reset));
    }

    /// <summary>Takes a new member to the party's screen, also when the answer has come during a change of screen.</summary>
    internal void EnterParty() => StartRoutine(EnterPartyAtRest());

    /// <summary>Were the event dropped, he would roam the menus as a member, and take the party's seats into his next round.</summary>
    private static IEnumerator EnterPartyAtRest()
    {
        while (Director.instance.Live() is { isChangingScreen: true })
            yield return null;
        if (PlayerProfile.instance.inParty)
            Director.instance.Live()?.OnEvent(Noteable.CreateOrJoinParty);
    }

    private IEnumerator JoinPartyWhenIdle(string id, bool reset)
    {
        while (PlayerProfile.instance.Party.pendingAction != Party.PendingAction.None)
            yield return null;
        FinishJoinParty(id, reset);
    }

    private void FinishJoinParty(string id, bool reset)
    {
        PlayerProfile profile = PlayerProfile.instance;
        if (profile.Party.inParty)
        {
            Debug.LogError("JoinParty: already in party");
            onJoinCallback?.Invoke(false);
            return;
        }
        profile.Party.JoinParty(id, reset, MatchPersona.GetLocalPersona(Matchmaking.matchRole, -1), joined =>
            onJoinCallback?.Invoke(joined)
        );
        MetaAnalytics.OnJoinClanParty(profile.clanID, id);
    }

    /// <summary>One notice. It shows the sender's mask or, without one, the motif, pattern and colour of his clan's badge.</summary>
    /// <param name="party">To which an invitation leads.</param>
    public record struct ClanPopupInfo(
        ClanPopupInfo.Mode mode,
        string fromName,
        string? fromMask = null,
        int[]? fromClanBadge = null,
        Action? onPositive = null,
        Action? onNegative = null,
        string? party = null
    )
    {
        /// <summary>An invitation holds as long as there is a seat, and the player has none.</summary>
        public readonly bool isOutdated =>
            mode == Mode.HEIST
            && PlayerProfile.instance is var player
            && (!player.inClan || player.inParty || (party != null && !player.PartyIsJoinable(party)));

        public enum Mode
        {
            GIFT,

            /// <summary>An invitation to a party.</summary>
            HEIST,
            CLAN,
            CLAN_JOIN_GIFT,
        }
    }
}
