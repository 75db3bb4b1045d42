/*
 * Grades commodities from Common, the value Commodity gives unless overridden, to Epic.
 */
namespace Heist;

public static partial class Constants
{
    public enum Rarity
    {
        Common,
        Rare,
        Epic,
    }
}
