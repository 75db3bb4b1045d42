/*
 * Builds the bundle catalogue from table records, where several records with the same bundle_id
 * add up to one bundle and each can fill in a commodity's quantity or level. ReadRecord sends each
 * cell to the method for its column, or to Columns for the bundle's own properties. Cells act on
 * the bundle and commodity chosen so far, so bundle_id must stand before the other columns, and
 * product_id before quantity and level.
 */
namespace Heist;

/// <summary>Reads the bundles, one record a content. The current commodity carries on from record to record.</summary>
internal sealed class BundleReader(Dictionary<string, Constants.ProductBundle> bundles, Dictionary<string, Constants.ProductBundle> known)
{
    private Constants.ProductBundle? bundle;
    private Constants.Commodity? commodity;

    public void ReadRecord(ParseCsv csv)
    {
        bundle = null;
        csv.ReadAll(column =>
        {
            TableCursor.Column = column;
            if (column == "bundle_id")
                ChooseBundle(Constants.ReadText(csv));
            else if (bundle == null)
                csv.Skip();
            else if (column == "product_id")
                ChooseCommodity(Constants.ReadText(csv));
            else if (column is "quantity" or "level")
                SetContent(bundle, column, Constants.ReadInt(csv));
            else
                Columns.Of(typeof(Constants.ProductBundle)).ReadCell(bundle, column, csv);
        });
    }

    private void ChooseBundle(string id)
    {
        if (id.Length == 0 || bundles.TryGetValue(id, out bundle))
            return;
        // An object from the earlier catalogue is used again, so references to it stay good; its
        // contents are cleared because the records fill them anew.
        bundles[id] = bundle = known.GetValueOrDefault(id) ?? new Constants.ProductBundle(id);
        bundle.contents.Clear();
        commodity = null;
    }

    private void ChooseCommodity(string id)
    {
        // An unknown id leaves the commodity null, and SetContent then drops the numbers until a
        // known one is chosen. An empty id keeps the current commodity.
        if (id.Length > 0 && (commodity = Constants.FetchCommodity(id)) is null)
            Debug.LogErrorf("Failed to retrieve commodity: '{0}'", id);
    }

    private void SetContent(Constants.ProductBundle target, string column, int number)
    {
        if (commodity is null)
            return;
        Constants.BundleContents entry = target.contents.GetValueOrDefault(commodity);
        target.contents[commodity] = column == "quantity" ? entry with { quantity = number } : entry with { level = number };
    }
}
