/*
 * Finds the server's commands by reflection and sends them at random for a crowd of players,
 * checking after each one what must hold whatever the command does. Run picks a player for each
 * step and either plays a whole round or sends one guessed command, and both go through Send,
 * which compares the player's record before and after. Now and then it audits everybody's books
 * and mirrors and restarts the server on the same folder. All chance here comes from one seeded
 * Random, and the clock moves only in Run. Broken rules are collected in Faults instead of thrown,
 * so a run goes on after the first.
 */
using System.Reflection;
using System.Text.Json.Nodes;
using Heist;

namespace Server.Tests;

/// <summary>
/// Twenty players send every command that the server has, with parameters good and bad, over a link that loses and repeats frames,
/// to a server that is restarted now and then. Whatever breaks a rule that holds for all commands ends up in <see cref="Faults"/>.
/// </summary>
internal sealed class CommandStorm : IDisposable
{
    private const int Players = 20;

    /// <summary>
    /// The members of a result that may carry its code, in the order in which RefusalOf looks at
    /// them.
    /// </summary>
    private static readonly string[] Outcomes = ["errCode", "result"];

    /// <summary>
    /// Shared with every Guesswork, so one more or one less draw anywhere changes all that follows
    /// for the same seed.
    /// </summary>
    private readonly Random dice;
    private readonly ServerSettings settings;
    private readonly List<StormPlayer> crowd = [];
    private readonly (CommandAttribute Command, Guesswork Guesses)[] commands;
    private GameServer server;
    private DateTime now = new(2027, 1, 3, 12, 0, 0, DateTimeKind.Utc);

    public CommandStorm(string folder, int seed)
    {
        dice = new Random(seed);
        // The clock is a lambda over the field, so the server sees each step that Run takes.
        // Alarms go into the same list as broken rules, so any alarm counts as a fault. Restart
        // uses these settings again, which keeps both.
        settings = new ServerSettings(folder) { Clock = () => now, Alarm = Faults.Add };
        server = new GameServer(settings);
        crowd.AddRange(Enumerable.Range(1, Players).Select(number => new StormPlayer(server, number)));
        // Only the first ten players are given levels and goods, so that commands are tried by
        // those who can afford them and by those who can't. They must have signed up by now, as
        // Enrich looks up their records.
        server.Change(records => crowd.Take(Players / 2).ToList().ForEach(player => Enrich(records, player)));
        // Reflection promises no order and commands are picked by index, so they are sorted by
        // name and model to make a seed pick the same ones again.
        commands =
        [
            .. typeof(GameServer)
                .Assembly.GetTypes()
                .SelectMany(type =>
                    type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
                )
                .SelectMany(method => method.GetCustomAttributes<CommandAttribute>())
                .OrderBy(command => command.Name + command.Model, StringComparer.Ordinal)
                .Select(command => (command, new Guesswork(command.Name, dice, crowd))),
        ];
    }

    public List<string> Faults { get; } = [];

    public int CommandCount => commands.Length;

    /// <summary>Of these, only the refusals have been tried.</summary>
    public IEnumerable<string> NeverAccepted => commands.Where(entry => entry.Guesses.Accepted == 0).Select(entry => entry.Command.Name);

    public int Accepted => commands.Sum(entry => entry.Guesses.Accepted);

    public void Dispose() => server.Dispose();

    /// <summary>
    /// Run(5000) audits after every 1000 steps and restarts after 2500 and 5000. The audit comes
    /// first, so a fault found there does not stem from the restart of the same step.
    /// </summary>
    public void Run(int count)
    {
        for (int i = 1; i <= count; i++)
        {
            now += TimeSpan.FromSeconds(dice.Next(40));
            StormPlayer player = dice.Pick(crowd)!;
            if (dice.Next(40) == 0)
                PlayRound(player);
            else
                SendAnything(player);
            server.Tick();
            if (i % 1000 == 0 || i == count)
                crowd.ForEach(Audit);
            if (i % 2500 == 0)
                Restart();
        }
    }

    private static void Enrich(Transaction records, StormPlayer lucky)
    {
        Record player = records.Find(RecordKey.User(lucky.Line.Uid))!;
        new PlayerFixture
        {
            Level = 12,
            Tutorial = 1,
            Ready = ["t_shimmer", "s_rapid"],
            Goods = new()
            {
                ["cash"] = 200_000,
                ["gold"] = 5000,
                ["safe_crown"] = 5,
            },
        }.Apply(records, player);
    }

    /// <summary>
    /// A command without a model has its result directly in the payload, any other one under
    /// "_custom".
    /// </summary>
    private static JsonNode? ResultOf(CommandAttribute command, JsonNode reply) =>
        command.Model is null ? reply["payload"] : reply["payload"]!["_custom"];

    /// <summary>
    /// Returns the first code that is text and not a form of OK, with the reply's own error before
    /// those in the result, or null if the command was accepted. A reply with no error and a result
    /// of "OK" gives null.
    /// </summary>
    private static string? RefusalOf(CommandAttribute command, JsonNode reply) =>
        Outcomes
            .Select(ResultOf(command, reply).Member)
            .Prepend(reply["error"])
            .Where(code => code.IsText())
            .Select(code => code.AsText())
            .FirstOrDefault(code => code is not ("OK" or "CODE-OK"));

    private void SendAnything(StormPlayer player)
    {
        (CommandAttribute command, Guesswork guesses) = commands[dice.Next(commands.Length)];

        // Or no clan would last long enough for anything to happen in it.
        if (command.Name is "disband clan" or "leave clan" && dice.Next(8) > 0)
            return;
        // One command in five gets hostile parameters. Learn is told so, along with the outcome.
        bool hostile = dice.Next(5) == 0;
        JsonNode reply = Send(player, command, guesses.Make(player, hostile));
        guesses.Learn(ResultOf(command, reply), RefusalOf(command, reply) is null, hostile);
    }

    /// <summary>No guess would hit on a whole report, and it is rounds that bring money, levels and safes into play.</summary>
    private void PlayRound(StormPlayer player)
    {
        var asking = new CommandAttribute("mm", model: null);
        JsonObject persona = new()
        {
            ["role"] = dice.Next(1, 3),
            ["kuki"] = 1,
            ["name"] = "Storm",
            ["mask"] = "mask_1",
            ["mony"] = 1000,
            ["lvl"] = 1,
        };
        // Without seats there is no match to report on, for instance when the request was refused.
        if (ResultOf(asking, Send(player, asking, persona)).Member("res") is not JsonArray seats)
            return;
        JsonArray reports =
        [
            .. seats.Select(seat => new JsonObject
            {
                ["publicId"] = seat!["uid"].AsText(),
                ["endState"] = dice.Pick(["Escaped", "Escaped", "Killed", "Headshot"]),
                ["cashStolen"] = dice.Next(-1000, 20_000),
            }),
        ];
        // The match is named after the uid and time of its first seat, and the check-in and the
        // report must both give the same name.
        string match = $"{seats[0]!["uid"].AsText()}:{seats[0]!["ts"].AsLong()}";
        // A JsonNode can have only one parent, so the ids are cloned before they go into another
        // array.
        JsonArray gadgets = [.. player.Mirror.Values.Select(section => section["productId"]?.DeepClone()).OfType<JsonNode>()];
        Send(player, new CommandAttribute("check in gadgets"), new JsonObject { ["matchId"] = match, ["items"] = gadgets });
        Send(
            player,
            new CommandAttribute("resolve eor"),
            new JsonObject
            {
                ["matchId"] = match,
                ["matchScene"] = "court",
                ["master"] = 1,
                ["players"] = reports,
            }
        );
    }

    private JsonNode Send(StormPlayer player, CommandAttribute command, JsonObject parameters)
    {
        string told = $"\"{command.Name}\" {parameters.ToJsonString()}";
        // Built once, because the repeat further down must be the same frame and not a new
        // request.
        string frame = player.Frame(command, Addressee(player, command), parameters);
        (string Image, long Spent) before = Inspect(player);
        int trouble = dice.Next(20);

        if (trouble == 0)
            player.Reconnect(server);
        // Of twenty cases, 0 reconnects before sending, 1 bypasses Exchange as if the reply were
        // lost, and 2 takes the reply but asks again all the same.
        JsonNode reply = trouble == 1 ? player.Line.Send(frame)! : player.Exchange(frame);
        (string Image, long Spent) after = Inspect(player);

        JsonNode? result = ResultOf(command, reply);
        string? refusal = RefusalOf(command, reply);
        Expect(refusal != Errors.Unknown, $"{told} got no clear refusal");
        Expect(refusal is null || after.Image == before.Image, $"{told} was refused with {refusal}, and changed the record");
        // The prices named in the result must add up to what the books gained: if 300 is named,
        // cashSpent and goldSpent together must have risen by 300.
        long named = PlayerProfile.CostSlots.Sum(slot => result.Member(slot).AsLong());
        Expect(named == after.Spent - before.Spent, $"{told} named a price of {named} and took {after.Spent - before.Spent}");

        // The reply was lost, or he only thinks so.
        if (trouble is 1 or 2)
        {
            // After a new connection the same frame must bring the same outcome and leave the
            // record as the first one did.
            player.Reconnect(server);
            JsonNode again = player.Exchange(frame);
            Expect(
                RefusalOf(command, again) == refusal && JsonNode.DeepEquals(ResultOf(command, again), result),
                $"{told} got another answer the second time"
            );
            Expect(Inspect(player).Image == after.Image, $"{told} acted twice");
        }
        return reply;
    }

    /// <summary>
    /// One time in four the target belongs to somebody else, except that commands on a user go to
    /// the player himself. If the chosen player has no clan, another one's is tried, and the result
    /// may still be empty.
    /// </summary>
    private string Addressee(StormPlayer player, CommandAttribute command)
    {
        StormPlayer whose = dice.Next(4) == 0 ? dice.Pick(crowd)! : player;
        return command.Model switch
        {
            Models.User => player.Line.Uid,
            Models.Clan => whose.Clan == "" ? dice.Pick(crowd)!.Clan : whose.Clan,
            Models.Tuning => "tuning",
            _ => whose.Told.GetValueOrDefault("partyID", ""),
        };
    }

    private (string Image, long Spent) Inspect(StormPlayer player) =>
        Read(player, record => (ImageOf(record), record.Stat("cashSpent") + record.Stat("goldSpent")));

    /// <summary>
    /// Syncs first, since the mirror can only be compared when it is up to date.
    /// </summary>
    private void Audit(StormPlayer player)
    {
        player.Sync();
        string who = $"Player {player.Line.Uid}";
        Record record = Read(player, record => record);
        foreach (Currency currency in Enum.GetValues<Currency>())
        {
            // The balance must be what was ever received less what was spent: 5200 booked in and
            // 200 out leave 5000.
            long booked = record.Stat(currency.Key + "Lifetime") - record.Stat(currency.Key + "Spent");
            Expect(
                record.Balance(currency) >= 0 && record.Balance(currency) == booked,
                $"{who} has {record.Balance(currency)} {currency.Key}, his books say {booked}"
            );
        }
        Expect(record.Items.All(item => item.Amount >= 0), $"{who} has less than none of something");
        Expect(
            record.Sections.Select(section => section.Name).ToHashSet().SetEquals(player.Mirror.Keys),
            $"{who} mirrors other sections than he has"
        );
        foreach (Section section in record.Sections)
        {
            foreach ((string key, Section.Field field) in section.Fields)
            {
                Expect(
                    JsonNode.DeepEquals(JsonNode.Parse(field.Json), player.Mirror.GetValueOrDefault(section.Name)?[key]),
                    $"{who} mirrors {section.Name}.{key} wrongly"
                );
            }
        }
    }

    /// <summary>
    /// Stands for the whole record in comparisons: a changed revision or note counts as a change.
    /// </summary>
    private static string ImageOf(Record record) => $"{record.Revision} {string.Join(' ', record.Notes)}";

    /// <summary>
    /// Peeks at the record inside a transaction and hands out what look made of it. Since look runs
    /// there, it must only read.
    /// </summary>
    private T Read<T>(StormPlayer player, Func<Record, T> look)
    {
        T seen = default!;
        server.Change(records => seen = look(records.Peek(RecordKey.User(player.Line.Uid))!));
        return seen;
    }

    /// <summary>
    /// The old server has to let go of the folder before a new one can open it. The players' lines
    /// still lead to the old one, so each reconnects and syncs before the next step.
    /// </summary>
    private void Restart()
    {
        server.Dispose();
        server = new GameServer(settings);
        foreach (StormPlayer player in crowd)
        {
            player.Reconnect(server);
            player.Sync();
        }
    }

    private void Expect(bool holds, string fault)
    {
        if (!holds)
            Faults.Add(fault);
    }
}
