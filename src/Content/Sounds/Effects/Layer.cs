namespace Content.Sounds;

/// <summary>One line of a recipe: a source, and what is done to it.</summary>
internal sealed class Layer
{
    private const string Keys =
        "t l a h d e r n every jit fall up over notes g pan wet drive hp lp bp pk am gust sway "
        + "f c rate w fm fmi vib uni wide m hard loose bend dull pick soft v size breath rough cyl odd pipe of s";

    private readonly Dictionary<string, string> values;

    public Layer(SoundText line, int item)
    {
        Line = line;
        values = line.Settings(Keys).ToDictionary(setting => setting.Key, setting => ForItem(setting.Value, item));
    }

    public SoundText Line { get; }

    public string Source => Line.Head;

    public bool NamesNotes => Has("notes") || Signal.IsNoteName(Text("f", ""));

    /// <summary>Of "a;b;c", the one for this name of an each= list.</summary>
    public static string ForItem(string value, int item) => value.Split(';') is var choices ? choices[item % choices.Length] : value;

    public bool Has(string key) => values.ContainsKey(key);

    public string Text(string key, string fallback) => values.GetValueOrDefault(key, fallback);
}
