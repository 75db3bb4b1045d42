namespace Stage;

/// <summary>A point of light with a linear colour.</summary>
/// <param name="Cone">0 shines to all sides; up to 1 softly downward (a street lamp has 0.52); above 1 with a sharp rim, as 1 plus the
/// cosine of half the opening.</param>
public readonly record struct Lamp(Vector3 Position, Vector3 Colour, float Range, float Cone = 0)
{
    /// <summary>The share of the colour that arrives at a point, before the slant of its surface counts.</summary>
    public float Reach(Vector3 point)
    {
        Vector3 offset = Position - point;
        float squared = offset.LengthSquared();
        float inRange = squared / (Range * Range);
        if (inRange >= 1)
            return 0;

        float fade = 1 - inRange * inRange;
        float reach = fade * fade / (0.35f * squared + 0.6f);
        if (Cone <= 0)
            return reach;

        (float from, float to) = ConeEdges;
        float t = Math.Clamp((offset.Y / MathF.Sqrt(squared + 1e-8f) - from) / (to - from), 0, 1);
        return reach * t * t * (3 - 2 * t);
    }

    /// <summary>The upward share of the direction to the lamp at which its light begins, and at which it is full.</summary>
    internal (float From, float To) ConeEdges =>
        Cone <= 0 ? (-3, -2)
        : Cone > 1 ? (Cone - 1, Cone - 0.99f)
        : (Cone - 0.35f, Cone + 0.25f);
}
