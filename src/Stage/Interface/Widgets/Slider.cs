/*
 * Turns a press or drag into a value from 0 to 1. Both go through OnPress, which assigns Value;
 * the setter clamps, and only on a real change moves the filling and knob and then tells the
 * listeners.
 */
namespace Stage;

/// <summary>A value from 0 to 1, set by pressing or dragging along its rectangle.</summary>
public sealed class Slider : Control, IDraggable
{
    public EventList<float> Changed = new();

    [Copied]
    private float value;

    public Image? Filling { get; set; }

    /// <summary>A child whose horizontal anchors follow the value.</summary>
    public Element? Knob { get; set; }

    [Fresh]
    public float Value
    {
        get => value;
        set
        {
            float clamped = Math.Clamp(value, 0, 1);
            if (clamped != this.value)
            {
                this.value = clamped;
                Show();
                Changed.Raise(clamped);
            }
        }
    }

    bool IDraggable.TakesDrag(PointerEvent pointer) => IsUsable;

    void IDraggable.OnDrag(PointerEvent pointer) => OnPress(pointer);

    protected override void OnEnable() => Show();

    /// <summary>
    /// A point 50 units from the left of a rectangle 200 wide gives 0.25. The width counts as at
    /// least 1, so a collapsed rectangle does not divide by zero.
    /// </summary>
    protected override void OnPress(PointerEvent pointer) =>
        Value = (Element.FromScreen(pointer.Position).X - Element.Rect.X) / MathF.Max(1, Element.Rect.Width);

    private void Show()
    {
        Filling.Live()?.FillAmount = value;
        if (Knob != null)
            Knob.AnchorMin = Knob.AnchorMax = new Vector2(value, 0.5f);
    }
}
