using Heist;
using static Stage.RoomMessage;

namespace Server;

/// <summary>
/// What the relay has heard of one round among people: who was there, and who got out with how much. Every report of it is held against
/// that, so no two are paid that contradict each other. The relay writes it and the settlement reads it, each on its own thread.
/// </summary>
internal sealed class RoundWitness(long time)
{
    private readonly Lock gate = new();
    private readonly HashSet<string> players = [];
    private readonly Dictionary<string, Haul> hauls = [];

    // By the thief's view: the person who plays it, and the money in its bag. What the dead have left lies about, and may be anybody's.
    private readonly Dictionary<int, string> persons = [];
    private readonly Dictionary<int, long> bags = [];
    private readonly HashSet<int> dead = [];

    /// <summary>Of the match.</summary>
    public long Time => time;

    /// <summary>Play has begun, with these people.</summary>
    public void Begin(IEnumerable<string> present)
    {
        lock (gate)
            players.UnionWith(present);
    }

    /// <param name="speaker">The sender's account.</param>
    /// <param name="playerOf">The account behind an actor number.</param>
    public void Hear(RoomMessage message, string speaker, Func<int, string?> playerOf)
    {
        lock (gate)
        {
            switch (message)
            {
                case Handover { ViewID: var thief } given when playerOf(given.Owner) is { } person:
                    persons.TryAdd(thief, person);
                    break;
                case State { ViewID: var thief, Values: [int money, ..] } when persons.GetValueOrDefault(thief, speaker) == speaker:
                    bags[thief] = Math.Max(0, money);
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefDied), Arguments: [_, int thief, ..] }
                    when persons.GetValueOrDefault(thief, speaker) == speaker:
                    dead.Add(thief);
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefEscaped), Arguments: [int thief, int money] }
                    when persons.GetValueOrDefault(thief) == speaker && !dead.Contains(thief):
                    hauls.TryAdd(
                        speaker,
                        new Haul(Math.Max(0, money), bags.Where(bag => bag.Key != thief && !dead.Contains(bag.Key)).Sum(bag => bag.Value))
                    );
                    break;
            }
        }
    }

    /// <summary>Who leaves speaks for nobody any more; a bot goes on with his thief.</summary>
    public void Forget(string player)
    {
        lock (gate)
        {
            foreach ((int thief, string person) in persons)
            {
                if (person == player)
                    persons.Remove(thief);
            }
        }
    }

    public bool HasSeen(string player)
    {
        lock (gate)
            return players.Contains(player);
    }

    /// <summary>Null for a person who did not get out.</summary>
    public Haul? HaulOf(string player)
    {
        lock (gate)
            return hauls.GetValueOrDefault(player);
    }

    /// <param name="Money">As his own client gave it.</param>
    /// <param name="Elsewhere">What the others had in their bags just then.</param>
    internal sealed record Haul(long Money, long Elsewhere);
}
