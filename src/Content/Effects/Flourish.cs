namespace Content.Effects;

/// <summary>Plays curves on its object from the moment it is switched on: a swelling, a bobbing, a rocking, a dying light.</summary>
internal sealed class Flourish : Component
{
    private static readonly PropertyId ColourId = "_Color";

    private float age;
    private Vector3 restPlace;
    private Vector3 restScale;
    private Quaternion restTurn;
    private Colour restColour;
    private Light? lamp;
    private Renderer? shown;

    /// <summary>Seconds after which the curves begin again; 0 plays them once.</summary>
    public float Period { get; set; }

    public Curve? Scale { get; set; }

    /// <summary>Metres.</summary>
    public Curve? Lift { get; set; }

    /// <summary>Degrees about the forward axis.</summary>
    public Curve? Roll { get; set; }

    /// <summary>Degrees a second about each axis.</summary>
    public Vector3 Spin { get; set; }

    /// <summary>Of the object's lamp, and of its glow, line or luminous mesh.</summary>
    public Curve? Strength { get; set; }

    /// <summary>Rises and falls once in a period.</summary>
    public static Curve Wave(float period, float low, float high) => new(new(0, low), new(period / 2, high), new(period, low));

    /// <summary>Grows out of nothing, a little too far, and settles.</summary>
    public static Curve PopIn(float seconds = 0.3f) => new(new(0, 0.05f, 0, 4 / seconds), new(seconds * 0.6f, 1.18f), new(seconds, 1));

    public static Curve DyingAway(float seconds) => new(new(0, 1, 0, -2.5f / seconds), new(seconds, 0));

    protected override void OnCreate()
    {
        restPlace = Object.LocalPosition;
        restTurn = Object.LocalRotation;
        restScale = Object.LocalScale;
        (lamp, shown) = (Object.Get<Light>(), Object.Get<Renderer>());
        restColour = (shown as Glow).Live()?.Colour ?? (shown as LineRenderer).Live()?.Colour ?? Colour.White;
    }

    protected override void OnEnable()
    {
        age = 0;
        Show();
    }

    protected override void OnLateStep()
    {
        age += Clock.Delta;
        Show();
    }

    private void Show()
    {
        float time = Period > 0 ? age % Period : age;
        if (Scale != null)
            Object.LocalScale = restScale * Scale.Evaluate(time);
        if (Lift != null)
            Object.LocalPosition = restPlace + Vector3.UnitY * Lift.Evaluate(time);
        if (Roll != null || Spin != Vector3.Zero)
            Object.LocalRotation = restTurn * Rotations.Euler(Spin * age + Vector3.UnitZ * (Roll?.Evaluate(time) ?? 0));
        if (Strength != null)
            Dim(Strength.Evaluate(time));
    }

    private void Dim(float strength)
    {
        const float Unseen = 0.004f;
        lamp.Live()?.Intensity = strength;
        lamp.Live()?.Enabled = strength > Unseen;
        shown.Live()?.Enabled = strength > Unseen;
        Colour colour = restColour.WithAlpha(restColour.A * strength);
        (shown as Glow).Live()?.Colour = colour;
        (shown as LineRenderer).Live()?.Colour = colour;
        (shown as MeshRenderer).Live()?.Properties.Set(ColourId, colour);
    }
}
