namespace Content.Characters;

/// <summary>A thing of plain layers on one bone: a bag, or the head of a tall one.</summary>
internal sealed class PieceRecipe
{
    private const float Cell = 0.0095f;

    private readonly Words line;
    private readonly Bone bone;

    public PieceRecipe(Words words, Bone bone)
    {
        (line, this.bone) = (words, bone);
        Name = words.Next();
        while (!words.SectionEnded)
        {
            switch (words.Next())
            {
                case "dyes":
                    Dyes = words.Dyes();
                    break;
                case "build":
                    Build = words.Centimetres();
                    break;
                default:
                    throw words.Fault("a piece has no such trait");
            }
        }
        Layer.ReadAll(words, bone);
    }

    public Dyes Dyes { get; } = Dyes.Plain;

    /// <summary>How wide, high and deep the body under this head is; 1 is the Warden's.</summary>
    public Vector3 Build { get; } = Vector3.One;

    public string Name { get; }

    public string Text => line.Text;

    /// <param name="fill">How full a bag is, 0 to 1.</param>
    public void Sculpt(Sculpture sculpture, float fill = 1)
    {
        Words words = line.FromStart();
        while (!words.SectionEnded)
            words.Next();
        List<Layer> layers = Layer.ReadAll(words, bone, fill: fill);
        Layer[] solids = [.. layers.Where(layer => layer.Kind != "on")];
        Field surroundings = Fields.Union([.. solids.Select(layer => layer.Clay)]);
        if (bone == Bone.Sack)
            surroundings = Fields.Union(surroundings, Fields.Behind(new Vector3(0, 0, -0.13f), -Vector3.UnitZ));

        foreach (Layer layer in solids)
            sculpture.Cast(layer.Clay, bone == Bone.Head ? Cell * 0.65f : Cell, layer.Finish, surroundings);
        foreach (Layer patch in layers.Except(solids))
        {
            sculpture.Cast(
                new Clay().Add(Fields.Grown(solids[0].Clay, 0.006f), bone).Keep(patch.Clay.Distance, 0.006f),
                Cell,
                patch.Finish
            );
        }
    }
}
