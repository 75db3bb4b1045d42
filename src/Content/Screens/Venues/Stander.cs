using FE;

namespace Content.Screens;

/// <summary>A thief whom the game dresses. He is there only while he has a mask to wear.</summary>
/// <param name="body">Its parent must be its own: that comes and goes with him.</param>
internal sealed class Stander(SceneObject body)
{
    private MenuFigure? figure;
    private (string? Mask, Colour Suit)? worn;

    /// <summary>Has the next look put on anew, for a dressing that was under way has ended with its runner.</summary>
    public void Forget() => worn = null;

    public void Wear(Component runner, string? mask, Colour suit)
    {
        if (worn == (mask, suit))
            return;

        worn = (mask, suit);
        figure ??= new MenuFigure(body);
        if (mask == null)
            figure.Undress();
        body.Parent!.Active = figure.isMasked;
        if (mask != null)
            runner.StartRoutine(figure.Dress(Constants.FindMask(mask), suit, () => body.Parent!.Active = true));
    }
}
