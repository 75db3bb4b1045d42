/*
 * Turns the text of a mix table into rows keyed by a sound's family and finds the row for a sound
 * by name. The constructor reads the rows up front, but keeps the "any" line unread as the
 * fallback. For picks the longest family that owns the sound, so a narrow row overrides a broad
 * one.
 */
namespace Content.Sounds;

/// <summary>How far each sound carries and how the mixer treats it. The format is explained at the head of mix.txt.</summary>
internal sealed class MixTable
{
    private const string Fallback = "any";

    private readonly Dictionary<string, (float Near, MixRule Rule)> rows = [];
    private readonly SoundText fallback;

    public MixTable(string file, string text)
    {
        SoundText[] lines = [.. SoundText.ReadBlocks(file, text).Select(block => block.Head)];
        // Single throws unless exactly one line is headed "any", so a table without a fallback
        // fails here and not at the first lookup.
        fallback = lines.Single(line => line.Head == Fallback);
        foreach (SoundText line in lines.Where(line => line != fallback))
            rows[line.Head] = Read(line);
    }

    public IEnumerable<string> Families => rows.Keys;

    /// <summary>
    /// The hyphen keeps families apart at whole words: "door" owns "door" and "door-open", but not
    /// "doorbell".
    /// </summary>
    public static bool Belongs(string sound, string family) => sound == family || sound.StartsWith(family + '-', StringComparison.Ordinal);

    /// <summary>A sound that no row names is a family of its own.</summary>
    public (float Near, MixRule Rule) For(string sound) =>
        Families.Where(family => Belongs(sound, family)).MaxBy(family => family.Length) is { } best ? rows[best] : Read(fallback);

    private static (float Near, MixRule Rule) Read(SoundText line) =>
        line.Read(() =>
        {
            Dictionary<string, string> settings = line.Settings("near most duck background");
            // A duck of "6:0.5" gives 6 decibels and 0.5 seconds; without the setting both are 0.
            string[] duck = settings.GetValueOrDefault("duck", "0:0").Split(':');
            return (
                (float)SoundText.Real(settings.GetValueOrDefault("near", "")),
                new MixRule
                {
                    Most = SoundText.Whole(settings.GetValueOrDefault("most", "")),
                    DuckDecibels = (float)SoundText.Real(duck[0]),
                    DuckSeconds = (float)SoundText.Real(duck[^1]),
                    IsBackground = settings.ContainsKey("background"),
                }
            );
        });
}
