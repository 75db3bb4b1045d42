using System.Diagnostics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage.Window;

/// <summary>
/// Pushes the mixer's stream to the sound device from a thread of its own, which a garbage collection does not make late. Only that thread
/// speaks to the device: one that hangs, as after its sound server has restarted, keeps the game neither from starting nor from ending.
/// </summary>
internal sealed unsafe class SoundOutput : IDisposable
{
    /// <summary>A smaller block than the device's own period would lose half of the sound.</summary>
    private const int BlockFrames = 2048;

    /// <summary>The share of its level at which the library plays a centred stream.</summary>
    private const float CentreLevel = 0.6875f;

    /// <summary>A system may have to start its sound server first.</summary>
    private static readonly TimeSpan LongestOpening = TimeSpan.FromSeconds(4);

    /// <summary>A device may be plugged in during the game.</summary>
    private static readonly TimeSpan NextTry = TimeSpan.FromSeconds(10);

    private static readonly TimeSpan LongestClosing = TimeSpan.FromSeconds(1);
    private static readonly TimeSpan LongestPause = TimeSpan.FromSeconds(0.5);
    private static readonly TimeSpan BlockLength = TimeSpan.FromSeconds((double)BlockFrames / Mixer.Rate);

    private readonly ManualResetEventSlim tried = new();
    private readonly ManualResetEventSlim closing = new();
    private readonly Thread thread;

    private SoundOutput()
    {
        thread = new Thread(Run)
        {
            Name = "sound",
            Priority = ThreadPriority.Highest,
            IsBackground = true,
        };
        thread.Start();
    }

    public static SoundOutput Open()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint library))
        {
            ((delegate* unmanaged<delegate* unmanaged<void>, int>)NativeLibrary.GetExport(library, "snd_lib_error_set_handler"))(
                &IgnoreComplaint
            );
        }

        var output = new SoundOutput();
        output.tried.Wait(LongestOpening);
        if (!Raylib.IsAudioDeviceReady())
            Log.Info("There is no sound device; the game stays silent until there is one");
        return output;
    }

    public void Dispose()
    {
        closing.Set();
        thread.Join(LongestClosing);
    }

    /// <summary>Without a card the system's sound library writes dozens of lines about it.</summary>
    [UnmanagedCallersOnly]
    private static void IgnoreComplaint() { }

    private void Run()
    {
        Raylib.InitAudioDevice();
        tried.Set();
        while (!Raylib.IsAudioDeviceReady())
        {
            if (closing.Wait(NextTry))
                return;
            Raylib.InitAudioDevice();
        }

        Raylib.SetAudioStreamBufferSizeDefault(BlockFrames);
        AudioStream stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamVolume(stream, 1 / CentreLevel);
        Push(stream);
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    private void Push(AudioStream stream)
    {
        float[] block = new float[2 * BlockFrames];
        Refill(stream, block);
        Raylib.PlayAudioStream(stream);
        var clock = Stopwatch.StartNew();
        TimeSpan stalled = LongestPause;
        while (!closing.IsSet)
        {
            Thread.Sleep(4);
            if (Refill(stream, block))
            {
                stalled = clock.Elapsed + LongestPause;
            }
            else if (clock.Elapsed > stalled)
            {
                // Music and levels go by the mixer's time, so it goes on while the device takes nothing.
                Mixer.Mix(block);
                stalled += BlockLength;
            }
        }
    }

    /// <summary>False when the device had taken nothing.</summary>
    private bool Refill(AudioStream stream, float[] block)
    {
        bool hasTaken = false;
        while (!closing.IsSet && Raylib.IsAudioStreamProcessed(stream))
        {
            hasTaken = true;
            Mixer.Mix(block);
            fixed (float* samples = block)
                Raylib.UpdateAudioStream(stream, samples, BlockFrames);
        }
        return hasTaken;
    }
}
