using Content.Screens;
using static Desktop.ScriptPlayer;

namespace Desktop;

/// <summary>The steps that look at the window.</summary>
internal static class Eyes
{
    private const int ResizingFrames = 3;

    [Step("expect _")]
    public static Sighting See(string what) => ScreenProbe.Find(what) ?? throw new StepFailure("it is not on the screen");

    [Step("expect _ _")]
    private static void Expect(string what, float seconds) =>
        Await(() => ScreenProbe.Find(what) is not null, seconds, $"it was not to be seen within {seconds} s");

    [Step("until _ _")]
    private static void Until(string what, float seconds = UsualPatience) =>
        Await(() => ScreenProbe.Find(what) is { IsUsable: true }, seconds, $"it was not there to be used within {seconds} s");

    [Step("gone _ _")]
    private static void Gone(string what, float seconds = UsualPatience) =>
        Await(() => ScreenProbe.Find(what) is null, seconds, $"it is still there after {seconds} s");

    /// <summary>Takes one frame with and without a window, so a script plays alike in both.</summary>
    [Step("shot _")]
    public static void Shot(string file)
    {
        string path = Path.GetFullPath(file);
        if (Screen.HasDisplay)
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        List<string> before = ScreenCheck.FaultsInView();
        World.Host.SaveNextFrame(path);
        Frame();

        // What holds for one frame only is a layout that has not settled yet.
        foreach (string fault in ScreenCheck.FaultsInView().Intersect(before))
            Log.Error($"{Path.GetFileName(file)}: {fault}");
    }

    [Step("resize _")]
    private static void Resize(WindowSize size)
    {
        World.Host.Resize(size.Width, size.Height);
        for (int i = 0; i < ResizingFrames; i++)
            Frame();
    }
}
