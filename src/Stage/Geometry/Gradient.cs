namespace Stage;

/// <summary>Colours over 0…1; white when it has no stops. It never changes, so it can be shared.</summary>
public sealed class Gradient(params (float At, Color Color)[] stops)
{
    private readonly (float At, Color Color)[] stops = [.. stops.OrderBy(stop => stop.At)];

    public Gradient(Color from, Color to) : this((0, from), (1, to)) { }

    public Color Evaluate(float at)
    {
        for (int i = 1; i < stops.Length; i++)
        {
            if (at < stops[i].At)
                return Color.Lerp(stops[i - 1].Color, stops[i].Color, Maths.InverseLerp(stops[i - 1].At, stops[i].At, at));
        }
        return stops.Length > 0 ? stops[^1].Color : Color.White;
    }
}
