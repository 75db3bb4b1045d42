/*
 * Times the reading of the constant tables and the text volumes in processor time, once cold and
 * then as the best of ten reloads. Run puts a TextBible into a headless world first, because the
 * measuring method reaches it through its static instance.
 */
using System.Diagnostics;
using Heist;

namespace Bench;

/// <summary>What it costs to read all tables and texts: at the start, and again when the tuning changes.</summary>
internal static class CatalogueBench
{
    private const int Repeats = 10;

    [Bench("catalogue")]
    private static void Run()
    {
        World.Begin(new HeadlessHost(), seed: 1);
        var root = new SceneObject("Texts");
        root.Add<TextBible>();
        root.Enter();
        double first = MillisecondsToLoad(withTuning: false);
        double again = Enumerable.Range(0, Repeats).Min(_ => MillisecondsToLoad(withTuning: true));
        Console.WriteLine($"{Constants.Commodities.Count} products, {TextBible.instance.chapters.Count} volumes of texts");
        Console.WriteLine($"first load, compiling included: {first:0} ms of processor time");
        Console.WriteLine($"reload, best of {Repeats}: {again:0.0} ms of processor time");
        World.Shutdown();
    }

    private static double MillisecondsToLoad(bool withTuning)
    {
        // This counts the work of all the process's threads, so loading in parallel does not look
        // cheaper than it is.
        TimeSpan before = Environment.CpuUsage.TotalTime;
        TextBible.instance.Load(withTuning);
        Constants.Load();
        return (Environment.CpuUsage.TotalTime - before).TotalMilliseconds;
    }
}
