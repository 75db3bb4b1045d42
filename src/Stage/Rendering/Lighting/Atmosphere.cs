namespace Stage;

/// <summary>Fog begins at a distance and thins with the height above its floor.</summary>
public readonly record struct Fog(float Density, float Thinning, float Floor, float Start);

/// <summary>Sky, moon, fog and grade of a scene; the one enabled last counts. Vectors are linear light, colours sRGB.</summary>
public sealed class Atmosphere : Component
{
    private static readonly List<Atmosphere> Running = [];
    private static readonly Atmosphere Plain = new();

    public static Atmosphere Current => Running.Count > 0 ? Running[^1] : Plain;

    /// <summary>Towards where the moon's light comes from.</summary>
    public Vector3 MoonDirection { get; set; } = new(-0.62f, 0.62f, -0.3f);
    public Vector3 MoonLight { get; set; } = new(0.40f, 0.53f, 0.81f);
    public Vector3 AmbientAbove { get; set; } = new(0.060f, 0.090f, 0.20f);
    public Vector3 AmbientBelow { get; set; } = new(0.035f, 0.032f, 0.07f);
    public Vector3 RimLight { get; set; } = new(0.35f, 0.55f, 1);

    /// <summary>Towards where the moon is seen, which need not be where its light comes from.</summary>
    public Vector3 MoonInSky { get; set; } = new(-0.62f, 0.42f, 1);
    public Colour SkyTop { get; set; } = Colour.Hex("#080D28");
    public Colour SkyMiddle { get; set; } = Colour.Hex("#15235A");
    public Colour SkyHorizon { get; set; } = Colour.Hex("#3A4F94");
    public Colour MoonGlow { get; set; } = Colour.Hex("#6F8FE8");
    public float MoonGlowStrength { get; set; } = 0.35f;

    public Vector3 FogColour { get; set; } = new(0.035f, 0.06f, 0.15f);

    /// <summary>Added to the fog's colour when one looks towards the moon.</summary>
    public Vector3 FogTowardsMoon { get; set; } = new(0.05f, 0.08f, 0.14f);

    /// <summary>For a camera in the scenery's field.</summary>
    public Fog Fog { get; set; } = new(0.012f, 0.12f, 0, 8);

    /// <summary>For a camera far outside, like the sniper's, so that the field stays clear. Cameras between get a mixture.</summary>
    public Fog FogFromAfar { get; set; } = new(0.012f, 0.03f, 0, 84);

    public float Exposure { get; set; } = 1.3f;
    public float Vignette { get; set; } = 0.5f;
    public Vector3 ShadowTint { get; set; } = new(0.92f, 0.98f, 1.12f);
    public Vector3 HighlightTint { get; set; } = new(1.06f, 1, 0.93f);

    protected override void OnEnable() => Running.Add(this);

    protected override void OnDisable() => Running.Remove(this);
}
