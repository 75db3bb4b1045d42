namespace Tarvik.UIAnim;

/// <summary>What a curve is until a scene sets it.</summary>
internal static class Curves
{
    public static readonly Curve Rising = Curve.Linear((0, 0), (1, 1));
    public static readonly Curve Swelling = new(new(0, 1), new(0.5f, 2), new(1, 1));
}
