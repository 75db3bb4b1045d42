using System.Diagnostics;

namespace Desktop;

/// <summary>
/// Plays a script that restarts or kills the game: each life is a process of its own on the same data folder. A life that ends as its
/// script says leaves the date behind, and the next one starts from there.
/// </summary>
internal static class Lives
{
    private const string LifeVariable = "HEIST_LIFE";
    private const string NoteVariable = "HEIST_LIFE_NOTE";
    private const float LongestWaitForWork = 60;
    private const int LongestRequestMilliseconds = 4;

    /// <summary>Which life this process plays; none in the process that the user started.</summary>
    public static int? Current => Options.Whole(Environment.GetEnvironmentVariable(LifeVariable) ?? "", 0, int.MaxValue);

    public static Outcome PlayAll(PlayScript script, Options options)
    {
        string note = Path.GetTempFileName();
        try
        {
            string[] date = [];
            for (int life = 0; ; life++)
            {
                File.WriteAllText(note, "");
                int code = Run(life, note, ["--seed", $"{unchecked(options.Seed + life)}", .. date]);
                if (life == script.Lives.Count - 1 || code == (int)Outcome.Failed || code == (int)Outcome.WrongUse)
                    return Enum.IsDefined((Outcome)code) ? (Outcome)code : Outcome.Failed;
                if (File.ReadAllText(note) is not { Length: > 0 } lastDate || (code != 0 && script.Lives[life][^1].Kind.Words[0] != "kill"))
                    return Outcome.Failed;
                date = ["--date", lastDate];
            }
        }
        finally
        {
            File.Delete(note);
        }
    }

    [Step("quit")]
    private static void Quit() => World.Quit();

    [Step("ends _")]
    private static void AwaitEnd(float seconds) => ScriptPlayer.Await(() => World.QuitRequested, seconds, "the game goes on");

    [Step("restart", EndsLife = true)]
    private static void Restart() => LeaveDate();

    [Step("kill", EndsLife = true)]
    private static void Kill()
    {
        PrepareToDie();
        Die();
    }

    /// <summary>The monkey plays on until the server is next at work, and the blow falls somewhere in that.</summary>
    [Step("kill at work", EndsLife = true)]
    private static void KillAtWork()
    {
        Action? work = null;
        ServerSteps.Line.Deliver = (request, handOver) => (HinderedLine.IsAboutRecord(request) ? () => work ??= handOver : handOver)();
        var monkey = new Monkey();
        for (double end = Clock.ExactRealTime + LongestWaitForWork; work is null && Clock.ExactRealTime < end; )
            monkey.Act();

        Audit.CloseBooks();
        PrepareToDie();
        int delay = Monkey.NewDice().Next(LongestRequestMilliseconds);
        Task.Delay(delay).ContinueWith(_ => Die(), TaskScheduler.Default);
        work?.Invoke();
        Thread.Sleep(Timeout.Infinite);
    }

    private static void PrepareToDie()
    {
        if (!LogSteps.ErrorsAreAsExpected())
            throw new StepFailure("the log holds errors");
        LeaveDate();
    }

    private static void Die()
    {
        using var self = Process.GetCurrentProcess();
        self.Kill();
        Thread.Sleep(Timeout.Infinite);
    }

    private static void LeaveDate() =>
        File.WriteAllText(Environment.GetEnvironmentVariable(NoteVariable)!, $"{Clock.UtcNow.AddSeconds(1):s}");

    /// <summary>This program once more; the further arguments hold over its own.</summary>
    public static ProcessStartInfo Again(string[] moreArguments)
    {
        string program = Environment.ProcessPath!;
        string[] arguments = Environment.GetCommandLineArgs();
        bool isHosted = Path.GetFileNameWithoutExtension(program) == "dotnet";
        return new ProcessStartInfo(program, [.. arguments[(isHosted ? 0 : 1)..], .. moreArguments]);
    }

    private static int Run(int life, string note, string[] moreArguments)
    {
        ProcessStartInfo start = Again(moreArguments);
        start.Environment[LifeVariable] = $"{life}";
        start.Environment[NoteVariable] = note;
        using Process process = Process.Start(start)!;
        process.WaitForExit();
        return process.ExitCode;
    }
}
