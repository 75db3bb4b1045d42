/*
 * Turns a press into shots and animates the button and the rounds. DoFire starts coDoFire, which
 * shoots through sniperUI.OnFire and starts UpdateFireAnimation beside itself; an autofire rifle
 * repeats this whenever the sniper can fire again. UpdateFireAnimation holds busy while it runs
 * and goes through AnimateReload when no rounds are left, or AnimateChambering otherwise.
 */
using FE;

namespace Heist;

/// <summary>Starts shots, keeps an automatic rifle firing, and plays the button and the row of rounds along.</summary>
public sealed class FireBtn : Component, IPointerDown
{
    /// <summary>The full clip shows for this long before a reload ends.</summary>
    private const float CLIP_SHOW_TIME = 0.5f;

    /// <summary>A step that lets an animator show a change in the same frame.</summary>
    private const float INSTANT = 0.001f;

    public SniperUI sniperUI = null!;
    public Animator fireAnimator = null!;
    public Animator ammoAnimator = null!;
    public EventProxy ammoEventProxy = null!;
    public Image fireImage = null!;
    public Sprite? defaultFireImage;

    private bool ammoDone;

    /// <summary>An animation is running; presses are ignored.</summary>
    public bool busy { get; private set; }

    public void ShowGadgetIcon(Sprite? icon)
    {
        fireImage.Sprite = icon != null ? icon : defaultFireImage;
        // The rounds fade out while a gadget's icon is on the button and return when icon is null.
        ammoAnimator.SetBool(HudParams.FadeOut, icon != null);
    }

    public void DoFire()
    {
        if (!busy && IsInPlay && sniperUI.localSniper.Live() is { firing: false, canFire: true } sniper)
            StartRoutine(coDoFire(sniper));
    }

    /// <summary>
    /// Passing 0 rounds leads UpdateFireAnimation into its reload branch, whatever the clip still
    /// holds.
    /// </summary>
    public void Reload() => StartRoutine(UpdateFireAnimation(default, 0));

    public void OnAmmoDone(EventProxy proxy) => ammoDone = true;

    public void OnPointerDown(PointerEvent pointer) => DoFire();

    protected override void OnCreate()
    {
        fireImage.Sprite = defaultFireImage;
        ammoEventProxy.onHidden = OnAmmoDone;
    }

    // The routines end with their object.
    protected override void OnDisable() => busy = false;

    private bool IsInPlay => sniperUI.gameController != null && sniperUI.gameController.state == GameState.Play;

    private IEnumerator coDoFire(SniperPlayer sniper)
    {
        do
        {
            var result = default(ShootResult);
            sniperUI.OnFire(ref result);
            TutorialRules.Raise(TutorialEvent.FIRED);
            // The count is read after OnFire, so it is what the shot has left, and 0 here starts
            // the reload animation.
            StartRoutine(UpdateFireAnimation(result, sniper.ammoCount));
            // A rifle without autofire leaves after one shot, and a reload ends a burst.
            if (!sniper.rifle.autofire || sniper.reloading)
                break;
            // Waits at least one frame between shots, and also stops waiting if the sniper is
            // gone.
            do
            {
                yield return null;
            } while (sniper != null && !sniper.canFire);
        } while (IsInPlay && sniper != null);
        sniper!.rifle.ClearTransientMods();
    }

    private IEnumerator UpdateFireAnimation(ShootResult result, int roundsLeft)
    {
        if (sniperUI.localSniper.Live() is not { } sniper)
            yield break;
        // While this is set DoFire ignores presses, and SniperUI.ShowRifle leaves drawing the
        // rounds to this routine.
        busy = true;
        fireAnimator.SetBool(HudParams.Fire, true);
        if (roundsLeft <= 0)
            yield return AnimateReload(sniper);
        else if (!result.trap)
            yield return AnimateChambering(sniper, roundsLeft);
        fireAnimator.SetBool(HudParams.Fire, false);
        // After a reload InitializeAmmo has already drawn the rounds, so only the other paths
        // redraw them.
        if (roundsLeft > 0)
            sniperUI.UpdateAmmo(false, 1);
        busy = false;
    }

    private IEnumerator AnimateChambering(SniperPlayer sniper, int roundsLeft)
    {
        ammoAnimator.SetBool(HudParams.Fire, true);
        // If the count still equals roundsLeft, only canFire is waited for; otherwise OnAmmoDone
        // has to come as well.
        ammoDone = roundsLeft == sniper.ammoCount;
        while (!ammoDone || !sniper.canFire)
            yield return null;
        ammoAnimator.SetBool(HudParams.Fire, false);
        ammoAnimator.Advance(INSTANT);
    }

    private IEnumerator AnimateReload(SniperPlayer sniper)
    {
        ammoDone = false;
        fireAnimator.SetBool(HudParams.Reload, true);
        ammoAnimator.SetBool(HudParams.FadeOut, true);
        ammoAnimator.SetBool(HudParams.Reload, true);
        // A reload of 2 seconds waits 1.5 here and shows the full clip for the last 0.5; one of
        // 0.4 shows it at once.
        if (sniper.rifle.reloadTime > CLIP_SHOW_TIME)
            yield return Wait.Seconds(sniper.rifle.reloadTime - CLIP_SHOW_TIME);

        ammoAnimator.SetBool(HudParams.FadeOut, false);
        fireAnimator.SetBool(HudParams.Reload, false);
        // Draws the whole clip, and the call after the wait hides one round as chambered: a clip
        // of 5 shows 5, then 4.
        sniperUI.InitializeAmmo(true);
        // The sniper's own flag decides the end, so the animation cannot finish before the reload
        // does.
        while (sniper.reloading)
            yield return null;

        sniperUI.InitializeAmmo(false);
        ammoAnimator.SetBool(HudParams.Reload, false);
        ammoAnimator.Advance(INSTANT);
    }
}
