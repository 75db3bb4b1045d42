namespace Stage;

/// <summary>One living particle.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Lifetime;
    public float TimeLeft;

    /// <summary>Across, in metres, at its birth.</summary>
    public float Size;

    /// <summary>In degrees, and degrees a second.</summary>
    public float Angle;
    public float Spin;

    public Colour Colour;
}
