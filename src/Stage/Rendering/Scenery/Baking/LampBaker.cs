namespace Stage;

/// <summary>The light of the lamps that never move, with the shadows of the solids.</summary>
internal sealed class LampBaker(Lamp[] lamps, SolidField solids)
{
    /// <summary>What a packed 255 stands for; the shaders know it too.</summary>
    private const float Brightest = 6;
    private const float LampRadius = 0.09f;
    private const float Negligible = 0.0005f;

    public static uint Pack(Vector3 light, float alpha) =>
        Vector3.SquareRoot(light / Brightest) is var root ? Vertex.Pack(root.X, root.Y, root.Z, alpha) : 0;

    public Vector3 LightAt(Vector3 point, Vector3 normal)
    {
        Vector3 sum = Vector3.Zero;
        foreach (ref readonly Lamp lamp in lamps.AsSpan())
        {
            Vector3 offset = lamp.Position - point;
            if (offset.LengthSquared() >= lamp.Range * lamp.Range)
                continue;

            Vector3 towards = offset / MathF.Max(offset.Length(), 1e-4f);
            float share = lamp.Reach(point) * (Vector3.Dot(normal, towards) + 0.15f) / 1.15f;
            if (share > Negligible)
                sum += lamp.Colour * (share * Unshaded(lamp.Position, point, towards));
        }
        return sum;
    }

    /// <summary>Three rays give the shadow a soft rim; the middle one is needed only where the outer two disagree.</summary>
    private float Unshaded(Vector3 lamp, Vector3 point, Vector3 towards)
    {
        var side = Vector3.Normalize(
            Vector3.Cross(towards, MathF.Abs(towards.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX) + new Vector3(1e-6f)
        );
        bool left = solids.Blocks(lamp - side * LampRadius, point);
        bool right = solids.Blocks(lamp + side * LampRadius, point);
        return left == right
            ? left
                ? 0
                : 1
            : solids.Blocks(lamp, point)
                ? 1 / 3f
                : 2 / 3f;
    }
}
