using System.Globalization;

namespace Content.Sounds;

/// <summary>One line of the files in which sounds and music are written, without its comment.</summary>
internal sealed record SoundText(string File, int Number, bool IsIndented, string[] Words)
{
    public const string Folder = "content/sounds/";

    public string Head => Words[0];

    public string Rest => string.Join(' ', Words.Skip(1));

    public static string ReadFile(string file) =>
        DataFiles.ReadText(Folder + file) ?? throw new FileNotFoundException($"data/{Folder}{file} is missing");

    /// <summary>Each line at the margin with the indented ones below it. A comment is a word that starts with #, and all after it.</summary>
    public static List<(SoundText Head, List<SoundText> Body)> ReadBlocks(string file, string text)
    {
        List<(SoundText Head, List<SoundText> Body)> blocks = [];
        foreach ((int index, string raw) in text.Split('\n').Index())
        {
            string[] words =
            [
                .. raw.Split(' ', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries).TakeWhile(word => word[0] != '#'),
            ];
            var line = new SoundText(file, index + 1, raw.StartsWith(' '), words);
            if (words.Length == 0)
                continue;
            if (!line.IsIndented)
                blocks.Add((line, []));
            else
                (blocks.Count > 0 ? blocks[^1].Body : throw line.Fault("this line belongs to nothing")).Add(line);
        }
        return blocks;
    }

    public static double Real(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out double value)
            ? value
            : throw new FormatException($"\"{text}\" is no number");

    public static int Whole(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw new FormatException($"\"{text}\" is no whole number");

    public static T Pick<T>(IReadOnlyDictionary<string, T> known, string name, string what) =>
        known.TryGetValue(name, out T? found) ? found : throw new FormatException($"there is no {what} \"{name}\"");

    /// <summary>The words after the first <paramref name="skipped"/> as key=value; any key but the known ones is a fault.</summary>
    public Dictionary<string, string> Settings(string knownKeys, int skipped = 1)
    {
        Dictionary<string, string> settings = [];
        foreach (string word in Words.Skip(skipped))
        {
            if (word.Split('=', 2) is not [string key, string value] || !knownKeys.Split(' ').Contains(key) || !settings.TryAdd(key, value))
                throw Fault($"\"{word}\" is no key=value that can stand here");
        }
        return settings;
    }

    /// <summary>Gives what the reader makes of this line; what it cannot read is reported with the line's place.</summary>
    public T Read<T>(Func<T> reader)
    {
        try
        {
            return reader();
        }
        catch (FormatException e)
        {
            throw Fault(e.Message);
        }
    }

    public InvalidDataException Fault(string why) => new($"data/{Folder}{File}:{Number}: {why}");
}
