using FE;

namespace Content.Screens;

/// <summary>The only sure sign of the sniper's aim, so its socket swells and burns while it is wide open, and it is heard to open.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class BurningEye : Component
{
    /// <summary>The cosine of eight degrees: with a wider cone the eye would be open for the whole crew at once.</summary>
    public const float OpensFrom = 0.99f;

    private const float Rate = 10;
    private const float Swell = 0.2f;

    /// <summary>An aim that wavers over the thief is one warning, not many.</summary>
    private const float QuietTime = 8;

    private float quietUntil;

    public SniperEye Eye { get; set; } = null!;

    public Image Fire { get; set; } = null!;

    public UISpotEffectOnCue Warning { get; set; } = null!;

    private bool IsWideOpen => Eye.eye.Sprite == Eye.frames[^1];

    protected override void OnLateStep()
    {
        if (IsWideOpen)
            Warn();
        Fire.Alpha = Maths.MoveTowards(Fire.Alpha, IsWideOpen ? 1 : 0, Rate * Clock.Delta);
        Object.LocalScale = new Vector3(1 + Swell * Fire.Alpha);
    }

    private void Warn()
    {
        if (Clock.Time >= quietUntil)
            Warning.Cue();
        quietUntil = Clock.Time + QuietTime;
    }
}
