/*
 * Blends between colour stops, sorted once at construction so that Evaluate can take the first
 * later stop as the upper end.
 */
namespace Stage;

/// <summary>Colours over 0…1; white when it has no stops.</summary>
[Unchanging]
public sealed class Gradient(params (float At, Colour Colour)[] stops)
{
    private readonly (float At, Colour Colour)[] stops = [.. stops.OrderBy(stop => stop.At)];

    public Gradient(Colour from, Colour to)
        : this((0, from), (1, to)) { }

    public Colour Evaluate(float at)
    {
        for (int i = 1; i < stops.Length; i++)
        {
            // Before the first stop InverseLerp clamps to 0, which gives the first colour.
            if (at < stops[i].At)
                return Colour.Lerp(stops[i - 1].Colour, stops[i].Colour, Maths.InverseLerp(stops[i - 1].At, stops[i].At, at));
        }
        return stops.Length > 0 ? stops[^1].Colour : Colour.White;
    }
}
