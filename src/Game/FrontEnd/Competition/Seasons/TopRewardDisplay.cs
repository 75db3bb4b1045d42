/*
 * Switches between three prize layouts, one for each of the first three places. Each Configure
 * method first makes its own layout the visible one through ShowPlace, then fills in that layout's
 * pictures or quantity.
 */
using FE;

namespace Heist;

/// <summary>Shows what one of the first three places wins: gold, a piece of gear, or that and a mask.</summary>
public class TopRewardDisplay : RankSeasonRewardCelebration
{
    public SceneObject firstPlaceObj = null!;
    public SceneObject secondPlaceObj = null!;
    public SceneObject thirdPlaceObj = null!;
    public Image firstPlaceGear = null!;
    public Image firstPlaceMask = null!;
    public Image secondPlaceGear = null!;
    public Label thirdPlaceQuantity = null!;

    public void ConfigureThirdPlace(int goldAmount)
    {
        ShowPlace(3);
        thirdPlaceQuantity.Text = RankingParts.Times(goldAmount);
    }

    public void ConfigureSecondPlace(int goldAmount, Constants.Commodity? gear)
    {
        ShowPlace(2);
        // The gear may be null, in which case a null icon is passed on.
        secondPlaceGear.ShowSpriteIfAny(gear?.icon);
    }

    public void ConfigureFirstPlace(int goldAmount, Constants.Commodity? gear, Constants.Commodity? mask)
    {
        ShowPlace(1);
        firstPlaceGear.ShowSpriteIfAny(gear?.icon);
        firstPlaceMask.ShowSpriteIfAny(mask?.icon);
    }

    /// <summary>
    /// Exactly one layout is lit for 1, 2 or 3; any other number would hide all three.
    /// </summary>
    private void ShowPlace(int place)
    {
        firstPlaceObj.Active = place == 1;
        secondPlaceObj.Active = place == 2;
        thirdPlaceObj.Active = place == 3;
    }
}
