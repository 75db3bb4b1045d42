/*
 * Sells goods back in two steps: AttemptSellSelected remembers what is offered and asks, and
 * OnConfirmSale sends the order. The remembered sale lasts only as long as the question, and the
 * back button refuses it while _attemptingSale is set. The answer redraws the contents only when
 * EndOrder finds that the screen still waits for it.
 */
namespace FE;

public abstract partial class StoreScreen
{
    private bool _attemptingSale;
    private Constants.Commodity? _sellingCommodity;
    private int _sellingQuantity;
    private int _confirmModal;

    /// <summary>Names the price and asks.</summary>
    public void AttemptSellSelected(Constants.Commodity? commodity, int quantity)
    {
        if (commodity == null || !MayOrder())
            return;
        _attemptingSale = true;
        _sellingCommodity = commodity;
        _sellingQuantity = quantity;
        Core.instance.DismissSmallModal(ref _confirmModal);
        Core.instance.ShowSmallModal(
            ref _confirmModal,
            new ModalParams(
                ModalType.Message,
                ModalFeature.Yes | ModalFeature.No | ModalFeature.CashValue,
                TextHelper.GetStoreText("CONFIRM_SALE_TITLE"),
                TextHelper.FormatStoreText("CONFIRM_SALE_MESSAGE", commodity.name),
                Constants.ComputeResalePrice(commodity, quantity),
                OnConfirmSale,
                OnRefuseSale
            )
        );
    }

    public void OnConfirmSale()
    {
        (Constants.Commodity? commodity, int quantity) = (_sellingCommodity, _sellingQuantity);
        // Clears the fields, which is why they are copied first, and closes the question. A second
        // confirmation then finds no commodity and sells nothing.
        OnRefuseSale();
        if (commodity == null)
            return;
        BeginOrder();
        PlayerProfile.instance.SellItem(commodity.productID, quantity, _ =>
        {
            if (EndOrder())
                UpdateContents();
        });
    }

    public void OnRefuseSale()
    {
        _attemptingSale = false;
        _sellingCommodity = null;
        _sellingQuantity = 0;
        Core.instance.DismissSmallModal(ref _confirmModal);
    }
}
