/*
 * Take handles a client's frame by its operation; a published record goes through Publish to
 * Censor, and what comes back goes to Relay, which stores it in the channel and then tells the
 * listeners. Look, meant for when IsDue says so, brings in the lines of the generated players by
 * way of CatchUp and Relay. Both paths share the channels, which are opened by an admitted
 * subscriber and dropped by Look after an idle hour. A peer that goes away has to be passed to
 * Forget, or it stays among the listeners and keeps its channels open.
 */
using FE;

namespace Server;

/// <summary>
/// Relays chat records among those who listen to a channel. Its frames share the game's connection, but get no reply and leave no
/// receipt: a line is said once or lost. Who may listen is asked again for every line, so one who is thrown out hears no more.
/// </summary>
internal sealed class ChatService
{
    private const double LinesPerSecond = 1 / 3.0;
    private const int LinesAtOnce = 6;
    private const long LookInterval = 1000;
    private const long IdleLife = TimeSpan.MillisecondsPerHour;

    private readonly Dictionary<string, Channel> channels = [];
    /// <summary>
    /// Kept by player id, not by peer, so several connections of one player draw on the same
    /// allowance.
    /// </summary>
    private readonly Throttle speech = new(LinesPerSecond, LinesAtOnce);
    private readonly Chatter chatter = new();
    private long nextLook;

    public void Take(Transaction records, Peer peer, Record player, JsonObject frame)
    {
        string name = frame[ChatWire.Channel].AsText();
        switch (frame[ChatWire.Operation].AsText())
        {
            case ChatWire.Connect:
                Forget(peer);
                Tell(peer, records.Now, ChatWire.Connect, "");
                break;
            case ChatWire.Disconnect:
                Forget(peer);
                break;
            case ChatWire.Subscribe:
                Subscribe(records, peer, player, name, frame[ChatWire.History].AsLong());
                break;
            case ChatWire.Unsubscribe:
                channels.GetValueOrDefault(name)?.Listeners.Remove(peer);
                Tell(peer, records.Now, ChatWire.Unsubscribe, name);
                break;
            // A record for a channel that is not open, or that the peer does not listen to, is
            // dropped without an answer.
            case ChatWire.Publish when channels.GetValueOrDefault(name) is { } channel && channel.Listeners.ContainsKey(peer):
                Publish(records, peer, player, channel, frame[ChatWire.Record] as JsonObject ?? []);
                break;
        }
    }

    public void Forget(Peer peer)
    {
        foreach (Channel channel in channels.Values)
            channel.Listeners.Remove(peer);
    }

    public bool IsDue(long now) => channels.Count > 0 && now >= nextLook;

    /// <summary>Lets the generated players talk where somebody listens, and forgets what nobody has used for long.</summary>
    public void Look(Transaction records)
    {
        nextLook = records.Now + LookInterval;
        // Removing entries while walking a Dictionary is allowed in current .NET, adding is not,
        // so nothing called from here may open a channel. HeardUntil stands still once the last
        // listener has gone: if it was last moved at 10:00, the channel goes at the first look
        // after 11:00.
        foreach (Channel channel in channels.Values)
        {
            if (channel.Listeners.Count > 0)
                CatchUp(records, channel);
            else if (records.Now > channel.HeardUntil + IdleLife)
                channels.Remove(channel.Name);
        }
    }

    private static void Tell(Peer peer, long now, string operation, string channel, params IEnumerable<ChatLine> lines)
    {
        var news = new JsonObject
        {
            [ChatWire.Operation] = operation,
            [ChatWire.Channel] = channel,
            [ChatWire.Lines] = new JsonArray([.. lines.Select(line => line.ToJson())]),
        };
        peer.Push(ChatWire.Id, now, json => json.Members(news));
    }

    private static void Relay(Transaction records, Channel channel, ChatLine line)
    {
        channel.Remember(records, line);
        foreach ((Peer peer, string uid) in channel.Listeners.ToArray())
        {
            // One who is no longer admitted may still be in Listeners but is passed over, and
            // hears again if he is admitted again.
            if (records.Peek(RecordKey.User(uid)) is { } listener && Channel.Admits(records, channel.Name, listener))
                Tell(peer, records.Now, ChatWire.Publish, channel.Name, line);
        }
    }

    private void Subscribe(Transaction records, Peer peer, Record player, string name, long history)
    {
        if (!Channel.Admits(records, name, player))
        {
            Tell(peer, records.Now, ChatWire.Refused, name);
            return;
        }

        if (!channels.TryGetValue(name, out Channel? channel))
            channel = channels[name] = new Channel(records, name);
        // Done before the peer is added, so that new generated lines reach him once, as history,
        // and not also as news.
        CatchUp(records, channel);
        channel.Listeners[peer] = player.Key.Uid;
        // Clamped while still a long, so the cast cannot overflow: 500 gives at most the 50 kept
        // lines, -1 gives none.
        Tell(peer, records.Now, ChatWire.Subscribe, name, channel.History.TakeLast((int)Math.Clamp(history, 0, Channel.KeptLines)));
    }

    /// <summary>
    /// Allowance is taken before the record is looked at, so one that Censor turns down uses it up
    /// too.
    /// </summary>
    private void Publish(Transaction records, Peer peer, Record player, Channel channel, JsonObject sent)
    {
        if (!Channel.Admits(records, channel.Name, player))
        {
            // One who has just left the clan has this one word left.
            channel.Listeners.Remove(peer);
            if (
                channel.ClanId != null
                && sent[ChatHelper.KeyCategory].AsText() == ChatHelper.CategoryLeaveClan
                && speech.Of(player.Key.Uid).Take(records.Now)
            )
            {
                Relay(records, channel, ChatLine.About(records, player, player, ChatHelper.CategoryLeaveClan, records.Now));
            }
        }
        else if (!speech.Of(player.Key.Uid).Take(records.Now))
        {
            Tell(peer, records.Now, ChatWire.Throttled, channel.Name);
        }
        else if (Censor.Rewrite(records, channel, player, sent) is { } line)
        {
            Relay(records, channel, line);
        }
    }

    private void CatchUp(Transaction records, Channel channel)
    {
        foreach (ChatLine line in chatter.Since(records, channel).ToArray())
            Relay(records, channel, line);
        // Moves only forward, so a clock set back does not have the same turns said again.
        channel.HeardUntil = Math.Max(channel.HeardUntil, records.Now);
    }
}
