/*
 * Reads the description of a mask's eyes from a recipe and models them on both sides of a face.
 * Set first finds how deep the face's surface lies, then cuts a hollow into the face's clay and
 * fills four clays with flat eggs. Each layer has a clay of its own, because a cast takes a single
 * finish. Set changes the face it is given.
 */
using static Content.Characters.Fields;
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>The eyes of a mask in four layers: dark socket, bright iris, pupil, glint.</summary>
internal sealed class Eyes
{
    /// <summary>
    /// Degrees. It matches the normal in Set, whose slope of 0.42 is an angle of 22.8, so the discs
    /// lie square to that normal; change both together.
    /// </summary>
    private const float Outwards = 23;

    private readonly Vector2 place;
    private readonly Vector2 size;
    private readonly float slant;
    private readonly Vector2? pupil;
    private readonly bool glows;
    private readonly Colour iris;

    public Eyes(Words words)
    {
        // The words are read strictly in turn: place, radii, slant, pupil, iris colour. Reordering
        // these statements would change the recipe's format.
        place = new Vector2(words.Number(), words.Number()) * Centimetre;
        size = new Vector2(words.Number(), words.Number()) * Centimetre;
        slant = words.Number();
        string kind = words.Next();
        glows = kind == "glow";
        // Shares of the eye's smaller radius, not metres. Both "none" and "glow" leave out the
        // pupil, but only "glow" also leaves out the glint.
        pupil = kind switch
        {
            "slit" => new Vector2(0.4f, 0.7f),
            "round" => new Vector2(0.48f, 0.52f),
            "bar" => new Vector2(0.66f, 0.28f),
            "none" or "glow" => null,
            _ => throw words.Fault("a pupil is slit, round, bar, none or glow"),
        };
        iris = words.Colour(words.Next());
    }

    /// <summary>Hollows the sockets out of the face, wherever its surface really is, and casts the eyes into them.</summary>
    public void Set(Clay face, Sculpture sculpture)
    {
        // Steps back by 2 mm from in front of the face until the point is inside it, or gives up
        // near 0.1. It is measured at one eye and used for both, so the face should be alike on
        // both sides there.
        float depth = 0.262f;
        while (depth > 0.1f && face.Distance(new Vector3(place, depth)) > 0)
            depth -= 0.002f;
        float smaller = MathF.Min(size.X, size.Y);
        Clay sockets = new(0);
        Clay irises = new(0);
        Clay pupils = new(0);
        Clay glints = new(0);
        foreach (Side side in Side.Both)
        {
            Vector3 centre = side.Out(place.X, place.Y, depth + 0.002f);
            var normal = Vector3.Normalize(side.Out(0.42f, 0.02f, 1));
            // Sunk moves a disc's middle into the face, and thickness is half its depth. The
            // socket's front thus lies 32 - 24 = 8 mm behind the centre, a plain iris reaches it
            // at 14 - 14 = 0, and the pupil stands out by 5 mm.
            Field Disc(float sunk, Vector2 radii, float thickness, float tilt) =>
                Egg(centre - normal * sunk, new Vector3(radii, thickness), Outwards * side.Sign, 0, tilt * side.Sign);

            // The hollow is 14 mm wider than the eye all round and the dark socket 20 mm, so the
            // socket runs on beneath the hollow's rim.
            face.Cut(Disc(0, size + new Vector2(0.014f), 0.04f, slant), 0.008f);
            sockets.Add(Disc(0.032f, size + new Vector2(0.02f), 0.024f, slant), Bone.Head);
            irises.Add(Disc(glows ? 0.012f : 0.014f, size * (glows ? 0.95f : 0.8f), 0.014f, slant), Bone.Head);
            if (pupil is { } shape)
                pupils.Add(Disc(0.003f, shape * smaller, 0.008f, 0), Bone.Head);
            if (!glows)
            {
                // Only z changes with the side: both glints sit towards the same upper corner, as
                // from one light, while the depth follows each eye's slope, 0.26 * 0.42 = 0.11.
                glints.Add(
                    Ball(centre + normal * 0.004f + new Vector3(0.26f, 0.3f, -0.11f * side.Sign) * smaller, smaller * 0.17f),
                    Bone.Head
                );
            }
        }
        sculpture.Cast(sockets, 0.006f, Finish.Of("#14122B", 0.6f));
        sculpture.Cast(irises, 0.005f, new Finish(iris, 0.5f, glows ? 0.9f : 0.09f));
        sculpture.Cast(pupils, 0.0035f, Finish.Of("#14122B", 0.9f));
        sculpture.Cast(glints, 0.003f, Finish.Of("#FFFFFF", 0.2f, 0.35f));
    }
}
