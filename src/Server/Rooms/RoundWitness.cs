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

    // By the views of the thieves; none for the dead. A master may have made somebody more than one: each has a fate of its own.
    private readonly Dictionary<int, Escape?> fates = [];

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
    /// <param name="playerOf">The account behind an actor number.</param>
    public void Hear(RoomMessage message, string speaker, bool isMaster, Func<int, string?> playerOf)
    {
        lock (gate)
        {
            switch (message)
            {
                // The clients also find a template behind a path.
                case Spawn { Owner: RoomView.RoomOwner } made
                    when Constants.ThiefAvatarList.Exists(avatar => made.Template.EndsWith(avatar.prefab, StringComparison.Ordinal)):
                    string? player = made.Data is [int actor, ..] ? playerOf(actor) : null;
                    thieves.Add(made.ViewID, player);
                    // The master plays his own without giving him to himself, and all see that one fall.
                    if (player == speaker)
                        given.Add(made.ViewID);
                    break;
                // What was told of him before is no fate of his player's.
                case Handover { ViewID: var thief } gift
                    when playerOf(gift.Owner) is { } owner && thieves.GetValueOrDefault(thief) == owner && given.Add(thief):
                    fates.Remove(thief);
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefDied), Arguments: [_, int thief, ..] }
                    when SpeaksFor(thief, speaker, isMaster):
                    fates.TryAdd(thief, null);
                    break;
                // Whoever plays him may keep quiet about it, but all have seen him fall, and whoever takes his money has earned it.
                case RoomMessage.Call { Method: nameof(Pawn.rpcOnTakeDamage), ViewID: var thief } hit
                    when IsFatal(hit) && SpeaksFor(thief, speaker, isMaster):
                    Fall(thief, speaker);
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefEscaped), Arguments: [int thief, int money] }
                    when SpeaksFor(thief, speaker, isMaster):
                    fates.TryAdd(thief, Escaping(Math.Max(0, money), isOwn: PlayerOf(thief) == speaker));
                    break;
            }
        }
    }

    /// <summary>Who leaves speaks for nobody any more; a bot goes on with his thief, whether he ever had him or not.</summary>
    public void Forget(string player)
    {
        lock (gate)
        {
            present.Remove(player);
            given.UnionWith(thieves.Where(thief => thief.Value == player).Select(thief => thief.Key));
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
            IEnumerable<Escape?> own = fates.Where(fate => PlayerOf(fate.Key) == player).Select(fate => fate.Value);
            return own.MaxBy(escape => (escape?.IsOwn, escape?.Money));
        }
    }

    /// <summary>None for one whom a bot plays.</summary>
    private string? PlayerOf(int thief) => given.Contains(thief) ? thieves[thief] : null;

    /// <summary>Everybody tells the fate of his own thief, and the master of those that bots play.</summary>
    private bool SpeaksFor(int thief, string speaker, bool isMaster) =>
        PlayerOf(thief) is { } player
            ? player == speaker || (isMaster && !present.Contains(player))
            : isMaster && thieves.ContainsKey(thief);

    /// <summary>Who is out cannot fall, so it was not true that he is. But nobody else's word undoes what a person has done himself.</summary>
    private void Fall(int thief, string speaker)
    {
        if (PlayerOf(thief) == speaker || fates.GetValueOrDefault(thief) is not { IsOwn: true })
            fates[thief] = null;
    }

    /// <summary>A hit on the bag takes no health, though it may say so.</summary>
    private static bool IsFatal(RoomMessage.Call hit) =>
        hit.Arguments is [_, not (byte)DamageType.BagShot, _, _, short health, _, >= (short)0] && Health16.Decode(health) == 0;

    private Escape Escaping(long money, bool isOwn)
    {
        string?[] dead = [.. fates.Where(fate => fate.Value is null).Select(fate => PlayerOf(fate.Key))];
        return new Escape(fates.Count - dead.Length, money, isOwn, dead.Length, [.. given.Select(PlayerOf).Except(dead).OfType<string>()]);
    }

    /// <param name="Place">How many were out before.</param>
    /// <param name="Money">As the thief's own client gave it.</param>
    /// <param name="IsOwn">He did it himself; no bot has brought his thief out.</param>
    /// <param name="Dead">How many thieves were dead by then.</param>
    /// <param name="Alive">The people who were not.</param>
    internal sealed record Escape(int Place, long Money, bool IsOwn, int Dead, string[] Alive);
}
