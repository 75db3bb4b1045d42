/*
 * Makes up a bass part from a chord list in one of three styles. Walk tries many random ways
 * through a chord with AnyWay and keeps the one that Effort rates easiest, then starts the next
 * chord from where it ended. Long and InTwo build on Roots, a calmer line of root notes. Nearest
 * places a tone in a playable octave for all of them. The iterators are lazy and share one Chance,
 * so the draws depend on the order in which notes are taken.
 */
namespace Content.Sounds;

/// <summary>Bass lines that are found from the chords.</summary>
internal sealed class BassLines(List<Chord> chords, double swing, Chance chance)
{
    public const string Bass = "bass";

    private const int Lowest = 28;
    private const int Highest = 48;
    private const int HighestRoot = 46;
    private const int WaysTried = 160;

    /// <summary>The root on one, a neighbour of the next root on four, and the smoothest way between them.</summary>
    public IEnumerable<Note> Walk()
    {
        (int last, int pull) = (38, 0);
        foreach ((int index, Chord chord) in chords.Index())
        {
            // Pull shifts the target four semitones away from the end last neared. It stays in
            // force until the line nears the other end.
            int root = Nearest(chord.Root, last - pull);
            // Under a repeated root this often moves to another scale step instead of restarting
            // on the same note. It reads entries 2 and 4, so a scale needs at least five steps.
            if (root == last && index > 0 && chords[index - 1].Root == chord.Root && chance.Happens(0.6))
                root = Nearest(chord.Root + chord.Scale[chance.Happens(0.5) ? 2 : 4], last);

            // A line that nears either end of the neck is drawn back.
            pull =
                root > 43 ? 4
                : root < 33 ? -4
                : pull;
            int goal = Nearest(After(index).Root, root - pull);
            // Up to 3 points of chance on top of the effort let ways of similar ease take turns.
            int[] line = Enumerable
                .Range(0, WaysTried)
                .Select(_ => AnyWay(chord, root, goal))
                .MinBy(way => Effort(way, chord) + chance.Between(0, 3))!;
            foreach ((int beat, int pitch) in line.Index())
            {
                yield return new Note(Bass, chord.Start + beat, 0.93, pitch, beat % 2 == 0 ? 0.82 : 0.76);
                if (beat > 0 && beat < line.Length - 1 && chance.Happens(0.07))
                    yield return new Note(Bass, chord.Start + beat + swing, 0.3, pitch, 0.42);
            }
            last = line[^1];
        }
    }

    /// <summary>Roots alone, held for their whole chord.</summary>
    public IEnumerable<Note> Long() => chords.Zip(Roots(), (chord, root) => new Note(Bass, chord.Start, chord.Beats * 0.97, root, 0.8));

    /// <summary>Root and fifth in half notes, with a step into the next chord.</summary>
    public IEnumerable<Note> InTwo()
    {
        foreach ((int index, int root) in Roots().Index())
        {
            Chord chord = chords[index];
            yield return new Note(Bass, chord.Start, Math.Min(chord.Beats * 0.9, 1.85), root, 0.83);
            if (chord.Beats <= 2)
                continue;

            int fifth = root + chord.Fifth;
            // A fifth above 46 always drops an octave; a lower one does so at times, if it stays
            // on the neck.
            if (fifth > HighestRoot || (chance.Happens(0.45) && fifth - 12 >= Lowest))
                fifth -= 12;
            // A change of root always gets the leading note on the fourth beat, and the fifth is
            // then cut short to make room for it.
            bool leadsOn = After(index).Root != chord.Root || chance.Happens(0.4);
            yield return new Note(Bass, chord.Start + 2, leadsOn ? 0.95 : 1.7, fifth, 0.78);
            if (leadsOn)
            {
                yield return new Note(
                    Bass,
                    chord.Start + 3,
                    0.9,
                    Nearest(After(index).Root, root, HighestRoot) + (chance.Happens(0.55) ? -1 : 1),
                    0.74
                );
            }

            // Yielded after the later beats, so the notes do not come out in order of time.
            if (chance.Happens(0.25))
                yield return new Note(Bass, chord.Start + 1 + swing, 0.3, root, 0.45);
        }
    }

    /// <summary>
    /// Aims halfway between the last root and 36, which keeps the line from drifting: after 44 the
    /// target is 40.
    /// </summary>
    private IEnumerable<int> Roots()
    {
        const int Rest = 36;
        int root = Rest;
        foreach (Chord chord in chords)
            yield return root = Nearest(chord.Root, (root + Rest) / 2, HighestRoot);
    }

    /// <summary>
    /// Wraps round, so the last chord leads back to the first.
    /// </summary>
    private Chord After(int index) => chords[(index + 1) % chords.Count];

    /// <summary>
    /// One pitch per whole beat. A chord must last at least one beat, as the root is written in any
    /// case.
    /// </summary>
    private int[] AnyWay(Chord chord, int root, int goal)
    {
        int[] way = new int[(int)chord.Beats];
        way[0] = root;
        for (int beat = 1; beat < way.Length; beat++)
        {
            // The last beat lands a half step below or above the goal, or on its fifth over or
            // under it. Beats between take a random scale step near a point up to four semitones
            // from the previous pitch.
            way[beat] =
                beat == way.Length - 1
                    ? goal
                        + chance.Fraction() switch
                        {
                            < 0.38f => -1,
                            < 0.68f => 1,
                            < 0.84f => 7,
                            _ => -5,
                        }
                    : Nearest(chord.Root + chord.Scale[chance.Below(chord.Scale.Length)], way[beat - 1] + 4 - chance.Below(9));
        }
        return way;
    }

    /// <summary>
    /// Lower is better. Repeats cost 7, small steps 0.45 per semitone, and leaps beyond a fifth
    /// their full size. Over C, the way 36, 38, 40, 41 costs 2.25. Leaving the neck adds 20, which
    /// all but rules it out.
    /// </summary>
    private static double Effort(int[] way, Chord chord)
    {
        double effort = 0;
        for (int beat = 1; beat < way.Length; beat++)
        {
            int step = Math.Abs(way[beat] - way[beat - 1]);
            bool weakThirdBeat = beat == 2 && (way[beat] - chord.Root) % 12 is not (0 or 3 or 4 or 6 or 7 or 10);
            effort +=
                (
                    step == 0 ? 7
                    : step > 7 ? step
                    : step * 0.45
                )
                + (way[beat] is < Lowest or > Highest ? 20 : 0)
                + (weakThirdBeat ? 3 : 0)
                + (beat > 1 && way[beat] == way[beat - 2] ? 4 : 0);
        }
        return effort;
    }

    private static int Nearest(int tone, int to, int highest = Highest)
    {
        // The lowest pitch from 28 up with this tone; adding 120 keeps the remainder from going
        // negative. For C near 38 it gives 36, and 48 is then refused as farther off. Ties stay
        // low.
        int pitch = Lowest + (tone - Lowest + 120) % 12;
        while (pitch + 12 <= highest && Math.Abs(pitch + 12 - to) < Math.Abs(pitch - to))
            pitch += 12;
        return pitch;
    }
}
