/*
 * Keeps the enabled canvases and turns their object trees into interface triangles. LayOut fits
 * each root canvas to the screen, then runs the layout below it. Paint calls Flatten, which walks
 * down from the root canvases, collects and sorts the graphics, and then lets each visible one
 * paint into the mesh through the one shared painter. Flatten reuses its list, so its result must
 * be read before the next call, which Paint makes too.
 */
using System.Runtime.InteropServices;

namespace Stage;

/// <summary>All running canvases: lays them out and flattens them into one list in drawing order.</summary>
internal static class Canvases
{
    private static readonly List<Canvas> Running = [];
    private static readonly List<PlacedGraphic> Placed = [];
    private static readonly Painter Painter = new();

    static Canvases() => World.ShuttingDown += Placed.Clear;

    public static void Add(Canvas canvas) => Running.Add(canvas);

    public static void Remove(Canvas canvas) => Running.Remove(canvas);

    public static void LayOut()
    {
        // By index, because a foreach would throw if something called here enabled or disabled a
        // canvas and so changed Running.
        for (int i = 0; i < Running.Count; i++)
        {
            Canvas canvas = Running[i];
            if (canvas != null && canvas.IsRoot)
            {
                canvas.Fit();
                LayoutPass.Run(canvas.Object, afresh: false);
            }
        }
    }

    public static void Paint(InterfaceMesh mesh)
    {
        mesh.Clear();
        foreach (ref readonly PlacedGraphic placed in Flatten())
        {
            // Below 0.002 the alpha is at most about half a step of 255. A determinant of 0 means
            // no area, as with a scale of 0.
            if (placed.Alpha * placed.Graphic.Alpha < 0.002f || placed.ToScreen.GetDeterminant() == 0 || IsFarOutside(placed))
                continue;

            Painter.Begin(mesh, placed);
            World.Guard(static graphic => graphic.PaintWith(Painter), placed.Graphic);
        }
    }

    /// <summary>Every enabled graphic, back to front. Valid until the next call.</summary>
    public static ReadOnlySpan<PlacedGraphic> Flatten()
    {
        Placed.Clear();
        foreach (Canvas canvas in Running)
        {
            if (canvas != null && canvas.IsRoot && canvas.IsDrawn)
            {
                var screen = new Rect(0, 0, Screen.Width, Screen.Height);
                Visit(
                    canvas.Object,
                    new()
                    {
                        ToScreen = canvas.ToScreen,
                        Clip = screen,
                        Alpha = 1,
                        Depth = canvas.Depth,
                        GroupsBlockInput = true,
                    }
                );
            }
        }

        // The span looks into the list's own array, so nothing may be added to Placed while it is
        // read. Sort may reorder equal items, hence the Sequence given in Visit.
        Span<PlacedGraphic> placed = CollectionsMarshal.AsSpan(Placed);
        placed.Sort();
        return placed;
    }

    /// <summary>
    /// Climbs to the root canvas, multiplying each local pose on the right, and ends with the
    /// canvas's own ToScreen in place of its pose, which may stand anywhere before a camera.
    /// Without a root canvas the result is in world units.
    /// </summary>
    public static Matrix3x2 ToScreen(SceneObject start)
    {
        Matrix3x2 transform = Matrix3x2.Identity;
        for (SceneObject? at = start; at != null; at = at.Parent)
        {
            Canvas? canvas = at.Get<Canvas>();
            if (canvas != null && canvas.IsRoot)
                return transform * canvas.ToScreen;

            transform *= ToParent(at);
        }

        return transform;
    }

    /// <summary>
    /// Adds the absolute reach of both turned sides: 10 by 4 turned by 90 degrees gives (0, 10) +
    /// (4, 0), so 4 by 10.
    /// </summary>
    public static Rect Enclose(Rect rect, Matrix3x2 transform)
    {
        var centre = Vector2.Transform(rect.Centre, transform);
        Vector2 size =
            Vector2.Abs(new Vector2(transform.M11, transform.M12) * rect.Width)
            + Vector2.Abs(new Vector2(transform.M21, transform.M22) * rect.Height);
        return new Rect(centre.X - size.X / 2, centre.Y - size.Y / 2, size.X, size.Y);
    }

    /// <summary>
    /// Visits a parent before its children, so Sequence grows from back to front. Each child gets
    /// its own copy of the state and cannot affect its siblings.
    /// </summary>
    private static void Visit(SceneObject item, PlacedGraphic state)
    {
        Canvas? canvas = item.Get<Canvas>();
        if (canvas != null)
        {
            // A disabled canvas hides its whole branch, while a disabled Group, Graphic or Clip
            // only loses its own effect.
            if (!canvas.Enabled)
                return;

            (state.SortingOrder, state.CanvasTakesInput) = (canvas.SortingOrder, canvas.TakesInput);
        }

        Group? group = item.Get<Group>();
        if (group != null && group.Enabled)
        {
            state.Alpha *= group.Alpha;
            state.GroupsBlockInput &= group.BlocksInput;
        }

        Graphic? graphic = item.Get<Graphic>();
        if (graphic != null && graphic.Enabled)
            Placed.Add(state with { Graphic = graphic, Sequence = Placed.Count });

        Clip? clip = item.Get<Clip>();
        // Narrowed only after the graphic was placed, so a Clip does not cut a graphic on its own
        // object. A turned clip cuts along its enclosing upright rectangle.
        if (clip != null && clip.Enabled)
            state.Clip = state.Clip.Intersect(Enclose(clip.Element.Rect, state.ToScreen));

        ListView<SceneObject> children = item.Children;
        for (int i = 0; i < children.Count; i++)
        {
            if (children[i].Active)
                Visit(children[i], state with { ToScreen = ToParent(children[i]) * state.ToScreen });
        }
    }

    /// <summary>The local pose seen flat from the front: a turn about x or y foreshortens, half a turn mirrors.</summary>
    private static Matrix3x2 ToParent(SceneObject item)
    {
        (Vector3 position, Quaternion rotation, Vector3 scale) = (item.LocalPosition, item.LocalRotation, item.LocalScale);
        Vector3 right = Vector3.Transform(Vector3.UnitX, rotation) * scale.X;
        Vector3 up = Vector3.Transform(Vector3.UnitY, rotation) * scale.Y;
        return new Matrix3x2(right.X, right.Y, up.X, up.Y, position.X, position.Y);
    }

    /// <summary>Shadows, glows and long texts reach beyond their rectangles, so only what is well away is left out.</summary>
    private static bool IsFarOutside(in PlacedGraphic placed)
    {
        Rect bounds = Enclose(placed.Graphic.Covered, placed.ToScreen);
        // Positive only where the rectangles lie apart. On 1280 by 720 an item is dropped beyond
        // 320 pixels sideways or 90 up or down.
        var gap = Vector2.Max(placed.Clip.Min - bounds.Max, bounds.Min - placed.Clip.Max);
        return placed.Clip.IsEmpty || gap.X > Screen.Width / 4f || gap.Y > Screen.Height / 8f;
    }
}
