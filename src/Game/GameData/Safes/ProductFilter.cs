namespace Heist;

public static partial class Constants
{
    /// <summary>The quality or rarity that a rule of a safe is held to.</summary>
    public enum ProductFilter
    {
        All,
        Bronze,
        Silver,
        Gold,
        Common,
        Rare,
        Epic,
        Product,
    }
}
