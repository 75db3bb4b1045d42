/*
 * Offers the marks of seen items to the whole game through one shared database, which is opened in
 * the persistent folder on first use. Questions go straight to it; changes go to it and are then
 * logged if LogFlags asks for that. A change reaches the disk only through SaveToDisk or one of
 * the methods that end with it.
 */
namespace CorvaneVantorSDK;

/// <summary>What the player has been shown on this device, so that the game can tell when something new waits.</summary>
public static class VantorSeenItems
{
    public const string LogColor = "#FF9900";

    /// <summary>
    /// Null before the first use and again after shutdown. The next use then reads the file anew,
    /// so marks that were not saved by then are gone.
    /// </summary>
    private static VantorSeenItemDatabase? _database;

    static VantorSeenItems() => World.ShuttingDown += () => (_database, LogFlags) = (null, default);

    public static VantorSeenItemsLogFlags LogFlags { get; set; }

    private static VantorSeenItemDatabase Database => _database ??= new(Path.Combine(Folders.Persistent, "VantorSeenItemDatabase.idb"));

    public static bool HasBeenSeen(string type, string item) => Database.HasBeenSeen(type, item);

    public static bool HaveAllBeenSeen<T>(string type, IEnumerable<T> items, Func<T, string> getItemKey) =>
        Database.HaveAllBeenSeen(type, items, getItemKey);

    /// <summary>
    /// Gives false until a first campaign has been marked, even when there are no entries to ask
    /// about. Entries without an id share one mark.
    /// </summary>
    public static bool HaveAllShowcaseCampaignsBeenSeen(IEnumerable<VantorCampaignShowcaseData> entries) =>
        HaveAllBeenSeen(VantorSeenItemTypes.CampaignShowcaseData, entries, VantorSeenItemTypes.GetCampaignShowcaseDataKey);

    public static void SetSeenWithoutSavingToDisk(string type, string item, bool seen = true)
    {
        Database.SetSeenWithoutSavingToDisk(type, item, seen);
        LogIf(
            seen ? VantorSeenItemsLogFlags.SetSeen : VantorSeenItemsLogFlags.SetNotSeen,
            $"Set {type} {item} {(seen ? "seen" : "not seen")}."
        );
    }

    public static void SetSeenAndSaveToDisk(string type, string item, bool seen = true)
    {
        // Calls the two methods of this class rather than the database's combined one, so that the
        // mark and the save each get their line in the log.
        SetSeenWithoutSavingToDisk(type, item, seen);
        SaveToDisk();
    }

    public static void SaveToDisk()
    {
        Database.SaveToDisk();
        LogIf(VantorSeenItemsLogFlags.SaveToDisk, "Saved to disk.");
    }

    public static void ClearWithoutSavingToDisk()
    {
        Database.ClearWithoutSavingToDisk();
        LogIf(VantorSeenItemsLogFlags.Clear, "Cleared.");
    }

    /// <summary>
    /// Leaves a file with an empty object rather than no file.
    /// </summary>
    public static void ClearAndSaveToDisk()
    {
        ClearWithoutSavingToDisk();
        SaveToDisk();
    }

    private static void LogIf(VantorSeenItemsLogFlags flag, string line) =>
        LogUtils.ConditionalLog(LogFlags, flag, LogColor, nameof(VantorSeenItems), line);
}
