/*
 * Measures how far a point is from an outline of straight pieces, with the sign telling inside
 * from outside. The constructor sorts the pieces into Packs, one vector per coordinate, and
 * SignedDistance goes through them, keeping per lane the least squared distance and a winding
 * count. Only at the end are the lanes joined. The sign is meaningful for closed outlines.
 */
using System.Runtime.CompilerServices;

namespace Server.Engagement;

/// <summary>Straight pieces, packed so that several are measured at once. Lettering spends most of its time here.</summary>
internal sealed class Contour(Segment[] pieces)
{
    private readonly Pack[] packs = [.. pieces.Chunk(Vector<float>.Count).Select(chunk => new Pack(chunk))];

    /// <summary>Negative where the pieces wind round the point.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public float SignedDistance(Vector2 point)
    {
        (Vector<float> x, Vector<float> y) = (new Vector<float>(point.X), new Vector<float>(point.Y));
        (Vector<float> nearest, Vector<int> winding) = (new Vector<float>(float.MaxValue), Vector<int>.Zero);
        foreach (ref readonly Pack pack in packs.AsSpan())
        {
            (Vector<float> offX, Vector<float> offY) = (x - pack.FromX, y - pack.FromY);
            // How far along the piece the nearest point lies; the clamp keeps it between the ends.
            var along = Vector.ClampNative(
                (offX * pack.RunX + offY * pack.RunY) * pack.PerSquaredLength,
                Vector<float>.Zero,
                Vector<float>.One
            );
            (Vector<float> gapX, Vector<float> gapY) = (offX - pack.RunX * along, offY - pack.RunY * along);
            // Squares are enough for comparing, which leaves a single root for the end.
            nearest = Vector.MinNative(nearest, gapX * gapX + gapY * gapY);

            // A comparison gives -1 where it holds.
            Vector<float> side = pack.RunX * offY - pack.RunY * offX;
            (Vector<int> afterStart, Vector<int> afterEnd) = (
                Vector.GreaterThanOrEqual(y, pack.FromY),
                Vector.GreaterThanOrEqual(y, pack.ToY)
            );
            // Counts pieces that cross the point's height to its right. One end is included and
            // the other not, so a shared corner counts once and a level piece never. From (2, 0)
            // to (2, 4) with the point (0, 1), side is 8 and the lane gets -1.
            winding += afterStart & ~afterEnd & Vector.GreaterThan(side, Vector<float>.Zero);
            // Subtracting the -1 adds 1 for a crossing the other way.
            winding -= ~afterStart & afterEnd & Vector.LessThan(side, Vector<float>.Zero);
        }

        float least = float.MaxValue;
        for (int lane = 0; lane < Vector<float>.Count; lane++)
            least = float.MinNative(least, nearest[lane]);
        // Any sum but 0 is inside, so an inner outline makes a hole only if it runs the opposite
        // way. Without pieces the result is a huge positive distance.
        return Vector.Sum(winding) == 0 ? MathF.Sqrt(least) : -MathF.Sqrt(least);
    }

    private readonly struct Pack(Segment[] chunk)
    {
        public readonly Vector<float> FromX = Lanes(chunk, piece => piece.From.X);
        public readonly Vector<float> FromY = Lanes(chunk, piece => piece.From.Y);
        public readonly Vector<float> ToY = Lanes(chunk, piece => piece.To.Y);
        public readonly Vector<float> RunX = Lanes(chunk, piece => piece.To.X - piece.From.X);
        public readonly Vector<float> RunY = Lanes(chunk, piece => piece.To.Y - piece.From.Y);
        /// <summary>
        /// The floor avoids dividing by zero; a piece without length then measures as its starting
        /// point.
        /// </summary>
        public readonly Vector<float> PerSquaredLength = Lanes(chunk, piece =>
            1 / Math.Max(Vector2.DistanceSquared(piece.From, piece.To), 1e-9f)
        );

        /// <summary>Lanes that are left over hold a piece without length.</summary>
        private static Vector<float> Lanes(Segment[] chunk, Func<Segment, float> value)
        {
            Span<float> lanes = stackalloc float[Vector<float>.Count];
            // The filler sits on the first piece's start, so it can't come nearer than that piece,
            // and being level it adds no winding.
            for (int lane = 0; lane < lanes.Length; lane++)
                lanes[lane] = value(lane < chunk.Length ? chunk[lane] : new Segment(chunk[0].From, chunk[0].From));
            return new Vector<float>(lanes);
        }
    }
}
