namespace Heist;

/// <summary>Gestures are measured from the middle of the screen in halves of its height, whatever its size.</summary>
internal static class ScreenUnits
{
    public static Vector2 Of(Vector2 pixel) => (pixel - Screen.Size / 2) / (Screen.Height / 2f);
}
