namespace FE;

public abstract partial class StoreScreen
{
    private const float REFRESH_TIMEOUT = 240;

    private float accRefreshActivity = REFRESH_TIMEOUT;
    private int _leftPartyModal;
    private int _abandonPartyModal;
    private bool isAbandoning;

    /// <summary>None without a profile.</summary>
    protected static Party? party => PlayerProfile.instance.Live()?.Party;

    protected static bool inParty => party is { inParty: true };

    /// <summary>A party is given up when the player has left the clan, its record has gone or its leader has gone quiet.</summary>
    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        base.OnPlayerProfileUpdated(profile);
        if (!inParty)
            return;
        profile.CheckIfKickedFromClan();
        if (profile.kickedFromClan || !HasLeader(profile))
            AbandonParty();
    }

    public void UpdatePartyEquipment()
    {
        if (!inParty)
            return;
        PartyNotices.WhenFree(free =>
        {
            if (free.inParty)
                free.UpdateEquipped();
        });
    }

    public void AbandonParty()
    {
        if (isAbandoning)
            return;
        isAbandoning = true;
        int waiting = 0;
        Core.instance.ShowModal(ref waiting, PartyNotices.Communicating);
        LeaveParty(() =>
        {
            isAbandoning = false;
            Core.instance.DismissModal(ref waiting);
            if (PlayerProfile.instance.inClan)
                Tell(ref _abandonPartyModal, "PARTY_DISBANDED_TITLE", "PARTY_DISBANDED_MESSAGE", RaiseAbandoned);
            else
                RaiseAbandoned();
        });
    }

    private static bool HasLeader(PlayerProfile profile) =>
        profile.PartiesByID.TryGetValue(profile.Party.partyID!, out PlayerProfile.PartyData record)
        && (
            record.creatorID == profile.publicID
            || (profile.ClanMemberActivities.TryGetValue(record.creatorID, out var leader) && leader.isActiveOrHeistStarted)
        );

    private static void LeaveParty(Action then) => PartyNotices.WhenFree(free => free.LeaveParty(_ => then()));

    private static void Tell(ref int handle, string titleKey, string messageKey, Action? onOk = null) =>
        Core.instance.ShowSmallModal(
            ref handle,
            new ModalParams(
                ModalType.Message,
                ModalFeature.Ok,
                TextHelper.GetGeneralText(titleKey),
                TextHelper.GetGeneralText(messageKey),
                OnPositveAction: onOk
            )
        );

    private void RaiseAbandoned()
    {
        if (!isDismissing)
            Director.instance.Live()?.OnEvent(Noteable.AbandonParty);
    }

    private void FollowParty()
    {
        MMVan.wasPartyStartedInEquip = false;
        accRefreshActivity = 0;
        party?.OnStartReceived += OnStartedReceivedFromParty;
        Matchmaking.stayInPartyOnTransition = false;
    }

    private void UnfollowParty() => party?.OnStartReceived -= OnStartedReceivedFromParty;

    private void LeavePartyUnlessKept()
    {
        if (!inParty || MMVan.wasPartyStartedInEquip || Matchmaking.stayInPartyOnTransition)
            return;
        Core.instance.ShowCommunicatingModal();
        LeaveParty(() =>
        {
            Core.instance.DismissCommunicatingModal();
            Tell(ref _leftPartyModal, "PARTY_YOU_LEFT_TITLE", "PARTY_YOU_LEFT_MESSAGE");
        });
    }

    private void OnStartedReceivedFromParty()
    {
        UnfollowParty();
        if (eventListener == null)
            return;
        MMVan.isStarted = MMVan.wasPartyStartedInEquip = true;
        UpdatePartyEquipment();
        eventListener.OnEvent(Noteable.ThiefReady);
    }

    /// <summary>The others take a member whose activity has gone stale for gone.</summary>
    private void RefreshActivity()
    {
        if (!inParty || (accRefreshActivity += Clock.Delta) < REFRESH_TIMEOUT)
            return;
        PlayerProfile profile = PlayerProfile.instance;
        profile.SetActivity(profile.Party.isPartyLeader(profile.publicID) ? Party.ACTIVITY_LEADING_PARTY : Party.ACTIVITY_IN_PARTY);
        accRefreshActivity -= REFRESH_TIMEOUT;
        OnPlayerProfileUpdated(profile);
    }
}
