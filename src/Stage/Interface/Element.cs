namespace Stage;

/// <summary>
/// The rectangle of an interface object, tied to its parent's by anchors; y is up. It drives the object's local x and y,
/// and takes over whatever is written to them directly.
/// </summary>
public sealed class Element : Component
{
    private static readonly Vector2 Middle = new(0.5f);

    [Copied]
    private Vector2 anchoredPosition;

    [Copied]
    private Vector2 drivenPosition;
    private SceneObject? knownParent;
    private Element? parentElement;
    private Vector2 reportedSize;

    /// <summary>Raised by the layout pass when the rectangle has another size than in the pass before.</summary>
    public event Action? Resized;

    /// <summary>The lower left anchor, as a fraction of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get; set; } = Middle;

    public Vector2 AnchorMax { get; set; } = Middle;

    /// <summary>The point that the object's position stands for and that it turns about, as a fraction of the own rectangle.</summary>
    public Vector2 Pivot { get; set; } = Middle;

    /// <summary>How much larger it is than the space between its anchors: its size when they are one point.</summary>
    public Vector2 Size { get; set; } = new(100);

    /// <summary>From the anchors to the pivot.</summary>
    [Fresh]
    public Vector2 AnchoredPosition
    {
        get
        {
            AdoptLocalPosition();
            return anchoredPosition;
        }
        set
        {
            anchoredPosition = value;
            Drive();
        }
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    [Fresh]
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - Size * Pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    [Fresh]
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + Size * (Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    /// <summary>The rectangle in the object's own space, where the pivot is the origin.</summary>
    public Rect Rect
    {
        get
        {
            Vector2 size = AnchorMin == AnchorMax ? Size : Size + ParentRect.Size * (AnchorMax - AnchorMin);
            return new Rect(-size.X * Pivot.X, -size.Y * Pivot.Y, size.X, size.Y);
        }
    }

    public Element? Parent
    {
        get
        {
            SceneObject? parent = ReferenceEquals(Object, null) ? null : Object.Parent;
            if (!ReferenceEquals(parent, knownParent) || parentElement == null)
                (knownParent, parentElement) = (parent, parent.Live()?.Get<Element>());

            return parentElement;
        }
    }

    /// <summary>The nearest canvas that encloses it.</summary>
    public Canvas? Canvas => Object.GetInParents<Canvas>();

    /// <summary>From the own space to screen pixels.</summary>
    public Matrix3x2 ToScreen
    {
        get
        {
            FollowWithAncestors();
            return Canvases.ToScreen(Object);
        }
    }

    /// <summary>The smallest upright rectangle of screen pixels that holds it.</summary>
    public Rect ScreenRect => Canvases.Enclose(Rect, ToScreen);

    /// <summary>Where its parent's layout last put it.</summary>
    internal Rect? Slot { get; set; }

    private Rect ParentRect => Parent.Live()?.Rect ?? default;

    private Vector2 AnchorPoint
    {
        get
        {
            Rect parent = ParentRect;
            return parent.Min + parent.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot);
        }
    }

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        Size = max - min;
        AnchoredPosition = min + Size * Pivot;
    }

    /// <summary>Gives the rectangle this width (axis 0) or height (axis 1), whatever the anchors.</summary>
    public void SetExtent(int axis, float extent) => Size = Size.WithElement(axis, Size[axis] + extent - Rect.Size[axis]);

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        FollowWithAncestors();
        Rect rect = Rect;
        for (int i = 0; i < 4; i++)
            corners[i] = Object.ToWorldPoint(new Vector3(rect.Min + rect.Size * Painter.Corner(i), 0));
    }

    /// <summary>A screen point in the own space; the origin when the element is squeezed flat.</summary>
    public Vector2 FromScreen(Vector2 pixel) =>
        Matrix3x2.Invert(ToScreen, out Matrix3x2 inverse) ? Vector2.Transform(pixel, inverse) : default;

    /// <summary>Lays out everything below it at once: sizes and places are valid on return.</summary>
    public void LayOutNow()
    {
        FollowWithAncestors();
        LayoutPass.Run(Object, afresh: true);
    }

    /// <summary>Has the next layout pass put the children back into their places, even if nothing that decides those has changed.</summary>
    public void MarkForLayout()
    {
        foreach (SceneObject child in Object.Children)
            child.Get<Element>()?.Slot = null;
    }

    internal void Follow()
    {
        AdoptLocalPosition();
        Drive();
    }

    internal void ReportSize()
    {
        if (Resized != null && Rect.Size != reportedSize)
        {
            reportedSize = Rect.Size;
            World.Guard(Resized);
        }
    }

    private void FollowWithAncestors()
    {
        if (Parent != null)
            Parent.FollowWithAncestors();
        else
            Object.Get<Canvas>()?.Fit();

        Follow();
    }

    private void AdoptLocalPosition()
    {
        if (!ReferenceEquals(Object, null) && Object.LocalPosition.XY != drivenPosition)
        {
            drivenPosition = Object.LocalPosition.XY;
            anchoredPosition = drivenPosition - AnchorPoint;
        }
    }

    private void Drive()
    {
        if (ReferenceEquals(Object, null) || !IsAlive)
            return;

        drivenPosition = AnchorPoint + anchoredPosition;
        if (Object.LocalPosition.XY != drivenPosition)
            Object.LocalPosition = new Vector3(drivenPosition, Object.LocalPosition.Z);
    }
}
