/*
 * Draws the triangles and then the lines that Immediate holds, both through one vertex array that
 * is refilled for each list.
 */
using System.Runtime.InteropServices;

namespace Stage.Window;

/// <summary>Draws what <see cref="Immediate"/> has gathered into the bound target.</summary>
internal sealed class ImmediatePainter(Workshop workshop) : IDisposable
{
    private VertexArray? array;

    public void Draw()
    {
        Draw(Immediate.TriangleCorners, Gl.Triangles);
        Draw(Immediate.LineEnds, Gl.Lines);
    }

    public void Dispose() => array?.Dispose();

    private void Draw(List<Immediate.Corner> corners, uint shape)
    {
        // An empty list makes no array, so Dispose must allow for there being none.
        if (corners.Count == 0)
            return;

        array ??= new VertexArray(VertexField.Floats(4), VertexField.Floats(4));
        array.Vertices.Fill<Immediate.Corner>(CollectionsMarshal.AsSpan(corners), everyFrame: true);
        workshop.Shaders.Get("immediate").Use();
        array.DrawInOrder(shape, corners.Count);
    }
}
