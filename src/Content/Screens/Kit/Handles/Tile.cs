namespace Content.Screens;

/// <summary>A thing in the frame of its quality. The marks are inactive objects until somebody activates them.</summary>
public sealed class Tile : Component
{
    private static readonly Shape[] Frames = [.. Theme.Qualities.Select(Shapes.Tile)];
    private static readonly Shape Greyed = Shapes.Tile(new Face("#59648F", "#2B3360", "#161C3A"));
    private static readonly Colour GreyedPicture = Colour.Hex("#5C6695").WithAlpha(0.85f);

    public Image Frame { get; set; } = null!;

    public Image Picture { get; set; } = null!;

    public Image Marks { get; set; } = null!;

    /// <summary>The white ring and glow.</summary>
    public SceneObject Chosen { get; set; } = null!;

    public SceneObject Worn { get; set; } = null!;

    public SceneObject Improvable { get; set; } = null!;

    public SceneObject New { get; set; } = null!;

    public SceneObject Lock { get; set; } = null!;

    /// <summary>At the upper left; its chip is there while it has a text.</summary>
    public Label Level { get; set; } = null!;

    /// <summary>At the upper right; likewise.</summary>
    public Label Count { get; set; } = null!;

    /// <summary>0, bronze, to 4, diamond.</summary>
    public int Quality
    {
        get;
        set => field = Math.Clamp(value, 0, Frames.Length - 1);
    }

    /// <summary>Sold out or out of reach. A tile with its lock is grey by itself.</summary>
    public bool IsGreyed { get; set; }

    protected override void OnEnable() => OnLateStep();

    protected override void OnLateStep()
    {
        bool isGrey = IsGreyed || Lock.Active;
        Frame.Shape = isGrey ? Greyed : Frames[Quality];
        Picture.Colour = isGrey ? GreyedPicture : Colour.White;
        Marks.Shape = isGrey ? null : Shapes.QualityMarks[Quality];
        Level.Object.Parent!.Active = Level.Text != "";
        Count.Object.Parent!.Active = Count.Text != "";
    }
}
