/*
 * Draws a variant at random when a state is entered and writes it to the integer parameter named
 * by the subclass. The subclasses differ only in that parameter and in the field that holds their
 * count.
 */
namespace Heist;

/// <summary>Chooses one of a state's variants, counted from 1, on entering it.</summary>
public abstract class UniformPicker(AnimName parameter) : StateBehaviour
{
    protected int Pick(Animator animator, int count)
    {
        // The bound is count + 1 so that the last variant can be drawn: 3 gives 1, 2 or 3.
        int choice = Dice.Range(1, count + 1);
        animator.SetInt(parameter, choice);
        return choice;
    }
}

public sealed class out_of_cover_picker() : UniformPicker("OutOfCoverChoice")
{
    public int OutOfCoverNr;

    public override void OnStateEnter(Animator animator, StateInfo state, int layer) => Pick(animator, OutOfCoverNr);
}

public sealed class slide_picker() : UniformPicker("SlideChoice")
{
    public int SlideNr;

    public override void OnStateEnter(Animator animator, StateInfo state, int layer) => Pick(animator, SlideNr);
}

public sealed class idle_1() : UniformPicker("IdleIndex")
{
    public int IdlesNr;

    /// <summary>
    /// The choice is made while the message is built, so this call does more than log.
    /// </summary>
    public override void OnStateEnter(Animator animator, StateInfo state, int layer) =>
        Debug.ILog($"Entering state machine. Setting IdleIndex to: {Pick(animator, IdlesNr)}");
}
