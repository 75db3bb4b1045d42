/*
 * Repeats one fixed tour of taps, typing and drags through the gallery, and compares the managed
 * memory after the first minute with that at ten minutes.
 */
using Content.Screens;

namespace Heist.Tests;

public sealed class GalleryTests : IDisposable
{
    private const long Slack = 256 * 1024;

    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TenMinutesOfBrowsingLeaveTheMemoryFlat()
    {
        Recipes.RegisterAll(typeof(Theme).Assembly);
        stage.Load("gallery");
        stage.Step();
        BrowseUntil(60);
        // Measured after a minute of touring, so what is built once on first use does not count as
        // growth.
        long settled = GC.GetTotalMemory(forceFullCollection: true);

        BrowseUntil(600);

        // Only growth beyond the slack fails; shrinking by any amount passes.
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true) - settled, long.MinValue, Slack);
    }

    private void BrowseUntil(float seconds)
    {
        // The limit is a reading of the clock, not a length, and a tour once begun is finished
        // even past it.
        while (Clock.Time < seconds)
        {
            Visit("Controls", "Go", "Place", "Harbour", "Prompt");
            stage.Type("quiet");
            stage.Press(Key.Escape);
            Visit("Texts", "Icons", "Lists");
            stage.Drag(new Vector2(200, 200), new Vector2(0, 300));
            stage.Drag(new Vector2(600, 100), new Vector2(400, 0));
            stage.Run(3);
            Visit("Motion", "Punch", "Shake", "celebrate", "Drawer switch", "Ask", "Stay");
        }
    }

    private void Visit(params string[] names)
    {
        foreach (string name in names)
        {
            stage.Tap(name);
            stage.Run(0.7f);
        }
    }
}
