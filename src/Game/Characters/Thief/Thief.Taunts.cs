/*
 * Rules on whether the thief may taunt, writes the taunt flags into its state, and turns their
 * changes into sound and animation. ShowTaunt keeps the handle of the sound it starts, and
 * UpdateTauntSound uses it to stop that sound when the taunt in cover or the thief's game is over.
 */
namespace Heist;

public partial class Thief
{
    public FoleySound? tauntFoley;

    private FoleySound? maskFoley;
    private int tauntSound = AudioController.NO_SOUND;

    public bool isTaunting => state.MaskAny(ThiefState.TauntingMask);

    /// <summary>
    /// A thief without a live controller counts as not crossing a link.
    /// </summary>
    public bool canTaunt =>
        leaseStatus != LeaseStatus.Denied
        && thiefController.Live() is not { isCrossingLink: true }
        && !isWorking
        && !ragdoll.awake
        && !isFrozen
        && !isGroundHoggin
        && !isUsingGadget
        && !isInjured
        && !isBoogieing
        && !isCaltropped
        && !isOnTipToes;

    public bool canTauntIntoSprint => !inDisguise && !inGroundhog;

    public void SetTaunt(bool taunt, bool noCover, int side) => state.SetTaunt(taunt, noCover, side);

    public void SetTauntToSprint(bool value) => state.Set(ThiefFlags.TauntToSprint, value);

    private void ShowTaunt(FlagChange change, ThiefFlags side, AnimName parameter)
    {
        if (!change.Due(side))
            return;

        if (change.Has(side))
        {
            // A mask's own sound takes precedence over the common one.
            tauntSound = PlayOnSelf(maskFoley != null ? maskFoley : tauntFoley);
            animator.SetBool(ThiefParam.kTauntNoCover, change.Has(ThiefFlags.TauntNoCover));
        }

        // Both sides at once mean a taunt that turns into a sprint; one side alone sets
        // kTauntToSprint to false.
        bool bothSides = change.Has(ThiefFlags.TauntLft) && change.Has(ThiefFlags.TauntRgt);
        animator.SetBool(ThiefParam.kTauntToSprint, bothSides);
        animator.SetBool(parameter, change.Has(side));
        if (bothSides)
            animator.Advance(0);
    }

    // By its handle: a taunt outlasts its sound, whose source then plays somebody else's.
    private void UpdateTauntSound()
    {
        if (tauntSound == AudioController.NO_SOUND || (state.TauntInCover && inGame))
            return;

        gameController.audio.Stop(tauntSound);
        // Forgetting the handle makes later calls return early, so the sound is stopped once.
        tauntSound = AudioController.NO_SOUND;
    }
}
