/*
 * Parses a rifle into a list of steps and replays them on a mesh builder. Each part of the line
 * after a "|" gives a paint and a gloss, followed by pieces, and becomes one step that sets the
 * paint and one step for each piece. The order of the list must stay, since a piece takes the
 * colour and surface last set. Muzzle is found while reading, so it is known before Build is
 * called.
 */
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>A line of rifles.txt: hard pieces about the grip, the barrel along z.</summary>
internal sealed class RifleRecipe
{
    private readonly List<Action<MeshBuilder>> steps = [];

    public RifleRecipe(Words words)
    {
        Name = words.Next();
        while (words.Take("|"))
        {
            string paint = words.Next();
            // A "!" at the end of the paint is not part of the colour; it gives the surface an
            // emission of 0.9.
            Colour colour = words.Colour(paint.TrimEnd('!'));
            uint surface = Surface.Figure(words.Number(), paint.EndsWith('!') ? 0.9f : 0);
            steps.Add(builder => (builder.Colour, builder.Surface) = (colour, surface));
            while (!words.SectionEnded)
                steps.Add(ReadPiece(words));
        }
    }

    public string Name { get; }

    /// <summary>The front end of the foremost tube.</summary>
    public Vector3 Muzzle { get; private set; }

    public void Build(MeshBuilder builder)
    {
        builder.Bone = (byte)Bone.Loose;
        // The pieces are mirrored in x. Muzzle is not, but it lies at x = 0, where the mirror
        // changes nothing.
        using (builder.With(Matrix4x4.CreateScale(-1, 1, 1)))
            steps.ForEach(step => step(builder));
    }

    private static void Stock(MeshBuilder builder, float[] numbers)
    {
        // The quarter turn takes x to -z, so the first number of each pair is negated to end up as
        // +z along the barrel. The last argument follows the thickness up to a limit: 0.03 gives
        // 0.009, and 0.06 gives 0.014.
        using (builder.With(Matrix4x4.CreateRotationY(MathF.PI / 2)))
        {
            builder.Extrude(
                [.. numbers[1..].Chunk(2).Select(point => new Vector2(-point[0], point[1]))],
                numbers[0],
                MathF.Min(0.014f, numbers[0] * 0.3f)
            );
        }
    }

    /// <summary>
    /// Twenty steps of 18 make 360, so the last of the 21 points meets the first and the ring
    /// closes without caps.
    /// </summary>
    private static Vector3[] Hoop(Vector3 centre, float radius) =>
        [.. Enumerable.Range(0, 21).Select(step => centre + Rotate(Vector3.UnitY * radius, Turned(step * 18)))];

    private Action<MeshBuilder> ReadPiece(Words words)
    {
        string piece = words.Next();
        (int least, int most) = piece switch
        {
            "t" or "ring" => (5, 5),
            "ball" => (6, 6),
            "line" or "box" => (7, 7),
            "p" => (7, 99),
            _ => throw words.Fault($"there is no piece \"{piece}\""),
        };
        float[] n = [.. words.Numbers(least, most).Select(number => number * Centimetre)];
        // An outline has one thickness and at least three points, so its count is odd: 7, 9, 11
        // and so on.
        if (piece == "p" && n.Length % 2 == 0)
            throw words.Fault("an outline is a thickness and pairs of numbers");
        // Muzzle starts at zero, so a tube counts when its second end lies in front of the grip.
        // Of two that reach equally far, the first stays.
        if (piece == "t" && n[2] > Muzzle.Z)
            Muzzle = new Vector3(0, n[0], n[2]);
        Vector3 At(int index) => new(n.AsSpan(index, 3));
        return piece switch
        {
            "t" => builder => builder.Tube([new(0, n[0], n[1]), new(0, n[0], n[2])], along => float.Lerp(n[3], n[4], along), 14),
            "line" => builder => builder.Tube([At(0), At(3)], n[6], 10),
            "box" => builder => builder.Box(At(0), At(3), n[6]),
            "ball" => builder => builder.Ball(At(0), At(3), 16),
            "ring" => builder => builder.Tube(Hoop(At(0), n[3]), n[4], 8, caps: false),
            _ => builder => Stock(builder, n),
        };
    }
}
