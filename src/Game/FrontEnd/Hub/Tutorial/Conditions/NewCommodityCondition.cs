namespace Tutorial;

/// <summary>The player has something of this type, whether he has looked at it or not.</summary>
public sealed class NewCommodityCondition : TutorialCondition
{
    public Constants.ProductType productType;

    public override bool IsMet =>
        PlayerProfile.instance.Live()?.GadgetsSeen?.Keys.Any(id => Constants.FetchCommodity(id)?.productType == productType) == true;
}
