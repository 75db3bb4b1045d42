namespace Content.Sounds;

/// <summary>A layer while it is being played: its values as numbers, with every range drawn anew at each reading.</summary>
internal sealed class LayerTake(Layer layer, Chance chance)
{
    public Layer Layer => layer;

    public Chance Chance => chance;

    /// <summary>Only its values are wanted, not its sound.</summary>
    public bool IsRehearsal { get; init; }

    /// <summary>The span over which a glide without times is spread.</summary>
    public double Length { get; set; } = 1;

    public int Frames => Signal.Frames(Length);

    public double Value(string key, double fallback) => layer.Has(key) ? Glide(key, fallback).First : fallback;

    public Glide Glide(string key, double fallback) => layer.Has(key) ? ReadGlide(layer.Text(key, "")) : new Glide([0], [fallback]);

    /// <summary>Of "glide:second:third"; none when the key is absent.</summary>
    public GlideParts? Parts(string key, double second, double third = 0)
    {
        if (!layer.Has(key))
            return null;
        string[] parts = layer.Text(key, "").Split(':');
        return new GlideParts(
            ReadGlide(parts[0]),
            parts.Length > 1 ? Number(parts[1]) : second,
            parts.Length > 2 ? Number(parts[2]) : third
        );
    }

    /// <summary>A number, a note's frequency, or a draw from "least~most".</summary>
    public double Number(string text)
    {
        if (text.Split('~') is not [string first, string second])
            return Signal.IsNoteName(text) ? Signal.Hertz(Signal.NoteNumber(text)) : SoundText.Real(text);
        (double least, double most) = (Number(first), Number(second));
        return least > 0 && most > 0 ? least * Math.Pow(most / least, chance.Fraction()) : chance.Between(least, most);
    }

    /// <summary>The stations of "a>b@time>c", each with its own time or an even share of the length.</summary>
    public (double[] Times, T[] Values) Path<T>(string text, Func<string, T> read)
    {
        string[] stations = text.Split('>');
        (double[] times, T[] values) = (new double[stations.Length], new T[stations.Length]);
        for (int i = 0; i < stations.Length; i++)
        {
            string[] parts = stations[i].Split('@');
            values[i] = read(parts[0]);
            times[i] = parts.Length > 1 ? Number(parts[1]) : Length * i / Math.Max(1, stations.Length - 1);
        }
        return (times, values);
    }

    private Glide ReadGlide(string text)
    {
        (double[] times, double[] values) = Path(text, Number);
        return new Glide(times, values);
    }
}

internal readonly record struct GlideParts(Glide Glide, double Second, double Third);
