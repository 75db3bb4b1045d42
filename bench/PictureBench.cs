/*
 * Measures frames, load times and memory in a real window. Each benchmark opens the window through
 * InWindow and runs its work through InWorld, which begins a world and shuts it down afterwards.
 * Inside, Start orders a round, plain World.Step calls bring it to the wanted moment with drawing
 * mostly switched off, and Time then steps and measures the frames that count. The window outlives
 * the worlds, so quality and drawing are set again for each measurement.
 */
using System.Diagnostics;
using Content.Round;
using Heist;
using Server;
using Stage.Window;

namespace Bench;

/// <summary>
/// Whole frames of real rounds in a window of 1280x720, for each level, role and quality. Words in the environment value
/// PICTURES narrow it down: <c>PICTURES="court thief low"</c>.
/// </summary>
internal static partial class PictureBench
{
    private const float SecondsIntoPlay = 8;
    private const float LongestIntro = 60;
    private const int LeakRounds = 6;

    /// <summary>
    /// Without the variable the list is empty, and Chosen then keeps everything.
    /// </summary>
    private static readonly string[] Wanted = Environment.GetEnvironmentVariable("PICTURES")?.Split(' ') ?? [];

    [Bench("pictures")]
    private static void Pictures() =>
        InWindow(window =>
        {
            InWorld(window, () => Console.WriteLine($"{DeviceFacts.Graphics}: the automatic choice is {Word(window.ChooseQuality())}"));
            Console.WriteLine(
                "level    role   quality  load s  median ms  best ms  processor ms  triangles  draws  texture MB  garbage B  display %"
            );
            foreach (string level in Chosen([.. RoundSetup.LevelNames]))
            {
                foreach (GameRole role in Chosen(GameRole.Thief, GameRole.Sniper))
                {
                    foreach (Quality quality in Chosen(Enum.GetValues<Quality>()))
                        InWorld(window, () => Measure(window, level, role, quality));
                }
            }
        });

    /// <summary>From the order for a round to its first picture. The first load may have to fill the cache; each begins in an empty world.</summary>
    [Bench("loading")]
    private static void Loading() =>
        InWindow(window =>
        {
            Console.WriteLine("level    quality  first s  again s  again, processor s");
            foreach (string level in Chosen([.. RoundSetup.LevelNames]))
            {
                foreach (Quality quality in Chosen(Enum.GetValues<Quality>()))
                {
                    ((double Wall, double Processor) first, (double Wall, double Processor) again) = (
                        Load(window, level, quality),
                        Load(window, level, quality)
                    );
                    Console.WriteLine($"{level, -8} {Word(quality), -7}  {first.Wall, 7:F2}  {again.Wall, 7:F2}  {again.Processor, 18:F2}");
                }
            }
        });

    /// <summary>The shared places behind the menus, and what it costs to take the picture of a thing.</summary>
    [Bench("venues")]
    private static void Venues() => InWindow(window => InWorld(window, () =>
            {
                const int Frames = 60;
                (window.Quality, window.DrawsEveryFrame) = (Quality.Low, true);
                Scenes.Load("venues");
                // Spends the first frame after loading here, so that it does not count towards the
                // first place's load.
                Time(1);
                Console.WriteLine("place     load s  median ms  best ms  processor ms  triangles  garbage B");
                foreach (Toggle tab in Scenes.FindAll<Toggle>())
                {
                    tab.IsOn = true;
                    // The switch takes effect within the next frame, so that single frame is the
                    // load time. The run after it is discarded as warm-up.
                    double load = Time(1).Best / 1000;
                    Time(Frames);
                    FrameCost whole = Time(Frames);
                    Console.WriteLine(
                        $"{tab.Name, -9} {load, 6:F1}  {whole.Median, 9:F1}  {whole.Best, 7:F1}  {whole.Processor, 12:F1}  {Tally.Triangles, 9}  {whole.Garbage, 9}"
                    );
                }

                long start = Stopwatch.GetTimestamp();
                Resources.Load<Sprite>("mask_frog");
                Console.WriteLine($"a mask's picture: {Stopwatch.GetElapsedTime(start).TotalMilliseconds:F0} ms");
            }));

    [Bench("picture-memory")]
    private static void Memory() => InWindow(window => InWorld(window, () =>
            {
                string level = Chosen([.. RoundSetup.LevelNames])[0];
                window.Quality = Quality.Low;
                for (int round = 1; round <= LeakRounds; round++)
                {
                    Start(level, round % 2 == 0 ? GameRole.Sniper : GameRole.Thief);
                    // Steps until the round has ended by itself; nothing here quits it.
                    for (int frame = 0; Rehearsal.Current != null; frame++)
                    {
                        // Draws frames 0, 120, 240 and so on: enough to put the graphics card to
                        // use without paying for a picture at every step.
                        window.DrawsEveryFrame = frame % 120 == 0;
                        World.Step();
                    }

                    window.Sweep();
                    Console.WriteLine(
                        $"after round {round}: {Tally.Objects} objects, {Tally.TextureBytes >> 10} KB of textures, "
                            + $"{Tally.BufferBytes >> 10} KB of buffers"
                    );
                }
            }));

    private static (double Wall, double Processor) Load(WindowHost window, string level, Quality quality)
    {
        (double, double) seconds = default;
        // InWorld takes an action without a result, so the figures come out through the captured
        // variable.
        InWorld(window, () =>
        {
            (long start, TimeSpan processor) = (Stopwatch.GetTimestamp(), Environment.CpuUsage.TotalTime);
            (window.Quality, window.DrawsEveryFrame) = (quality, false);
            Start(level, GameRole.Thief);
            // A missing controller gives null, which also counts as not yet at the intro. The wait
            // ends at the latest when the clock reaches 60.
            while (GameController.instance.Live()?.state is not >= GameState.Intro && Clock.Time < LongestIntro)
                World.Step();
            // Drawing was off during the wait, so this one step makes the first picture, and its
            // cost belongs to the load time.
            window.DrawsEveryFrame = true;
            World.Step();
            seconds = (Stopwatch.GetElapsedTime(start).TotalSeconds, (Environment.CpuUsage.TotalTime - processor).TotalSeconds);
        });
        return seconds;
    }

    private static void Measure(WindowHost window, string level, GameRole role, Quality quality)
    {
        (window.Quality, window.DrawsEveryFrame) = (quality, false);
        Start(level, role);
        // Unlike Load, this waits for play itself and gives up with an exception, since figures
        // from a round that never began would mean nothing.
        while (GameController.instance == null || GameController.instance.state != GameState.Play)
        {
            World.Step();
            if (Clock.Time > LongestIntro)
                throw new InvalidOperationException($"The round on {level} does not begin.");
        }
        for (int frame = 0; frame < SecondsIntoPlay / HeadlessHost.FixedFrame; frame++)
            World.Step();

        window.DrawsEveryFrame = true;
        // High quality gets 10 frames, the others 300. Half as many again run first as warm-up, 5
        // or 150, and DisplayShare uses that half too.
        int frames = quality == Quality.High ? 10 : 300;
        double load = Time(1).Best / 1000;
        Time(frames / 2);
        FrameCost whole = Time(frames);
        // Read before DisplayShare runs below, because its stripped frames would change the
        // tallies.
        string counts = $"{Tally.Triangles, 9}  {Tally.DrawCalls, 5}  {Tally.TextureBytes >> 20, 10}";
        Console.WriteLine(
            $"{level, -8} {Word(role), -6} {Word(quality), -7}  {load, 6:F1}  {whole.Median, 9:F1}  {whole.Best, 7:F1}  "
                + $"{whole.Processor, 12:F1}  {counts}  {whole.Garbage, 9}  {DisplayShare(frames / 2), 9:P0}"
        );
    }

    /// <summary>Holds the round still, and compares its frame with one that has neither display nor effects nor any camera but the world's.</summary>
    private static double DisplayShare(int frames)
    {
        // With time stopped, both runs show the same moment, so the difference comes from the
        // parts switched off. Neither the clock nor the parts are restored here, which is why
        // Measure calls this last.
        Clock.Scale = 0;
        double whole = Time(frames).Best;
        foreach (Component part in Scenes.FindAll<Component>())
        {
            if (
                part.Live()
                is Canvas
                    or Particles
                    or LineRenderer
                    or Glow
                    or Camera { Clear: not CameraClear.Sky }
                    or BlobShadowRenderer
                    or ThreeDeeMarkerRenderer
            )
            {
                part.Enabled = false;
            }
        }
        // A whole frame of 20 ms and a stripped one of 15 ms give 25 %. Noise can make the
        // stripped frame the slower one; the share is then 0.
        return Math.Max(0, 1 - Time(frames).Best / whole);
    }

    /// <summary>
    /// Needs at least one frame, as it reads the first and middle entries. With a single frame,
    /// median and best are the same value.
    /// </summary>
    private static FrameCost Time(int frames)
    {
        (double[] times, long[] garbage) = (new double[frames], new long[frames]);
        // Counts all threads of the process, and the waits between frames as well, so it can
        // exceed the time by the clock.
        TimeSpan processor = Environment.CpuUsage.TotalTime;
        for (int i = 0; i < frames; i++)
        {
            // Waiting for the frame's turn stays outside the stopwatch; only the step itself is
            // timed.
            float seconds = World.Host.WaitForFrame();
            long start = Stopwatch.GetTimestamp();
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            World.Step(seconds);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            garbage[i] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }

        // The two arrays are sorted apart, so median time and median garbage may come from
        // different frames. For 10 frames the median is entry 5, the upper of the middle two.
        Array.Sort(garbage);
        Array.Sort(times);
        return new FrameCost(
            Median: times[frames / 2],
            Best: times[0],
            Processor: (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds / frames,
            Garbage: garbage[frames / 2]
        );
    }

    private static void Start(string level, GameRole role) => Rehearsal.Start(new RoundOrder(level, role, BotStrength.Easy) { Seed = 1 });

    private static string Word<T>(T value) => $"{value}".ToLowerInvariant();

    /// <summary>
    /// A list in which no word matches is kept whole, so PICTURES="low" still runs all levels and
    /// both roles. The words must be lower case, because Word lowers the values they are compared
    /// with.
    /// </summary>
    private static T[] Chosen<T>(params T[] all) => all.Where(each => Wanted.Contains(Word(each))).ToArray() is [_, ..] some ? some : all;

    private static void InWindow(Action<WindowHost> measure, bool realTime = false)
    {
        // Open can give null, in which case the benchmark prints a line and measures nothing.
        using var window = WindowHost.Open(new WindowOptions("Bench", 1280, 720, Quality.Low, IsScripted: !realTime));
        if (window == null)
            Console.WriteLine("There is no display; run it under a virtual screen.");
        else
            measure(window);
    }

    private static void InWorld(WindowHost window, Action measure)
    {
        World.Begin(window, seed: 1);
        measure();
        World.Shutdown();
    }

    /// <summary>Milliseconds, and bytes.</summary>
    private readonly record struct FrameCost(double Median, double Best, double Processor, long Garbage);
}
