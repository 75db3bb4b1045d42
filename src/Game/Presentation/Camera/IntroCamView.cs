namespace Heist;

/// <summary>One second of the intro.</summary>
public sealed class IntroCamView : Asset
{
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;

    /// <summary>Sideways drift in metres per second.</summary>
    public float parallax;
    public float fieldOfView = 75;
}
