namespace Heist;

public static partial class Constants
{
    /// <summary>Which store or screen shows a bundle.</summary>
    public enum BundleType
    {
        InitialItem,
        Gadget,
        Bag,
        Rifle,
        RifleUpgrade,
        BagUpgrade,
        Vanity,
        Mod,
        Currency,
        Gacha,
        ComboPack,
        Reward,
        LootSafe,
    }
}
