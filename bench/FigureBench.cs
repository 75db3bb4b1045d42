/*
 * Measures what the character meshes cost in waiting and in processor time, and then what running
 * thieves cost a frame. The cache folder is set once, before two like passes, so the second can
 * use what the first has left there. Each pass, and the running, has a world of its own.
 */
using System.Diagnostics;
using Content.Characters;

namespace Bench;

internal static class FigureBench
{
    private const int Thieves = 4;
    private const int Frames = 6000;

    /// <summary>What running thieves cost a frame, and what their meshes cost when the cache is empty and when it is not.</summary>
    [Bench("figures")]
    private static void Run()
    {
        using var folder = new ScratchFolder("figures");
        Folders.Cache = folder.Path;
        // These words are mere labels; it is the first pass that fills the cache.
        foreach (string cache in (string[])["empty", "filled"])
        {
            World.Begin(new HeadlessHost(), seed: 1);
            Measure($"a thief's body, cache {cache}", Figures.Mannequin("fox", null, ThiefMachine.Shared).Skin.Mesh!);
            Measure($"a mask, cache {cache}", Figures.MaskMesh("fox"));
            Measure($"a bag, cache {cache}", Figures.Bag().Get<SkinnedRenderer>()!.Mesh!);
            Measure($"a sniper, cache {cache}", Figures.Sniper().Skin.Mesh!);
            World.Shutdown();
        }
        MeasureRunning();
    }

    /// <summary>
    /// The caller already holds the mesh, so the time covers reading its indices and those of its
    /// coarser levels. Work is summed over all threads and can exceed the wait.
    /// </summary>
    private static void Measure(string what, Mesh mesh)
    {
        (long start, TimeSpan work) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
        string triangles = string.Join(" ", mesh.Coarser.Prepend(mesh).Select(level => level.Indices.Length / 3));
        (TimeSpan waited, work) = (Stopwatch.GetElapsedTime(start), Environment.CpuUsage.TotalTime - work);
        Console.WriteLine($"{what}: {waited.TotalMilliseconds:F0} ms, {work.TotalMilliseconds:F0} ms of work; triangles {triangles}");
    }

    private static void MeasureRunning()
    {
        World.Begin(new HeadlessHost(), seed: 1);
        for (int i = 0; i < Thieves; i++)
        {
            Animator animator = Figures.Thief().Object.Enter().Get<Animator>()!;
            animator.AppliesRootMotion = true;
            animator.SetFloat("Speed", 3.4f);
            animator.SetFloat("Direction", 5);
        }
        (double milliseconds, long bytes) = Stepping.CostOfAFrame(Frames, passes: 8);
        // The frame's cost is shared among the thieves: 0.2 ms for four makes 50 µs each.
        Console.WriteLine($"a running thief: {1000 * milliseconds / Thieves:F1} µs and {bytes / Thieves} bytes a frame");
        World.Shutdown();
    }
}
