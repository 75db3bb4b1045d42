namespace Content.Screens;

/// <summary>The screen's edges flush red whenever health is lost, faintly for the ticks of a poison.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class PainFlush : Component
{
    private const float Seconds = 0.7f;
    private const float HardBlow = 20;
    private const float Faintest = 0.35f;

    private int lastHealth;

    public Image Edges { get; set; } = null!;

    protected override void OnLateStep()
    {
        int health = HudRules.LocalThief.Live()?.health ?? 0;
        float blow = health < lastHealth ? Maths.Clamp((lastHealth - health) / HardBlow, Faintest, 1) : 0;
        Edges.Alpha = MathF.Max(Edges.Alpha - Clock.Delta / Seconds, blow);
        lastHealth = health;
    }
}
