namespace Content.Screens;

/// <summary>How the player sees the level while he is a thief.</summary>
internal static class ThiefView
{
    public static ThiefPlayer? Player => HudParts.Controller.Live()?.localThief.Live();

    public static Camera? Camera => Player.Live()?.viewCamera.Live();

    /// <summary>On the canvas, from its lower left; null behind the camera.</summary>
    public static Vector2? Project(Canvas canvas, Vector3 point) =>
        Camera.Live()?.WorldToViewport(point) is { Z: > 0 } seen ? seen.XY * canvas.Element.Size : null;

    /// <summary>On the canvas, from its lower left.</summary>
    public static Rect AreaOf(Element element, Canvas canvas)
    {
        Rect area = element.ScreenRect;
        Vector2 scale = canvas.Element.Size / Screen.Size;
        return new Rect(area.Min * scale, area.Size * scale);
    }
}
