using Heist;
using Vq8;
using static Stage.RoomMessage;

namespace Server;

/// <summary>
/// What the relay has heard of one round among people: who was there, and what has become of the thieves. Every report of it is held
/// against that, so no two are paid that contradict each other. The relay writes it and the settlement reads it, each on its own thread.
/// </summary>
internal sealed class RoundWitness(long time)
{
    private readonly Lock gate = new();
    private readonly HashSet<string> players = [];

    // By their views, and for whom each was made: no client takes another's. None for a bot's. Balloons and rockets fall as well, but have no
    // money.
    private readonly Dictionary<int, string?> thieves = [];

    // By the views of the thieves; none for the dead. A master may have made somebody more than one: each has a fate of its own.
    private readonly Dictionary<int, Escape?> fates = [];
    private int escapes;

    // Those who are out before everybody's eyes. Who is only said to be can still fall.
    private readonly HashSet<int> vanished = [];

    /// <summary>Of the match.</summary>
    public long Time => time;

    /// <summary>Play has begun, with these people.</summary>
    public void Begin(IEnumerable<string> people)
    {
        lock (gate)
            players.UnionWith(people);
    }

    /// <summary>Only what the relay lets through.</summary>
    /// <param name="speaker">The sender's account.</param>
    /// <param name="playerOf">The account behind an actor number, though he may have left.</param>
    public void Hear(RoomMessage message, string speaker, Func<int, string?> playerOf)
    {
        lock (gate)
        {
            switch (message)
            {
                case Spawn made when RoomThings.IsThief(made):
                    thieves.Add(made.ViewID, made.Data is [int actor, ..] ? playerOf(actor) : null);
                    break;
                case RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefDied), [_, int thief, ..])
                    when thieves.ContainsKey(thief):
                    fates.TryAdd(thief, null);
                    break;
                // Whoever plays him may keep quiet about it, but all have seen him fall, and whoever takes his money has earned it.
                case RoomMessage.Call { Method: nameof(Pawn.rpcOnTakeDamage), ViewID: var thief } hit
                    when IsFatal(hit) && thieves.ContainsKey(thief) && !vanished.Contains(thief):
                    fates[thief] = null;
                    break;
                case RoomMessage.Call { Method: nameof(Thief.rpcSetEscaped), ViewID: var thief } when thieves.ContainsKey(thief):
                    vanished.Add(thief);
                    break;
                case RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefEscaped), [int thief, int money])
                    when thieves.ContainsKey(thief):
                    fates.TryAdd(thief, Escaping(Math.Max(0, money), isOwn: thieves[thief] == speaker));
                    break;
            }
        }
    }

    public bool HasSeen(string player)
    {
        lock (gate)
            return players.Contains(player);
    }

    /// <summary>Null for a person whose thief did not get out. Once he has gone, the master speaks for him, but his own escape stays his.</summary>
    public Escape? EscapeOf(string player)
    {
        lock (gate)
        {
            IEnumerable<Escape?> own = fates.Where(fate => thieves[fate.Key] == player).Select(fate => fate.Value);
            return own.MaxBy(escape => (escape?.IsOwn, escape?.Money));
        }
    }

    /// <summary>A hit on the bag takes no health, though it may say so, and no client heeds one of another form.</summary>
    private static bool IsFatal(RoomMessage.Call hit) =>
        hit.Arguments is [Vector4, byte and not (byte)DamageType.BagShot, short, Vector4, short health, byte, >= (short)0]
        && Health16.Decode(health) == 0;

    private Escape Escaping(long money, bool isOwn)
    {
        string?[] dead = [.. fates.Where(fate => fate.Value is null).Select(fate => thieves[fate.Key])];
        return new Escape(escapes++, money, isOwn, dead.Length, [.. thieves.Values.Except(dead).OfType<string>()]);
    }

    /// <param name="Place">How many were said to be out before.</param>
    /// <param name="Money">As the thief's own client gave it.</param>
    /// <param name="IsOwn">He did it himself; no bot has brought his thief out.</param>
    /// <param name="Dead">How many thieves were dead by then.</param>
    /// <param name="Alive">The people who were not.</param>
    internal sealed record Escape(int Place, long Money, bool IsOwn, int Dead, string[] Alive);
}
