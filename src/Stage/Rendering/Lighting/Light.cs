namespace Stage;

/// <summary>A lamp that may move or change. It throws no shadows; lamps that never move belong into the scenery's model.</summary>
public sealed class Light : Component
{
    internal static readonly List<Light> Running = [];

    /// <summary>Linear; a street lamp is about (9, 4.6, 1.6).</summary>
    public Vector3 Colour { get; set; } = Vector3.One;

    public float Intensity { get; set; } = 1;
    public float Range { get; set; } = 4;

    /// <inheritdoc cref="Lamp.Cone"/>
    public float Cone { get; set; }

    /// <summary>A light that does not reach it lights only figures and other meshes, which costs next to nothing.</summary>
    public bool ReachesScenery { get; set; } = true;

    internal Lamp Lamp => new(Object.Position, Colour * Intensity, Range, Cone);

    protected override void OnEnable() => Running.Add(this);

    protected override void OnDisable() => Running.Remove(this);
}
