/*
 * Names the kind, and where it is known the quality, of the products that one display line counts.
 */
namespace Heist;

public enum ProductDisplayType
{
    AnyToken,
    EpicToken,
    RareToken,
    AnyMask,
    GoldMask,
    SilverMask,
    AnyModOrMask,
    GoldModOrMask,
    SilverModOrMask,
    AnyMod,
    GoldMod,
    SilverMod,
    Gold,
    Cash,
}
