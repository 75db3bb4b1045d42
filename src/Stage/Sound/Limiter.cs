namespace Stage;

/// <summary>Keeps a stereo stream under a ceiling without a click: it looks a little ahead, and is down before the peak comes.</summary>
public sealed class Limiter(float ceiling, float recoverySeconds)
{
    /// <summary>The frames by which the stream comes out later.</summary>
    public const int Delay = Mixer.Rate * 3 / 1000;

    private readonly float recovery = 1 / (recoverySeconds * Mixer.Rate);
    private readonly Vector2[] waiting = new Vector2[Delay];
    private readonly float[] cuts = new float[Delay];
    private double sumOfCuts;
    private float cut;
    private int hold;
    private int at;

    public Vector2 Pass(Vector2 frame)
    {
        float peak = MathF.Max(MathF.Abs(frame.X), MathF.Abs(frame.Y));
        float needed = peak > ceiling ? 1 - ceiling / peak : 0;
        // A lesser peak renews the hold too if the recovery could outrun it before it has come out.
        if (needed > 0 && needed > cut - Delay * recovery)
            (cut, hold) = (MathF.Max(cut, needed), Delay);
        else if (hold > 0)
            hold--;
        else
            cut = MathF.Max(0, cut - recovery);

        sumOfCuts += (double)cut - cuts[at];
        Vector2 due = waiting[at];
        (waiting[at], cuts[at]) = (frame, cut);
        at = (at + 1) % Delay;
        return due * (float)(1 - sumOfCuts / Delay);
    }
}
