namespace Desktop;

/// <summary>
/// Ends an unattended run whose frames have stopped, be it that the game waits for ever or that it spins. Whatever lasts for frames has its
/// end in game time, so a slow machine makes a run longer and never makes it fail.
/// </summary>
internal static class Standstill
{
    // The longest frames take seconds. Looks are counted, not timed: a process that was itself stopped must not blame the game.
    private const int MostLooks = 300;

    public static void Watch() => new Thread(Look) { IsBackground = true }.Start();

    private static void Look()
    {
        int frame = Clock.Frame;
        for (int looks = 0; looks < MostLooks; looks++)
        {
            Thread.Sleep(TimeSpan.FromSeconds(1));
            if (frame != Clock.Frame)
                (frame, looks) = (Clock.Frame, 0);
        }
        string place = ScriptPlayer.Current is { } step ? $"{step.Place}: {step.Source}: " : "";
        Console.Error.WriteLine($"{place}nothing moves any more");
        Environment.Exit((int)Outcome.Failed);
    }
}
