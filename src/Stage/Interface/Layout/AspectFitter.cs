/*
 * Derives a height from the rule and the width from that height, so that every rule ends at the
 * ratio; Fitter.Fit then applies the size.
 */
namespace Stage;

/// <summary>Keeps its element at a ratio of width to height.</summary>
public sealed class AspectFitter : Fitter
{
    public float Ratio { get; set; } = 1;

    public AspectRule Rule { get; set; }

    private protected override Vector2 WantedSize(Vector2 size)
    {
        float ratio = Ratio > 0 ? Ratio : 1;
        Vector2 parent = Element.Parent.Live()?.Rect.Size ?? size;
        // For a 200 by 100 parent and ratio 1, InsideParent gives 100 by 100, CoverParent 200 by
        // 200.
        float height = Rule switch
        {
            AspectRule.HeightFromWidth => size.X / ratio,
            AspectRule.WidthFromHeight => size.Y,
            AspectRule.InsideParent => MathF.Min(parent.Y, parent.X / ratio),
            _ => MathF.Max(parent.Y, parent.X / ratio),
        };
        return new Vector2(height * ratio, height);
    }
}

public enum AspectRule
{
    InsideParent,
    CoverParent,
    HeightFromWidth,
    WidthFromHeight,
}
