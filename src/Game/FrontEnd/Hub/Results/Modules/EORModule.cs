/*
 * Maps a card's moves to triggers on its animator and gives the cards their text lookups.
 * Subclasses add a Configure that fills the labels, and may override the moves to do more than
 * animate.
 */
using FE;

namespace Heist;

/// <summary>A card of the result screen. The screen configures it, and then has it play.</summary>
public class EORModule : Component
{
    /// <summary>
    /// Must name each trigger that the methods below set, because Reset clears only these.
    /// </summary>
    private static readonly string[] Moves = ["show", "hide", "break", "celebrate"];

    public Animator mainAnimator = null!;

    public static string GetText(string key) => TextHelper.GetText(TextHelper.EndOfRound, key);

    public static string FormatText(string key, params ReadOnlySpan<object?> args) =>
        TextHelper.FormatText(TextHelper.EndOfRound, key, args);

    public static string GetGeneralText(string key) => TextHelper.GetGeneralText(key);

    public static string FormatGeneralText(string key, params ReadOnlySpan<object?> args) => TextHelper.FormatGeneralText(key, args);

    public virtual void Show() => mainAnimator.SetTrigger("show");

    public virtual void Hide() => mainAnimator.SetTrigger("hide");

    /// <summary>What the card shows was missed.</summary>
    public virtual void Break() => mainAnimator.SetTrigger("break");

    public virtual void Celebrate() => mainAnimator.SetTrigger("celebrate");

    public virtual void Reset()
    {
        // A card that is not active in the scene is left as it is.
        if (!Object.ActiveInWorld)
            return;
        mainAnimator.SetTrigger("reset");
        // A trigger still pending would otherwise play its move right after the reset.
        foreach (string move in Moves)
            mainAnimator.ResetTrigger(move);
    }

    protected static void ShowMaskOf(GamePlayer thief, Image picture) =>
        picture.ShowSpriteIfAny(Constants.FindMask(thief.persona.maskID)?.icon);
}
