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

    // Thieves, by their views, and to whom the master has given them. What he has given he cannot take back.
    private readonly HashSet<(int Thief, string Person)> parts = [];

    // By their views, the bots' too, and for whom they were made: no client takes another's. Balloons and rockets fall as well, but have no
    // money.
    private readonly HashSet<(int Thief, int Seat)> thieves = [];

    // None for the dead. A master may have made somebody more than one thief: each has a fate of its own.
    private readonly Dictionary<(int Thief, string Person), Escape?> fates = [];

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
                case Spawn made
                    when Constants.ThiefAvatarList.Exists(avatar => made.Template.EndsWith(avatar.prefab, StringComparison.Ordinal)):
                    // Nobody has taken him before he was made.
                    if (!IsThief(made.ViewID))
                        parts.RemoveWhere(part => part.Thief == made.ViewID);
                    int seat = made.Data is [int actor, ..] ? actor : 0;
                    thieves.Add((made.ViewID, seat));
                    // The master plays his own without giving him to himself, and all see that one fall.
                    if (playerOf(seat) == speaker)
                        parts.Add((made.ViewID, speaker));
                    break;
                case Handover { ViewID: var thief } given when playerOf(given.Owner) is { } person && MayBeFor(given.Owner, thief):
                    parts.Add((thief, person));
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefDied), Arguments: [_, int thief, ..] }:
                    foreach (string name in NamesOf(thief, speaker, isMaster))
                        fates.TryAdd((thief, name), null);
                    break;
                // Whoever plays him may keep quiet about it, but all have seen him fall, and whoever takes his money has earned it.
                case RoomMessage.Call { Method: nameof(Pawn.rpcOnTakeDamage), ViewID: var fallen } hit
                    when IsFatal(hit) && (IsThief(fallen) || parts.Any(part => part.Thief == fallen)):
                    foreach (string name in NamesOf(fallen, speaker, isMaster))
                        Fall((fallen, name), speaker);
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefEscaped), Arguments: [int thief, int money] }:
                    foreach (string name in NamesOf(thief, speaker, isMaster))
                        fates.TryAdd((thief, name), Escaping(Math.Max(0, money), isOwn: name == speaker));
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

    /// <summary>Null for a person whose thief did not get out. Once he has gone, the master speaks for him, but his own escape stays his.</summary>
    public Escape? EscapeOf(string player)
    {
        lock (gate)
        {
            IEnumerable<Escape?> own = fates.Where(fate => fate.Key.Person == player).Select(fate => fate.Value);
            return own.MaxBy(escape => (escape?.IsOwn, escape?.Money));
        }
    }

    private bool IsThief(int view) => thieves.Any(made => made.Thief == view);

    private bool MayBeFor(int actor, int thief) => thieves.Contains((thief, actor)) || !IsThief(thief);

    /// <summary>Who is out cannot fall, so it was not true that he is. But nobody else's word undoes what a person has done himself.</summary>
    private void Fall((int Thief, string Person) fallen, string speaker)
    {
        if (fallen.Person == speaker || fates.GetValueOrDefault(fallen) is not { IsOwn: true })
            fates[fallen] = null;
    }

    /// <summary>A hit on the bag takes no health, though it may say so.</summary>
    private static bool IsFatal(RoomMessage.Call hit) =>
        hit.Arguments is [_, not (byte)DamageType.BagShot, _, _, short health, _, >= (short)0] && Health16.Decode(health) == 0;

    /// <summary>Whose fate this thief's is, if it is the speaker's to tell: everybody tells his own, and the master those that bots play.</summary>
    private string[] NamesOf(int thief, string speaker, bool isMaster)
    {
        string[] people = [.. parts.Where(part => part.Thief == thief).Select(part => part.Person)];
        return people.Length > 0 ? Array.FindAll(people, person => person == speaker || (isMaster && !present.Contains(person)))
            : isMaster ? [$"bot {thief}"]
            : [];
    }

    private Escape Escaping(long money, bool isOwn)
    {
        string[] dead = [.. fates.Where(fate => fate.Value is null).Select(fate => fate.Key.Person)];
        return new Escape(fates.Count - dead.Length, money, isOwn, dead.Length, [.. parts.Select(part => part.Person).Except(dead)]);
    }

    /// <param name="Place">How many were out before.</param>
    /// <param name="Money">As the thief's own client gave it.</param>
    /// <param name="IsOwn">He did it himself; no bot has brought his thief out.</param>
    /// <param name="Dead">How many thieves were dead by then.</param>
    /// <param name="Alive">The people who were not.</param>
    internal sealed record Escape(int Place, long Money, bool IsOwn, int Dead, string[] Alive);
}
