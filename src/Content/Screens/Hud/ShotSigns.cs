/*
 * Refreshes four images on the scope's glass from the local sniper's state in each late step.
 * Flash and hit mark get a share that falls from 1 at the event to 0 when their time is up, and
 * ShowFlash and ShowHit turn it into visibility and strength. Without a live sniper the sight
 * looks not ready and the rest is empty or hidden.
 */
namespace Content.Screens;

/// <summary>On the glass: whether he can fire, the muzzle's flash, how far he has reloaded, and a cross that tells a hit.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class ShotSigns : Component
{
    private const float FlashTime = 0.14f;
    private const float MarkTime = 0.45f;

    private static readonly Colour NotReady = Theme.Dim.WithAlpha(0.6f);

    public Image Sight { get; set; } = null!;

    public Image ReloadProgress { get; set; } = null!;

    public Image Flash { get; set; } = null!;

    public Image Mark { get; set; } = null!;

    protected override void OnLateStep()
    {
        GameController? round = HudParts.Controller;
        SniperPlayer? you = round.Live()?.localSniper;
        // A sniper is found only through a live round, so the round cannot be null once he is not.
        Sight.Colour = you != null && you.canFire && round!.inPlay ? Theme.Red : NotReady;
        ReloadProgress.FillAmount = you != null ? you.reloadProgress : 0;
        ShowFlash(you != null ? 1 - you.secondsSinceShot / FlashTime : 0);
        ShowHit(you != null ? 1 - you.secondsSinceHit / MarkTime : 0, you != null ? you.lastHitType : default);
    }

    private void ShowFlash(float glare)
    {
        Flash.Enabled = glare > 0;
        if (glare > 0)
            Flash.Colour = Theme.Gold.Lighter(0.35f).WithAlpha(glare);
    }

    private void ShowHit(float share, DamageType hit)
    {
        Mark.Enabled = share > 0;
        if (share <= 0)
            return;
        // Stays opaque for the first half of its time, about 0.22 seconds, then fades evenly.
        Mark.Colour = TintOf(hit).WithAlpha(MathF.Min(2 * share, 1));
        // The fourth power makes the cross snap into size: 1.4 at the hit, but only 1.025 at half
        // time.
        Mark.Object.LocalScale = new Vector3(1 + 0.4f * MathF.Pow(share, 4));
    }

    /// <summary>Red for the head, gold for the bag.</summary>
    private static Colour TintOf(DamageType hit) =>
        hit switch
        {
            DamageType.HeadShot => Theme.Red,
            DamageType.BagShot => Theme.Gold,
            _ => Colour.White,
        };
}
