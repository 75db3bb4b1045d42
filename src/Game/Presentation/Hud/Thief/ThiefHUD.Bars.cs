/*
 * Feeds the thief's cash, health, stamina and adrenaline to their widgets as fractions of the
 * maximum. ShowBars advances its timers by the frame's time, so it should run once a frame.
 */
namespace FE;

// Health, stamina, adrenaline and loot.
public sealed partial class ThiefHUD
{
    private const float FULL_ADRENALINE_TIME = 1;

    public HUDTextInt cash;
    public HUDAnimatedBar health;
    public HUDAnimatedBar stamina;
    public HUDAnimatedBar adrenaline;

    private float _introAdrenalineTimer;
    private float _introAdrenalineValue = 1;

    public void UpdateCashText(bool force)
    {
        // Negative money is shown as 0.
        if (LocalThief != null)
            cash.ChangeTextAsCash(Math.Max(0, LocalThief.stolenMoney), force);
    }

    private void ShowBars(Thief thief, bool inPlay)
    {
        // The bar flashes when it would not pay for one more jump.
        stamina.flash.comparand = thief.jumpingDrain * (thief.maskInfo?.dodgeStaminaMult ?? 1) / thief.maxStamina;
        if (!inPlay)
            return;

        float dt = Clock.Delta;
        bool mayMove = !TutorialRules.IsAhead(TutorialGate.ThiefPrimedAndReadyToMove) || TutorialManager.AreAllGatesCleared();
        // The timer runs only once the thief may move. The adrenaline bar then stays full for one
        // second and drains over the next.
        if (mayMove && (_introAdrenalineTimer += dt) >= FULL_ADRENALINE_TIME)
            _introAdrenalineValue = MathF.Max(0, _introAdrenalineValue - dt);

        // A thief out of the round gets a cap of 0, which stills shaking and flashing while the
        // fill is still updated.
        float mx = thief.inGame ? 1 : 0;
        bool setWeights = _introAdrenalineValue <= 0;
        health.Update((float)thief.health / thief.maxHealth, mx, dt, setWeights);
        stamina.Update(thief.stamina / thief.maxStamina, mx, dt, setWeights);
        adrenaline.Update(MathF.Max(_introAdrenalineValue, thief.adrenaline / thief.maxAdrenaline), mx, dt, setWeights);
    }
}
