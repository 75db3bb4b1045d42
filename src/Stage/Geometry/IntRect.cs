namespace Stage;

/// <summary>A rectangle of whole pixels by its lower left corner and its size.</summary>
public readonly record struct IntRect(int X, int Y, int Width, int Height)
{
    public IntSize Size => new(Width, Height);

    public static implicit operator Rect(IntRect area) => new(area.X, area.Y, area.Width, area.Height);

    public bool FitsInto(IntSize size) => X >= 0 && Y >= 0 && (long)X + Width <= size.Width && (long)Y + Height <= size.Height;

    public override string ToString() => $"(x:{X}, y:{Y}, width:{Width}, height:{Height})";
}
