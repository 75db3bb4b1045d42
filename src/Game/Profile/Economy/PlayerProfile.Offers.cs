/*
 * Loads the player's bundle mappings, house adverts, real-money purchases and sales from data
 * sections into lookup tables. A bundle mapping sits in two tables that share one object: by
 * section number, for changes and deletion, and by linked id, for FindIAPOffer. LoadIAPOffer and
 * DeleteIAPOffer must keep the two in step.
 */
namespace Heist;

public sealed partial class PlayerProfile
{
    /// <summary>The name in <see cref="sales"/> of the sale on bags and rifles.</summary>
    public const string BagsNGunsSale = "bagsNguns";

    private readonly Dictionary<int, BundleMapping> _iapBundleByID = [];
    private readonly Dictionary<string, BundleMapping> _iapBundleByPID = [];

    /// <summary>By the time of the purchase, oldest first.</summary>
    public SortedDictionary<long, IAPHistory> IAPHistoryEntries { get; } = [];

    public Dictionary<string, SalesInfo> sales { get; } = [];

    public Dictionary<int, HouseAdDefinition> HouseAds { get; } = [];

    /// <summary>
    /// A null id is looked up as an empty string, which LoadIAPOffer does not admit as a key, so
    /// the result is null.
    /// </summary>
    public BundleMapping? FindIAPOffer(string? bundleID) => _iapBundleByPID.GetValueOrDefault(bundleID ?? "");

    /// <summary>The role for an advert that names none: the one that has fewer.</summary>
    public HouseAdDefinition.Role FindHouseAdRole()
    {
        // One thief advert against two for the sniper gives Thief; a tie gives Sniper.
        return Count(HouseAdDefinition.Role.Thief) < Count(HouseAdDefinition.Role.Sniper)
            ? HouseAdDefinition.Role.Thief
            : HouseAdDefinition.Role.Sniper;

        int Count(HouseAdDefinition.Role role) => HouseAds.Values.Count(ad => ad.role == role);
    }

    private void LoadIAPOffer(DataSection ds, bool isChange)
    {
        // A section that comes during play is announced empty, and filled by the change that follows.
        if (ds.values.Count == 0 || NumberOf(ds) is not { } number)
            return;
        BundleMapping mapping = _iapBundleByID.GetOrAdd(number, _ => new BundleMapping());
        mapping.LinkedIAP = ds.Text("linkid", mapping.LinkedIAP);
        Dictionary<string, string> items = [];
        // The map is replaced only when the section has items, so a change without them keeps the
        // earlier products.
        if (ds.Get("items", items))
            mapping.MappedPIDs = items;

        if (!string.IsNullOrEmpty(mapping.LinkedIAP))
            _iapBundleByPID.TryAdd(mapping.LinkedIAP, mapping);
        else if (!isChange)
            Debug.LogErrorf("bundle mapping {0} has no linkid", ds.id);
    }

    private void DeleteIAPOffer(DataSection ds)
    {
        if (NumberOf(ds) is not { } number || !_iapBundleByID.Remove(number, out BundleMapping? mapping))
            return;
        // Comparing the mapping itself also finds keys from an earlier LinkedIAP, which
        // LoadIAPOffer leaves in the table when the link changes. ToList fixes the set of keys
        // before the removal starts.
        foreach (string link in _iapBundleByPID.Keys.Where(link => link == mapping.LinkedIAP || _iapBundleByPID[link] == mapping).ToList())
            _iapBundleByPID.Remove(link);
    }

    private void OnHouseAdsSectionChange(SectionChange change, DataSection ds)
    {
        // Sections without a number, or with the number 0, are ignored.
        if (ds.type != HouseAdSectionPrefix || NumberOf(ds) is not ({ } id and not 0))
            return;
        if (change == SectionChange.Deleted)
            HouseAds.Remove(id);
        if (change != SectionChange.Modified)
            return;
        var ad = new HouseAdDefinition(id, ds);
        if (ad.isRejected)
            return;
        // Stored before the role is chosen, so that an older advert under the same id no longer
        // counts in FindHouseAdRole. The new one still has the role None and counts for neither
        // side.
        HouseAds[id] = ad;
        if (ad.role == HouseAdDefinition.Role.None)
            ad.role = FindHouseAdRole();
    }

    private void LoadIAPHistory(DataSection ds)
    {
        // An entry is written once; a section whose id is already known is skipped.
        if (IAPHistoryEntries.Values.Any(entry => entry.ID == ds.id))
            return;
        long time = ds.Long("ts");
        IAPHistoryEntries[time] = new IAPHistory(
            ds.Text("rcpt_name"),
            TimeHelper.MillisecondsSinceEpochToLocalTime(time),
            ds.id,
            ds.Text("currency"),
            ds.Float("price"),
            ds.Float("priceGBP")
        );
    }

    private void LoadSales(DataSection ds)
    {
        // Without a percentage in the section, the sale already stored stays as it is.
        if (ds.Get("bagsNgunsAmt", out int percent))
            sales[BagsNGunsSale] = new SalesInfo { saleAmt = percent, saleEnds = ds.Long("bagsNgunsEnds") };
    }
}
