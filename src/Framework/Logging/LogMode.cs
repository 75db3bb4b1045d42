namespace Vq8;

/// <summary>A colour for a log line, with or without <see cref="Bold"/>. The log accepts it and prints plainly.</summary>
public enum LogMode : byte
{
    None,
    Red,
    Green,
    Blue,
    Yellow,
    Magenta,
    Cyan,
    Orange,
    White,
    Bold = 16,
}
