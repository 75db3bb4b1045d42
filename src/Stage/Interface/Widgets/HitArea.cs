namespace Stage;

/// <summary>Catches the pointer and shows nothing.</summary>
public class HitArea : Graphic
{
    protected override void Paint(Painter painter, Rect rect) { }
}
