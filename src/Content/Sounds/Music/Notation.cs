namespace Content.Sounds;

/// <summary>Reads a player's line. The tokens of a bar share it evenly; "-" holds on, "." is silent, and a line that is too short starts again.</summary>
internal sealed class Notation(Song song, int barCount, int beatsPerBar)
{
    public List<Token> Read(string text)
    {
        (string Text, int Shift)[] bars = [.. text.Split('|', StringSplitOptions.TrimEntries).SelectMany(Expand)];
        List<Token> tokens = [];
        bool sounding = false;
        for (int bar = 0; bar < barCount; bar++)
        {
            (string written, int shift) = bars[bar % bars.Length];
            string[] words = written.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            foreach ((int index, string word) in words.Index())
            {
                (double start, double end) = (BeatOf(bar, index, words.Length), BeatOf(bar, index + 1, words.Length));
                if (word is not ("-" or "."))
                    tokens.Add(new Token(word, start, end - start, shift));
                else if (word == "-" && sounding)
                    tokens[^1] = tokens[^1] with { Length = end - tokens[^1].Start };
                sounding = word == "-" ? sounding : word != ".";
            }
        }
        return tokens;
    }

    /// <summary>Only quavers and their halves swing.</summary>
    private double BeatOf(int bar, int index, int count)
    {
        double beat = bar * beatsPerBar + (double)index * beatsPerBar / count;
        if (count != 2 * beatsPerBar && count != 4 * beatsPerBar)
            return beat;
        double share = beat % 1;
        return beat - share + (share < 0.5 ? share * 2 * song.Swing : double.Lerp(song.Swing, 1, share * 2 - 1));
    }

    /// <summary>"@name:3-4^-12" stands for bars 3 and 4 of that phrase, an octave lower.</summary>
    private IEnumerable<(string Text, int Shift)> Expand(string bar)
    {
        if (!bar.StartsWith('@'))
            return [(bar, 0)];
        string[] moved = bar[1..].Split('^');
        string[] cut = moved[0].Split(':');
        string[] phrase = SoundText.Pick(song.Score.Phrases, cut[0], "phrase");
        int[] range = cut.Length > 1 ? [.. cut[1].Split('-').Select(SoundText.Whole)] : [1, phrase.Length];
        int shift = moved.Length > 1 ? SoundText.Whole(moved[1]) : 0;
        return phrase.Take(range[^1]).Skip(range[0] - 1).Select(text => (text, shift));
    }

    /// <summary>A word in its place, in beats, with the semitones by which its phrase was moved.</summary>
    public readonly record struct Token(string Word, double Start, double Length, int Shift)
    {
        public bool IsShort => Word.Contains('\'');
    }
}
