/*
 * StepPings counts down to a sweep of the other peers, which first looks for silent ones and then
 * pings one peer a step. The pinged peer takes the value as its gameCorrTimer and echoes it
 * unchanged. OnPong uses the echo to refresh the entry in pings, on which the next ping's lead and
 * the timeout rest.
 */
namespace Heist;

// The master client measures how far away the others are, and drops who no longer answers.
public sealed partial class GameController
{
    private const float PING_INTERVAL = 3;
    private const float PING_TIMEOUT = 5;

    private readonly Dictionary<int, GamePing> pings = [];
    private float gamePingTimer;
    private int pingIndex;

    private void StepPings()
    {
        gamePingTimer -= Clock.Delta;
        if (gamePingTimer <= 0)
        {
            gamePingTimer += PING_INTERVAL;
            CheckPings();
            SendPing();
        }
        else if (pingIndex > 0)
        {
            SendPing();
        }
    }

    private void SendPing()
    {
        IReadOnlyList<RoomPlayer> others = RealtimeNetwork.OtherPlayers;
        // An empty list, or one that shrank during the sweep, ends here, before the index or the
        // modulo below could fail.
        if (pingIndex >= others.Count)
        {
            pingIndex = 0;
            return;
        }

        int actor = others[pingIndex].ActorNumber;
        if (!pings.TryGetValue(actor, out GamePing? ping))
            pings[actor] = ping = new GamePing(actor, gameTimer);
        RaiseEvent(GameEvent.Ping, gameTimer + ping.time * 0.5f, reliable: false, ping.options);
        pingIndex = (pingIndex + 1) % others.Count;
    }

    private void CheckPings()
    {
        IReadOnlyList<RoomPlayer> others = RealtimeNetwork.OtherPlayers;
        for (int i = 0; i < others.Count; i++)
        {
            if (pings.TryGetValue(others[i].ActorNumber, out GamePing? ping) && gameTimer - ping.send >= PING_TIMEOUT)
            {
                RealtimeNetwork.CloseConnection(others[i]);
                pings.Remove(others[i].ActorNumber);
            }
        }
    }

    private void OnPing(float masterClock)
    {
        gameCorrTimer = masterClock;
        RaiseEvent(GameEvent.Pong, masterClock, reliable: false, NetworkController.MASTERCLIENT);
    }

    private void OnPong(float echo, int sender)
    {
        if (!pings.TryGetValue(sender, out GamePing? ping))
            return;
        // Holds the time of the last answer, from which CheckPings counts.
        ping.send = gameTimer;
        // The lead added at sending cancels out: with time 0.04, a ping sent at 10 carries 10.02,
        // and an echo at 10.2 gives 0.2. Time then becomes (0.04 + 0.1) / 2 = 0.07.
        float roundTrip = ping.send + ping.time * 0.5f - echo;
        ping.time = (ping.time + roundTrip * 0.5f) * 0.5f;
    }
}
