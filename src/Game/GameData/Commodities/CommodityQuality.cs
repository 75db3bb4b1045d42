/*
 * Grades commodities in rising order, from Bronze at 0 to Diamond at 4.
 */
namespace Heist;

public static partial class Constants
{
    public enum CommodityQuality
    {
        Bronze,
        Silver,
        Gold,
        Platinum,
        Diamond,
    }
}
