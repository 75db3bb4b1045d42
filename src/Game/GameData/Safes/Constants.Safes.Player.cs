/*
 * Answers questions about safes for the current player by feeding his profile into the general
 * lookups and countdowns of Constants. For the progression safe, his goal type picks the
 * ProgressionSafeDef, its scaling ID picks the scaling, and the bucket of his rank picks the
 * product. Results are worked out afresh on each call.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>The seconds until the next of the player's loot safes can be opened; 0 when none is on its way.</summary>
    public static int GetClosestLootsafeOpeningTimeSec(bool excludeWaiting)
    {
        IEnumerable<double> times = PlayerProfile
            .instance.lootSafeSlotIndices.Take(GameGlobals.maxLootSafes)
            .Where(slot => slot is { isEmpty: false, canBeOpened: false } && !(excludeWaiting && slot.isWaiting))
            .Select(slot => slot.remainingTime);
        // DefaultIfEmpty supplies the 0 that Min needs for an empty sequence. The division turns
        // milliseconds into seconds and the cast drops the fraction: 59,999 gives 59, and a timer
        // with 999 left gives 0 as well.
        return (int)(times.DefaultIfEmpty().Min() / 1000);
    }

    /// <summary>The tokens that the player lacks to bring a gadget to its last level.</summary>
    public static int GetTokensWanted(GadgetData gadget) =>
        gadget.GetPlayerInventoryItem() is { } item
            ? GetTokensWanted(gadget, item.totalConsumed, item.amount)
            : GetTokensWanted(gadget, 0, 0);

    public static ProgressionSafeDef GetCurrentProgressionSafeDef()
    {
        FindProgressionSafe((GoalType)PlayerProfile.instance.progressionSafeGoalType, out ProgressionSafeDef safe);
        return safe;
    }

    public static SafeProduct? GetProgressionSafeProduct(int bucketIndex)
    {
        if (FindScaling(SafeScalingCategory.Progression, GetCurrentProgressionSafeDef().scalingID) is not { } scaling)
            return null;
        if (ProductOfBucket(scaling, bucketIndex) is { } id)
            return SafeProducts.GetValueOrDefault(id);

        // Only a bucket without a product is logged; a missing scaling, or an ID that SafeProducts
        // does not know, gives null in silence.
        Debug.LogErrorf("Safe scaling {0} has no product for bucket {1}", scaling.ID, bucketIndex);
        return null;
    }

    public static SafeProduct? GetCurrentProgressionSafeProduct() =>
        GetProgressionSafeProduct(FindSafeBucketIndex(PlayerProfile.instance.RankIndex));

    public static double ProgressionChestCoolDownTimeLeftMs() =>
        ProgressionChestCoolDownTimeLeftMs(PlayerProfile.instance.progressionSafelastOpened, TimeHelper.nowDT);

    public static bool IsProgressionSafeCoolingDown() => ProgressionChestCoolDownTimeLeftMs() > 0;

    public partial struct ProgressionSafeDef
    {
        public readonly bool IsReadytoOpen() => !IsProgressionSafeCoolingDown() && PlayerProfile.instance.progressionSafePoints >= goal;
    }
}
