namespace Content.Characters;

/// <summary>The hanger that a thief holds while he rides a cable: a bow round the hood, with a pulley on top.</summary>
internal sealed class ZipHandle : StateBehaviour
{
    /// <summary>Of the cable, above the feet of a thief who hangs from it.</summary>
    public const float Height = 1.52f;

    private const string ObjectName = "Zip handle";

    public static void AddTo(Figure figure)
    {
        SceneObject handle = figure.Reference.AddChild(ObjectName);
        handle.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh(ObjectName, new Bounds(new(-.4f, .9f, -.2f), new(.4f, 1.8f, .2f)), Build) });
        handle.Active = false;
    }

    public override void OnStateEnter(Animator animator, StateInfo state, int layer) => Show(animator, true);

    public override void OnStateExit(Animator animator, StateInfo state, int layer) => Show(animator, false);

    private static void Show(Animator animator, bool shown) => animator.Object.Get<Figure>()!.Reference.Find(ObjectName).Live()?.Active = shown;

    private static void Build(MeshBuilder builder)
    {
        const float Ahead = .08f;
        builder.Paint("#93A7B8", .8f);
        foreach (Side side in Side.Both)
            builder.Tube([side.Out(.3f, .94f, Ahead), side.Out(.31f, 1.2f, Ahead), side.Out(.2f, 1.39f, Ahead), new(0, Height - .07f, Ahead)], .018f);
        builder.Paint("#E0A84A", .9f).Box(new Vector3(0, Height, Ahead), new Vector3(.08f, .17f, .24f), .03f);
    }
}
