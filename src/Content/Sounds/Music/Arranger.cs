/*
 * Turns the text lines of a section into a flat list of notes. The constructor settles the bar
 * length, the notation reader and the chord progression that comping and bass share. Arrange sends
 * each line through NotesOf, which picks drum patterns, chord accompaniment, a generated bass line
 * or written notes by the line's head and text. It then drops accompanying notes that clash with
 * the tune or with another accompanist. Most producers are lazy and draw from their line's Chance
 * while they are enumerated.
 */
namespace Content.Sounds;

/// <summary>Turns a section's lines into notes, and finds those that are not written: bass lines and the accompanist's chords.</summary>
internal sealed class Arranger
{
    private const double LongestRubSeconds = 0.2;

    private readonly Song song;
    private readonly Section section;
    private readonly int beatsPerBar;
    private readonly Notation notation;
    private readonly List<Chord> chords;

    public Arranger(Song song, Section section)
    {
        this.song = song;
        this.section = section;
        // Must be set before the progression is made, as the local function below reads it.
        beatsPerBar = section.OwnBeats ?? song.BeatsPerBar;
        notation = new Notation(song, section.Bars, beatsPerBar);
        List<Chord> Progression() => Chord.Progression(section.Chords?.Rest, section.Bars, beatsPerBar);
        chords = section.Chords?.Read(Progression) ?? Progression();
    }

    public List<Note> Arrange(int take)
    {
        // Each line has its own Chance, named after section, head and take, so draws made in one
        // line do not shift those of another.
        List<Note> all =
        [
            .. section.Parts.SelectMany(line => line.Read(() => NotesOf(line, new Chance($"{section.Name}/{line.Head}/{take}")))),
        ];

        // Whoever accompanies leaves out a note that would rub against the tune, or against another accompanist.
        List<Note> tune = all.FindAll(note => note is { Pitch: > 0, Accompanies: false, Player: not BassLines.Bass });
        // Notes are judged in order against accompaniment already kept, so of two clashing
        // accompanists the earlier line wins. Notes of one player are not compared with each
        // other, which leaves close chords whole.
        List<Note> kept = [];
        foreach (Note note in all)
        {
            if (
                !note.Accompanies
                || !tune.Concat(kept.Where(other => other.Accompanies && other.Player != note.Player)).Any(other => Rub(note, other))
            )
            {
                kept.Add(note);
            }
        }
        return kept;
    }

    /// <summary>
    /// Counts a half step, also with one or two octaves between. The overlap is negative for notes
    /// that do not meet. At 0.5 s per beat, sharing half a beat (0.25 s) rubs, while 0.3 of a beat
    /// (0.15 s) passes.
    /// </summary>
    private bool Rub(Note a, Note b) =>
        Math.Abs(a.Pitch - b.Pitch) is 1 or 13 or 25
        && (Math.Min(a.End, b.End) - Math.Max(a.Start, b.Start)) * song.SecondsPerBeat > LongestRubSeconds;

    private Note[] NotesOf(SoundText line, Chance chance)
    {
        // The head may carry a level after a colon, as in "guitar:-3"; without one it is 0
        // decibels.
        string[] head = line.Head.Split(':');
        var bass = new BassLines(chords, song.Swing, chance);
        IEnumerable<Note> notes = (head[0], line.Rest) switch
        {
            ("drums", _) => Pattern(line.Words[1..], chance),
            ("comp", _) => Accompaniment(line.Words[1].Split('@'), string.Join(' ', line.Words[2..]), chance),
            (BassLines.Bass, "walk") => bass.Walk(),
            (BassLines.Bass, "two") => bass.InTwo(),
            (BassLines.Bass, "long") => bass.Long(),
            (string player, string text) => Written(player, text, chance),
        };
        double decibels = head.Length > 1 ? SoundText.Real(head[1]) : 0;
        // Building the array runs the lazy producers here, once. Each note is made and then has
        // its force varied before the next is made, both from the same Chance.
        return [.. notes.Select(note => note with { Decibels = decibels, Force = Math.Clamp(note.Force * chance.Stray(0.06), 0.1, 1.1) })];
    }

    /// <summary>A second pattern is what the last bar plays instead.</summary>
    private IEnumerable<Note> Pattern(string[] names, Chance chance) =>
        from pattern in names.Index()
        from line in SoundText.Pick(song.Score.Beats, pattern.Item, "beat")
        from note in line.Read(() => Written(line.Head, line.Rest, chance).ToArray())
        where names.Length == 1 || note.Start >= (section.Bars - 1) * beatsPerBar == (pattern.Index == 1)
        select note;

    /// <summary>
    /// Players without pitch get pitch 0 and a force from the beat letter. A beat that came out at
    /// force 0 is dropped.
    /// </summary>
    private IEnumerable<Note> Written(string player, string text, Chance chance) =>
        SoundText.Pick(Player.Band, player, "player").HasPitch
            ? notation.Read(text).SelectMany(token => Pitched(player, token))
            : notation
                .Read(text)
                .Select(token => new Note(player, token.Start, token.Length, 0, BeatForce(token.Word, chance)))
                .Where(note => note.Force > 0);

    /// <summary>
    /// The stray is drawn before the letter is looked at, so a "?" that stays silent still uses up
    /// that draw.
    /// </summary>
    private static double BeatForce(string word, Chance chance) =>
        chance.Stray(0.08)
        * word switch
        {
            "X" => 0.95,
            "x" => 0.72,
            "o" => 0.45,
            "?" => chance.Happens(0.4) ? 0.33 : 0,
            _ => throw new FormatException($"\"{word}\" is no beat"),
        };

    private static IEnumerable<Note> Pitched(string player, Notation.Token token)
    {
        string[] names = token.Word.TrimEnd('\'', '!', ',').Split('+');
        // Lengths are in beats. A short note of half a beat sounds for 0.3, one of a whole beat
        // for 0.38; others leave a gap of 3% before the next.
        double length = token.IsShort ? Math.Min(token.Length * 0.6, 0.38) : token.Length * 0.97;
        double force =
            token.Word.Contains('!') ? 0.98
            : token.Word.Contains(',') ? 0.5
            : 0.76;
        return names.Select(
            (name, index) =>
                new Note(player, token.Start, length, Signal.NoteNumber(name) + token.Shift, force)
                {
                    Side = Seat(player, index, names.Length),
                }
        );
    }

    /// <param name="who">The player, and perhaps the note around which the hand lies.</param>
    /// <param name="rhythm">Of x, o and X.</param>
    /// <param name="chance">For the direction of each strum.</param>
    private IEnumerable<Note> Accompaniment(string[] who, string rhythm, Chance chance)
    {
        string player = who[0];
        // The result is dropped; only the lookup of the name is wanted.
        SoundText.Pick(Player.Band, player, "player");
        int centre = Signal.NoteNumber(who.ElementAtOrDefault(1) ?? "D4");
        double strum = player switch
        {
            "guitar" => 0.018,
            "vibes" => 0.012,
            _ => 0,
        };
        // Carried from chord to chord so that Voice can keep the fingers close to where they last
        // were.
        int[]? hand = null;
        foreach (Notation.Token token in notation.Read(rhythm))
        {
            double force = token.Word[0] switch
            {
                'X' => 0.85,
                'o' => 0.42,
                _ => 0.62,
            };
            bool upwards = chance.Happens(0.3);
            foreach ((Chord chord, double start, double beats) in ChordsUnder(token))
            {
                hand = chord.Voice(hand, centre);
                foreach ((int finger, int pitch) in hand.Index())
                {
                    // Counted in beats. With four notes a downward strum delays them by 0, 1, 2
                    // and 3 steps from the lowest, an upward one by 4, 3, 2 and 1, so the top note
                    // comes first.
                    double late = strum * (upwards ? hand.Length - finger : finger);
                    yield return new Note(player, start + late, token.IsShort ? Math.Min(beats, 0.3) : beats * 0.96, pitch, force)
                    {
                        Side = Seat(player, finger, hand.Length),
                        Accompanies = true,
                    };
                }
            }
        }
    }

    /// <summary>A held chord changes with the harmony, and one on an off-beat already belongs to the beat after it.</summary>
    private IEnumerable<(Chord Chord, double Start, double Beats)> ChordsUnder(Notation.Token token)
    {
        // A remainder of 0.2 beats or less gets no chord of its own.
        for (double start = token.Start, end = token.Start + token.Length; start < end - 0.2; )
        {
            // A hit at 3.5 is looked up at 4.01 and finds the chord that starts on 4, while one at
            // 3 is looked up at 3.01. The search for the next change begins 0.6 later, so that
            // chord on 4 does not split the note at once. Progressions start at beat 0, so a chord
            // is found.
            double heardAs = start + (start % 1 > 0.4 ? 0.51 : 0.01);
            double until = Math.Min(end, chords.Find(chord => chord.Start > start + 0.6)?.Start ?? end);
            yield return (chords.FindLast(chord => chord.Start <= heardAs)!, start, until - start);
            start = until;
        }
    }

    /// <summary>The strings sit spread over the stage, low notes on the left.</summary>
    private static double Seat(string player, int index, int count) =>
        player is "strings" or "trem" ? (index - (count - 1) / 2.0) * 0.45 : 0;
}
