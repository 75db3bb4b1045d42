namespace FE;

/// <summary>A party's wait on one screen: it tells the others that the player is still there, and is given up once.</summary>
internal sealed class PartyWait
{
    private bool isAbandoning;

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
        return !profile.Party.isDeserted || Director.instance.Live() is not { isChangingScreen: false };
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
