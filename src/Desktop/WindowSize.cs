/*
 * Holds a width and a height; Read gives null unless the text has exactly two parts around an 'x'
 * that both pass Options.Whole, and Parse throws instead.
 */
namespace Desktop;

/// <summary>Pixels, written as in 1280x720.</summary>
internal readonly record struct WindowSize(int Width, int Height)
{
    public static WindowSize? Read(string text) =>
        text.Split('x') is [string across, string up]
        && Options.Whole(across, 320, 8192) is { } width
        && Options.Whole(up, 240, 8192) is { } height
            ? new WindowSize(width, height)
            : null;

    public static WindowSize Parse(string text) => Read(text) ?? throw new FormatException();
}
