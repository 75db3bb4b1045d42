/*
 * Shows a prize by switching on the group of objects that fits its item. Cash and gold are told by
 * their item names; anything else is looked up in Constants.Commodities, and ShowThing picks the
 * group by product type. Configure can be called again on the same display, since it sets the
 * state of all the groups before it shows one.
 */
using FE;

namespace Heist;

/// <summary>Shows one prize, in the group for its kind.</summary>
public class RankSeasonRewardDisplay : RankSeasonRewardCelebration
{
    public SceneObject cashRewardObj = null!;
    public SceneObject goldRewardObj = null!;
    public SceneObject bagRewardObj = null!;
    public SceneObject rifleRewardObj = null!;
    public SceneObject maskRewardObj = null!;
    public SceneObject genericRewardObj = null!;
    public Image bagRewardIcon = null!;
    public Image rifleRewardIcon = null!;
    public Image maskRewardIcon = null!;
    public Image genericRewardIcon = null!;
    public Label bagRewardName = null!;
    public Label rifleRewardName = null!;
    public Label maskRewardName = null!;
    public Label genericRewardName = null!;
    public Label cashRewardAmount = null!;
    public Label goldRewardAmount = null!;
    public Label genericRewardAmount = null!;

    public virtual void Configure(Constants.RankSeasonReward reward)
    {
        cashRewardObj.Active = reward.item == "cash";
        goldRewardObj.Active = reward.item == "gold";
        bagRewardObj.Active = rifleRewardObj.Active = maskRewardObj.Active = genericRewardObj.Active = false;
        // Both labels get the amount, because the inactive group hides the one that does not
        // apply. An item that is neither money nor a known commodity leaves all six groups off and
        // logs an error.
        if (cashRewardObj.Active || goldRewardObj.Active)
            cashRewardAmount.Text = goldRewardAmount.Text = RankingParts.Times(reward.amount);
        else if (Constants.Commodities.TryGetValue(reward.item, out Constants.Commodity? thing))
            ShowThing(thing, reward.amount);
        else
            Debug.LogErrorf("StarBarReward: invalid commodity - {0}", reward.item);
    }

    /// <summary>
    /// Expects the four commodity groups to be off already, as it switches one on and none off. A
    /// product type without a group of its own falls to the generic one.
    /// </summary>
    private void ShowThing(Constants.Commodity thing, int amount)
    {
        (SceneObject group, Image icon, Label name) = thing.productType switch
        {
            Constants.ProductType.Bag => (bagRewardObj, bagRewardIcon, bagRewardName),
            Constants.ProductType.Rifle => (rifleRewardObj, rifleRewardIcon, rifleRewardName),
            Constants.ProductType.Mask => (maskRewardObj, maskRewardIcon, maskRewardName),
            _ => (genericRewardObj, genericRewardIcon, genericRewardName),
        };
        group.Active = true;
        icon.ShowSprite(thing.icon);
        name.Text = thing.name;
        TextHelper.FormatGeneralText(genericRewardAmount, "ITEM_MULT_FMT_SMALL", amount);
    }
}
