namespace Content.Levels;

/// <summary>While a thief is in the zone, its camera stays on the side of a plane that the normal points to.</summary>
internal readonly record struct CameraLimit(Bounds Zone, Vector3 Point, Vector3 Normal)
{
    public Vector3 Bend(Vector3 thief, Vector3 eye) =>
        Zone.Contains(thief) ? eye - Normal * MathF.Min(0, Vector3.Dot(eye - Point, Normal)) : eye;
}
