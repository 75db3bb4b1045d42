/*
 * Sorts the blocks of the score text, by the first word of each head, into phrases, beat patterns
 * and songs with their sections. The constructor works in two passes: it gathers blocks first,
 * then builds the songs. Phrases stay plain text here, and Notation reads their words later.
 */
namespace Content.Sounds;

/// <summary>All the music, as it is written. The format is explained at the head of score.txt.</summary>
internal sealed class Score
{
    private readonly Dictionary<string, Song> songs = [];
    private readonly Dictionary<string, string[]> phrases = [];
    private readonly Dictionary<string, List<SoundText>> beats = [];

    public Score(string file, string text)
    {
        List<(SoundText Line, Dictionary<string, Section> Sections)> written = [];
        foreach ((SoundText head, List<SoundText> body) in SoundText.ReadBlocks(file, text))
        {
            // The end of a line closes a bar as "|" does, so the lines "c d | e" and "f" give
            // three bars. Of two blocks with one name, the later stays.
            if (head.Words is ["phrase", string phrase])
                phrases[phrase] = [.. body.SelectMany(line => string.Join(' ', line.Words).Split('|'))];
            else if (head.Words is ["beat", string beat])
                beats[beat] = body;
            else if (head.Words is ["song", _, ..])
                written.Add((head, []));
            else if (head.Words is ["section", string section, ..] && written is [.., var song])
                song.Sections[section] = head.Read(() => new Section(song.Line.Words[1], head, body));
            else
                throw head.Fault("a line at the margin is a phrase, a beat, a song or a song's section");
        }
        // Songs are added in written order, so "like" finds only songs above. Their sections must
        // be complete, since the constructor cuts them into pieces.
        foreach ((SoundText line, Dictionary<string, Section> sections) in written)
            songs[line.Words[1]] = line.Read(() => new Song(this, line, sections));
    }

    public IReadOnlyDictionary<string, Song> Songs => songs;

    /// <summary>The bars of each named phrase.</summary>
    public IReadOnlyDictionary<string, string[]> Phrases => phrases;

    /// <summary>A line for each drum of each named pattern.</summary>
    public IReadOnlyDictionary<string, List<SoundText>> Beats => beats;
}
