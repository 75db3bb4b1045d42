namespace Stage;

/// <summary>A place where two colliders touch; the normal points away from the other one.</summary>
public readonly record struct ContactPoint(Vector3 Point, Vector3 Normal);

/// <summary>A touch between two colliders, as one of them feels it. The record is reused: copy what you keep.</summary>
public sealed class Contact
{
    /// <summary>The collider that was run into.</summary>
    public Collider Other { get; set; } = null!;

    /// <summary>How the other moved, seen from here, just before the touch.</summary>
    public Vector3 RelativeVelocity { get; set; }

    public List<ContactPoint> Points { get; } = [];
}
