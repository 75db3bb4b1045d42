namespace Content.Sounds;

/// <summary>A state-variable filter in trapezoid form, which may be tuned while it sounds.</summary>
internal sealed class Filter
{
    private double bandState;
    private double lowState;
    private double damping;
    private double warp;
    private double scale;

    public Filter(double hertz, double quality = 0.7) => Tune(hertz, quality);

    public void Tune(double hertz, double quality)
    {
        warp = Math.Tan(Math.PI * Math.Clamp(hertz, 10, 22000) / Signal.Rate);
        damping = 1 / quality;
        scale = 1 / (1 + warp * (warp + damping));
    }

    public double Low(double input) => Run(input).Low;

    public double Band(double input) => Run(input).Band;

    public double High(double input)
    {
        (double band, double low) = Run(input);
        return input - band - low;
    }

    /// <summary>Adds the band again: a hill of the given height.</summary>
    public double Peak(double input, double height) => input + (height - 1) * Band(input);

    private (double Band, double Low) Run(double input)
    {
        // The offset, far below hearing, keeps a silent filter's state from becoming too small for the processor's fast path.
        double band = scale * (bandState + warp * (input + 1e-18 - lowState));
        double low = lowState + warp * band;
        (bandState, lowState) = (2 * band - bandState, 2 * low - lowState);
        return (damping * band, low);
    }
}
