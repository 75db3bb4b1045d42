namespace Heist;

/// <summary>From so many to so many.</summary>
public sealed record Range(int Min, int Max)
{
    public Range()
        : this(0, 0) { }

    public bool SingleValue => Min == Max;

    public static Range operator +(Range a, Range b) => new(a.Min + b.Min, a.Max + b.Max);
}
