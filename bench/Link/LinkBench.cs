/*
 * Starts a headless world and steps it by hand. It times idle frames without the link, installs
 * the built-in connection, waits for the player's record, then times idle frames again and
 * subtracts. A batch of commands follows, stepped until the last callback has counted itself.
 */
using System.Diagnostics;
using Heist;
using Server;
using Vq8;

namespace Bench;

/// <summary>What the link to the built-in server costs: at the start, while idle, and for a command that must be saved.</summary>
internal static class LinkBench
{
    private const int IdleFrames = 36_000;
    private const int Commands = 100;

    [Bench("link")]
    private static void Run()
    {
        World.Begin(new HeadlessHost(), seed: 1);
        // The baseline has to come before Install, since the idle cost is reported as a difference
        // from it.
        double emptyFrame = Idle(out _);
        BuiltInConnection.Install();
        var watch = Stopwatch.StartNew();
        Dataset user = Resources.Load<SceneObject>("Services")!.Clone().Find(Meta.USER_DATA)!.Get<Dataset>()!;
        while (user.lastSync == 0)
            World.Step();
        Console.WriteLine($"from nothing to the player's record: {watch.Elapsed.TotalMilliseconds:0} ms");

        // This run's figures are thrown away, so that start-up work stays out of the next one.
        Idle(out _);
        double idleFrame = Idle(out long garbage);
        Console.WriteLine($"idle, ten minutes: {garbage} bytes of garbage in all, {idleFrame - emptyFrame:0.00} µs a frame");

        int answered = 0;
        for (int i = 0; i < Commands; i++)
            user.Execute("on open faq", null, (_, _, _) => answered++);
        // Restarted after all 100 are issued: 500 ms of stepping reads as 5 ms a command.
        watch.Restart();
        while (answered < Commands)
            World.Step();
        Console.WriteLine($"a command, saved to disk: {watch.Elapsed.TotalMilliseconds / Commands:0.00} ms");
        World.Shutdown();
    }

    private static double Idle(out long garbage)
    {
        (long start, long allocated) = (Stopwatch.GetTimestamp(), GC.GetAllocatedBytesForCurrentThread());
        for (int frame = 0; frame < IdleFrames; frame++)
            World.Step();
        garbage = GC.GetAllocatedBytesForCurrentThread() - allocated;
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / IdleFrames;
    }
}
