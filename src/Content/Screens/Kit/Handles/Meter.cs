namespace Content.Screens;

/// <summary>A bar that also shows what a change would gain, in mint, or lose, in red.</summary>
public sealed class Meter : Component
{
    private static readonly Shape Gain = Shapes.Filling(Face.Go);
    private static readonly Shape Loss = Shapes.Filling(Face.Stop);

    public Image Filling { get; set; } = null!;

    public Image Change { get; set; } = null!;

    /// <summary>Written on the bar; for bars from 15 high.</summary>
    public Label Caption { get; set; } = null!;

    /// <summary>Both from 0 to 1.</summary>
    public void Show(float now, float? after = null, bool lessIsBetter = false)
    {
        float then = after ?? now;
        Filling.FillAmount = MathF.Min(now, then);
        Change.FillAmount = then == now ? 0 : MathF.Max(now, then);
        Change.Shape = then > now != lessIsBetter ? Gain : Loss;
    }
}
