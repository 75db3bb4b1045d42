using System.Diagnostics;
using System.Globalization;
using System.Text;
using FE;
using Heist;
using static Desktop.ScriptPlayer;

namespace Desktop;

/// <summary>The steps by which the parts of a cast wait for each other, compare what they have seen, and break down.</summary>
internal static class TroupeSteps
{
    private const float Patience = 120;

    /// <summary>Of the pause after a round. By then the last word on every thief has come.</summary>
    private const float LastSecond = 1;

    private const string LateHit = " hit after the end";

    private static int comparisons;
    private static long experience;

    private static OverheardRooms Rooms => (OverheardRooms)RealtimeNetwork.Transport!;

    private static GameController Round => GameController.instance.Live() ?? throw new StepFailure("no round is being played");

    [Step("signal _")]
    private static void Signal(string name) => Post(name, "");

    [Step("await _ from _ _")]
    private static void AwaitSignal(string name, string parts, float seconds = Patience)
    {
        foreach (string part in parts.Split(','))
            Read(name, part, seconds);
    }

    /// <summary>Waits until every part has come as often to this step.</summary>
    [Step("meet")]
    private static void Meet()
    {
        string name = Count("meeting");
        Signal(name);
        AwaitSignal(name, string.Join(',', Troupe.Cast), 2 * Patience);
    }

    /// <summary>The frames of the others stop until she is in the room, so that she is its master.</summary>
    [Step("_ enters first")]
    private static void EnterAfter(string master)
    {
        string name = Count("entry");
        if (Troupe.Part == master)
            Await(() => RealtimeNetwork.IsOnlineInRoom, Patience, "there is no room");
        else
            SpinWait.SpinUntil(() => File.Exists(Note(name, master)));
        Signal(name);
    }

    [Step("people _")]
    private static void ExpectPeople(int count) =>
        Await(() => GamePlayer.players.Count(seat => !seat.isAI) == count, Patience, () => string.Join(' ', GamePlayer.players));

    [Step("online _")]
    private static void ExpectOnline(bool on) => Await(() => RealtimeNetwork.IsOnlineInRoom == on, 0, "the round is played the other way");

    [Step("master _")]
    private static void ExpectMaster(bool on) => Await(() => RealtimeNetwork.IsMasterClient == on, 0, "it is the other way round");

    [Step("agree with _")]
    private static void AgreeOnFates(string parts)
    {
        Await(() => !Round.inPlay && Round.gameOverTimer < LastSecond, Patience, "the round goes on");
        var account = new StringBuilder(GameController.gameID);
        foreach (GamePlayer seat in GamePlayer.players.OrderBy(seat => seat.persona.index))
        {
            var thief = Thief.FindWithPawnID(seat.pawnID);
            account.Append(
                CultureInfo.InvariantCulture,
                $" | {seat.persona.name} {(seat.isAI ? "bot" : "person")} {seat.endState} {seat.cash}"
            );
            if (thief != null)
                account.Append(CultureInfo.InvariantCulture, $" bag {thief.stolenMoney} health {thief.health}");
            if (thief != null && Rooms.HitAfterTheEnd.Contains(thief.roomView))
                account.Append(LateHit);
        }
        Compare(parts, account.ToString(), (own, other) => own.Split(" | ").Zip(other.Split(" | ")).All(IsSameFate));
    }

    /// <summary>A thief's last hit may cross with the end: his own part still counts it, and one that has ended before does not.</summary>
    private static bool IsSameFate((string Own, string Other) thief) =>
        thief.Own == thief.Other || thief.Own.EndsWith(LateHit) || thief.Other.EndsWith(LateHit);

    /// <summary>The parts share a machine, so its clock tells whether their set pieces have started at the same moment.</summary>
    [Step("agree on scenery with _ _")]
    private static void AgreeOnScenery(string parts, float seconds)
    {
        const int Samples = 30;
        double start = double.MaxValue;
        for (int i = 0; i < Samples; i++, Frame())
            start = Math.Min(start, Stopwatch.GetElapsedTime(0).TotalSeconds - Round.sceneryTime);
        Compare(parts, $"{start:F3}", (own, other) => Math.Abs(double.Parse(own, null) - double.Parse(other, null)) <= seconds);
    }

    [Step("cause what is rare")]
    private static void CauseWhatIsRare() => RareEvents.Cause(Round, Wait);

    /// <summary>Each remote call of the game has reached some part from another.</summary>
    [Step("every call has crossed")]
    private static void ExpectEveryCall()
    {
        const string Name = "calls";
        Post(Name, string.Join(' ', Rooms.Calls));
        string[] unheard =
        [
            .. RemoteCallAttribute
                .FindAll(typeof(GameController).Assembly)
                .Select(method => method.Name)
                .Except(Troupe.Cast.SelectMany(part => Read(Name, part, Patience).Split(' '))),
        ];
        if (unheard.Length > 0)
            throw new StepFailure($"nobody has heard {string.Join(", ", unheard)}");
    }

    [Step("note experience")]
    private static void NoteExperience() => experience = PlayerProfile.instance.xp;

    [Step("paid once")]
    private static void ExpectPayment() =>
        Await(
            () => EnterVault.lastRoundData is { xpChange: > 0 } round && PlayerProfile.instance.xp == experience + round.xpChange,
            Patience,
            () => $"the experience went from {experience} to {PlayerProfile.instance.xp}"
        );

    [Step("host kill")]
    private static void KillHost() => Ask(Troupe.HostKill);

    [Step("host start")]
    private static void StartHost() => Ask(Troupe.HostStart);

    /// <summary>The frames stop, and the heartbeat goes on.</summary>
    [Step("hang _")]
    private static void Hang(float seconds) => Thread.Sleep(TimeSpan.FromSeconds(seconds));

    /// <summary>The whole process stops, as on a machine that falls asleep.</summary>
    [Step("freeze _")]
    private static void Freeze(float seconds)
    {
        int self = Environment.ProcessId;
        using var shell = Process.Start("sh", ["-c", $"kill -STOP {self}; sleep {seconds}; kill -CONT {self}"]);
        shell.WaitForExit();
    }

    private static void Compare(string parts, string own, Func<string, string, bool> agree)
    {
        string name = $"account-{++comparisons}";
        Post(name, own);
        Console.WriteLine(own);
        foreach (string part in parts.Split(','))
        {
            if (Read(name, part, Patience) is var other && !agree(own, other))
                throw new StepFailure($"this part has seen\n{own}\nand {part}\n{other}");
        }
    }

    private static void Ask(string request)
    {
        string file = Path.Combine(Troupe.Board, request);
        File.WriteAllText(file, "");
        Await(() => !File.Exists(file), Patience, "nobody has done it");
    }

    /// <summary>Names the next of its kind. The board keeps the count, so it outlasts a part's restart.</summary>
    private static string Count(string kind) =>
        Enumerable.Range(1, int.MaxValue).Select(n => $"{kind}-{n}").First(name => !File.Exists(Note(name, Troupe.Part!)));

    private static void Post(string name, string text) => AtomicFile.Write(Note(name, Troupe.Part!), Encoding.UTF8.GetBytes(text));

    private static string Read(string name, string part, float seconds)
    {
        Await(() => File.Exists(Note(name, part)), seconds, $"{part} has not signalled it");
        return File.ReadAllText(Note(name, part));
    }

    private static string Note(string name, string part) => Path.Combine(Troupe.Board, $"{Uri.EscapeDataString(name)}.by.{part}");
}
