/*
 * Starts the game's sound twice against the wall clock, with a temporary cache folder that the
 * first start finds empty and the second finds as the first left it. Each start begins a world,
 * asks for the menu music and then steps and mixes until a note has been heard and the workshop is
 * idle. Folders.Cache is shared by the whole program, so it is put back at the end.
 */
using System.Diagnostics;
using Heist;

namespace Bench;

/// <summary>A start in real time, first with an empty cache and then with a full one: how soon all sounds, and what that does to frames.</summary>
internal static class FirstSoundBench
{
    private const int DeviceBlock = 2048;

    [Bench("first-sound")]
    private static void Run()
    {
        string cache = Folders.Cache;
        Folders.Cache = Directory.CreateTempSubdirectory("heist-sounds-").FullName;
        Start("empty cache");
        Start("full cache");
        Directory.Delete(Folders.Cache, recursive: true);
        Folders.Cache = cache;
    }

    private static void Start(string name)
    {
        World.Begin(new HeadlessHost { PlaysSound = true }, seed: 1);
        var clock = Stopwatch.StartNew();
        TimeSpan paused = GC.GetTotalPauseDuration();
        int collections = GC.CollectionCount(0);
        AudioController.FindOrLoad().PlayMusic(MusicTag.Menus, MusicCue.Intro);
        double setUp = clock.Elapsed.TotalMilliseconds;

        // Two floats, left and right, for each frame.
        float[] block = new float[2 * DeviceBlock];
        List<double> frames = [];
        double? firstNote = null;
        while (firstNote is null || !SoundWorkshop.IsIdle)
        {
            long start = Stopwatch.GetTimestamp();
            World.Step();
            // Mixes as many blocks as real time has moved on, so a slow frame is followed by more
            // mixing. The first note is the mixer's time after the first block with a sample above
            // 0.001; until then it stays null.
            for (; Mixer.Time < clock.Elapsed.TotalSeconds; firstNote ??= block.Max() > 0.001f ? Mixer.Time : null)
                Mixer.Mix(block);
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            // Paces the loop roughly like a display and falls outside the measured frame time.
            Thread.Sleep(15);
        }
        // The first frame is left out of the longest, so it does not hide what later ones cost.
        Console.WriteLine(
            $"{name}: set up in {setUp:0} ms, music after {firstNote:0.00} s, all effects after {clock.Elapsed.TotalSeconds:0.0} s; "
                + $"longest frame {frames.Skip(1).Max():0.0} ms with the mixing; "
                + $"{GC.CollectionCount(0) - collections} collections paused {(GC.GetTotalPauseDuration() - paused).TotalMilliseconds:0} ms in all"
        );
        World.Shutdown();
    }
}
