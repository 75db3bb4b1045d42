namespace Content.Screens;

/// <summary>Lets a stat's bar run to what the store compares.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class GearStatLook : Component
{
    /// <summary>A full bar leaves some room above the best in the catalogue, for parts.</summary>
    private const float RoomForParts = 1.15f;
    private const float Haste = 16;
    private const float Settled = 0.002f;

    private float full;
    private Vector2 shown;

    public GearStat Stat { get; set; } = null!;

    public Meter Meter { get; set; } = null!;

    /// <summary>The highest in the catalogue.</summary>
    public Func<float> Most { get; set; } = null!;

    public bool LessIsBetter { get; set; }

    protected override void OnLateStep()
    {
        if (full == 0)
            full = Most() * RoomForParts;
        Vector2 wanted = new Vector2(Stat.values.Reference, Stat.values.Shown) / full;
        shown = Vector2.Distance(shown, wanted) < Settled ? wanted : Vector2.Lerp(shown, wanted, Maths.Damping(Haste, Clock.UnscaledDelta));
        Meter.Show(shown.X, shown.Y, LessIsBetter);
    }
}
