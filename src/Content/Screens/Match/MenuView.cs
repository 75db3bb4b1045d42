using FE;

namespace Content.Screens;

/// <summary>What the menu camera sees, in the space of an element that fills the screen.</summary>
internal static class MenuView
{
    /// <summary>From the element's middle; null behind the camera.</summary>
    public static Vector2? Project(Element field, Vector3 point) =>
        Director.instance.Live()?._videoMain.ownedCamera.WorldToViewport(point) is { Z: > 0 } seen
            ? (seen.XY - new Vector2(0.5f)) * field.Rect.Size
            : null;
}
