/*
 * Shows the change in season stars and marks the fellow thieves as escaped or busted.
 */
namespace Heist;

/// <summary>The thief's stars, and how the others fared.</summary>
public sealed class EOREscapedSeasonModule : EORModule
{
    public Label starCount = null!;
    public Image[] otherThiefStates = [];
    public SceneObject bustedText = null!;
    public SceneObject escapedText = null!;
    public Sprite thiefBusted = null!;
    public Sprite thiefEscaped = null!;

    public void Configure(int starsEarned, List<GamePlayer> otherThieves)
    {
        // A negative number brings its own sign: 3 gives "+3", 0 gives "0", -2 gives "-2".
        starCount.Text = starsEarned > 0 ? $"+{starsEarned}" : $"{starsEarned}";
        // Pairs by position up to the shorter list; an unknown fate hides the mark.
        foreach ((Image mark, GamePlayer thief) in otherThiefStates.Zip(otherThieves))
            (mark.Sprite, mark.Enabled) = (thief.endState == GamePlayerEndState.Escaped ? thiefEscaped : thiefBusted, !thief.isFateUnknown);
        (bustedText.Active, escapedText.Active) = (starsEarned < 1, starsEarned > 0);
    }
}
