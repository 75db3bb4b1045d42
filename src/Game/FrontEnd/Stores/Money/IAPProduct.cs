/*
 * Fills a tile with one gold pack and lays out the bundle that comes with it. Configure sets the
 * pack's own labels, clears the last bonus and builds the new one: cash is added up into a single
 * tile, masks, bags and rifles go to tiles of their own, and the rest become copies of a template.
 * Clicks are passed to the two callbacks given to Configure, with the tile itself as the argument.
 * _cashRoot is the featured place, and whether it is active tells TileForPrime if that place is
 * taken.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The tile of one pack of gold, with what comes with it.</summary>
public sealed class IAPProduct : Component
{
    /// <summary>The end of the id of the pack that it stands for.</summary>
    public string _productIdentifier = "";
    public Label _realWorldPriceLabel = null!;
    public Label _goldQuantity = null!;
    public Label _description = null!;
    public Image _productImage = null!;
    public SceneObject _bonusBundleRoot = null!;
    public SceneObject _bonusItemLayout = null!;
    public SceneObject _cashRoot = null!;
    public Button _buyButton = null!;
    public IAPItem? _maskItem;
    public IAPItem? _rifleItem;
    public IAPItem? _bagItem;
    public IAPItem? _cashListedItem;
    public IAPItem? _featuredMaskItem;
    public IAPItem? _featuredRifleItem;
    public IAPItem? _featuredBagItem;
    public IAPItem _itemTemplate = null!;
    public IAPItem _cashTemplate = null!;
    public SceneObject _popularLabel = null!;
    public SceneObject _effectOrigin = null!;
    public bool _featureCash;

    private Action<IAPProduct>? _onProductDescribe;
    private Action<IAPProduct>? _onProductBuy;
    private PlayerProfile.BundleMapping? _bundleMapping;

    public CurrencySKU? SKU { get; private set; }

    public bool Popular { get; private set; }

    public bool EnableBuyButton
    {
        set => _buyButton.Interactable = value;
    }

    public void Configure(CurrencySKU sku, bool isPopular, Action<IAPProduct>? onProductDescribe, Action<IAPProduct>? onProductBuy)
    {
        SKU = sku;
        Popular = isPopular;
        // Either callback may be null, and its click then does nothing; the store's details popup
        // passes no describe callback.
        _onProductDescribe = onProductDescribe;
        _onProductBuy = onProductBuy;
        Object.Active = true;
        _popularLabel.Active = isPopular;
        _description.Text = sku.description;
        _productImage.ShowSprite(sku.iconName);
        _goldQuantity.Text = FormatCurrency(sku.amount);
        _realWorldPriceLabel.Text = sku.price;
        // Must come before ShowBonus, which only adds to what is there and may return early;
        // otherwise the former pack's bonus would stay on the tile.
        ClearBonus();
        ShowBonus(sku.bonusBundleID);
    }

    public void OnClickDescribe() => _onProductDescribe?.Invoke(this);

    public void OnClickBuy() => _onProductBuy?.Invoke(this);

    /// <summary>
    /// The types that TileForPrime finds a tile for. Whatever is neither one of these nor cash is
    /// copied into the bonus layout.
    /// </summary>
    private static bool IsPrime(Commodity item) => item.productType is ProductType.Mask or ProductType.Bag or ProductType.Rifle;

    private void ClearBonus()
    {
        _bundleMapping = null;
        // The featured tiles are not in this list because only copies of them are shown, and those
        // go with the children of _cashRoot.
        foreach (IAPItem? tile in (ReadOnlySpan<IAPItem?>)[_maskItem, _rifleItem, _bagItem, _cashListedItem])
            tile.Live()?.Object.Active = false;
        _bonusItemLayout.DestroyChildren();
        _cashRoot.DestroyChildren();
        _cashRoot.Active = _bonusBundleRoot.Active = _bonusItemLayout.Active = false;
    }

    private void ShowBonus(string? bundleID)
    {
        // Set before the contents are read, since Mapped looks products up in it.
        _bundleMapping = PlayerProfile.instance.FindIAPOffer(bundleID);
        if (string.IsNullOrEmpty(bundleID))
            return;
        if (FetchBundle(bundleID) is not { } bundle)
        {
            Debug.LogErrorf("Could not find bundle: {0}", bundleID);
            return;
        }
        _bonusBundleRoot.Active = true;
        (Commodity Item, int Count)[] contents = [.. bundle.contents.Select(entry => (Mapped(entry.Key), entry.Value.quantity))];
        ShowCash(contents.Where(entry => entry.Item.productType == ProductType.Cash));
        foreach ((Commodity item, int count) in contents.Where(entry => IsPrime(entry.Item)))
            TileForPrime(item.productType).Live()?.Configure(item, count);
        foreach ((Commodity item, int count) in contents.Where(entry => !IsPrime(entry.Item) && entry.Item.productType != ProductType.Cash))
            CopyInto(_bonusItemLayout, _itemTemplate).Configure(item, count);
    }

    /// <summary>
    /// Swaps an item for the one the offer's mapping names. The item itself stays if there is no
    /// mapping, no entry for its id, or no commodity with the mapped id.
    /// </summary>
    private Commodity Mapped(Commodity item) =>
        _bundleMapping?.MappedPIDs.GetValueOrDefault(item.productID) is { } other ? FetchCommodity(other) ?? item : item;

    private void ShowCash(IEnumerable<(Commodity Item, int Count)> cash)
    {
        (int total, CurrencySKU? last) = (0, null);
        // Adds count times amount for each pack: two packs of 500 and one of 1000 give 2000.
        // Anything that is not a CurrencySKU is logged and left out.
        foreach ((Commodity item, int count) in cash)
        {
            if (item is CurrencySKU pack)
                (total, last) = (total + count * pack.amount, pack);
            else
                Debug.LogErrorf("Cash commodity '{0}' is not a currency sku", item.productID);
        }
        if (total == 0 || (_featureCash ? CopyInto(_cashRoot, _cashTemplate) : _cashListedItem).Live() is not { } tile)
            return;
        tile.Object.Active = true;
        // The last pack lends the tile its looks. Its quantity is then replaced by the total, so
        // ShowQuantity has to follow Configure. A total other than zero means that a pack was
        // found, so last is set here.
        tile.Configure(last!, 1);
        tile.ShowQuantity(FormatCurrency(total));
    }

    private IAPItem? TileForPrime(ProductType type)
    {
        (IAPItem? featured, IAPItem? plain) = type switch
        {
            ProductType.Bag => (_featuredBagItem, _bagItem.Live() ?? _maskItem),
            ProductType.Rifle => (_featuredRifleItem, _rifleItem.Live() ?? _maskItem),
            _ => (_featuredMaskItem, _maskItem),
        };
        // The first prime item takes the featured place if cash is not meant for it. CopyInto
        // activates _cashRoot, so the next one fails this test: of a mask and a rifle, in that
        // order, the mask is featured and the rifle gets its plain tile.
        if (!_featureCash && !_cashRoot.Active && (featured.Live() ?? plain).Live() is { } template)
            return CopyInto(_cashRoot, template);
        plain.Live()?.Object.Active = true;
        return plain;
    }

    private static IAPItem CopyInto(SceneObject holder, IAPItem template)
    {
        holder.Active = true;
        return template.CopyUnder(holder);
    }
}
