/*
 * Measures the time and memory of a frame in one headless world that fills up in stages. Run calls
 * Measure after each stage and nothing is removed in between, so a printed figure includes all
 * earlier stages and the cost of one kind of thing is the difference from the line before.
 */
using Content.Characters;

namespace Bench;

internal static class StageBench
{
    private const int Objects = 2000;
    private const int Components = 5000;
    private const int FigureCount = 200;
    private const int Elements = 300;
    private const int Frames = 200;
    private const int Passes = 6;

    /// <summary>What a frame of a crowded world costs without its picture, as one kind of thing is added after another.</summary>
    [Bench("stage")]
    private static void Run()
    {
        World.Begin(new HeadlessHost(), seed: 1);
        Measure("an idle world");
        AddObjects();
        Measure($"and {Objects} objects with {Components} stepping components");
        AddFigures();
        Measure($"and {FigureCount} animated figures");
        AddInterface();
        Measure($"and {Elements} interface elements, a third of them changing");
        World.Shutdown();
    }

    private static void AddObjects()
    {
        SceneObject[] objects = [.. Enumerable.Range(0, Objects).Select(_ => new SceneObject("Spinning"))];
        // Dealt out in turn: the first 1000 objects get three components each and the other 1000
        // get two.
        for (int i = 0; i < Components; i++)
            objects[i % Objects].Add<Spin>();
        foreach (SceneObject thing in objects)
            thing.Enter();
    }

    private static void AddFigures()
    {
        // The speed runs from 0 to 4 in turn, so the figures do not all animate with the same
        // value.
        for (int i = 0; i < FigureCount; i++)
            Figures.Mannequin("fox", "sack", ThiefMachine.Shared).Object.Enter().Get<Animator>()!.SetFloat("Speed", i % 5);
    }

    private static void AddInterface()
    {
        var canvas = new SceneObject("Canvas");
        canvas.Add<Canvas>();
        // Each round makes three elements, a tile, a text and a needle, so 100 rounds give the
        // 300. Only the needle spins, which is the third that changes.
        for (int i = 0; i < Elements / 3; i++)
        {
            SceneObject tile = canvas.AddChild("Tile");
            // Ten to a row in steps of 60, from -300 to 240 both ways; a size of 56 keeps the
            // tiles from overlapping.
            tile.Add(new Element { AnchoredPosition = new Vector2(i % 10 - 5, i / 10 - 5) * 60, Size = new(56) });
            tile.Add<Image>();
            tile.AddChild("Text").Add(new Label { Text = $"No. {i}" });
            tile.AddChild("Needle").Add<Image>().Object.Add<Spin>();
        }
        canvas.Enter();
    }

    private static void Measure(string what)
    {
        (double milliseconds, long bytes) = Stepping.CostOfAFrame(Frames, Passes);
        Console.WriteLine($"{milliseconds, 8:F3} ms {bytes, 6} bytes a frame  {what}");
    }

    private sealed class Spin : Component
    {
        /// <summary>
        /// The angle follows from the clock, 90 degrees a second, so it changes whenever time has
        /// moved on and the transform has to be worked out again.
        /// </summary>
        protected override void OnStep() => Object.LocalRotation = Rotations.Euler(0, 0, Clock.Time * 90);
    }
}
