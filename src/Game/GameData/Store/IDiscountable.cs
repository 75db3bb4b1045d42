namespace Heist;

public static partial class Constants
{
    /// <summary>Something with a price that may be cut.</summary>
    public interface IDiscountable
    {
        int ComputePurchaseCost(int quantity, bool includeDiscount);

        /// <summary>In percent.</summary>
        float Discount { get; }
    }
}
