/*
 * Loads masks, avatars and the pages of the mask book, and finds them by id, seed or hash. The
 * dictionaries are updated in place, while the lists and pages are rebuilt from them after each
 * load. LoadMasks must finish before the mask lookups give results.
 */
namespace Heist;

public static partial class Constants
{
    public static readonly Dictionary<string, ThiefMask> ThiefMasks = [];
    public static readonly Dictionary<string, ThiefAvatar> ThiefAvatars = [];

    public static List<ThiefMask> ThiefMaskList { get; private set; } = [];
    public static List<ThiefAvatar> ThiefAvatarList { get; private set; } = [];
    public static Dictionary<string, MaskCollection> MaskCollectionMap { get; private set; } = [];

    /// <summary>The collections in the order of the book.</summary>
    public static List<MaskCollection> MaskCollections { get; private set; } = [];

    /// <summary>
    /// The order is needed: animations are attached to loaded masks, and the collections are built
    /// last.
    /// </summary>
    public static void LoadMasks()
    {
        UpdateCommodities("thief_masks", ThiefMasks);
        ThiefMaskList = [.. ThiefMasks.Values];
        ReadMaskAnimationInfo();
        LoadMaskCollections();
    }

    public static void LoadAvatars()
    {
        UpdateCommodities("thief_avatars", ThiefAvatars);
        ThiefAvatarList = [.. ThiefAvatars.Values];
    }

    public static ThiefMask? FindMask(string? productId) => FindOrLog(ThiefMasks, productId, "Could not find mask id {0}");

    public static ThiefAvatar? FindAvatar(string? productId) => FindOrLog(ThiefAvatars, productId, "Could not find avatar id {0}");

    public static ThiefMask? ChooseRandomMask(ref int seed) =>
        ThiefMaskList.ElementAtOrDefault(PRandom.IntRange(0, ThiefMaskList.Count, ref seed, 0));

    /// <summary>
    /// The same hash gives the same mask while the list is unchanged: -7 with five masks gives
    /// index 2. The cast to long lets Math.Abs take int.MinValue, which would overflow as an int.
    /// </summary>
    public static ThiefMask? ChooseHashedMask(int hash) =>
        ThiefMaskList.Count == 0 ? null : ThiefMaskList[(int)(Math.Abs((long)hash) % ThiefMaskList.Count)];

    /// <summary>
    /// Throws KeyNotFoundException for an unknown id, unlike FindMask, which logs and returns null.
    /// </summary>
    public static MaskCollection FindMaskCollection(string id) => MaskCollectionMap[id];

    public static MaskCollection? FindMaskCollectionFor(ThiefMask mask) => MaskCollections.Find(page => page.masks.Contains(mask));

    private static T? FindOrLog<T>(Dictionary<string, T> products, string? id, string error)
        where T : Commodity
    {
        // A null id becomes "", since a dictionary lookup throws on a null key.
        if (!products.TryGetValue(id ?? "", out T? product))
            Debug.LogErrorf(error, id);
        return product;
    }

    private static void ReadMaskAnimationInfo() => ReadTable("mask_anims", csv =>
        {
            var row = new MaskAnimations();
            row.Load(csv);
            // Points the cursor back at the id column, since the lookup that follows concerns that
            // cell.
            TableCursor.Column = "pid";
            if (row.Mask.Length > 0)
                FindOrLog(ThiefMasks, row.Mask, "Could not find mask {0}")?.SetAnimationNames(row.Taunt, row.Dodge);
        });

    private static void LoadMaskCollections()
    {
        MaskCollectionMap = [];
        ReadTable("mask_collections", new MaskCollectionReader(MaskCollectionMap).ReadRecord);
        // The sort is stable, so pages with equal sequence keep the order of the map.
        MaskCollections = [.. MaskCollectionMap.Values.OrderBy(page => page.sequence)];

        // Numbers run on from 1 across pages: pages of two and three masks get 1 to 2 and 3 to 5.
        // A mask on several pages keeps its last number.
        int stamp = 0;
        foreach (ThiefMask mask in MaskCollections.SelectMany(page => page.masks))
            mask.stampIndex = ++stamp;
    }
}
