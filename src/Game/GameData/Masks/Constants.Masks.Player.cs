/*
 * Answers what the current player owns or has yet to see among a collection's masks.
 */
namespace Heist;

public static partial class Constants
{
    public sealed partial class MaskCollection
    {
        /// <summary>
        /// A mask counts as new only with a recorded 0; one without an entry defaults to 1, as
        /// seen.
        /// </summary>
        public bool ContainsNewItem() =>
            PlayerProfile.instance.Live()?.GadgetsSeen is { } seen && masks.Exists(mask => seen.GetValueOrDefault(mask.productID, 1) == 0);

        /// <summary>
        /// Adds up quantities, so three of one mask count as 3.
        /// </summary>
        public int CountOwnedMasks() => masks.Sum(mask => PlayerProfile.instance.GetAvailableItems(mask));
    }
}
