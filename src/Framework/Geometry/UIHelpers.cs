/*
 * Measures and resizes interface elements. World bounds, world rectangles and screen rectangles
 * seen through a camera come from EncloseCorners, which reads the corners into one shared array
 * and boxes them; Flatten then drops the depth for the rectangles. As the array is static, such
 * measurements must run one at a time.
 */
namespace Heist;

/// <summary>Sizes and rectangles of interface elements.</summary>
public static class UIHelpers
{
    private static readonly Vector3[] WorldCorners = new Vector3[4];

    public static float GetWidth(this Element trans) => trans.Rect.Width;

    public static float GetHeight(this Element trans) => trans.Rect.Height;

    public static Vector2 GetSize(this Element trans) => trans.Rect.Size;

    /// <summary>Grows or shrinks about the pivot, whatever the anchors.</summary>
    public static void SetSize(this Element trans, Vector2 newSize) => trans.Size += newSize - trans.Rect.Size;

    /// <summary>
    /// Axis 0 is the width; the height below uses axis 1.
    /// </summary>
    public static void SetWidth(this Element trans, float newSize) => trans.SetExtent(0, newSize);

    public static void SetHeight(this Element trans, float newSize) => trans.SetExtent(1, newSize);

    public static Bounds WorldBounds(this Element rt) => EncloseCorners(rt, null);

    public static Rect GetWorldRect(this Element rt) => Flatten(EncloseCorners(rt, null));

    /// <summary>Without a camera the element is taken to lie on the screen itself.</summary>
    public static Rect GetScreenRect(this Element rectTransform, Camera? camera) =>
        camera == null ? rectTransform.ScreenRect : Flatten(EncloseCorners(rectTransform, camera));

    public static string ToRGBAString(this Colour colour)
    {
        Debug.LogWarning("UIHelpers.ToRGBAString is deprecated: it truncates the channels.");
        // The cast cuts off the fraction, so 0.5 gives 127.5 and then 7F; a channel above 1 can
        // take three digits, as 2 gives 1FE.
        return $"#{(int)(colour.R * 255):X2}{(int)(colour.G * 255):X2}{(int)(colour.B * 255):X2}{(int)(colour.A * 255):X2}";
    }

    public static void SetLayerRecursively(this SceneObject go, int layer) => go.SetLayerOfTree(layer);

    private static Bounds EncloseCorners(Element element, Camera? camera)
    {
        element.GetWorldCorners(WorldCorners);
        Bounds bounds = Bounds.Empty;
        // The box keeps to the axes, so a square turned by 45 degrees gets one about 1.41 times
        // its width.
        foreach (Vector3 corner in WorldCorners)
            bounds = bounds.Including(camera == null ? corner : camera.WorldToScreen(corner));
        return bounds;
    }

    private static Rect Flatten(Bounds bounds) => Rect.Between(bounds.Min.XY, bounds.Max.XY);
}
