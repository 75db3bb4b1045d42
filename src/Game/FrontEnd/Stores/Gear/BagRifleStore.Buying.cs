using static Heist.Constants;

namespace FE;

// Buying gear, and one more place for a mod on gear that is held.
public sealed partial class BagRifleStore
{
    public SceneObject buyButtonRoot = null!;
    public SceneObject upgradeButtonRoot = null!;
    public Label buyButtonCost = null!;
    public Label oldPrice = null!;
    public SceneObject unlocksAtRoot = null!;
    public Label unlocksAtLevel = null!;

    private int shownPrice;

    /// <summary>The bundle that opens the selected gear's next place; none when all are open or the gear is not held.</summary>
    public ProductBundle? nextUpgrade { get; private set; }

    /// <summary>Gear or a place has been paid for.</summary>
    public EventList Purchased { get; } = new();

    public static bool IsPurchasable(GearCell row) => row.productBundle is { } bundle && IsPurchasable(bundle);

    public static string PriceText(ProductBundle bundle, int price) => PriceTags.Of(bundle.paymentModel, price);

    /// <summary>What the server would take for it now.</summary>
    public int PriceOf(ProductBundle bundle) => bundle.PriceNow(currentSale);

    public bool CanAfford(ProductBundle bundle) => HasSufficientFundsFor(bundle, PurchaseType.Default, currentSale);

    public void AttemptPurchase()
    {
        if (_attemptingDirectPurchase || selectedGear == null)
            return;

        // A film that he has skipped would still ask to be seen again.
        StopWatching();
        if (selectedItem != null)
        {
            if (modMode)
                UpgradeSelected();
            else
                ToggleModMode(true, false);
        }
        else if (IsPurchasable(selectedGear))
        {
            ProductBundle bundle = selectedGear.productBundle!;
            if (isSaleActive || !_advertisingAvailable || !WouldFilmSave(bundle))
                Buy(bundle);
            else
                OfferVideoBefore(bundle);
        }
    }

    protected override void DirectPurchaseCompleted(string? error, ProductBundle? bundle, bool chatNotify)
    {
        base.DirectPurchaseCompleted(error, bundle, chatNotify);
        if (!IsAlive || !_invoked)
            return;

        // He may have looked at other gear since he ordered this.
        if (string.IsNullOrEmpty(error) && !modMode && bundle != null && FindRow(bundle).Live() is { } bought)
            OnCellClick(bought);

        // The refresh comes first, because it would end the choice of a place that equipping begins.
        UpdateContents();
        if (string.IsNullOrEmpty(error))
        {
            Purchased.Raise();
            EquipSelected();
        }
        else if (error != Cancelled)
        {
            Requests.ShowError(error);
        }
    }

    private static bool IsPurchasable(ProductBundle bundle) =>
        bundle.paymentModel is PaymentModel.Cash or PaymentModel.Gold && player.Level >= bundle.minRank;

    /// <summary>Gear that he does not hold, or a place that he has not opened on gear that he does.</summary>
    private static bool IsStillToBuy(ProductBundle bundle)
    {
        Commodity gear = bundle.contents.Keys.First();
        return gear.GetPlayerInventoryItem() is { amount: > 0 } held
            ? PlacesOf(gear).First + bundle.GetLevel(gear) > held.maxMods
            : bundle.GetLevel(gear) == 0 && IsPurchasable(bundle);
    }

    private void Buy(ProductBundle bundle)
    {
        if (!_attemptingDirectPurchase && MayOrder())
            AttemptDirectPurchase(bundle, PurchaseType.Default, null);
    }

    private void ShowPrice(GearCell row)
    {
        ProductBundle bundle = row.productBundle!;
        bool isPurchasable = buyButton.Interactable = IsPurchasable(row);
        int price = shownPrice = PriceOf(bundle);
        (buyButtonCost.Text, oldPrice.Text) = (PriceText(bundle, price), PriceText(bundle, bundle.baseCost));
        buyButtonCost.Colour = oldPrice.Colour =
            bundle.paymentModel == PaymentModel.Gold ? definitions._goldTextColour : definitions._cashTextColour;
        oldPrice.Object.Active = saleAmt.Object.Active = isPurchasable && price < bundle.baseCost;
        if (saleAmt.Object.Active)
            TextHelper.FormatStoreText(saleAmt, "SALE_OFF", Maths.RoundToInt(100 - 100f * price / bundle.baseCost));
        unlocksAtRoot.Active = !isPurchasable;
        TextHelper.FormatGeneralText(unlocksAtLevel, "LEVEL_SHORTEST", row.commodity!.minRank);
    }

    /// <summary>A promotion or a sale may begin or end while the gear is looked at.</summary>
    private void KeepPrice()
    {
        if (buyButtonRoot.Active && selectedGear.Live() is { } row && PriceOf(row.productBundle!) != shownPrice)
            ShowPrice(row);
    }

    private void UpgradeSelected()
    {
        if (GetSelectedUpgrade() is { } upgrade)
            Buy(upgrade);
        else
            Debug.LogError("MISSING UPGRADE!");
    }

    private ProductBundle? GetSelectedUpgrade()
    {
        if (selectedItem is not { commodity: var gear } item)
            return null;
        (int first, int most) = PlacesOf(gear);
        int next = item.maxMods + 1;
        if (next > most)
            return null;

        List<ProductBundle> candidates = FindExclusiveBundles(bagMode ? BundleType.BagUpgrade : BundleType.RifleUpgrade, gear);
        if (candidates.Count == 0)
            Debug.LogErrorf("MISSING UPGRADE PRODUCT FOR: {0}", gear.productID);
        return candidates.Find(bundle => first + bundle.GetLevel(gear) == next);
    }
}
