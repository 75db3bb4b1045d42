namespace Content.Characters;

/// <summary>The hanger that a thief holds while he rides a cable: a bow round the hood, with a pulley on top.</summary>
internal sealed class ZipHandle : Component
{
    /// <summary>Of the cable, above the feet of a thief who hangs from it.</summary>
    public const float Height = 1.52f;

    internal Animator Rider = null!;
    internal Renderer Look = null!;
    internal Body Hips = null!;

    private static readonly AnimName Riding = "cable";

    public static void AddTo(Figure figure)
    {
        SceneObject handle = figure.Reference.AddChild("Zip handle");
        Mesh mesh = MeshBuilder.Mesh(handle.Name, new Bounds(new(-0.4f, 0.9f, -0.2f), new(0.4f, 1.8f, 0.2f)), Build);
        Renderer look = handle.Add(new MeshRenderer { Mesh = mesh, Enabled = false });
        handle.Add(
            new ZipHandle
            {
                Rider = figure.Object.Get<Animator>()!,
                Look = look,
                Hips = figure.HipBody.Get<Body>()!,
            }
        );
    }

    // A thief who is blown off the cable stays in its state, because his animator is off.
    protected override void OnLateStep() => Look.Enabled = Hips != null && Hips.IsKinematic && Rider.LeadingState().IsNamed(Riding);

    private static void Build(MeshBuilder builder)
    {
        const float Ahead = 0.08f;
        builder.Paint("#93A7B8", 0.8f);
        foreach (Side side in Side.Both)
        {
            builder.Tube(
                [side.Out(0.3f, 0.94f, Ahead), side.Out(0.31f, 1.2f, Ahead), side.Out(0.2f, 1.39f, Ahead), new(0, Height - 0.07f, Ahead)],
                0.018f
            );
        }

        builder.Paint("#E0A84A", 0.9f).Box(new Vector3(0, Height, Ahead), new Vector3(0.08f, 0.17f, 0.24f), 0.03f);
    }
}
