using static Heist.PlayerProfile.ClanMemberActivity;

namespace FE;

/// <summary>A party's wait on one screen: it tells the others that the player is still there, and is given up once.</summary>
internal sealed class PartyWait
{
    private float sinceActivity = ACTIVITY_REFRESH_TIMEOUT;
    private bool isAbandoning;

    /// <summary>In the van a leader who has gone quiet ends the party, be it the player himself; a missing record does not.</summary>
    public static bool HasQuietLeader(PlayerProfile profile) =>
        Party.LeaderOf(profile.Party.partyID) is { } leader && !IsAround(profile, leader);

    /// <summary>In the stores a missing record ends the party; the player's own never goes quiet.</summary>
    public static bool HasNoLeader(PlayerProfile profile) =>
        Party.LeaderOf(profile.Party.partyID) is not { } leader || (leader != profile.publicID && !IsAround(profile, leader));

    public void Begin() => sinceActivity = 0;

    public void Step(UiScreen screen)
    {
        if ((sinceActivity += Clock.Delta) < ACTIVITY_REFRESH_TIMEOUT)
            return;
        sinceActivity -= ACTIVITY_REFRESH_TIMEOUT;
        PlayerProfile.instance.Party.RefreshActivity();
        screen.OnPlayerProfileUpdated(PlayerProfile.instance);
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
