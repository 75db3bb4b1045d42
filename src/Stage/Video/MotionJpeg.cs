using System.Buffers.Binary;
using System.Globalization;
using System.Text;

namespace Stage;

/// <summary>A film as JPEG pictures of one size, one after the other. A comment "fps=12" in the first one gives the pace.</summary>
public sealed class MotionJpeg
{
    private const float UsualFrameRate = 15;
    private const float LeastFrameRate = 1;
    private const float MostFrameRate = 60;
    private const byte Mark = 0xFF;
    private const byte StartOfPicture = 0xD8;
    private const byte EndOfPicture = 0xD9;
    private const byte Comment = 0xFE;

    private readonly byte[] file;
    private readonly List<Range> frames = [];

    private MotionJpeg(byte[] file) => this.file = file;

    public int FrameCount => frames.Count;

    public float FrameRate { get; private set; } = UsualFrameRate;

    private static ReadOnlySpan<byte> Opening => [Mark, StartOfPicture, Mark];

    private static ReadOnlySpan<byte> RateLabel => "fps="u8;

    public ArraySegment<byte> this[int frame] => new ArraySegment<byte>(file)[frames[frame]];

    /// <summary>Null unless the bytes begin with a whole picture. A last picture that was cut off is left out.</summary>
    public static MotionJpeg? Read(byte[] file)
    {
        if (!file.AsSpan().StartsWith(Opening))
            return null;
        var film = new MotionJpeg(file);
        int start = 0;
        while (film.EndOfFrame(start) is int end)
        {
            film.frames.Add(start..end);
            int gap = file.AsSpan(end).IndexOf(Opening);
            if (gap < 0)
                break;
            start = end + gap;
        }
        return film.FrameCount > 0 ? film : null;
    }

    /// <summary>The file of a film made of these JPEG files.</summary>
    public static byte[] Join(IEnumerable<byte[]> jpegs, float frameRate)
    {
        byte[] pictures = [.. jpegs.SelectMany(jpeg => jpeg)];
        byte[] note = [.. RateLabel, .. Encoding.ASCII.GetBytes(frameRate.ToString(CultureInfo.InvariantCulture))];
        return [Mark, StartOfPicture, Mark, Comment, 0, (byte)(note.Length + 2), .. note, .. pictures.AsSpan(2)];
    }

    /// <summary>Segments are stepped over by their lengths, for one may hold a thumbnail with an end mark of its own.</summary>
    private int? EndOfFrame(int start)
    {
        int at = start + 2;
        while (at < file.Length && file.AsSpan(at).IndexOf(Mark) is >= 0 and int ahead && at + ahead + 1 < file.Length)
        {
            at += ahead + 1;
            byte kind = file[at];
            if (kind == EndOfPicture)
                return at + 1;

            // Padding, a stuffed byte of the picture's data, and restart marks have no length.
            if (kind is Mark or 0 or (>= 0xD0 and <= 0xD7))
                continue;
            if (at + 3 > file.Length)
                return null;
            int end = at + 1 + BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(at + 1));
            if (end < at + 3 || end > file.Length)
                return null;
            if (kind == Comment && start == 0)
                ReadFrameRate(file.AsSpan((at + 3)..end));
            at = end;
        }
        return null;
    }

    private void ReadFrameRate(ReadOnlySpan<byte> comment)
    {
        if (
            comment.StartsWith(RateLabel)
            && float.TryParse(comment[RateLabel.Length..], CultureInfo.InvariantCulture, out float rate)
            && rate > 0
        )
        {
            FrameRate = Math.Clamp(rate, LeastFrameRate, MostFrameRate);
        }
    }
}
