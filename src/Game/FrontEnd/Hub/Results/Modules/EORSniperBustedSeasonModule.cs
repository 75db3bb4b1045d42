namespace Heist;

/// <summary>The sniper's stars, over a mark for each thief whose fate is known.</summary>
public sealed class EORSniperBustedSeasonModule : EORModule
{
    public Label stars = null!;
    public Image[] thiefState = [];
    public SceneObject[] thiefFail = [];
    public SceneObject successIcon = null!;
    public SceneObject failIcon = null!;
    public SceneObject success = null!;
    public SceneObject fail = null!;

    public void Configure(int numStars, int numBusted, int numEscaped)
    {
        // "x-2" would be no way to say that two were lost.
        stars.Text = numStars < 0 ? $"{numStars}" : FormatGeneralText("ITEM_MULT_FMT_SMALL", numStars);
        for (int i = 0; i < thiefState.Length; i++)
            (thiefState[i].Enabled, thiefFail[i].Active) = (i < numBusted + numEscaped, i >= numBusted && i < numBusted + numEscaped);
        success.Active = successIcon.Active = numStars >= 1;
        fail.Active = failIcon.Active = numStars < 1;
    }
}
