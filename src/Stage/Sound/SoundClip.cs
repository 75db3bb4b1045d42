namespace Stage;

/// <summary>
/// A sound of 16-bit samples at <see cref="Mixer.Rate"/>, one or two channels interleaved. Its length is known at once; the samples
/// are made in the background when somebody may hear them, and until then it is silent.
/// </summary>
public sealed class SoundClip : Asset
{
    /// <summary>How long a piece of music may ring on behind its end.</summary>
    public const int LongestRing = Mixer.Rate * 7 / 2;

    private readonly Func<int, short[]> make;
    private readonly short[]?[] pieces;
    private readonly Urgency[] orders;

    public SoundClip(short[] samples, int channels = 1)
        : this(samples.Length / channels, channels, () => samples) => pieces[0] = samples;

    /// <param name="make">Runs on another thread. It may give fewer samples than the clip is long.</param>
    public SoundClip(int frames, int channels, Func<short[]> make)
        : this(frames, channels, 1, _ => make()) { }

    private SoundClip(int frames, int channels, int pieceCount, Func<int, short[]> make)
    {
        Frames = frames;
        Channels = channels;
        pieces = new short[pieceCount][];
        orders = new Urgency[pieceCount];
        this.make = make;
    }

    public int Frames { get; }

    public int Channels { get; }

    public double Seconds => (double)Frames / Mixer.Rate;

    public int PieceCount => pieces.Length;

    public bool IsMusic { get; private init; }

    public MixRule? Rule { get; init; }

    internal int PieceFrames => Frames / PieceCount;

    /// <summary>
    /// Stereo music in pieces of equal length, of which only those near the playing one are in memory. Each holds the notes that begin
    /// in it and all that rings after them, so their sum is the uncut music, and where no next piece starts the band has simply stopped.
    /// </summary>
    /// <param name="pieceFrames">With several pieces, no less than <see cref="LongestRing"/>.</param>
    public static SoundClip Music(int pieceFrames, int pieceCount, Func<int, short[]> makePiece) =>
        new(pieceFrames * pieceCount, 2, pieceCount, makePiece) { IsMusic = true };

    /// <summary>Has the samples made ahead of their use. Costs nothing while nobody listens.</summary>
    public void Prepare(Urgency urgency = Urgency.Soon, int piece = 0)
    {
        if (pieces[piece] is not null || orders[piece] >= urgency || !Mixer.IsHeard)
            return;
        orders[piece] = urgency;
        SoundWorkshop.Order(this, piece, urgency);
    }

    public bool IsReady(int piece = 0) => Samples(piece) is not null;

    internal short[]? Samples(int piece) => Volatile.Read(ref pieces[piece]);

    internal void Make(int piece)
    {
        short[] samples = [];
        try
        {
            samples = make(piece);
        }
        catch (Exception exception)
        {
            Log.Exception(exception, Name);
        }
        Volatile.Write(ref pieces[piece], samples);
    }

    /// <summary>The first piece stays, so that the clip can always start at once.</summary>
    internal void Drop(int piece)
    {
        if (piece > 0)
            (pieces[piece], orders[piece]) = (null, Urgency.None);
    }
}
