namespace FE;

/// <summary>A condition on a bar's value, smoothed into the weight of an animator layer.</summary>
public struct HUDAnimatedBarWiggle
{
    private const float RATE = 8;

    public Op op;
    public float comparand;
    public int layer;
    public float weight;

    public enum Op
    {
        None,
        Equals,
        GreaterThan,
        GreaterThanOrEqual,
        LessThan,
        LessThanOrEqual,
    }

    /// <summary>Steps the weight for the value <paramref name="x"/> and answers it, capped by <paramref name="mx"/>.</summary>
    public float Calc(float x, float mx, float dt)
    {
        if (op == Op.None)
            weight = 0;
        else if (Holds(x) is { } holds)
            weight = Maths.Lerp(weight, holds ? 1 : 0, dt * RATE);
        return Maths.Clamp01(MathF.Min(mx, weight));
    }

    private readonly bool? Holds(float x) =>
        op switch
        {
            Op.Equals => Maths.Approximately(x, comparand),
            Op.GreaterThan => x > comparand,
            Op.GreaterThanOrEqual => x >= comparand,
            Op.LessThan => x < comparand,
            Op.LessThanOrEqual => x <= comparand,
            _ => null,
        };
}
