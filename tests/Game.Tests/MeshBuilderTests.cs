/*
 * Builds simple solids at several levels of detail, plain and mirrored, and compares the volume of
 * the finished mesh with the known one.
 */
using Content;

namespace Heist.Tests;

public sealed class MeshBuilderTests
{
    /// <summary>The signed volume comes out right only when a shape is closed and all its triangles face outward.</summary>
    [Theory]
    [InlineData(Detail.Full, 1)]
    [InlineData(Detail.Full, -1)]
    [InlineData(Detail.Near, 1)]
    [InlineData(Detail.Far, -1)]
    public void ShapesAreClosedAndFaceOutwardAlsoInAMirror(Detail detail, float mirror)
    {
        (Action<MeshBuilder> Build, float Volume)[] shapes =
        [
            (shape => shape.Box(default, new(1, 2, 3)), 6),
            (shape => shape.Lathe(default, 64, (0, 0), (1, 0), (1, 2), (0, 2)), 2 * MathF.PI),
            (shape => shape.Ball(default, 1, 64), 4 * MathF.PI / 3),
            (shape => shape.Tube([Vector3.Zero, Vector3.UnitZ * 20], 1, 64), 20 * MathF.PI),
            (shape => shape.Extrude([new(0, 0), new(2, 0), new(2, 1), new(1, 1), new(1, 2), new(0, 2)], 1), 3),
        ];

        foreach ((Action<MeshBuilder> build, float volume) in shapes)
        {
            var builder = new MeshBuilder(detail);
            // A scale of -1 turns every triangle inside out unless the builder reverses their
            // order, and the volume would come out negative. The shift away from the origin makes
            // a missing face show up in the sum.
            using (builder.With(Matrix4x4.CreateScale(mirror, 1, 1) * Matrix4x4.CreateTranslation(3, 4, 5)))
                build(builder);

            // Round shapes are built from flat sides and lose some volume: a ten-sided prism has
            // about 0.935 of its cylinder, just inside the 7 percent allowed.
            Assert.InRange(VolumeOf(builder.Finish()), volume * 0.93f, volume * 1.07f);
        }
    }

    /// <summary>
    /// Each triangle spans a tetrahedron with the origin, with a sign given by its winding. On a
    /// closed surface the parts outside the shape cancel.
    /// </summary>
    private static float VolumeOf(MeshData mesh) =>
        mesh
            .Indices.Select(index => mesh.Vertices[index].Position)
            .Chunk(3)
            .Sum(corners => Vector3.Dot(corners[0], Vector3.Cross(corners[1], corners[2])) / 6);
}
