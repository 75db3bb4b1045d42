/*
 * Turns the difference between two flag sets into animation, effects, renderers and colliders.
 * rpcApplyFlags3 calls these methods with a FlagChange before it stores the new set, so they can
 * compare old with new. Lasting settings are written when a flag is due, which includes a flush,
 * while most one-off effects wait for the flag to rise. Preparation of gadgets is boiled down to
 * one number, prepChoice, by NextPrepChoice and then shown by ShowPreparation.
 */
namespace Heist;

// What every peer does when a flag set arrives.
public partial class Thief
{
    private const int PREP_DISGUISE = 1;
    private const int PREP_THROW_POSE = 2;
    private const int PREP_POTION = 3;
    private const int PREP_BUTTON = 4;
    private const int PREP_THROW_RIGHT = 100;
    private const int PREP_THROW_LEFT = 101;

    // In the order of precedence, with the choice that stands while the flag is set and the one it leaves behind.
    private static readonly (ThiefFlags Flag, int Choice, int Ended)[] prepChoices =
    [
        (ThiefFlags.PrepThrowLeft, PREP_THROW_LEFT, -PREP_THROW_LEFT),
        (ThiefFlags.PrepThrowRight, PREP_THROW_RIGHT, -PREP_THROW_RIGHT),
        (ThiefFlags.PrepButton, PREP_BUTTON, 0),
        (ThiefFlags.PrepPotion, PREP_POTION, 0),
        (ThiefFlags.PrepDisguise, PREP_DISGUISE, 0),
    ];

    /// <summary>Copies a flag into its animation parameter when that is due, and says whether it was.</summary>
    private bool Mirror(FlagChange change, ThiefFlags flag, AnimName parameter)
    {
        if (!change.Due(flag))
            return false;

        animator.SetBool(parameter, change.Has(flag));
        return true;
    }

    private void ShowPosture(FlagChange change)
    {
        Mirror(change, ThiefFlags.Crouch, ThiefParam.kCoverWalkID);
        Mirror(change, ThiefFlags.Panic, ThiefParam.kPanicID);
        Mirror(change, ThiefFlags.Work, ThiefParam.kWorkID);
        ShowTaunt(change, ThiefFlags.TauntLft, ThiefParam.kTauntLftID);
        ShowTaunt(change, ThiefFlags.TauntRgt, ThiefParam.kTauntRgtID);
        Mirror(change, ThiefFlags.Slide, ThiefParam.kSlideID);
        Mirror(change, ThiefFlags.Exhausted, ThiefParam.kExhaustedID);
        // Mirror also returns true on a flush, hence the second test: without it the sprite would
        // appear when the hands go down.
        if (Mirror(change, ThiefFlags.HandsUp, ThiefParam.kHandsUpID) && change.Has(ThiefFlags.HandsUp))
            ShowSprite(DamagePopup.SpriteType.Contained);
        Mirror(change, ThiefFlags.TipToe, ThiefParam.kTipToe);
        if (Mirror(change, ThiefFlags.Injured, ThiefParam.kInjured) && !change.Has(ThiefFlags.Injured))
            Recycle(ref injuredFx);
    }

    private void ShowTaunt(FlagChange change, ThiefFlags side, AnimName parameter)
    {
        if (!change.Due(side))
            return;

        if (change.Has(side))
        {
            tauntSound = PlayOnSelf(maskFoley != null ? maskFoley : tauntFoley);
            animator.SetBool(ThiefParam.kTauntNoCover, change.Has(ThiefFlags.TauntNoCover));
        }

        // Read from the whole set, so the calls for left and right agree on it. Both sides at once
        // stand for the taunt that leads into a sprint.
        bool bothSides = change.Has(ThiefFlags.TauntLft) && change.Has(ThiefFlags.TauntRgt);
        animator.SetBool(ThiefParam.kTauntToSprint, bothSides);
        animator.SetBool(parameter, change.Has(side));
        // Evaluates the animator at once, without letting time pass.
        if (bothSides)
            animator.Advance(0);
    }

    /// <summary>
    /// Only the zipline has a looping attachment. It is made on entering, kept if Zipline arrives
    /// again, and released on any other type with the value of CueOut as its delay. A flush gets
    /// here with an unchanged type too, and then sets the start trigger again unless the type is
    /// Auto.
    /// </summary>
    private void ShowLink(OffMeshLinkCurvesType type)
    {
        if (type != OffMeshLinkCurvesType.Zipline && zipLineSFX != null)
        {
            DestroyAttachment(zipLineSFX.Object, zipLineSFX.CueOut());
            zipLineSFX = null;
        }
        else if (type == OffMeshLinkCurvesType.Zipline && zipLineSFX == null && assets.zipLineSFX != null)
        {
            zipLineSFX = SpawnSnapped(assets.zipLineSFX.Object, Object).Live()?.Get<SpotEffectWithFade>();
        }

        animator.SetInt(ThiefParam.kLinkTypeID, (int)type);
        if (type != OffMeshLinkCurvesType.Auto)
            animator.SetTrigger(ThiefParam.kStartLinkID);
    }

    private void ShowAfflictions(FlagChange change)
    {
        // Rose first, then Changed, leaves the second branch to a flag that has just fallen. A
        // flush without a change does neither, so a frozen thief is not frozen twice.
        if (change.Rose(ThiefFlags.Frozen))
            Freeze();
        else if (change.Changed(ThiefFlags.Frozen))
            Thaw();

        if (Mirror(change, ThiefFlags.Boogie, ThiefParam.kBoogie))
            ShowBoogie(change.Has(ThiefFlags.Boogie));
        if (change.Rose(ThiefFlags.Poisoned))
            Announce(DamagePopup.SpriteType.Poisoned, AreaEffectType.Poison);
        if (change.Rose(ThiefFlags.TrapImmune))
            ShowSprite(DamagePopup.SpriteType.trapAvoid);

        if (change.Rose(ThiefFlags.Antidoted))
            antidoteFX = ShowFx(EffectType.Antidote);
        else if (change.Changed(ThiefFlags.Antidoted))
            Recycle(ref antidoteFX);
    }

    private void Freeze()
    {
        HoldStill(true);
        SwitchShader(ThiefShaderMode.Frozen);
        ShowFx(EffectType.Frozen);
        Announce(DamagePopup.SpriteType.Frozen, AreaEffectType.Freeze);
    }

    private void Thaw()
    {
        HoldStill(false);
        // Asks the owner's next ApplyFlags for a flush, which writes all the mirrored parameters
        // to the animator again after it stood still.
        state.flushFlags = true;
        state.ForceExitFreeze();
        ResetShader();
    }

    private void HoldStill(bool hold)
    {
        // A body that was blown over while frozen stays with its ragdoll until it is revived.
        animator.Enabled = !hold && !ragdoll.awake;
        // Must run before speed is cleared below. Holding twice in a row would store the zero
        // speed and leave him without any after the thaw.
        if (hold)
            preFrozenSpeed = speed;
        speed = hold ? default : preFrozenSpeed;
    }

    private void ShowBoogie(bool dancing)
    {
        if (!dancing)
        {
            Recycle(ref boogieFxInstance);
            return;
        }

        // A flush calls this again while he is dancing, and the test keeps it from spawning a
        // second effect over the first.
        if (boogieFxInstance == null)
            boogieFxInstance = SpawnSnapped(assets.boogieFxTemplate, Object);
        StatHelper.ReportEffectStat(gameController, AreaEffectType.Boogie, this);
    }

    private void Announce(DamagePopup.SpriteType sprite, AreaEffectType status)
    {
        ShowSprite(sprite);
        StatHelper.ReportEffectStat(gameController, status, this);
    }

    private void ShowConcealment(FlagChange change)
    {
        if (change.Due(ThiefState.HidingMask))
        {
            // Worked out from the whole set: part by part, a flush would let one flag undo another.
            bool upperHidden = change.Has(ThiefFlags.HideUpperBody);
            bool headHidden = change.Has(ThiefFlags.HideHeadOnly);
            // X stands for the lower body, Y for the upper body and Z for the head. HideHeadOnly
            // overrules the other two, so with all three flags set the result is 0, 0, 1.
            _concealmentMask.X = change.Has(ThiefFlags.HideLowerBody) && !headHidden ? 1 : 0;
            _concealmentMask.Y = upperHidden && !headHidden ? 1 : 0;
            _concealmentMask.Z = headHidden || maskReplacesHead ? 1 : 0;
            _bagComponent.Live()?._renderer.Enabled = !upperHidden;
            maskRenderer.Live()?.Enabled = !upperHidden && !headHidden;
            UpdateCharacterRenderer();
        }

        // True when a hiding flag is set that was not set before; a flush counts those already set
        // as well. Going from lower to lower and upper body gives true, going back gives false.
        bool hid = change.Has(change.Flush ? ThiefState.HidingMask : ThiefState.HidingMask & ~change.Old);
        if (hid && !change.Has(ThiefFlags.KeepColliders))
        {
            if (change.Has(ThiefFlags.HideHeadOnly))
                headCollider.Enabled = false;
            else
                EnableColliders(false);
        }
        else if (!escaped && change.Due(ThiefState.HidingMask) && !change.Has(ThiefState.HidingMask))
        {
            // Reached only when the last hiding flag is gone. While one of them remains, the
            // colliders stay as they are.
            EnableColliders(true);
        }
    }

    private void EnableColliders(bool on)
    {
        foreach (CollidingPart part in colliders)
            part.collider.Enabled = on;
    }

    private void ShowAttachments(FlagChange change)
    {
        if (!change.Due(ThiefFlags.HideAttachments))
            return;

        bool show = !change.Has(ThiefFlags.HideAttachments) && !escaped;
        _bagComponent.Live()?.ShowMoneyDrip(show);
        detonator.Live()?.Show(show);
    }

    private void ShowDisease(FlagChange change, int hash)
    {
        if (change.Rose(ThiefFlags.Diseased))
        {
            // The hash is a parameter because diseaseHash still holds the old one at this point.
            // If the hash changes while the flag stays set, no new disease is made here.
            Announce(DamagePopup.SpriteType.Diseased, AreaEffectType.Disease);
            if (disease == null)
                CreateDisease(hash);
        }
        else if (change.Changed(ThiefFlags.Diseased))
        {
            DestroyDisease();
        }
    }

    private void ShowFootwork(FlagChange change)
    {
        if (change.Rose(ThiefFlags.Caltrops))
            ShowSprite(DamagePopup.SpriteType.Stunned);
        Mirror(change, ThiefFlags.Caltrops, ThiefParam.kCaltropsID);
        // The triggers start a movement once, so they go by Rose and are not repeated by a flush,
        // unlike the caltrops parameter above.
        if (change.Rose(ThiefFlags.EnteringGroundhog))
            animator.SetTrigger(ThiefParam.kStartHoggingID);
        if (change.Rose(ThiefFlags.ExitingGroundhog))
            animator.SetTrigger(ThiefParam.kFinishHogging);
    }

    private int NextPrepChoice(FlagChange change)
    {
        foreach ((ThiefFlags flag, int choice, int ended) in prepChoices)
        {
            // The larger number wins: if the potion (3) rises while the button (4) is shown, the
            // button stays. A negative number left by a throw gives way to any choice.
            if (change.Rose(flag))
                return Math.Max(prepChoice, choice);
            // A flag that falls ends only its own choice. If 101 is shown, the fall of
            // PrepThrowLeft gives -101; if something else is shown, that stays.
            if (change.Changed(flag))
                return prepChoice == choice ? ended : prepChoice;
        }

        return prepChoice;
    }

    private void ShowPreparation(int choice)
    {
        // Without a change nothing is played again, so repeated flag sets neither restart the
        // animation nor hand him a second prop.
        if (choice == prepChoice)
            return;

        prepChoice = choice;
        if (choice == 0)
        {
            DestroyProp();
            return;
        }

        AnimatePreparation(choice);
        PlayAt(prepGadgetFoley, Object.Position);
        switch (choice)
        {
            case PREP_DISGUISE:
                ShowFx(EffectType.Disguise);
                break;
            case PREP_POTION:
                HoldProp(BoneRole.RightHand, assets.potionTemplate, assets.potionAppearanceDelay, float.PositiveInfinity);
                ShowFx(EffectType.Potion);
                break;
            case PREP_BUTTON:
                HoldProp(BoneRole.LeftHand, assets.buttonTemplate, assets.buttonAppearanceDelay, float.PositiveInfinity);
                ShowFx(EffectType.Button);
                break;
        }
    }

    private void AnimatePreparation(int choice)
    {
        if (Math.Abs(choice) < PREP_THROW_RIGHT)
        {
            animator.SetInt(ThiefParam.kPrepChoice, choice);
            animator.SetTrigger(ThiefParam.kPrepGadget);
            return;
        }

        // Both throws share one pose and differ in the hand parameter. For -101 the left one is
        // set to false and the pose to 0, with no trigger.
        bool throwing = choice > 0;
        animator.SetBool(Math.Abs(choice) == PREP_THROW_LEFT ? ThiefParam.kTauntPrepLeft : ThiefParam.kTauntPrepRight, throwing);
        animator.SetInt(ThiefParam.kPrepChoice, throwing ? PREP_THROW_POSE : 0);
        if (throwing)
            animator.SetTrigger(ThiefParam.kTauntPrep);
    }
}
