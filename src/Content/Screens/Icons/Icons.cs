using System.Globalization;

namespace Content.Screens;

/// <summary>
/// Makes a sprite of every line of the icon table. Most are white with an ink outline and take the colour of the image that shows them.
/// </summary>
public static class Icons
{
    private const string TablePath = "content/icons.txt";
    private const int Side = 128;
    private const float Shade = 0.72f;
    private const float Light = 0.55f;

    private static readonly Lazy<OrderedDictionary<string, string>> Table = new(ReadTable);

    public static IEnumerable<string> Names => Table.Value.Keys;

    /// <summary>The pictures that the round's emote numbers stand for.</summary>
    public static Sprite[] Emotes => Series("emote_");

    /// <summary>The icon, or the stand-in for one that is missing.</summary>
    public static Sprite Get(string name) => Resources.LoadOrStandIn<Sprite>(name)!;

    public static Sprite[] GetAll(params IEnumerable<string> names) => [.. names.Select(Get)];

    /// <summary>The icons whose names are the prefix and a number, in their order.</summary>
    public static Sprite[] Series(string prefix) => GetAll(Names.Where(name => name.StartsWith(prefix, StringComparison.Ordinal)));

    internal static Sprite Make(string name, int side = Side) => Draw(name, side, () => PartsOf(name));

    /// <summary>A white icon in a colour of its own, for an image that cannot know which it needs.</summary>
    internal static Sprite Tinted(string name, string colour) => Draw(name, Side, () => Parse($"{colour}|{Table.Value[name]}"));

    internal static List<IconPart> PartsOf(string name) => Parse(Table.Value[name]);

    /// <summary>Reads parts as the table writes them.</summary>
    /// <exception cref="FormatException">They are written wrongly.</exception>
    internal static List<IconPart> Parse(string text)
    {
        var parts = new List<IconPart>();
        Colour colour = Colour.White;
        foreach (string part in Expand(text))
        {
            if (part.StartsWith('#'))
                colour = Colour.Hex(part);
            else
                AddPart(part, colour, parts);
        }
        return parts;
    }

    private static Sprite Draw(string name, int side, Func<List<IconPart>> parts) =>
        new(IconSheet.ToTexture(name, side, side, sheet => sheet.Paint(parts(), new Vector2(side / 2), side / 2 / IconSheet.Reach)));

    [Recipes]
    private static void Register()
    {
        foreach (string name in Names)
            Resources.Register(name, () => Make(name));
        Resources.Register("InlineCurrencySprites/0", () => Make("money_gold"));
        Resources.Register("InlineCurrencySprites/1", () => Make("money_cash"));
    }

    [Check]
    private static void Check(CheckReport report)
    {
        foreach ((string name, string text) in Table.Value)
        {
            report.Count("icons");
            try
            {
                Parse(text);
            }
            catch (FormatException fault)
            {
                report.Fault($"{TablePath}: {name}", fault.Message);
            }
        }
    }

    private static OrderedDictionary<string, string> ReadTable() =>
        new(
            (DataFiles.ReadText(TablePath) ?? "")
                .Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Where(line => !line.StartsWith("//", StringComparison.Ordinal))
                .Select(line => line.Split(' ', 2, StringSplitOptions.TrimEntries))
                .Select(words => KeyValuePair.Create(words[0], words[^1]))
        );

    private static IEnumerable<string> Expand(string text) =>
        text.Split('|')
            .SelectMany(part =>
                !part.StartsWith('@')
                    ? [part]
                    : Expand(Table.Value.GetValueOrDefault(part[1..]) ?? throw new FormatException($"there is no icon \"{part[1..]}\""))
            );

    private static void AddPart(string text, Colour colour, List<IconPart> parts)
    {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        char letter = words[0][^1];
        bool isCut = words[0].Contains('!');
        bool isLit = words[0].Contains('*');
        colour =
            isCut ? Theme.Ink
            : isLit ? Colour.Lerp(colour, Colour.White, Light)
            : char.IsLower(letter) ? colour.Shaded(Shade)
            : colour;
        float[] numbers = [.. words.Skip(1).Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
        parts.Add(IconPart.Of(char.ToUpperInvariant(letter), numbers, colour, isOutlined: !isCut && !isLit));
        if (words[0].Contains('%'))
            parts.Add(parts[^1].Mirrored());
    }
}
