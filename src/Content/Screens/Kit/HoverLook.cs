namespace Content.Screens;

/// <summary>A ground that shows only while the mouse is over a control.</summary>
public sealed class HoverLook : Graphic
{
    public Control Control { get; set; } = null!;

    protected override void Paint(Painter painter, Rect rect)
    {
        if (Control.IsHovered)
            painter.Box(rect, 10, Theme.Edge.WithAlpha(0.6f));
    }
}
