namespace Stage;

/// <summary>Children side by side from the left, or one below the other from the top.</summary>
public sealed class StackLayout : Layout
{
    public bool Vertical { get; set; }

    public float Spacing { get; set; }

    /// <summary>Every child is as wide as a column, or as high as a row.</summary>
    public bool Stretch { get; set; }

    private int Along => Vertical ? 1 : 0;

    private protected override float Measure(List<Element> children, int axis)
    {
        float extent = 0;
        foreach (Element child in children)
            extent = axis == Along ? extent + Basis(child) + Spacing : MathF.Max(extent, Preferred(child, axis));

        return axis == Along && children.Count > 0 ? extent - Spacing : extent;
    }

    private protected override void Arrange(List<Element> children, Vector2 room)
    {
        int across = 1 - Along;
        float spare = room[Along] - Measure(children, Along);
        float lacking = room[Along] > 0 ? MathF.Max(0, -spare) : 0;
        float shares = 0;
        float yielded = 0;
        foreach (Element child in children)
        {
            shares += Share(child);
            yielded += Yielded(child);
        }

        Vector2 corner = default;
        Vector2 size = default;
        corner[Along] = shares > 0 || (lacking > 0 && yielded > 0) ? 0 : Lead(Along, spare);
        foreach (Element child in children)
        {
            size[Along] = Basis(child) + (shares > 0 ? MathF.Max(0, spare) * Share(child) / shares : 0);
            float own = Yielded(child);
            yielded -= own;
            size[Along] -= Math.Clamp(lacking - yielded, 0, own);
            size[across] = Stretch ? room[across] : Preferred(child, across);
            corner[across] = Lead(across, room[across] - size[across]);
            Place(child, corner, size);
            corner[Along] += size[Along] + Spacing;
        }
    }

    private static float Share(Element child) => child.Object.Get<LayoutSize>()?.Flexible ?? 0;

    /// <summary>What a child can give up. The last in the stack is the first to do so.</summary>
    private float Yielded(Element child) => child.Object.Get<LayoutSize>()?.Yields == true ? MathF.Max(0, Basis(child) - 1) : 0;

    /// <summary>A flexible child starts from what it asks for outright: its own size is the result of the last sharing.</summary>
    private float Basis(Element child)
    {
        LayoutSize? wish = child.Object.Get<LayoutSize>();
        return wish != null && wish.Flexible > 0 ? MathF.Max(wish.Least[Along], wish.Preferred[Along]) : Preferred(child, Along);
    }
}
