/*
 * Simulates one player's month against a GameServer, on a clock that he moves himself. The
 * constructor signs him up; PlayMonth then alternates PlayRound and Spend until each day's share
 * of rounds is done. He acts through commands on the raw line, while Read looks straight into the
 * server's records. What happened is left in Diary, Rounds and Standing.
 */
using System.Text.Json.Nodes;
using Heist;
using Server;
using Server.Tests;
using static Heist.Constants;

namespace Bench;

/// <summary>
/// Plays two hours on his first evening and the other eighteen over the rest of the month. He gets away in half his rounds as a thief
/// and stops half the thieves as a sniper. He sends what a client would, but never buys gold and watches no advert.
/// </summary>
internal sealed partial class MiddlingPlayer : IDisposable
{
    public const int MinutesPerRound = 3;

    private const int Days = 30;
    private const int FirstEvening = 40;
    private const int AllRounds = 400;
    private const double ThiefShare = 0.6;
    private const double EscapeChance = 0.5;

    /// <summary>Of his bag, what has not dripped out by the exit.</summary>
    private const double LootKept = 0.7;

    private static readonly DateTime Start = new(2027, 1, 11, 19, 0, 0, DateTimeKind.Utc);

    private readonly Random dice;
    private readonly GameServer server;
    private readonly RawClient line;
    /// <summary>
    /// The server's clock reads this field, so time passes for the server as soon as it is changed.
    /// </summary>
    private DateTime now = Start;

    public MiddlingPlayer(string folder, int seed)
    {
        dice = new Random(seed);
        now += TimeSpan.FromSeconds(seed);
        server = new GameServer(new ServerSettings(folder) { Clock = () => now });
        line = new RawClient(server, $"{seed:x10}");
        // He has to be signed up before anything else, as Read expects to find his record.
        line.Command("vq8new");
        Send("clear tutorial gate", new() { ["id"] = 0 });
    }

    /// <summary>
    /// Entries are added with the current round and so stand in round order, which the searches for
    /// the first and the last entry rely on.
    /// </summary>
    public List<(int Round, Happening Kind, string What)> Diary { get; } = [];

    public int Rounds { get; private set; }

    private long Now => Vq8.TimeHelper.ToMillisecondsSinceEpoch(now);

    public void Dispose() => server.Dispose();

    public void PlayMonth()
    {
        for (int day = 0; day < Days; day++)
        {
            // Later evenings begin at the start time again. A day's rounds take far less than a
            // day, so the clock does not run backwards.
            now = day == 0 ? now : Start.AddDays(day);
            // The total that must be reached by the end of the day: 40 on day 0, 40 + 360 / 29 =
            // 52 on day 1, and 400 on day 29. Multiplying before dividing keeps the remainders
            // from being lost day after day.
            int last = FirstEvening + (AllRounds - FirstEvening) * day / (Days - 1);
            while (Rounds < last)
            {
                int level = Read(player => player.Level);
                PlayRound();
                // PlayRound has already raised the count, so this is true after the day's last
                // round.
                Spend(isLeaving: Rounds == last);
                // Compared over the round and the spending together; several levels at once make
                // one entry.
                if (Read(player => player.Level) is var reached && reached > level)
                    Note(Happening.Level, $"level {reached}");
            }
        }
    }

    public string Standing() =>
        Read(player =>
        {
            OwnedItem[] items = [.. player.Items];
            // The steps are counted from the diary, the items below from his record. A series
            // whose first level is not available is left out of the total.
            int steps = Diary.Count(entry => entry.Kind is Happening.Unlocked or Happening.Upgraded);
            int allSteps = Constants
                .Thief.gadgetSeries.Values.Concat(Constants.Sniper.gadgetSeries.Values)
                .Where(series => series.levels[0].available)
                .Sum(series => series.NumLevels);
            return $"at the end level {player.Level}, {player.Cash} cash, {player.Gold} gold, {steps} of {allSteps} gadget steps, "
                + $"{items.Count(item => item.Commodity is UpgradableBag or UpgradableRifle)} of {GearBundles.Count()} bags and rifles, "
                + $"{items.Count(item => item.Commodity is ThiefMask)} of {ThiefMaskList.Count(mask => mask.available)} masks";
        });

    private void PlayRound()
    {
        GameRole role = dice.NextDouble() < ThiefShare ? GameRole.Thief : GameRole.Sniper;
        JsonObject persona = Read(player => new JsonObject
        {
            ["role"] = (int)role,
            ["kuki"] = 1,
            ["name"] = "Middling",
            ["mask"] = player.WornMask,
            ["mony"] = ((UpgradableBag)player.Equipped(Belongings.BagSlot)!.Commodity!).baseCapacity,
            ["lvl"] = player.Level,
        });
        JsonArray seats = line.Send(line.Frame("mm", persona.ToJsonString()))!["payload"]!["res"]!.AsArray();
        // The clock moves between the seating and the report, so that the server sees a match of
        // three minutes.
        now += TimeSpan.FromMinutes(MinutesPerRound);
        Rounds++;

        // Rolls the fate of any seat, his own included: half escape, an eighth fall to a headshot
        // and three eighths are killed otherwise. The rolls come from the same dice as his role,
        // so one more or one fewer changes the rest of the month for a given seed.
        JsonObject Report(JsonNode? seat) =>
            new()
            {
                ["publicId"] = seat!["uid"].AsText(),
                ["endState"] =
                    dice.NextDouble() < EscapeChance ? "Escaped"
                    : dice.Next(4) == 0 ? "Headshot"
                    : "Killed",
                ["cashStolen"] = (int)(seat["mony"].AsLong() * LootKept),
                ["playTime"] = dice.Next(50, 120),
            };

        // The match is named after the first seat's uid and timestamp.
        string match = $"{seats[0]!["uid"].AsText()}:{seats[0]!["ts"].AsLong()}";
        if (
            !Send(
                "resolve eor",
                new()
                {
                    ["matchId"] = match,
                    ["matchScene"] = "court",
                    ["master"] = 1,
                    ["players"] = new JsonArray([.. seats.Select(Report)]),
                }
            )
        )
        {
            // A month with unpaid rounds would give false figures, so the run ends here.
            throw new InvalidOperationException($"Round {Rounds} was not settled");
        }

        Send("refresh queue");
        server.Tick();
        line.Inbox.Clear();
    }

    /// <summary>False when the server refuses.</summary>
    private bool Send(string command, JsonObject? parameters = null)
    {
        // The line takes the bare members of the object, so the outer braces are cut off.
        JsonNode reply = line.Command(command, parameters?.ToJsonString()[1..^1] ?? "");
        // A refusal can stand in two places: the frame's own error, or an error code in the
        // payload, where a missing code counts as success.
        return reply["error"].AsText() == "" && reply["payload"].Member("_custom").Member("errCode").AsText() is "" or "OK";
    }

    /// <summary>
    /// The look runs inside a server change. It should give finished values such as arrays or
    /// strings, since a lazy query would run only after the change is over.
    /// </summary>
    private T Read<T>(Func<Record, T> look)
    {
        T seen = default!;
        server.Change(records => seen = look(records.Find(RecordKey.User(line.Uid))!));
        return seen;
    }

    private void Note(Happening kind, string what) => Diary.Add((Rounds, kind, what));
}
