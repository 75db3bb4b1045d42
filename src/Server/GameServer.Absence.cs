namespace Server;

// A broken line is back after a few seconds. Whoever stays away has left the game, and his clan mates must not wait for him.
public sealed partial class GameServer
{
    private const long TimeToReturn = 15 * TimeSpan.MillisecondsPerSecond;

    private readonly Dictionary<string, long> missed = [];

    private void Miss(Peer peer)
    {
        if (peer.Player is { } uid)
            missed[uid] = Now + TimeToReturn;
    }

    private void SeeOffTheMissed()
    {
        foreach ((string uid, long until) in missed)
        {
            if (Now < until)
                continue;
            missed.Remove(uid);
            if (!peers.Exists(peer => peer.Player == uid))
                RunJob("Seeing somebody off", records => SeeOff(records, uid));
        }
    }

    private static void SeeOff(Transaction records, string uid)
    {
        if (records.Find(RecordKey.User(uid)) is not { } player)
            return;
        OpenRounds.Abandon(records, player);
        ClanParty.Of(records, player)?.Remove(uid);
        Clan.Of(records, player)?.SetActivity(uid, Heist.Party.ACTIVITY_NONE);
    }
}
