namespace Content.Levels;

/// <summary>A rectangle of ground at a height.</summary>
public readonly record struct Plot(float Left, float Right, float Near, float Far, float Y = 0)
{
    public float Width => Right - Left;

    public float Depth => Far - Near;

    public Vector3 Centre => At(0.5f, 0.5f);

    /// <summary>The point at these shares of width and depth.</summary>
    public Vector3 At(float across, float along) => new(Left + Width * across, Y, Near + Depth * along);

    public Plot Grown(float margin) => new(Left - margin, Right + margin, Near - margin, Far + margin, Y);

    public bool Contains(Vector3 point) => point.X >= Left && point.X <= Right && point.Z >= Near && point.Z <= Far;
}
