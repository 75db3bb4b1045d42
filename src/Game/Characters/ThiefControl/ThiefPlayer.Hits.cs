/*
 * Each override shakes the HUD and vibrates before it passes the hit to the base class, and the
 * vibration grows with the harm: 50 for a gadget hit, 100 for the bag, 200 for a knockout and 800
 * for death.
 */
namespace Heist;

// What a hit on the thief does to its player's hands and screen.
public partial class ThiefPlayer
{
    private const int GADGET_HIT_VIBRATION = 50;
    private const int BAG_HIT_VIBRATION = 100;
    private const int KNOCKED_OUT_VIBRATION = 200;
    private const int DIED_VIBRATION = 800;

    public override void GadgetHit(int damage)
    {
        Jolt(parameters.thiefHUDGadgetHitShakeDuration, GADGET_HIT_VIBRATION);
        base.GadgetHit(damage);
    }

    public override void BagHit()
    {
        Jolt(parameters.thiefHUDBagHitShakeDuration, BAG_HIT_VIBRATION);
        base.BagHit();
    }

    public override void KnockedOut()
    {
        Jolt(parameters.thiefHUDKnockedOutShakeDuration, KNOCKED_OUT_VIBRATION);
        base.KnockedOut();
    }

    public override void Died(bool headshot)
    {
        Jolt(parameters.thiefHUDDiedShakeDuration, DIED_VIBRATION);
        base.Died(headshot);
    }

    private void Jolt(float seconds, int vibration)
    {
        // Without a live HUD only the shake is skipped; the vibration still goes out.
        FE.ThiefHUD.instance.Live()?.Shake(parameters.thiefHUDShakeAmplitude, seconds);
        gameController.Vibrate(vibration);
    }
}
