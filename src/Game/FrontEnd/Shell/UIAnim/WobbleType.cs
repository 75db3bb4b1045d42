namespace Tarvik.UIAnim;

public enum WobbleType
{
    /// <summary>Turns by a curve.</summary>
    Curve,

    /// <summary>Moves by two curves.</summary>
    Bounce,
    Punch,
    Shake,
}
