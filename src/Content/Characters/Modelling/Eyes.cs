using static Content.Characters.Fields;
using static Content.Characters.ModelSpace;

namespace Content.Characters;

/// <summary>The eyes of a mask in four layers: dark socket, bright iris, pupil, glint.</summary>
internal sealed class Eyes
{
    private const float Outwards = 23;

    private readonly Vector2 place;
    private readonly Vector2 size;
    private readonly float slant;
    private readonly Vector2? pupil;
    private readonly bool glows;
    private readonly Colour iris;

    public Eyes(Words words)
    {
        place = new Vector2(words.Number(), words.Number()) * Centimetre;
        size = new Vector2(words.Number(), words.Number()) * Centimetre;
        slant = words.Number();
        string kind = words.Next();
        glows = kind == "glow";
        pupil = kind switch
        {
            "slit" => new Vector2(.4f, .7f),
            "round" => new Vector2(.48f, .52f),
            "bar" => new Vector2(.66f, .28f),
            "none" or "glow" => null,
            _ => throw words.Fault("a pupil is slit, round, bar, none or glow"),
        };
        iris = words.Colour(words.Next());
    }

    /// <summary>Hollows the sockets out of the face, wherever its surface really is, and casts the eyes into them.</summary>
    public void Set(Clay face, Sculpture sculpture)
    {
        float depth = .262f;
        while (depth > .1f && face.Distance(new Vector3(place, depth)) > 0)
            depth -= .002f;
        float smaller = MathF.Min(size.X, size.Y);
        Clay sockets = new(0);
        Clay irises = new(0);
        Clay pupils = new(0);
        Clay glints = new(0);
        foreach (Side side in Side.Both)
        {
            Vector3 centre = side.Out(place.X, place.Y, depth + .002f);
            Vector3 normal = Vector3.Normalize(side.Out(.42f, .02f, 1));
            Field Disc(float sunk, Vector2 radii, float thickness, float tilt) =>
                Egg(centre - normal * sunk, new Vector3(radii, thickness), Outwards * side.Sign, 0, tilt * side.Sign);

            face.Cut(Disc(0, size + new Vector2(.014f), .04f, slant), .008f);
            sockets.Add(Disc(.032f, size + new Vector2(.02f), .024f, slant), Bone.Head);
            irises.Add(Disc(glows ? .012f : .014f, size * (glows ? .95f : .8f), .014f, slant), Bone.Head);
            if (pupil is { } shape)
                pupils.Add(Disc(.003f, shape * smaller, .008f, 0), Bone.Head);
            if (!glows)
                glints.Add(Ball(centre + normal * .004f + new Vector3(.26f, .3f, -.11f * side.Sign) * smaller, smaller * .17f), Bone.Head);
        }
        sculpture.Cast(sockets, .006f, Finish.Of("#14122B", .6f));
        sculpture.Cast(irises, .005f, new Finish(iris, .5f, glows ? .9f : .09f));
        sculpture.Cast(pupils, .0035f, Finish.Of("#14122B", .9f));
        sculpture.Cast(glints, .003f, Finish.Of("#FFFFFF", .2f, .35f));
    }
}
