/*
 * Ranks the offers in stock and shows the first in the main tile and those after it in the minor
 * ones. Initialise resets the state, starts the animation and fills the tiles. A click goes
 * through Answer, which notes whether the player wants the store and starts the way out.
 * OnPopupHidden then tells the owner that the popup has closed, and only after that passes on the
 * choice.
 */
using static Heist.Constants;

namespace FE;

/// <summary>Tells the player in the hub of the market's new stock, the best of it first.</summary>
public sealed class BlackmarketRefilledPopup : Component
{
    public Animator _animator = null!;
    public IAPItem _mainItem = null!;
    public Label? _title;
    public Label? _description;
    public Label itemTypeDescription = null!;
    public Image itemTypeIcon = null!;
    public Sprite[] itemTypeSprites = [];
    public IAPItem[] _minorItems = [];
    /// <summary>
    /// The position in this list is the rank, best first. AnyMod and AnyGadget stand for whole
    /// groups, so an entry for a single mod or gadget type would match nothing, because GroupOf
    /// folds those types together.
    /// </summary>
    public ProductType[] _priorities = [ProductType.Rifle, ProductType.Bag, ProductType.Mask, ProductType.AnyMod, ProductType.AnyGadget];

    private Action<bool>? _onShowHidePopup;
    private Action<bool>? _onRequireStore;
    private bool _storeRequired;
    private List<Item> _featuredItems = [];

    public bool IsShowing { get; private set; }

    public void Initialise(Action<bool> onShowHidePopup, Action<bool>? onRequireStore)
    {
        // Clears the last answer, so that closing by DismissPopup alone reports no wish to visit.
        _storeRequired = false;
        _onShowHidePopup = onShowHidePopup;
        _onRequireStore = onRequireStore;
        IsShowing = true;
        _animator.SetTrigger("show");
        GatherFeaturedItems();
        ShowFeaturedItems();
    }

    public void OnClickBackground() => Answer(visit: false);

    public void OnVisitStore() => Answer(visit: true);

    public void DismissPopup()
    {
        IsShowing = false;
        _animator.SetTrigger("hide");
        Director.instance.Live()?.ActivateBackButton(false);
    }

    public void OnHidden() => OnPopupHidden();

    public void OnPopupHidden()
    {
        _onShowHidePopup?.Invoke(false);
        VisitStore();
    }

    public void VisitStore() => _onRequireStore?.Invoke(_storeRequired);

    private static ProductType GroupOf(Commodity commodity) =>
        commodity.productType switch
        {
            ProductType.RifleMod or ProductType.BagMod => ProductType.AnyMod,
            ProductType.SniperGadget or ProductType.ThiefGadget => ProductType.AnyGadget,
            var other => other,
        };

    private void Answer(bool visit)
    {
        // Ignores clicks during the way out, so the first answer stands.
        if (!IsShowing)
            return;
        _storeRequired = visit;
        DismissPopup();
    }

    /// <summary>
    /// Sorts by place in _priorities, then by rarity for gadgets or quality for the rest, highest
    /// first. With the default list a rifle of quality 1 comes before a bag of quality 3, and that
    /// bag before one of quality 1. Bundles, unknown ids and sold-out offers are dropped. IndexOf
    /// gives -1 for a group not listed, which would sort first, so it is replaced by the largest
    /// number.
    /// </summary>
    private void GatherFeaturedItems() =>
        _featuredItems = [
            .. from offer in PlayerProfile.instance.GreyMarketItems.Values
            let commodity = offer.IsBundle ? null : FetchCommodity(offer.OfferID)
            where commodity != null && offer.Available > 0
            let place = Array.IndexOf(_priorities, GroupOf(commodity))
            orderby place < 0 ? int.MaxValue : place, commodity is GadgetData ? (int)commodity.rarity : (int)commodity.quality descending
            select new Item(commodity, offer.Available),
        ];

    private void ShowFeaturedItems()
    {
        // All tiles go off first, because the Zip below reaches only as many as there are items
        // left to show.
        foreach (IAPItem tile in _minorItems)
            tile.Object.Active = false;
        if (_featuredItems.Count == 0)
        {
            Debug.LogError("Trying to setup black market refilled popup, but no featured items available");
            return;
        }
        ShowMainItem(_featuredItems[0]._commodity, _featuredItems[0]._numAvailable);
        foreach ((IAPItem tile, Item item) in _minorItems.Zip(_featuredItems.Skip(1)))
        {
            tile.Object.Active = true;
            tile.Configure(item._commodity, item._numAvailable);
        }
    }

    private void ShowMainItem(Commodity commodity, int available)
    {
        _mainItem.Configure(commodity, available);
        _title.Live()?.Text = commodity.name;
        _description.Live()?.Text = commodity.description;
        // The numbers are places in itemTypeSprites, in the same order that GetItemTypeSpriteIndex
        // uses: gadget, mask, bag, rifle. Null means no icon.
        int? sprite = commodity switch
        {
            GadgetData => 0,
            ThiefMask { Boost: not ThiefMask.BoostFlags.None } => 1,
            UpgradableBag => 2,
            UpgradableRifle => 3,
            _ => null,
        };
        itemTypeIcon.Object.Active = sprite != null;
        // With no sprite the icon is already hidden, and 0 merely keeps the index valid; the array
        // must not be empty.
        itemTypeIcon.Sprite = itemTypeSprites[sprite ?? 0];
        itemTypeDescription.Text = GreyMarket.ShowItemTypeBanner(commodity) ? GreyMarket.GetShortCommodityDescription(commodity) : "";
    }

    private readonly record struct Item(Commodity _commodity, int _numAvailable);
}
