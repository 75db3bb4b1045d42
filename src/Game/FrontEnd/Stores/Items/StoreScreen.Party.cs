/*
 * Keeps a party going while its members wait on a store screen, and ends it when it cannot go on.
 * A profile update and the wait's step in OnStep can both lead to AbandonParty, which ends in an
 * event to the Director. Leaving the screen goes through LeavePartyUnlessKept instead, and the
 * start of the round through OnStartedReceivedFromParty, which sets the flag that keeps the party
 * from being left.
 */
namespace FE;

public abstract partial class StoreScreen
{
    private readonly PartyWait wait = new();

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
        if (profile.kickedFromClan || PartyWait.HasNoLeader(profile))
            AbandonParty();
    }

    public void UpdatePartyEquipment()
    {
        if (!inParty)
            return;
        PartyNotices.WhenFree(free =>
        {
            // Tested again, because the test above only holds for the moment of the call.
            if (free.inParty)
                free.UpdateEquipped();
        });
    }

    public void AbandonParty() => wait.Abandon(PartyNotices.Communicating, () =>
        {
            if (PlayerProfile.instance.inClan)
                PartyNotices.Tell("PARTY_DISBANDED", RaiseAbandoned);
            else
                RaiseAbandoned();
        });

    private void RaiseAbandoned()
    {
        if (!isDismissing)
            Director.instance.Live()?.OnEvent(Noteable.AbandonParty);
    }

    private void LeavePartyUnlessKept()
    {
        // PerformInvoke clears both flags, so a value left over from an earlier screen does not
        // keep the party.
        if (!inParty || MMVan.wasPartyStartedInEquip || Matchmaking.stayInPartyOnTransition)
            return;
        Core.instance.ShowCommunicatingModal();
        PartyNotices.WhenFree(free =>
            free.LeaveParty(_ =>
            {
                Core.instance.DismissCommunicatingModal();
                PartyNotices.Tell("PARTY_YOU_LEFT");
            })
        );
    }

    private void OnStartedReceivedFromParty()
    {
        if (eventListener == null)
            return;
        // Set before the event goes out, so that a dismissal it leads to finds the party kept.
        MMVan.isStarted = MMVan.wasPartyStartedInEquip = true;
        UpdatePartyEquipment();
        eventListener.OnEvent(Noteable.ThiefReady);
    }
}
