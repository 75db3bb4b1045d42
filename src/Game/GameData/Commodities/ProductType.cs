namespace Heist;

public static partial class Constants
{
    /// <summary>The kinds of commodity. The "Any" kinds, Gacha and Tags stand only in rules and requests.</summary>
    public enum ProductType
    {
        AnyGadget,
        SniperGadget,
        ThiefGadget,
        Bag,
        Rifle,
        RifleMod,
        BagMod,
        Mask,
        Avatar,
        Gold,
        Cash,
        Gacha,
        Title,
        Misc,
        LootSafe,
        AnyMod,
        Tags,
    }
}
