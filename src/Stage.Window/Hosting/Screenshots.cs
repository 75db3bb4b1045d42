/*
 * Collects requests for pictures and, once a frame is handed over, writes it to each requested
 * path on a pool thread. Ask fills the list, IsDue tells that a frame is wanted, and Save empties
 * the list and queues the encoding behind earlier pictures. Dispose waits for that queue.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>Saves frames as PNG files, encoding them beside the game.</summary>
internal sealed class Screenshots : IDisposable
{
    private readonly List<(string Path, int Enlargement)> asked = [];
    private Task writing = Task.CompletedTask;

    public bool IsDue => asked.Count > 0;

    public void Ask(string path, int enlargement) => asked.Add((path, enlargement));

    public void Save(Bitmap frame)
    {
        (string, int)[] files = [.. asked];
        asked.Clear();
        // Chaining keeps the writes one at a time and in the order of the calls, while the caller
        // goes on.
        writing = writing.ContinueWith(_ => Write(frame, files), TaskScheduler.Default);
    }

    public void Dispose() => writing.Wait();

    private static Bitmap Enlarge(Bitmap frame, int factor)
    {
        var large = new Bitmap(frame.Width * factor, frame.Height * factor, new byte[frame.Pixels.Length * factor * factor]);
        ReadOnlySpan<uint> from = MemoryMarshal.Cast<byte, uint>(frame.Pixels.AsSpan());
        Span<uint> to = MemoryMarshal.Cast<byte, uint>(large.Pixels.AsSpan());
        // With a frame 2 wide and factor 3, i = 20 is row 3, column 2 of the large picture and
        // takes from[1 * 2 + 0].
        for (int i = 0; i < to.Length; i++)
            to[i] = from[i / large.Width / factor * frame.Width + i % large.Width / factor];
        return large;
    }

    private static void Write(Bitmap frame, (string, int)[] files)
    {
        // Alpha is the fourth byte of a pixel; it is set before enlarging, so the copies are
        // opaque too.
        for (int alpha = 3; alpha < frame.Pixels.Length; alpha += 4)
            frame.Pixels[alpha] = 255;

        foreach ((string path, int enlargement) in files)
        {
            try
            {
                File.WriteAllBytes(path, Png.Encode(enlargement > 1 ? Enlarge(frame, enlargement) : frame));
            }
            catch (Exception error) when (AtomicFile.IsStorageFailure(error))
            {
                Log.Error($"The picture {path} could not be saved: {error.Message}");
            }
        }
    }
}
