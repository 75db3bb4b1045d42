namespace Content.Levels;

/// <summary>While a thief is in the zone, its camera stays on the side of a plane that the normal points to.</summary>
internal readonly record struct CameraLimit(Bounds Zone, Vector3 Point, Vector3 Normal)
{
    /// <summary>So far beyond the zone a thief may still touch it with an elbow.</summary>
    private const float Reach = 1;

    public Vector3 Bend(Vector3 thief, Vector3 eye) =>
        Zone.Grown(Reach).Contains(thief) ? eye - Normal * MathF.Min(0, Vector3.Dot(eye - Point, Normal)) : eye;
}
