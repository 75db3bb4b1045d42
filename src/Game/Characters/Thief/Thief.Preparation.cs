/*
 * Runs and shows the preparation of a gadget. PrepGadget raises the gadget's flag in the thief's
 * state and starts the preparation with its time, and ClearPrepFlags lowers the flag again.
 * NextPrepChoice weighs a change of those flags against prepChoice, the choice last shown.
 * ShowPreparation stores a new choice there and gives it animation, sound, prop and effect.
 */
namespace Heist;

// A gadget takes its time before it works, and everybody sees what is coming.
public partial class Thief
{
    private const float DEFAULT_PREP_TIME = 2;
    private const int PREP_DISGUISE = 1;
    private const int PREP_THROW_POSE = 2;
    private const int PREP_POTION = 3;
    private const int PREP_BUTTON = 4;
    private const int PREP_THROW_RIGHT = 100;
    private const int PREP_THROW_LEFT = 101;

    // In the order of precedence, with the choice that stands while the flag is set and the one it leaves behind.
    private static readonly (ThiefFlags Flag, int Choice, int Ended)[] PrepChoices =
    [
        (ThiefFlags.PrepThrowLeft, PREP_THROW_LEFT, -PREP_THROW_LEFT),
        (ThiefFlags.PrepThrowRight, PREP_THROW_RIGHT, -PREP_THROW_RIGHT),
        (ThiefFlags.PrepButton, PREP_BUTTON, 0),
        (ThiefFlags.PrepPotion, PREP_POTION, 0),
        (ThiefFlags.PrepDisguise, PREP_DISGUISE, 0),
    ];

    public FoleySound? prepGadgetFoley;
    public float potionPrepTime = 2;
    public float disguisePrepTime = 2;
    public float buttonPrepTime = 2;
    public float throwPrepTime = 2;

    private ThiefFlags prepFlags;
    private int prepChoice;

    public GadgetPreparation preparation { get; } = new();

    public void PrepGadget(int gadget, GadgetData data)
    {
        // Remembered so that ClearPrepFlags lowers just what was raised here; a second call
        // overwrites it.
        prepFlags = ThiefParam.GetGadgetPrepFlag(data, coverPoint);
        state.Set(prepFlags, true);
        // Without a flag the time is 0. GetGadgetPrepTime would answer None with its default of 2
        // seconds.
        preparation.Start(gadget, prepFlags == ThiefFlags.None ? 0 : GetGadgetPrepTime(prepFlags));
    }

    /// <summary>
    /// The cases match a single flag exactly, so none, or two at once, gets the default time.
    /// </summary>
    public float GetGadgetPrepTime(ThiefFlags flags) =>
        (flags & ThiefFlags.PrepAnyGadget) switch
        {
            ThiefFlags.PrepDisguise => disguisePrepTime,
            ThiefFlags.PrepPotion => potionPrepTime,
            ThiefFlags.PrepButton => buttonPrepTime,
            ThiefFlags.PrepThrowLeft or ThiefFlags.PrepThrowRight => throwPrepTime,
            _ => DEFAULT_PREP_TIME,
        };

    public void ClearPrepFlags()
    {
        state.Set(prepFlags, false);
        prepFlags = ThiefFlags.None;
    }

    /// <summary>An event of the preparation clips.</summary>
    public void OnGadgetPrepared()
    {
        if (thiefController != null)
            preparation.MarkPrepared();
    }

    /// <summary>
    /// Looks only at the first entry of PrepChoices whose flag has changed; the table's order
    /// decides when several change together.
    /// </summary>
    private int NextPrepChoice(FlagChange change)
    {
        foreach ((ThiefFlags flag, int choice, int ended) in PrepChoices)
        {
            // The higher number wins: a potion (3) that starts during a left throw (101) leaves
            // 101 standing. After a throw has ended at -101, the same potion gives 3.
            if (change.Rose(flag))
                return Math.Max(prepChoice, choice);
            // The flag fell. It ends the preparation only if its own choice is the one shown;
            // otherwise the other choice stays.
            if (change.Changed(flag))
                return prepChoice == choice ? ended : prepChoice;
        }

        return prepChoice;
    }

    private void ShowPreparation(int choice)
    {
        // The same choice again must not restart the clip, the sound or the prop.
        if (choice == prepChoice)
            return;

        prepChoice = choice;
        // Disguise, potion and button end at 0, which takes the prop away and plays nothing. A
        // throw ends at a negative choice instead, and goes on to the animator to lower its pose.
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
                // With an endless duration the prop's timer does not run out, so the prop stays
                // until DestroyProp.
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
        // Disguise, potion and button need only a number and a trigger. Throws hold a pose with a
        // bool for their side, which has to be lowered again.
        if (Math.Abs(choice) < PREP_THROW_RIGHT)
        {
            animator.SetInt(ThiefParam.kPrepChoice, choice);
            animator.SetTrigger(ThiefParam.kPrepGadget);
            return;
        }

        // The sign tells start from end: 101 raises the left bool and fires the trigger, while
        // -101 lowers that bool, sets the choice to 0 and fires nothing.
        bool throwing = choice > 0;
        animator.SetBool(Math.Abs(choice) == PREP_THROW_LEFT ? ThiefParam.kTauntPrepLeft : ThiefParam.kTauntPrepRight, throwing);
        animator.SetInt(ThiefParam.kPrepChoice, throwing ? PREP_THROW_POSE : 0);
        if (throwing)
            animator.SetTrigger(ThiefParam.kTauntPrep);
    }
}
