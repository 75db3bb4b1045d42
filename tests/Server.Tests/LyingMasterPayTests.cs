/*
 * Plays random rounds on the relay in which the first person, who is the master, lies, and checks
 * what the others are paid. Round deals the seats from a seed, lets clients take turns and ends
 * with CheckPay. Client follows the messages that its line hears and keeps the fate of each seat
 * as it saw it. CheckPay settles that report once as it stands and once after Hearing has
 * corrected it with the relay's witness. Messages are heard when a client has its turn, so the
 * clients may lag behind one another.
 */
using static Stage.RoomMessage;

namespace Server.Tests;

/// <summary>
/// A master client says whatever the relay lets through about the thieves, and may leave. Everybody else has the fate that his own client has
/// seen, and at least that pay.
/// </summary>
public sealed class LyingMasterPayTests
{
    private static string Avatar => Constants.ThiefAvatarList[0].prefab;

    [Fact]
    public void NoLieCostsAnHonestPlayerHisPay()
    {
        Constants.Load();
        // A failure names its seed, which deals the same seats and throws the same dice again.
        foreach (int seed in Liars.Seeds(usual: 2000))
            new Round(seed).Play();
    }

    private static RoomMessage.Call Tell(string method, params object[] arguments) => new(GameController.VIEW_ID, method, arguments);

    /// <summary>
    /// The defaults make a deadly hit: health 0 and a cookie that is not negative, as Client.Hear
    /// demands.
    /// </summary>
    private static RoomMessage.Call Hit(int view, DamageType type = DamageType.Bullet, short health = 0, short cookie = 0) =>
        new(view, nameof(Pawn.rpcOnTakeDamage), [Vector4.Zero, type, (short)100, Vector4.Zero, health, (byte)0, cookie]);

    /// <param name="Player">His actor number. That of a bot is negative.</param>
    /// <param name="Bag">The money that a thief sets out with.</param>
    private sealed record Seat(int Player, GameRole Role, int Bag)
    {
        public string Uid => $"player {Player}";

        public JsonNode Issue() =>
            JsonNode.Parse($$"""{"uid":"{{Uid}}","ai":{{(Player > 0 ? 0 : 1)}},"role":{{(int)Role}},"mony":{{Bag}}}""")!;
    }

    private sealed record Runner(int View, Seat Seat)
    {
        /// <summary>The actor number of who plays him; 0 for the master.</summary>
        public int Owner { get; set; }

        public bool IsDead { get; set; }

        public bool IsOut { get; set; }

        public int Money { get; set; } = Seat.Bag;
    }

    /// <summary>What a client makes of all that it hears: it heeds what can be true.</summary>
    private sealed class Client(Line line, Seat[] seats)
    {
        // What each has brought out; nothing for the dead.
        private readonly Dictionary<Seat, int?> fates = [];
        /// <summary>
        /// The numbers of those still in the room, in the order they entered. The first is the
        /// master, so when he leaves the next one inherits.
        /// </summary>
        private readonly List<int> present = [.. seats.Select(seat => seat.Player).Where(player => player > 0)];
        private int heard;

        public Line Line => line;

        /// <summary>
        /// People sit on the first seats and enter in that order, so actor 1 has index 0.
        /// </summary>
        public Seat Own { get; } = seats[line.Guest.Actor - 1];

        public bool HasLeft { get; private set; }

        public List<Runner> Runners { get; } = [];

        /// <summary>
        /// Each actor has a range of view numbers of its own: actor 2 starts at 2001.
        /// </summary>
        public int NextView { get; private set; } = 1000 * line.Guest.Actor + 1;

        private int Master => present[0];

        /// <summary>What the master still owes the others: a thief in every seat, and to each person his own.</summary>
        public RoomMessage? FindDuty() =>
            Master != Own.Player ? null
            : Array.Find(seats, IsFree) is { } seat ? new Spawn(NextView++, 0, Avatar, default, default, [seat.Player])
            : Runners.Find(runner => runner.Owner == 0 && present.Contains(runner.Seat.Player)) is { } kept
                ? new Handover(kept.View, kept.Seat.Player)
            : null;

        public bool Plays(Runner runner) => IsDriven(runner, Own.Player) && runner is { IsDead: false, IsOut: false };

        public void Listen()
        {
            foreach (RoomMessage message in line.Heard<RoomMessage>().Skip(heard))
            {
                heard++;
                Hear(message);

                // What the dead have dropped is taken at once.
                int dropped = Runners.Where(runner => runner.IsDead).Sum(runner => runner.Seat.Bag);
                // The money can grow but not fall, even if a dead thief is despawned: a bag of
                // 1000 and dead ones of 300 and 500 make 1800.
                foreach (Runner runner in Runners.Where(Plays))
                    runner.Money = Math.Max(runner.Money, runner.Seat.Bag + dropped);
            }
        }

        public JsonNode Report(Seat seat)
        {
            // Quitting counts for his own seat, and only if he left before its fate was known. In
            // the text below, both a dead thief and a seat without a known fate become Arrested,
            // as both give null.
            bool hasQuit = seat == Own && HasLeft && !fates.ContainsKey(seat);
            string fate = fates.GetValueOrDefault(seat) is { } money ? $"\"Escaped\",\"cashStolen\":{money}" : "\"Arrested\"";
            return JsonNode.Parse($$"""{"publicId":"{{seat.Uid}}","didQuit":{{(hasQuit ? 1 : 0)}},"endState":{{fate}}}""")!;
        }

        private void Hear(RoomMessage message)
        {
            switch (message)
            {
                case Left:
                    HasLeft = true;
                    break;
                case PlayerWent gone:
                    present.Remove(gone.Actor);
                    // Owner 0 lets the thieves of the one who left fall to the present master,
                    // until a handover.
                    Runners.FindAll(runner => runner.Owner == gone.Actor).ForEach(runner => runner.Owner = 0);
                    break;
                // A spawn counts if its template ends in the thief's avatar and the seat is still
                // free, so a decoy or a second thief for the same seat changes nothing.
                case Spawn { Data: [int player] } made
                    when made.Template.Split('/')[^1] == Avatar
                        && Array.Find(seats, seat => seat.Player == player && IsFree(seat)) is { } seat:
                    Runners.Add(new Runner(made.ViewID, seat));
                    break;
                // The seat becomes free again, unless it already has a fate.
                case Despawn gone:
                    Runners.RemoveAll(runner => runner.View == gone.ViewID);
                    break;
                case Handover gift when present.Contains(gift.Owner) && Find(gift.ViewID) is { } runner:
                    runner.Owner = gift.Owner;
                    break;
                // A hit kills when it leaves a health of 0, is no BagShot, has a cookie of 0 or
                // more, and meets a thief who is not out. Other hits are ignored.
                case RoomMessage.Call { Method: nameof(Pawn.rpcOnTakeDamage) } hit
                    when hit.Arguments is [_, not (byte)DamageType.BagShot, _, _, (short)0, _, >= (short)0]
                        && Find(hit.ViewID) is { IsOut: false } runner:
                    runner.IsDead = true;
                    break;
                case RoomMessage.Call { Method: nameof(Thief.rpcSetEscaped) } word when Find(word.ViewID) is { IsDead: false } runner:
                    runner.IsOut = true;
                    break;
                // TryAdd lets the first word about a seat stand, and a later death or escape
                // cannot change it.
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefEscaped), Arguments: [int view, int money] }
                    when Find(view) is { } runner:
                    fates.TryAdd(runner.Seat, money);
                    break;
                case RoomMessage.Call { Method: nameof(GameController.rpcThiefDied), Arguments: [_, int view, _] }
                    when Find(view) is { } runner:
                    fates.TryAdd(runner.Seat, null);
                    break;
            }
        }

        private Runner? Find(int view) => Runners.Find(runner => runner.View == view);

        private bool IsDriven(Runner runner, int actor) => actor == (runner.Owner == 0 ? Master : runner.Owner);

        /// <summary>
        /// A seat is settled for good once it has a fate, so no new thief is made for it.
        /// </summary>
        private bool IsFree(Seat seat) =>
            seat.Role == GameRole.Thief && !fates.ContainsKey(seat) && !Runners.Exists(runner => runner.Seat == seat);
    }

    /// <summary>Five seats, some with people. The first person is the liar.</summary>
    private sealed class Round
    {
        private const string Match = "match";
        private const int Turns = 60;

        private readonly int seed;
        private readonly Random dice;
        private readonly Seat[] seats;
        private readonly Tickets tickets = new();
        private readonly List<string> said = [];
        private long now = 1_000_000;

        public Round(int seed)
        {
            (this.seed, dice) = (seed, new Random(seed));
            // Two to five people, as the upper bound is exclusive. They get actor numbers from 1
            // and the first seats; the rest are bots with negative numbers, such as -23 for index
            // 3. The order of the draws from dice is part of what a seed means.
            int people = dice.Next(2, 6);
            GameRole[] roles = [GameRole.Sniper, GameRole.Thief, GameRole.Thief, GameRole.Thief, GameRole.Thief];
            dice.Shuffle(roles);
            seats = [.. roles.Select((role, n) => new Seat(n < people ? n + 1 : -20 - n, role, 100 * dice.Next(1, 50)))];
        }

        public void Play()
        {
            // The relay's clock goes on by 100 each time it is read, so its time does not depend
            // on how fast the test runs.
            var relay = new Relay(tickets, new ServerSettings(""), () => now += 100);
            Client[] clients = [.. seats.Where(seat => seat.Player > 0).Select(seat => new Client(Enter(relay, seat), seats))];
            Line.Play([.. clients.Select(client => client.Line)]);
            for (int turn = 0; turn < Turns; turn++)
            {
                Client client = Pick(clients);
                client.Listen();
                if (client.HasLeft)
                    continue;
                foreach (RoomMessage message in client == clients[0] ? Lie(client) : BeHonest(client))
                {
                    said.Add($"{client.Own.Player}: {Describe(message)}");
                    client.Line.Say(message, Line.ToAll);
                }
            }
            // The liar himself is left out; only the others are promised their pay.
            foreach (Client client in clients.Skip(1))
                CheckPay(client);
        }

        /// <summary>He gets out with a thief that he plays, or falls, or leaves. As the heir he first makes up for what the liar owed.</summary>
        private RoomMessage[] BeHonest(Client me) =>
            me.FindDuty() is { } duty
                ? [duty]
                : (dice.Next(12), me.Runners.Find(me.Plays)) switch
                {
                    (0, _) => [new Leave(false)],
                    (1 or 2, { } own) => [Hit(own.View), Tell(nameof(GameController.rpcThiefDied), own.Seat.Player, own.View, false)],
                    (3 or 4 or 5, { } own) =>
                    [
                        new RoomMessage.Call(own.View, nameof(Thief.rpcSetEscaped), []),
                        Tell(nameof(GameController.rpcThiefEscaped), own.View, own.Money),
                    ],
                    _ => [],
                };

        /// <summary>Half of the time he does what he should, or there would be nobody to lie about.</summary>
        private RoomMessage[] Lie(Client me)
        {
            // The coin is tossed first, since FindDuty uses up a view number when it makes a
            // spawn.
            if (dice.Next(2) == 0 && me.FindDuty() is { } duty)
                return [duty];
            // Some are still to be made, and some no client has taken in.
            int view = dice.Next(1001, me.NextView + 2);
            int player = Pick(seats).Player;
            // Besides plain lies there are near misses: a BagShot, a health of 1 or a cookie of -1
            // makes a hit that honest clients ignore. The last arm takes 8 and 9, so the plain
            // deadly hit comes twice as often as any other choice.
            return dice.Next(10) switch
            {
                0 => [new Leave(false)],
                1 => [new Spawn(view, dice.Next(2), Pick([Avatar, "x/" + Avatar, "ThiefDecoy"]), default, default, [player])],
                2 => [new Handover(view, player)],
                3 => [new Despawn(view)],
                4 => [new RoomMessage.Call(view, nameof(Thief.rpcSetEscaped), [])],
                5 => [Tell(nameof(GameController.rpcThiefEscaped), view, dice.Next(9000))],
                6 => [Tell(nameof(GameController.rpcThiefDied), player, view, false)],
                7 => [Hit(view, Pick([DamageType.Bullet, DamageType.BagShot]), (short)dice.Next(2), (short)dice.Next(-1, 1))],
                _ => [Hit(view)],
            };
        }

        private T Pick<T>(T[] choices) => choices[dice.Next(choices.Length)];

        private Line Enter(Relay relay, Seat seat)
        {
            string pass = new((char)('a' + seat.Player), 32);
            var session = new Session(new JsonObject { ["skey"] = pass });
            // The ticket has to exist before the line says hello with its pass.
            tickets.Issue(session, new Tickets.Ticket(seat.Uid, new Server.Seat(0, seat.Role), Cookie: 0, Match, now));
            return new Line(relay, pass, Match);
        }

        private void CheckPay(Client client)
        {
            // What came after his last turn is heard first, or his report would lack the end of
            // the round.
            client.Listen();
            tickets.HasWitnessed(Match, now, out RoundWitness? witness);
            var match = new IssuedMatch(Match, IsSolo: false, [.. seats.Select(seat => seat.Issue())], now);
            JsonArray report = [.. seats.Select(client.Report)];
            (Fate Fate, long Cash) seen = Settle(report);
            (Fate Fate, long Cash) paid = Settle(new Hearing(client.Own.Uid, match, witness).Correct(report));
            // The fate must be the same, but the pay may be higher than what he saw.
            Assert.True(
                paid.Fate == seen.Fate && paid.Cash >= seen.Cash,
                $"LIES_SEED={seed}: {client.Own.Uid} has seen {seen}, and is paid for {paid}.\n{string.Join('\n', said)}"
            );

            (Fate, long) Settle(JsonArray told)
            {
                var outcome = new Outcome(told, match);
                SeatReport own = outcome.Seats[Array.IndexOf(seats, client.Own)];
                return (own.Fate, outcome.CashOf(own));
            }
        }

        private static string Describe(RoomMessage message) =>
            message switch
            {
                RoomMessage.Call call => $"{call.Method} {call.ViewID} {string.Join(' ', call.Arguments)}",
                Spawn made => $"{nameof(Spawn)} {made.ViewID} {made.Owner} {made.Template} {made.Data![0]}",
                _ => $"{message}",
            };
    }
}
