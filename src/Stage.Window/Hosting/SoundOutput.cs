using System.Runtime.InteropServices;
using Raylib_cs;

namespace Stage.Window;

/// <summary>Pushes the mixer's stream to the sound device from a thread of its own, which a garbage collection does not make late.</summary>
internal sealed unsafe class SoundOutput : IDisposable
{
    /// <summary>A smaller block than the device's own period would lose half of the sound.</summary>
    private const int BlockFrames = 2048;

    /// <summary>The share of its level at which the library plays a centred stream.</summary>
    private const float CentreLevel = 0.6875f;

    private readonly AudioStream stream;
    private readonly Thread thread;
    private volatile bool isClosing;

    private SoundOutput()
    {
        Raylib.SetAudioStreamBufferSizeDefault(BlockFrames);
        stream = Raylib.LoadAudioStream(Mixer.Rate, 32, 2);
        Raylib.SetAudioStreamVolume(stream, 1 / CentreLevel);
        thread = new Thread(Push)
        {
            Name = "sound",
            Priority = ThreadPriority.Highest,
            IsBackground = true,
        };
        thread.Start();
    }

    /// <summary>Null when the machine has no sound device.</summary>
    public static SoundOutput? Open()
    {
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libasound.so.2", out nint library))
        {
            ((delegate* unmanaged<delegate* unmanaged<void>, int>)NativeLibrary.GetExport(library, "snd_lib_error_set_handler"))(
                &IgnoreComplaint
            );
        }

        Raylib.InitAudioDevice();
        if (Raylib.IsAudioDeviceReady())
            return new SoundOutput();

        Log.Info("There is no sound device; the game stays silent");
        return null;
    }

    public void Dispose()
    {
        isClosing = true;
        thread.Join();
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>Without a card the system's sound library writes dozens of lines about it.</summary>
    [UnmanagedCallersOnly]
    private static void IgnoreComplaint() { }

    private void Push()
    {
        float[] block = new float[2 * BlockFrames];
        Refill(block);
        Raylib.PlayAudioStream(stream);
        while (!isClosing)
        {
            Thread.Sleep(4);
            Refill(block);
        }
    }

    private void Refill(float[] block)
    {
        while (!isClosing && Raylib.IsAudioStreamProcessed(stream))
        {
            Mixer.Mix(block);
            fixed (float* samples = block)
                Raylib.UpdateAudioStream(stream, samples, BlockFrames);
        }
    }
}
