namespace Stage;

/// <summary>Something drawn in an element's rectangle; one to an object. Disabled, it is neither drawn nor hit, but its children are.</summary>
public abstract class Graphic : Widget
{
    /// <summary>Multiplies whatever it draws.</summary>
    public Colour Colour { get; set; } = Colour.White;

    [Fresh]
    public float Alpha
    {
        get => Colour.A;
        set => Colour = Colour.WithAlpha(value);
    }

    /// <summary>The pointer stops at it, whether or not anybody handles the event.</summary>
    public bool CatchesPointer { get; set; } = true;

    /// <summary>The width (axis 0) or height (axis 1) that it asks of a layout; null to keep what it has.</summary>
    public virtual float? PreferredExtent(int axis) => null;

    internal void PaintWith(Painter painter) => Paint(painter, Element.Rect);

    internal virtual bool IsHitAt(Vector2 point) => Element.Rect.Contains(point);

    /// <summary>Where it draws, in its element's space, give or take a shadow.</summary>
    internal virtual Rect Covered => Element.Rect;

    protected abstract void Paint(Painter painter, Rect rect);
}
