namespace Heist;

public static partial class Constants
{
    /// <summary>Every commodity by its product id; of a gadget, its level 0.</summary>
    public static Dictionary<string, Commodity> Commodities { get; private set; } = [];

    public static void LinkCommodities()
    {
        IEnumerable<Commodity>[] sources =
        [
            Thief.gadgets.Values,
            Sniper.gadgets.Values,
            Sniper.rifles.Values,
            Sniper.rifleMods.Values,
            Thief.bags.Values,
            Thief.bagMods.Values,
            ThiefMaskList,
            ThiefAvatarList,
            Currencies.GoldSKUs,
            Currencies.CashSKUs,
            Currencies.GachaRewards,
            KnownTitles.Values,
            MiscProducts,
            SafeProducts.Values,
            TagProducts,
        ];

        Commodities = [];
        foreach (Commodity commodity in sources.SelectMany(source => source))
        {
            string id = commodity.productID;
            if (string.IsNullOrEmpty(id))
                Debug.LogErrorf("'{0}'' has no product ID", id);
            else if (!Commodities.TryAdd(id, commodity))
                Debug.LogErrorf("{0} has a duplicated ID (cf {1})", id, Commodities[id].productID);
        }
    }

    /// <summary>The commodity of a product id, or the gadget that the id is an alias of; null when the catalogue has neither.</summary>
    public static Commodity? FetchCommodity(string? productId)
    {
        if (!string.IsNullOrEmpty(productId))
            return Commodities.GetValueOrDefault(productId) ?? _gadgetAliases.GetValueOrDefault(productId);

        Debug.LogError("FetchCommodity: product ID should not be null or empty");
        return null;
    }

    /// <summary>Reads a table into the objects that are already known by its product ids, so that inventories keep their references.</summary>
    public static void UpdateCommodities<T>(string csvFile, Dictionary<string, T> cached)
        where T : Commodity, ConstantsDef, new()
    {
        // A record says whose it is only once it has been read: the first pass finds the owners, the second hands them their records.
        Dictionary<int, T> owners = [];
        ReadTable(csvFile, csv =>
        {
            var row = new T();
            row.Load(csv);
            if (row.productID != null && !cached.TryAdd(row.productID, row))
                owners[TableCursor.Record] = cached[row.productID];
        });

        if (owners.Count == 0)
            return;

        ReadTable(csvFile, csv =>
        {
            if (owners.TryGetValue(TableCursor.Record, out T? owner))
                owner.Load(csv);
            else
                csv.ReadAll(_ => csv.Skip());
        });
    }

    public static UpgradableBag? FindThiefBag(string? name) => FetchCommodity(name) as UpgradableBag;

    public static BagMod? FindBagMod(string? name) => FetchCommodity(name) as BagMod;

    public static UpgradableRifle? FindSniperRifle(string? name) => FetchCommodity(name) as UpgradableRifle;

    public static RifleMod? FindRifleMod(string? name) => FetchCommodity(name) as RifleMod;

    /// <summary>What opens up above the old level and up to the new one, gadgets apart.</summary>
    public static List<Commodity> FindUnlockCommodities(int oldLevel, int newLevel) =>
        [
            .. Commodities.Values.Where(commodity =>
                commodity.productType is not (ProductType.SniperGadget or ProductType.ThiefGadget)
                && commodity.minRank > oldLevel
                && commodity.minRank <= newLevel
            ),
        ];

    public static List<Commodity> FindUnlockedGear(int oldLevel, int newLevel) =>
        FindUnlockCommodities(oldLevel, newLevel).FindAll(commodity => commodity.productType is ProductType.Bag or ProductType.Rifle);
}
