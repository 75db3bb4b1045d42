namespace Stage;

/// <summary>A size in whole pixels.</summary>
public readonly record struct IntSize(int Width, int Height)
{
    public bool IsEmpty => Width < 1 || Height < 1;

    public override string ToString() => $"({Width}, {Height})";
}
