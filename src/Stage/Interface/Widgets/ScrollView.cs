namespace Stage;

/// <summary>Moves its content inside the content's parent by drag and wheel, with inertia and elastic ends.</summary>
public class ScrollView : Widget, IDraggable, IWheelListener, IPointerDown
{
    private const float VelocityKeptPerSecond = 0.135f;
    private const float ReturnRate = 14;
    private const float GripRate = 24;
    private const float UnitsPerNotch = 90;
    private const float RestingSpeed = 4;

    public EventList<Vector2> Scrolled = new();
    public EventList DragBegan = new();
    public EventList DragEnded = new();

    private Vector2 grip;
    private Vector2 lastPlace;
    private Vector2? toldPosition;
    private Vector2 glide;

    /// <summary>What moves. Its parent is the viewport, which usually has a <see cref="Clip"/>.</summary>
    public Element Content { get; set; } = null!;

    /// <summary>The knob of a scroll bar: its anchors show the visible part, and it hides when all is visible.</summary>
    public Element? Thumb { get; set; }

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    public bool HasInertia { get; set; } = true;

    /// <summary>The content can be pulled beyond its ends and springs back.</summary>
    public bool IsElastic { get; set; } = true;

    /// <summary>Of the content, in units a second.</summary>
    [Fresh]
    public Vector2 Velocity { get; set; }

    public bool IsDragging { get; private set; }

    public Element Viewport => Content.Parent!;

    /// <summary>x: 0 at the left end, 1 at the right. y: 1 at the top, 0 at the bottom. Beyond these while pulled.</summary>
    [Fresh]
    public Vector2 NormalizedPosition
    {
        get => new(Normalized(0), Normalized(1));
        set
        {
            Viewport.LayOutNow();
            Stop();
            var shift = default(Vector2);
            for (int axis = 0; axis < 2; axis++)
                shift[axis] = Scrolls(axis) ? ShiftTo(axis, value[axis]) : 0;

            Content.AnchoredPosition += shift;
        }
    }

    [Fresh]
    public float HorizontalPosition
    {
        get => Normalized(0);
        set => NormalizedPosition = new Vector2(value, VerticalPosition);
    }

    [Fresh]
    public float VerticalPosition
    {
        get => Normalized(1);
        set => NormalizedPosition = new Vector2(HorizontalPosition, value);
    }

    private protected virtual bool HasEnds => true;

    private protected virtual bool CountsDownwards => false;

    public bool IsGliding => glide != Vector2.Zero;

    private protected virtual float NotchLength => UnitsPerNotch;

    public void ScrollToStart() => NormalizedPosition = new Vector2(0, CountsDownwards ? 0 : 1);

    public void ScrollToEnd() => NormalizedPosition = new Vector2(1, CountsDownwards ? 1 : 0);

    public void Stop() => Velocity = glide = default;

    /// <summary>Draws what is so far from its middle towards it. In a long frame the full pull would carry it past, further each time.</summary>
    /// <param name="distance">Along the row.</param>
    /// <param name="perSecond">The share of the distance.</param>
    /// <param name="grip">From 0, as it coasts, to 1.</param>
    public void Centre(float distance, float perSecond, float grip)
    {
        float pull = MathF.Min(perSecond, 1 / Clock.UnscaledDelta);
        Velocity = Velocity with { X = Maths.Lerp(Velocity.X, -pull * distance, grip) };
    }

    void IPointerDown.OnPointerDown(PointerEvent pointer) => Stop();

    bool IDraggable.TakesDrag(PointerEvent pointer)
    {
        // Of two nested views each gets the drags along its own axis; a lone one takes all.
        var way = Vector2.Abs(pointer.Position - pointer.PressPosition);
        return Scrolls(way.X > way.Y ? 0 : 1) || Handlers.Nearest<IDraggable>(Object.Parent) == null;
    }

    void IDraggable.OnDragBegin(PointerEvent pointer)
    {
        Stop();
        IsDragging = true;
        lastPlace = Content.AnchoredPosition;
        grip = lastPlace - Viewport.FromScreen(pointer.PressPosition);
        DragBegan.Raise();
    }

    void IDraggable.OnDrag(PointerEvent pointer)
    {
        Vector2 wanted = Along(Viewport.FromScreen(pointer.Position) + grip - Content.AnchoredPosition);
        Vector2 excess = Excess(wanted);
        Vector2 size = Viewport.Rect.Size;
        Vector2 stretch = IsElastic ? excess * 0.55f * size / (size + Vector2.Abs(excess) * 0.55f + Vector2.One) : default;
        Content.AnchoredPosition += wanted - excess + stretch;
    }

    void IDraggable.OnDragEnd(PointerEvent pointer)
    {
        IsDragging = false;
        DragEnded.Raise();
    }

    void IWheelListener.OnWheel(float notches)
    {
        Vector2 wanted = glide + (Vertical ? -Vector2.UnitY : Vector2.UnitX) * notches * NotchLength;
        Vector2 excess = Excess(wanted);

        // Pushing on at an end pulls like a hand, which is how a list is asked for more.
        Velocity = IsElastic && !IsGliding && (wanted - excess).Length() < 1 ? Velocity + excess * 24 : default;
        glide = wanted - excess;
    }

    protected override void OnDisable()
    {
        IsDragging = false;
        Stop();
    }

    protected override void OnLateStep()
    {
        float dt = Clock.UnscaledDelta;
        if (Content == null || dt <= 0)
            return;

        if (IsDragging)
        {
            Vector2 speed = (Content.AnchoredPosition - lastPlace) / dt;
            Velocity = HasInertia ? Vector2.Lerp(Velocity, speed, 1 - MathF.Exp(-GripRate * dt)) : default;
        }
        else
        {
            Coast(dt);
        }

        lastPlace = Content.AnchoredPosition;
        Vector2 position = NormalizedPosition;
        ShowThumb();
        if (position != toldPosition)
        {
            toldPosition = position;
            Scrolled.Raise(position);
        }
    }

    /// <summary>Moves the content smoothly by so much.</summary>
    private protected void GlideBy(Vector2 way) => (Velocity, glide) = (default, way);

    private void Coast(float dt)
    {
        float share = 1 - MathF.Exp(-ReturnRate * dt);
        Vector2 glided = glide.Length() < 0.2f ? glide : glide * share;
        glide -= glided;
        Vector2 shift = glided + Along(Velocity) * dt;
        Vector2 excess = Excess(shift);
        bool beyond = excess != Vector2.Zero;
        shift -= !IsElastic || excess.Length() < 0.2f ? excess : excess * share;
        Velocity *= beyond ? 1 - share : MathF.Pow(VelocityKeptPerSecond, dt);
        if (Velocity.Length() < RestingSpeed || (beyond && !IsElastic))
            Velocity = default;

        if (shift != Vector2.Zero)
            Content.AnchoredPosition += shift;
    }

    private bool Scrolls(int axis) => axis == 0 ? Horizontal : Vertical;

    private Vector2 Along(Vector2 way) => new(Horizontal ? way.X : 0, Vertical ? way.Y : 0);

    /// <summary>How far the view's lower or left edge is from the content's, and how far it can be.</summary>
    private (float Offset, float Range) Travel(int axis)
    {
        Content.Follow();
        (Rect view, Rect content) = (Viewport.Rect, Content.Rect);
        float offset = view.Min[axis] - content.Min[axis] - Content.Object.LocalPosition[axis];
        float range = content.Size[axis] - view.Size[axis];

        // Content smaller than the view rests where its pivot says.
        return range >= 0 ? (offset, range) : (offset - range * Content.Pivot[axis], 0);
    }

    /// <summary>The part of a shift that would leave the content beyond an end.</summary>
    private Vector2 Excess(Vector2 shift)
    {
        var excess = default(Vector2);
        for (int axis = 0; axis < 2 && HasEnds; axis++)
        {
            (float offset, float range) = Travel(axis);
            float beyond = Math.Clamp(offset - shift[axis], 0, range) - (offset - shift[axis]);
            excess[axis] = Scrolls(axis) && MathF.Abs(beyond) > 0.01f ? beyond : 0;
        }

        return excess;
    }

    private float Normalized(int axis)
    {
        (float offset, float range) = Travel(axis);
        float fraction = range > 0 ? offset / range : axis + offset / MathF.Max(1, Viewport.Rect.Size[axis]);
        return axis == 1 && CountsDownwards ? 1 - fraction : fraction;
    }

    private float ShiftTo(int axis, float fraction)
    {
        (float offset, float range) = Travel(axis);
        return offset - range * (axis == 1 && CountsDownwards ? 1 - fraction : fraction);
    }

    private void ShowThumb()
    {
        if (Thumb == null)
            return;

        int axis = Vertical ? 1 : 0;
        (float offset, float range) = Travel(axis);
        Thumb.Object.Active = range > 0;
        if (range > 0)
        {
            float part = MathF.Max(0.08f, 1 - range / Content.Rect.Size[axis]);
            float start = Math.Clamp(offset / range, 0, 1) * (1 - part);
            Thumb.AnchorMin = Thumb.AnchorMin.WithElement(axis, start);
            Thumb.AnchorMax = Thumb.AnchorMax.WithElement(axis, start + part);
        }
    }
}
