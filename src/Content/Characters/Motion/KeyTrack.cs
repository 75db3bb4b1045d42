namespace Content.Characters;

/// <summary>
/// Keys of up to five numbers with a monotone cubic between them: it eases into every turning point and never leaves the range
/// of two keys, so overshoot is always a key of its own and what is planted stays planted.
/// </summary>
/// <param name="loopLength">The length of the clip when it loops, else 0.</param>
internal sealed class KeyTrack(float[] start, float loopLength)
{
    private const float SameTime = 1e-4f;

    private readonly List<float> times = [0];
    private readonly List<float[]> values = [start];

    public int Width => values[0].Length;

    public float LastTime => times[^1];

    private bool Loops => loopLength > 0;

    /// <summary>Numbers that are left out keep their value.</summary>
    public void Add(float time, ReadOnlySpan<float> numbers)
    {
        float[] key = [.. values[^1]];
        numbers.CopyTo(key);
        if (time <= LastTime + SameTime)
        {
            values[^1] = key;
            return;
        }
        times.Add(time);
        values.Add(key);
    }

    public float[] At(float time)
    {
        if (Loops)
            time -= MathF.Floor(time / loopLength) * loopLength;
        int key = Math.Max(0, times.FindLastIndex(keyTime => keyTime <= time));
        float span = Loops || key + 1 < times.Count ? TimeOf(key + 1) - times[key] : 0;
        float[] result = [.. values[key]];
        if (span < SameTime)
            return result;
        float share = Math.Clamp((time - times[key]) / span, 0, 1);
        for (int i = 0; i < result.Length; i++)
            result[i] = ModelSpace.Hermite(ValueOf(key, i), Slope(key, i) * span, ValueOf(key + 1, i), Slope(key + 1, i) * span, share);
        return result;
    }

    private int Wrap(int key) => (key + 2 * times.Count) % times.Count;

    private float TimeOf(int key) => times[Wrap(key)] + (key - Wrap(key)) / times.Count * loopLength;

    private float ValueOf(int key, int number) => values[Wrap(key)][number];

    private float Slope(int key, int number)
    {
        if (!Loops && (key <= 0 || key >= times.Count - 1))
            return 0;
        float Rise(int from) => (ValueOf(from + 1, number) - ValueOf(from, number)) / MathF.Max(1e-5f, TimeOf(from + 1) - TimeOf(from));
        (float before, float after) = (Rise(key - 1), Rise(key));
        float limit = 3 * MathF.Min(MathF.Abs(before), MathF.Abs(after));
        return before * after <= 0 ? 0 : Math.Clamp((before + after) / 2, -limit, limit);
    }
}
