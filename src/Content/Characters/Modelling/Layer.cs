/*
 * Parses recipe sections into clay. ReadAll walks along the line from one "|" to the next, and the
 * constructor takes the section's first word as its kind and finish and hands the rest to
 * ReadShape. That turns each shape's numbers into fields through Make, or Chain for rows of balls,
 * and adds them to Clay with a bone and a softness. Words is a cursor shared by all these steps,
 * so the order of reads is the format itself. Join later melts layers of one kind.
 */
using static Content.Characters.Fields;
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>One section of a recipe in masks.txt, bags.txt or heads.txt: shapes of one colour. The tables' heads tell the words.</summary>
internal sealed class Layer
{
    private const int CurveSteps = 4;

    private readonly Bone bone;
    private readonly bool maySwing;
    private readonly float softness;

    private Layer(Words words, Bone bone, bool isMask, float fill)
    {
        string word = words.Next();
        // Two marks may end the word: "hood=" is the kind "hood" that does not swing, and "!"
        // makes a colour glow. A finish known to Named keeps its own emission, whatever the mark.
        Kind = word.TrimEnd('!', '=');
        Finish = Characters.Finish.Named(Kind) ?? new Finish(words.Colour(Kind), 0.35f, word.EndsWith('!') ? 0.85f : 0);
        this.bone = bone;
        // OnHood looks at Kind, so Kind must be set before this line.
        maySwing = isMask && OnHood && Kind != "spot" && !word.EndsWith('=');
        // The starting value in metres, from 1.5 to 4.5 cm by kind. A "k" among the shapes
        // replaces it for those that follow in the same section, which is why the reading comes
        // after.
        softness =
            Centimetre
            * (
                !isMask ? 2
                : Kind == "hood" ? 4.5f
                : Kind == "mask" ? 3
                : 1.5f
            );
        while (!words.SectionEnded)
        {
            if (words.Take("k"))
                softness = words.Number() * Centimetre;
            else
                ReadShape(words, fill);
        }
    }

    public string Kind { get; }

    public Finish Finish { get; }

    /// <summary>
    /// Its own default softness plays no part, because ReadShape passes one with every shape.
    /// </summary>
    public Clay Clay { get; } = new();

    /// <summary>Of a mask's layers, those that stay on the head when the face comes off.</summary>
    public bool OnHood => Kind is "hood" or "inner" or "lite" or "spot" || Kind[0] == '#';

    /// <summary>Reads the sections up to the end of the line. Those that begin with "@share" appear from that filling on.</summary>
    public static List<Layer> ReadAll(Words words, Bone bone, bool isMask = false, float fill = 1)
    {
        var layers = new List<Layer>();
        while (words.Take("|"))
        {
            float from = words.Peek().StartsWith('@') ? words.Number(words.Next()[1..]) : 0;
            // Built even if the fill is too low, since only the reading moves the words on to the
            // next section.
            var layer = new Layer(words, bone, isMask, fill);
            if (fill >= from)
                layers.Add(layer);
        }
        return layers;
    }

    /// <summary>
    /// Gathers into a new clay, so the layers' own clays stay as they are. If no layer has the
    /// kind, the result is an empty clay.
    /// </summary>
    public static Clay Join(IEnumerable<Layer> layers, string kind) =>
        layers.Where(layer => layer.Kind == kind).Aggregate(new Clay(), (clay, layer) => clay.Add(layer.Clay));

    private static Vector4 OnCurve(Vector4[] balls, int link, float t)
    {
        // Beyond either end the last ball is repeated, so the first and last links have the four
        // neighbours that the curve needs.
        Vector4 Ball(int index) => balls[Math.Clamp(index, 0, balls.Length - 1)];
        Vector4 a = Ball(link - 1);
        Vector4 b = Ball(link);
        Vector4 c = Ball(link + 1);
        Vector4 d = Ball(link + 2);
        // A Catmull-Rom curve: t = 0 gives b and t = 1 gives c, so it passes through every ball. W
        // carries the radius, which is curved along with the place.
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * b - a - 3 * c + d)));
    }

    private void ReadShape(Words words, float fill)
    {
        string word = words.Next();
        // The case of the letter counts: "Rb" is an egg on the right, "r" a ring. A shape with "~"
        // is made once, like one without a mark, but may swing; "2" makes it on both sides.
        bool swings = word[0] is '2' or 'L' or 'R' or '~';
        string shape = swings ? word[1..] : word;
        float[] numbers = shape switch
        {
            "c" => words.Numbers(8, 64, fill),
            "b" or "tipb" => words.Numbers(6, 9, fill),
            "dome" => words.Numbers(6, 6, fill),
            "box" => words.Numbers(7, 10, fill),
            "r" => words.Numbers(5, 6, fill),
            "fan" => words.Numbers(10, 10, fill),
            _ => throw words.Fault($"there is no shape \"{word}\""),
        };
        if (shape == "c" && numbers.Length % 4 != 0)
            throw words.Fault("each ball of a chain has four numbers");
        float flat = words.Take("flat") ? words.Number() : 1;
        foreach (
            Side side in word[0] switch
            {
                '2' => Side.Both,
                'R' => [Side.Right],
                _ => [Side.Left],
            }
        )
        {
            foreach ((Field field, bool atTip) in Make(shape, numbers, flat, side))
            {
                // Ear bones need both a mark on the shape and a layer that may swing. Everything
                // else follows the bone given to the whole layer.
                Clay.Add(
                    field,
                    !swings || !maySwing ? bone
                        : atTip ? side.EarTip
                        : side.Ear,
                    softness
                );
            }
        }
    }

    private static IEnumerable<(Field Field, bool AtTip)> Make(string shape, float[] numbers, float flat, Side side)
    {
        // Angles left off the end count as 0, so an egg with six numbers is simply not turned.
        // Lengths have no such default, and a missing one would throw.
        float Angle(int index) => index < numbers.Length ? numbers[index] : 0;
        float Length(int index) => numbers[index] * Centimetre;
        Vector3 Size(int index) => new(Length(index), Length(index + 1), Length(index + 2));

        Vector3 centre = side.Out(Size(0));
        // To mirror a shape, its x, turn and tilt change sign with the side, but lean does not, as
        // it is the same on both. A dome is an egg of which only the half above its centre is
        // kept.
        return shape switch
        {
            "c" => Chain([.. numbers.Chunk(4).Select(ball => new Vector4(ball) * new Vector4(side.Sign, 1, 1, 1) * Centimetre)], flat),
            "b" or "tipb" => [(Egg(centre, Size(3), Angle(6) * side.Sign, Angle(7), Angle(8) * side.Sign), shape == "tipb")],
            "dome" => [(new Clay().Add(Egg(centre, Size(3)), default).Keep(Behind(centre, -Vector3.UnitY)).Distance, false)],
            "box" => [(Box(centre, Size(3), Length(6), Angle(7) * side.Sign, Angle(8), Angle(9) * side.Sign), false)],
            "r" => [(Ring(centre, Rotate(Vector3.UnitY, Turned(Angle(5))), Length(3), Length(4)), false)],
            _ => Enumerable
                .Range(0, (int)numbers[0])
                .Select(spike =>
                {
                    // Spreads the spikes evenly with one at each end: five from -60 to 60 stand at
                    // -60, -30, 0, 30 and 60. An angle of 0 points straight up and 90 along x.
                    float angle = float.Lerp(numbers[1], numbers[2], spike / (numbers[0] - 1)) * Degree;
                    var outwards = new Vector3(MathF.Sin(angle), MathF.Cos(angle), 0);
                    var hub = new Vector3(0, Length(9), Length(3));
                    return (
                        Limb(hub + outwards * Length(4), hub + outwards * Length(5) + Vector3.UnitZ * Length(8), Length(6), Length(7)),
                        false
                    );
                }),
        };
    }

    /// <summary>From three balls on a chain is a curve.</summary>
    private static IEnumerable<(Field Field, bool AtTip)> Chain(Vector4[] balls, float flat)
    {
        // Two balls make one straight limb. Three have two links of four steps each, so eight
        // limbs, each starting where the one before it ended.
        int steps = balls.Length > 2 ? CurveSteps : 1;
        for (int link = 0; link + 1 < balls.Length; link++)
        {
            for (int step = 0; step < steps; step++)
            {
                (Vector4 from, Vector4 to) = (OnCurve(balls, link, step / (float)steps), OnCurve(balls, link, (step + 1f) / steps));
                // Between balls the curve can dip below their radii, even under zero, so the far
                // end is held to at least 2 mm.
                Field limb = Limb(from.AsVector3(), to.AsVector3(), from.W, MathF.Max(0.002f, to.W));
                // Each limb is flattened about its own middle depth, so a chain that bends
                // forwards keeps its course. The first link counts as the ear's base and all later
                // ones as its tip.
                yield return (Flattened(limb, (from.Z + to.Z) / 2, flat), link > 0);
            }
        }
    }
}
