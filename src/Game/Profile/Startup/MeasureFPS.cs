/*
 * Builds a histogram of frame rates. OnStep sums the rates of single frames; every 1 / frequency
 * seconds the Sample routine counts their average in Bins and starts a new sum. MinFPS and MaxFPS
 * follow single frames, not averages.
 */
namespace Heist;

/// <summary>Counts how often the frame rate lay in each of a few ranges.</summary>
public sealed class MeasureFPS : Component
{
    /// <summary>Samples a second.</summary>
    public float frequency = 2;

    public float binBottom = 10;
    public float binTop = 60;
    public int numBins = 10;

    private float accum;
    private int frames;

    public float MinFPS { get; private set; }
    public float MaxFPS { get; private set; }
    public int[] Bins { get; private set; } = [];

    public void Clear()
    {
        Array.Clear(Bins);
        (accum, frames) = (0, 0);
        (MinFPS, MaxFPS) = (float.MaxValue, float.MinValue);
    }

    protected override void OnStart()
    {
        Bins = new int[numBins];
        Clear();
        StartRoutine(Sample());
    }

    protected override void OnStep()
    {
        // A frame without duration would give an infinite rate and spoil the average.
        if (Clock.PictureSeconds <= 0)
            return;
        float rate = 1 / Clock.PictureSeconds;
        (MinFPS, MaxFPS) = (Math.Min(MinFPS, rate), Math.Max(MaxFPS, rate));
        accum += rate;
        frames++;
    }

    private IEnumerator Sample()
    {
        var pause = Wait.Seconds(1 / frequency);
        while (true)
        {
            yield return pause;
            if (frames == 0)
                continue;
            // With the defaults an average of 35 gives (35 - 10) / 50 = 0.5 and bin (int)(0.5 * 9)
            // = 4.
            float share = Math.Clamp((accum / frames - binBottom) / (binTop - binBottom), 0, 1);
            Bins[(int)(share * (Bins.Length - 1))]++;
            (accum, frames) = (0, 0);
        }
    }
}
