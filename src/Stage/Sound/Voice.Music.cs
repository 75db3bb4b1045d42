namespace Stage;

// Pieces are counted from the voice's start; at most two of them sound at a time, the playing one and the ring of the one before.
internal sealed partial class Voice
{
    private const int PiecesAhead = 2;

    private readonly float[] pieceLevels = new float[2];
    private int firstPiece;
    private int heldFrom;
    private int heldUntil;

    private long MusicEnd => loops ? EndFrame : Math.Min(EndFrame, StartOf(Clip.PieceCount - firstPiece));

    /// <summary>On the main thread: orders the samples that will be needed, and frees those that are over.</summary>
    public void Supply(long now)
    {
        if (!Clip.IsMusic)
        {
            Clip.Prepare(Urgency.Now);
            return;
        }
        int playing = PieceAt(now);
        DropPiecesBefore(playing - 1);
        for (int piece = playing; piece <= playing + PiecesAhead && StartOf(piece) < MusicEnd; piece++)
        {
            Clip.Prepare(Urgency.Now, IndexOf(piece));
            heldUntil = Math.Max(heldUntil, piece + 1);
        }
    }

    private void BeginMusic(int piece, bool late)
    {
        firstPiece = piece;
        heldFrom = 0;
        heldUntil = 0;
        Array.Fill(pieceLevels, late ? 0 : 1);
    }

    private void AdvanceMusic(Span<Vector2> block, long now, int frames, Vector2 goal)
    {
        long end = MusicEnd;
        IsSounding = now + frames - SoundClip.LongestRing < end;
        if (block.IsEmpty)
            return;

        int playing = PieceAt(Math.Min(now + frames - 1, end));
        var gainsAfter = Vector2.Lerp(goal, gains, MathF.Pow(1 - Glide, frames));
        for (int piece = Math.Max(0, playing - 1); piece <= playing; piece++)
            AddPiece(block, now, piece, wanted: StartOf(piece) < end, gainsAfter);
        gains = gainsAfter;
        SettleTinyValues(goal);
    }

    /// <summary>A piece whose samples come late fades in, and one that has begun before its end was known fades out.</summary>
    private void AddPiece(Span<Vector2> block, long now, int piece, bool wanted, Vector2 gainsAfter)
    {
        ref float level = ref pieceLevels[piece % 2];
        short[]? samples = Clip.Samples(IndexOf(piece));
        long offset = now - StartOf(piece);
        if (offset <= 0 || samples is null)
            level = wanted && samples is not null ? 1 : 0;
        if (samples is null || (!wanted && level == 0))
            return;

        int last = (int)Math.Clamp(samples.Length / 2 - offset, 0, block.Length);
        for (int i = (int)Math.Clamp(-offset, 0, last); i < last; i++)
        {
            level = Maths.Clamp01(level + (wanted ? 1f : -1f) / FadeFrames);
            block[i] +=
                FrameOf(samples, (int)(offset + i)) * Vector2.Lerp(gains, gainsAfter, (i + 1f) / block.Length) * (level * SampleScale);
        }
    }

    private void DropPiecesBefore(int piece)
    {
        // In a short loop the pieces behind are also those ahead.
        for (; heldFrom < Math.Min(piece, heldUntil) && Clip.PieceCount > PiecesAhead + 2; heldFrom++)
            Clip.Drop(IndexOf(heldFrom));
    }

    private int PieceAt(long frame) => (int)(Math.Max(0, frame - startFrame) / Clip.PieceFrames);

    private long StartOf(int piece) => startFrame + (long)piece * Clip.PieceFrames;

    private int IndexOf(int piece) => (firstPiece + piece) % Clip.PieceCount;
}
