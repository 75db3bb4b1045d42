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
    private readonly HashSet<string> present = [];

    // By their views, and for whom each was made: no client takes another's. None for a bot's. Balloons and rockets fall as well, but have no
    // money.
    private readonly Dictionary<int, string?> thieves = [];

    // Those who are with their players. What the master has given he cannot take back.
    private readonly HashSet<int> given = [];

    // Each person's own, by the accounts: the clients take no second one while they have it.
    private readonly Dictionary<string, int> own = [];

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
        {
            players.UnionWith(people);
            present.UnionWith(players);
        }
    }

    /// <param name="speaker">The sender's account.</param>
    /// <param name="playerOf">The account behind an actor number, though he may have left.</param>
    public void Hear(RoomMessage message, string speaker, bool isMaster, Func<int, string?> playerOf)
    {
        lock (gate)
        {
            switch (message)
            {
                // The clients also find a template behind a path.
                case Spawn { Owner: RoomView.RoomOwner } made
                    when Constants.ThiefAvatarList.Exists(avatar => made.Template.Split('/')[^1] == avatar.prefab):
                    string? player = made.Data is [int actor, ..] ? playerOf(actor) : null;
                    thieves.Add(made.ViewID, player);
                    if (player is not null)
                        own.TryAdd(player, made.ViewID);
                    // The master plays his own without giving him to himself, and all see that one fall.
                    if (player == speaker)
                        given.Add(made.ViewID);
                    break;
                case Handover { ViewID: var thief } gift
                    when playerOf(gift.Owner) is { } owner && thieves.GetValueOrDefault(thief) == owner:
                    given.Add(thief);
                    break;
                case Despawn { ViewID: var thief }
                    when isMaster
                        && !given.Contains(thief)
                        && thieves.GetValueOrDefault(thief) is { } loser
                        && own.GetValueOrDefault(loser) == thief:
                    own.Remove(loser);
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefDied), Arguments: [_, int thief, ..] }
                    when SpeaksFor(thief, speaker, isMaster):
                    fates.TryAdd(thief, null);
                    break;
                // Whoever plays him may keep quiet about it, but all have seen him fall, and whoever takes his money has earned it.
                case RoomMessage.Call { Method: nameof(Pawn.rpcOnTakeDamage), ViewID: var thief } hit
                    when IsFatal(hit) && !vanished.Contains(thief) && Drives(thief, speaker, isMaster):
                    fates[thief] = null;
                    break;
                case RoomMessage.Call { Method: nameof(Thief.rpcSetEscaped), ViewID: var thief } when Drives(thief, speaker, isMaster):
                    vanished.Add(thief);
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefEscaped), Arguments: [int thief, int money] }
                    when SpeaksFor(thief, speaker, isMaster):
                    fates.TryAdd(thief, Escaping(Math.Max(0, money), isOwn: thieves[thief] == speaker));
                    break;
            }
        }
    }

    /// <summary>Who leaves speaks for nobody any more; a bot goes on with his thief.</summary>
    public void Forget(string player)
    {
        lock (gate)
            present.Remove(player);
    }

    public bool HasSeen(string player)
    {
        lock (gate)
            return players.Contains(player);
    }

    /// <summary>He can play.</summary>
    public bool HasThief(string player)
    {
        lock (gate)
            return given.Contains(own.GetValueOrDefault(player));
    }

    /// <summary>His player is here, and the master has not given him to him.</summary>
    public bool IsWithheld(int thief)
    {
        lock (gate)
            return thieves.ContainsKey(thief) && IsKept(thief);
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

    /// <summary>Everybody tells the fate of his own thief, and the master of those that bots play, but of none whom he keeps from his player.</summary>
    private bool SpeaksFor(int thief, string speaker, bool isMaster) => Drives(thief, speaker, isMaster) && !IsKept(thief);

    private bool IsKept(int thief) => !given.Contains(thief) && IsHere(thieves[thief]);

    private bool Drives(int thief, string speaker, bool isMaster) =>
        thieves.TryGetValue(thief, out string? player) && (given.Contains(thief) && IsHere(player) ? player == speaker : isMaster);

    private bool IsHere(string? player) => player is not null && present.Contains(player);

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
