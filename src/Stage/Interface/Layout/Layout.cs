namespace Stage;

/// <summary>
/// Places the active children of its object. A child is only moved when its place changes, so tweens may play with it in between.
/// </summary>
public abstract class Layout : Widget
{
    private readonly List<Element> items = [];
    private bool changed;

    public Edges Padding { get; set; }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public Align AlignX { get; set; }

    public Align AlignY { get; set; }

    /// <summary>The width (axis 0) or height (axis 1) that an element asks for.</summary>
    public static float Preferred(Element element, int axis)
    {
        LayoutSize? wish = element.Object.Get<LayoutSize>();
        if (wish == null || !wish.Enabled)
            return OfContent(element, axis);

        return MathF.Max(wish.Least[axis], wish.Preferred[axis] >= 0 ? wish.Preferred[axis] : OfContent(element, axis));
    }

    internal bool Apply()
    {
        changed = false;
        Arrange(Collect(), Element.Rect.Size - Padding.Total);
        return changed;
    }

    private protected abstract float Measure(List<Element> children, int axis);

    private protected abstract void Arrange(List<Element> children, Vector2 room);

    private protected float Lead(int axis, float spare) => spare * (int)(axis == 0 ? AlignX : AlignY) / 2;

    /// <summary>The corner counts right and down from the upper left inside the padding.</summary>
    private protected void Place(Element child, Vector2 corner, Vector2 size)
    {
        var slot = new Rect(Padding.Left + corner.X, -(Padding.Top + corner.Y + size.Y), size.X, size.Y);
        if (child.Slot == slot)
            return;

        changed = true;
        child.Slot = slot;
        child.AnchorMin = child.AnchorMax = Vector2.UnitY;
        child.Size = size;
        child.AnchoredPosition = slot.Min + size * child.Pivot;
    }

    private static float OfContent(Element element, int axis)
    {
        Layout? layout = element.Object.Get<Layout>();
        if (layout != null && layout.Enabled)
            return layout.Measure(layout.Collect(), axis) + layout.Padding.Total[axis];

        return element.Object.Get<Graphic>()?.PreferredExtent(axis) ?? element.Rect.Size[axis];
    }

    private List<Element> Collect()
    {
        items.Clear();
        ListView<SceneObject> children = Object.Children;
        for (int i = 0; i < children.Count; i++)
        {
            Element? element = children[i].Active ? children[i].Get<Element>() : null;
            if (element != null && children[i].Get<LayoutSize>()?.Ignored != true)
                items.Add(element);
        }

        return items;
    }
}
