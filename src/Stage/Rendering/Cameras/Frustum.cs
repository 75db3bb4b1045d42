/*
 * Tests boxes against a camera's view with planes read from the columns of its view-projection
 * matrix; a box is outside when it lies wholly behind one of them.
 */
namespace Stage;

/// <summary>The six planes around what a camera sees.</summary>
internal readonly struct Frustum(in Matrix4x4 viewProjection)
{
    private readonly Matrix4x4 columns = Matrix4x4.Transpose(viewProjection);

    public bool Touches(Bounds box)
    {
        Vector4 centre = new(box.Centre, 1);
        Vector4 half = new(box.Size / 2, 0);
        Vector4 w = columns.W;
        // Adds the box's reach towards the plane to its centre's value: -2 with a reach of 3 gives
        // 1, which touches.
        bool Inside(Vector4 plane) => Vector4.Dot(plane, centre) + Vector4.Dot(Vector4.Abs(plane), half) >= 0;
        return Inside(w + columns.X)
            && Inside(w - columns.X)
            && Inside(w + columns.Y)
            && Inside(w - columns.Y)
            && Inside(w + columns.Z)
            && Inside(w - columns.Z);
    }
}
