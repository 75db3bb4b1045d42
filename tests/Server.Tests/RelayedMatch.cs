/*
 * Makes a match through the lobby's queue and brings its players into a relay's room, as common
 * ground for derived tests. The constructor queues three people, takes the match id from the first
 * and lets two of them in with the secrets they were given. The relay takes its time from a field
 * here, so its waiting times run out when a test moves that field and ticks. Entering and settling
 * both refer to the match made last.
 */
using System.Text.Json.Nodes;
using static Server.Tests.Line;
using static Stage.RoomMessage;

namespace Server.Tests;

/// <summary>Three people have been given one match; the master and a guest are in its room.</summary>
public abstract class RelayedMatch : IDisposable
{
    internal const int Bag = 500;

    private protected readonly Lobby lobby = new();
    private protected readonly RawClient[] people;
    private protected readonly Relay relay;
    private protected readonly Line master;
    private protected readonly Line guest;
    private protected string match;
    /// <summary>
    /// In milliseconds, so Wait adds 1000 for each second.
    /// </summary>
    private protected long now = 1_000_000;

    protected RelayedMatch()
    {
        string bag = $",\"mony\":{Bag}";
        // The bag is spliced into the request as further JSON, hence its leading comma. The sniper
        // is people[0].
        people = [lobby.Ask(GameRole.Sniper), lobby.Ask(GameRole.Thief, bag), lobby.Ask(GameRole.Thief, bag)];
        lobby.Host.Tick(Lobby.QueueSeconds);
        match = Lobby.MatchOf(people[0]);
        relay = new Relay(lobby.Host.Server.Tickets, new ServerSettings(""), () => now);
        (master, guest) = (Enter(people[0].Secret), Enter(people[1].Secret));
        // The third person never enters, so the wait for latecomers has to run out before this
        // tick.
        now += PatienceWithLatecomers;
        relay.Tick();
    }

    private protected static long PatienceWithLatecomers => (long)(1000 * Constants.GameGlobals.waitPlayersTimeout);

    public void Dispose()
    {
        lobby.Dispose();
        GC.SuppressFinalize(this);
    }

    private protected void Wait(int seconds, params Line[] lines)
    {
        // Goes second by second with a beat in each, since one long leap would make the given
        // lines look silent. Lines that are not given say nothing all this time.
        for (int second = 0; second < seconds; second++)
        {
            now += 1000;
            Array.ForEach(lines, line => line.Say(new Beat(0, 0, IsLoading: false)));
            relay.Tick();
        }
    }

    /// <summary>Four thieves and the sniper, all people.</summary>
    /// <param name="afterSeconds">In the van.</param>
    private protected (RawClient[] Crew, Line[] Lines) PlayAsFive(int afterSeconds = 0)
    {
        string bag = $",\"mony\":{Bag}";
        RawClient[] crew = [.. Enumerable.Range(0, 4).Select(_ => lobby.Ask(GameRole.Thief, bag)), lobby.Ask(GameRole.Sniper)];
        lobby.Host.Tick(Lobby.QueueSeconds);
        // Enter and Settle read this field, so it must name the new match before the lines are
        // opened. The sniper is the last of the crew, at index 4.
        match = Lobby.MatchOf(crew[0]);
        Line[] lines = [.. crew.Select(person => Enter(person.Secret))];
        Wait(afterSeconds, lines);
        Play(lines);
        return (crew, lines);
    }

    private protected static RoomMessage Escape(int thief, int money) =>
        new RoomMessage.Call(GameController.VIEW_ID, nameof(GameController.rpcThiefEscaped), [thief, money]);

    /// <summary>
    /// The casts matter: the arguments travel as objects and keep their exact types.
    /// </summary>
    private protected static RoomMessage Death(int thief, DamageType hit = DamageType.Bullet, short health = 0) =>
        new RoomMessage.Call(
            thief,
            nameof(Pawn.rpcOnTakeDamage),
            [Vector4.Zero, hit, (short)100, Vector4.Zero, health, (byte)0, (short)77]
        );

    /// <summary>
    /// The spawn has to come first, because the handover refers to the thief by the id it brings.
    /// </summary>
    private protected static void Give(Line master, int thief, int player)
    {
        Make(master, thief, player);
        master.Say(new Handover(thief, player), ToAll);
    }

    private protected static void Make(Line master, int thief, int player) =>
        master.Say(new Spawn(thief, Owner: 0, Constants.ThiefAvatarList[0].prefab, default, default, [player]), ToAll);

    /// <param name="fate">What he reports of the player with this id.</param>
    private protected JsonNode Settle(RawClient person, Func<string, string> fate)
    {
        // Each fate is a run of bare JSON members without braces, such as "endState":"Killed",
        // because it is set inside the object of its seat.
        IEnumerable<string> ids = Lobby.Seats(person).Select(seat => seat!["uid"].AsText());
        string seats = string.Join(',', ids.Select(uid => $$"""{"publicId":"{{uid}}",{{fate(uid)}}}"""));
        return person.Command("resolve eor", $"\"matchId\":\"{match}\",\"players\":[{seats}]")["payload"]!["_custom"]!;
    }

    private protected Line Enter(string pass) => new(relay, pass, match);
}
