using System.Diagnostics;

namespace Stage;

/// <summary>Work that can wait asks here, so that it does not pile up in a frame that is long already.</summary>
public static class SpareTime
{
    internal static readonly TimeSpan PerFrame = TimeSpan.FromMilliseconds(12);

    /// <summary>On a machine too slow ever to have any, waiting work still gets a turn this often.</summary>
    private const int MostPicturesWithout = 4;

    private static long pictureBegan;
    private static int picturesWithout;

    /// <summary>Whether one more piece of such work may be done now. Where nobody watches the clock it always may.</summary>
    public static bool Take()
    {
        if (World.Host.IsRealTime && Stopwatch.GetElapsedTime(pictureBegan) > PerFrame && picturesWithout <= MostPicturesWithout)
        {
            return false;
        }

        picturesWithout = 0;
        return true;
    }

    internal static void BeginPicture() => (pictureBegan, picturesWithout) = (Stopwatch.GetTimestamp(), picturesWithout + 1);
}
