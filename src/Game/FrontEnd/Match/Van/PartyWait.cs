namespace FE;

/// <summary>A party's wait on one screen: it tells the others that the player is still there, and is given up once.</summary>
internal sealed class PartyWait
{
    private bool isAbandoning;

    /// <summary>The round has been started without the player, and he has not been sent to the van yet.</summary>
    public static bool IsOver => PlayerProfile.instance.Party.isCalling && !MMVan.wasPartyStartedInEquip && IsAtRest;

    /// <summary>What befalls the party while the player is between two screens must wait: the director would not hear it.</summary>
    private static bool IsAtRest => Director.instance.Live() is { isChangingScreen: false };

    /// <summary>In the van a leader who has gone quiet ends the party, be it the player himself; a missing record does not.</summary>
    public static bool HasQuietLeader(PlayerProfile profile) =>
        Party.LeaderOf(profile.Party.partyID) is { } leader && !IsAround(profile, leader);

    /// <summary>In the stores a missing record ends the party; the player's own never goes quiet.</summary>
    public static bool HasNoLeader(PlayerProfile profile) =>
        Party.LeaderOf(profile.Party.partyID) is not { } leader || (leader != profile.publicID && !IsAround(profile, leader));

    /// <summary>False when there is nothing left to wait for, be it that the leader went while the screen before this one was open.</summary>
    public bool Step(UiScreen screen)
    {
        PlayerProfile profile = PlayerProfile.instance;
        if (profile.IsActivityDue)
        {
            profile.Party.RefreshActivity();
            screen.OnPlayerProfileUpdated(profile);
        }
        return !profile.Party.isDeserted || !IsAtRest;
    }

    public void Abandon(ModalParams waiting, Action then)
    {
        if (isAbandoning)
            return;
        isAbandoning = true;
        PartyNotices.Leave(waiting, () =>
        {
            isAbandoning = false;
            then();
        });
    }

    private static bool IsAround(PlayerProfile profile, string member) =>
        profile.ClanMemberActivities.TryGetValue(member, out PlayerProfile.ClanMemberActivity activity) && activity.isActiveOrHeistStarted;
}
