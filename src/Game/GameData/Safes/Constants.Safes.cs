/*
 * Loads the tables of safes and finds which safe belongs to a rank. The rank index picks a bucket,
 * a category and an ID pick a scaling, and the scaling's BucketMap gives the product ID for that
 * bucket, which is then looked up. LoadSafeProducts has to run before these lookups find anything;
 * loot safes and progression safes have loaders of their own. The countdowns take the current time
 * as an argument and need no player profile.
 */
using System.Diagnostics.CodeAnalysis;

namespace Heist;

public static partial class Constants
{
    public static Dictionary<string, SafeProduct> SafeProducts { get; private set; } = [];
    public static List<SafeBucket> SafeBuckets { get; private set; } = [];
    public static Dictionary<SafeScalingCategory, List<SafeScaling>> SafeScalings { get; private set; } = [];
    public static List<LootSafeDef> lootSafes { get; set; } = [];
    public static List<ProgressionSafeDef> progressionSafes { get; private set; } = [];

    public static void LoadSafeProducts()
    {
        SafeProducts = [];
        // One reader serves the whole table, because it carries the current rule from one record
        // to the next.
        ReadTable("purchased_safes_client", new SafeReader(SafeProducts).ReadRecord);
        // FindSafeBucketIndex takes the last bucket that fits, which is the highest only while the
        // list rises by MinScore.
        SafeBuckets = [.. LoadList<SafeBucket>("safe_buckets").OrderBy(bucket => bucket.MinScore)];
        SafeScalings = Group(LoadList<SafeScaling>("safe_scaling"), scaling => scaling.Category);
    }

    public static List<SafeScaling> GetSafeScalings(SafeScalingCategory category) => SafeScalings.GetValueOrDefault(category) ?? [];

    /// <summary>
    /// With MinScore 0, 10 and 20, rank index 15 gives 1. A rank below the first bucket finds -1
    /// and is raised to 0, the lowest bucket. An empty list gives 0 too, so the index is looked up
    /// with ElementAtOrDefault.
    /// </summary>
    public static int FindSafeBucketIndex(int rankIndex) => Math.Max(0, SafeBuckets.FindLastIndex(bucket => bucket.MinScore <= rankIndex));

    public static SafeBucket? FindSafeBucket(int rankIndex) => SafeBuckets.ElementAtOrDefault(FindSafeBucketIndex(rankIndex));

    public static SafeProduct? FindSafeProductByRankIndex(SafeScalingCategory category, int scalingIndex, int rankIndex) =>
        FindSafeProductByBucketIndex(category, scalingIndex, FindSafeBucketIndex(rankIndex));

    public static SafeProduct? FindSafeProductByBucketIndex(SafeScalingCategory category, int scalingIndex, int bucketIndex) =>
        FindScaling(category, scalingIndex) is { } scaling && ProductOfBucket(scaling, bucketIndex) is { } id
            ? SafeProducts.GetValueOrDefault(id)
            : null;

    public static bool FindLootSafe(int id, [NotNullWhen(true)] out LootSafeDef? safe) =>
        (safe = lootSafes.Find(row => row.id == id)) != null;

    public static bool FindProgressionSafe(GoalType goalType, out ProgressionSafeDef safe) =>
        TryFind(progressionSafes, row => row.goalType == goalType, out safe);

    /// <summary>What the black market always has for a player of this rank, without the safes that hold only money for him.</summary>
    /// <param name="rankIndex">His rank.</param>
    /// <param name="wanted">The tokens that he lacks of a gadget.</param>
    public static IEnumerable<ProductBundle> GetSafesForSale(int rankIndex, Func<GadgetData, int> wanted) =>
        GetSafeScalings(SafeScalingCategory.Purchaseable)
            .Select(row => FetchBundle(row.BucketMap.GetValueOrDefault(FindSafeBucket(rankIndex)?.ID ?? "")))
            .OfType<ProductBundle>()
            .Where(bundle => bundle.FindFirstCommodity<SafeProduct>()?.HoldsMoreThanMoney(wanted) != false);

    /// <summary>Until the next daily case; 0 or less when it is ready.</summary>
    public static double DailyCaseTimeLeftMs(long lastOpened, long now)
    {
        double pause = (double)GameGlobals.dailyCaseCooldownHours * TimeSpan.MillisecondsPerHour;
        return Countdown.Left(lastOpened + pause - now, pause);
    }

    /// <summary>The safe opens once a day, and the day turns at the reset hour in UTC.</summary>
    public static double ProgressionChestCoolDownTimeLeftMs(long lastOpened, DateTime now)
    {
        DateTime opened = TimeHelper.MillisecondsSinceEpochToUTCTime(lastOpened);
        DateTime reset = opened.Date.AddHours(GameGlobals.progressionSafeResetTimeHour);
        // With a reset hour of 8, a safe opened at 07:00 is due at 08:00 the same day, and one
        // opened at 09:00 at 08:00 the next day.
        if (opened > reset)
            reset = reset.AddDays(1);
        return Math.Max(0, Countdown.Left((reset - now).TotalMilliseconds, TimeSpan.MillisecondsPerDay));
    }

    private static SafeScaling? FindScaling(SafeScalingCategory category, int id) => GetSafeScalings(category).Find(row => row.ID == id);

    /// <summary>
    /// The index counts places in the sorted SafeBuckets, not the Index column of a row. The result
    /// is null when there is no such bucket or the scaling names no product for it.
    /// </summary>
    private static string? ProductOfBucket(SafeScaling scaling, int bucketIndex) =>
        SafeBuckets.ElementAtOrDefault(bucketIndex) is { } bucket ? scaling.BucketMap.GetValueOrDefault(bucket.ID) : null;

    private static void LoadLootSafe() => lootSafes = LoadList<LootSafeDef>("lootsafes");

    private static void LoadProgressionSafe() => progressionSafes = LoadValues<ProgressionSafeDef>("progressionsafe");
}
