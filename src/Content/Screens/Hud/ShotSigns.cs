namespace Content.Screens;

/// <summary>The muzzle's flash on the glass, and a cross that tells a hit: red for the head, gold for the bag.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class ShotSigns : Component
{
    private const float FlashTime = 0.14f,
        MarkTime = 0.45f;

    public Image Flash { get; set; } = null!;

    public Image Mark { get; set; } = null!;

    protected override void OnLateStep()
    {
        SniperPlayer? you = HudParts.Controller.Live()?.localSniper;
        float glare = you != null ? 1 - you.secondsSinceShot / FlashTime : 0;
        Flash.Enabled = glare > 0;
        if (glare > 0)
            Flash.Colour = Theme.Gold.Lighter(0.35f).WithAlpha(glare);

        float marked = you != null ? 1 - you.secondsSinceHit / MarkTime : 0;
        Mark.Enabled = marked > 0;
        if (marked <= 0)
            return;
        Mark.Colour = TintOf(you!.lastHitType).WithAlpha(MathF.Min(2 * marked, 1));
        Mark.Object.LocalScale = new Vector3(1 + 0.4f * MathF.Pow(marked, 4));
    }

    private static Colour TintOf(DamageType hit) =>
        hit switch
        {
            DamageType.HeadShot => Theme.Red,
            DamageType.BagShot => Theme.Gold,
            _ => Colour.White,
        };
}
