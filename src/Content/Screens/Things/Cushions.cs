/*
 * Turns an icon's parts into a rounded mesh with a front and a back. Cushion samples the depth
 * inside the outline on a square grid, then Corner lifts grid points by that depth and pulls
 * outside ones to the edge, where both sides meet at height 0. At least one part has to be
 * outlined, or Min throws on the empty list.
 */
namespace Content.Screens;

/// <summary>Makes a solid of a flat icon.</summary>
internal static class Cushions
{
    private const float Reach = 1.2f;
    private const float Rim = 0.07f;
    private const float Rounding = 0.24f;
    private const float Thickness = 0.24f;

    /// <summary>A sheet of squares for each side, whose corners outside the icon are drawn onto its edge.</summary>
    public static void Cushion(this MeshBuilder m, List<IconPart> parts, Colour colour)
    {
        int cells = m.Detail == Detail.Full ? 84 : 40;
        float step = 2 * Reach / cells;
        IconPart[] outlined = [.. parts.Where(part => part.IsOutlined)];
        // Distance is negative inside a part, so depth is above 0 inside the outline and up to
        // 0.07 beyond it.
        float Depth(Vector2 at) => Rim - outlined.Min(part => part.Distance(at));

        int Corner(Vector2 at, float depth, int side)
        {
            Vector2 right = new(step / 2, 0);
            Vector2 down = new(0, step / 2);
            Vector2 inward = new Vector2(Depth(at + right) - Depth(at - right), Depth(at + down) - Depth(at - down)) / step;
            if (depth < 0 && inward != Vector2.Zero)
                at -= Vector2.Normalize(inward) * depth;
            // The profile is a quarter circle: depth 0 gives height 0, 0.12 gives 0.87, and 0.24
            // or more gives a flat 1.
            float slope = 1 - Maths.Clamp01(depth / Rounding);
            float height = MathF.Sqrt(1 - slope * slope);
            Colour shade = parts.FindLast(part => part.Distance(at) < 0)?.Colour ?? Colour.White.Shaded(0.8f);
            return m.AddVertex(
                new Vector3(at.X, -at.Y, side * height * Thickness) / 2,
                Vector3.Normalize(new Vector3(-inward.X * slope, inward.Y * slope, side * (height + 0.01f))),
                shade * colour
            );
        }

        m.Paint(colour, 0.55f);
        Vector2[] grid =
        [
            .. Enumerable
                .Range(0, (cells + 1) * (cells + 1))
                .Select(i => new Vector2(i % (cells + 1), i / (cells + 1)) * step - new Vector2(Reach)),
        ];
        float[] depths = [.. grid.Select(Depth)];
        foreach (int side in (int[])[1, -1])
        {
            Dictionary<int, int> corners = [];
            int Number(int i)
            {
                if (!corners.TryGetValue(i, out int number))
                    corners[i] = number = Corner(grid[i], depths[i], side);
                return number;
            }

            m.BeginPiece();
            // A square that starts in the last column wraps to the next row; it stays undrawn
            // while the icon keeps clear of the border.
            for (int i = 0; i < grid.Length - cells - 2; i++)
            {
                // The back takes its corners in reverse so that it faces away from the front.
                int[] square = side < 0 ? [i, i + 1, i + cells + 2, i + cells + 1] : [i, i + cells + 1, i + cells + 2, i + 1];
                if (square.Any(corner => depths[corner] > 0))
                    m.Quad(Number(square[0]), Number(square[1]), Number(square[2]), Number(square[3]));
            }
        }
    }
}
