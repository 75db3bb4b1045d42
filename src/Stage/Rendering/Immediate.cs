/*
 * Turns quads and lines into corners in the clip space of the whole screen and queues them in two
 * lists until Forget empties them. Viewport, projection and view are shared state, applied the
 * moment a shape is added, so they must be set first; later changes leave queued corners alone.
 */
namespace Stage;

/// <summary>Plain quads and lines for tools, blended from both sides over the next finished picture. Without a window they are dropped.</summary>
public static class Immediate
{
    private static readonly Stack<(Rect?, Matrix4x4, Matrix4x4)> Saved = [];

    static Immediate() => World.ShuttingDown += Reset;

    /// <summary>In pixels; null is the whole screen.</summary>
    public static Rect? Viewport { get; set; }

    public static Matrix4x4 Projection { get; set; } = Matrix4x4.Identity;

    public static Matrix4x4 View { get; set; } = Matrix4x4.Identity;

    /// <summary>Three for each triangle that waits to be drawn.</summary>
    internal static List<Corner> TriangleCorners { get; } = [];

    internal static List<Corner> LineEnds { get; } = [];

    public static void PushMatrices() => Saved.Push((Viewport, Projection, View));

    /// <summary>
    /// Throws when no push is left to match it, which is also so after a shutdown has emptied the
    /// stack.
    /// </summary>
    public static void PopMatrices() => (Viewport, Projection, View) = Saved.Pop();

    /// <summary>
    /// The corners must run around the edge, since both triangles share the diagonal from a to c.
    /// </summary>
    public static void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Colour colour) => Add(TriangleCorners, [a, b, c, a, c, d], colour);

    public static void Line(Vector3 from, Vector3 to, Colour colour) => Add(LineEnds, [from, to], colour);

    internal static void Forget()
    {
        TriangleCorners.Clear();
        LineEnds.Clear();
    }

    private static void Add(List<Corner> corners, ReadOnlySpan<Vector3> points, Colour colour)
    {
        var screen = new Vector2(Screen.Width, Screen.Height);
        Rect area = Viewport ?? new Rect(Vector2.Zero, screen);
        var ontoArea = Matrix4x4.CreateScale((area.Size / screen).WithZ(1));
        // Clip space spans -1 to 1: the left half of a 1920-pixel screen has its centre at 480,
        // giving scale 0.5 and shift -0.5, hence -1 to 0.
        ontoArea.Translation = (2 * area.Centre / screen - Vector2.One).WithZ(0);
        Matrix4x4 toScreen = View * Projection * ontoArea;
        foreach (Vector3 point in points)
            corners.Add(new Corner(Vector4.Transform(point, toScreen), colour));
    }

    private static void Reset()
    {
        Forget();
        Saved.Clear();
        Viewport = null;
        Projection = Matrix4x4.Identity;
        View = Matrix4x4.Identity;
    }

    internal readonly record struct Corner(Vector4 Place, Colour Colour);
}
