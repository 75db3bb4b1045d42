/*
 * Runs the gold store from opening to leaving. ShowStore resets the state and fills the tiles; a
 * tile's click leads to OnProductBuy, directly or through the details popup, and the outcome
 * arrives in OnPurchaseResult. Cancel closes at once, an error closes when it is acknowledged, and
 * success closes after the gold has flown. HideStore only starts the closing, and OnStoreHidden
 * has to follow to deactivate the store and tell the listeners. isBusy keeps a second purchase or
 * the back action from cutting into one under way.
 */
using Ads;
using static Heist.Constants;

namespace FE;

/// <summary>Sells gold through the platform's store. Every attempt, however it ends, closes it.</summary>
public sealed partial class IAPStore : Component
{
    public Label _contextMessage = null!;
    public Group _canvasGroup = null!;
    public Animator _mainAnimator = null!;
    public IAPProduct[] _fixedProducts = [];
    public Animator? _popupAnimator;
    public Group? _popupCanvasGroup;
    public IAPProduct? _popupProduct;
    public SceneObject _freeGoldRoot = null!;
    public SceneObject storeClosed = null!;

    /// <summary>
    /// Gives each purchase a ticket, by which the callback in OnProductBuy tells whether its result
    /// still belongs to the attempt being waited for.
    /// </summary>
    private readonly OrderWait order = new();
    private IAPProduct? _selectedProduct;
    private Action? _onLeaveStore;
    /// <summary>
    /// Kept from one showing to the next until removed, while _onLeaveStore is replaced by each
    /// ShowStore.
    /// </summary>
    private Action? _additionalOnLeaveStore;
    private bool _showingError;
    private bool _abortCallback;

    public bool attemptingPurchase { get; set; }

    public bool isShowing => Object.Active;

    /// <summary>A purchase is under way, and will close the store by itself.</summary>
    public bool isBusy => attemptingPurchase || _playingPresentation || _showingError;

    public bool isDescribing => _popupAnimator.Live()?.GetBool(UiScreen.ShowParam) == true;

    public void ShowStore(string? contextMessage, Action? onLeaveStore)
    {
        (_onLeaveStore, _selectedProduct) = (onLeaveStore, null);
        _showingError = _abortCallback = false;
        EnableBuyButtons(true);
        _contextMessage.Text = contextMessage ?? "";
        _contextMessage.Object.Active = !string.IsNullOrEmpty(contextMessage);
        Object.Active = _canvasGroup.AcceptsInput = true;
        ShowPopup(false);
        _mainAnimator.SetBool(UiScreen.ShowParam, true);
        // Hidden unless an offerwall is ready now; OnNewPlacement can still bring it up later.
        _freeGoldRoot.Active = false;
        if (GameGlobals.OfferwallGoldActive && MoneyCounters.HasOfferwall(PlacementID.OfferWallGoldStore))
            OnNewPlacement();
        UpdateContent();
        storeClosed.Active = GameGlobals.GoldStoreClosed;
    }

    /// <param name="abort">Whoever opened it is not told.</param>
    public void HideStore(bool abort)
    {
        // A store that is not showing is left alone, so its abort flag does not change either.
        // While it is closing it still counts as showing, and the latest call decides the flag.
        if (!isShowing)
            return;
        ShowPopup(false);
        _mainAnimator.SetBool(UiScreen.ShowParam, false);
        UpdateContent();
        _abortCallback = abort;
    }

    /// <summary>
    /// Stops the flight and the counting even if the store was closed halfway. The object is
    /// inactive before the callbacks run, so they already see isShowing as false. An abort silences
    /// _onLeaveStore but not the added listeners.
    /// </summary>
    public void OnStoreHidden()
    {
        StopPresentation();
        MoneyCounters.StopCounting();
        Object.Active = false;
        if (!_abortCallback)
            _onLeaveStore?.Invoke();
        _additionalOnLeaveStore?.Invoke();
    }

    public void AddOnLeaveStoreListener(Action action) => _additionalOnLeaveStore += action;

    public void RemoveOnLeaveStoreListener(Action action) => _additionalOnLeaveStore -= action;

    /// <summary>Closes the details, or else the store.</summary>
    public void OnBack()
    {
        if (isDescribing)
            OnDismissPopup();
        else if (!isBusy)
            Core.instance.HideGoldStore(abort: false);
    }

    public void OnProductDescribe(IAPProduct product)
    {
        if (isBusy)
            return;
        // Remembers the tile in the store, since the popup has a tile of its own that is filled
        // with the same pack.
        _selectedProduct = product;
        _popupProduct.Live()?.Configure(product.SKU!, product.Popular, null, OnBuyViaPopup);
        ShowPopup(true);
    }

    public void OnDismissPopup()
    {
        _selectedProduct = null;
        ShowPopup(false);
    }

    public void OnBuyViaPopup(IAPProduct product)
    {
        // ShowPopup and not OnDismissPopup, which would clear the selection that is about to be
        // bought.
        ShowPopup(false);
        // Buys through the store's tile and not the popup's, so that the gold later starts from
        // that tile's _effectOrigin.
        if (_selectedProduct != null)
            OnProductBuy(_selectedProduct);
    }

    public void OnProductBuy(IAPProduct product)
    {
        // The animator parameter is false from the moment HideStore runs, so nothing can be bought
        // while the store closes, though isShowing is still true.
        if (isBusy || !_mainAnimator.GetBool(UiScreen.ShowParam))
            return;
        _selectedProduct = product;
        // They stay off after the attempt, as each outcome closes the store; ShowStore turns them
        // on again.
        EnableBuyButtons(false);
        Core.instance.ShowCommunicatingModal();
        attemptingPurchase = true;
        // If the wait ends the order by itself, the attempt is treated as cancelled by the user.
        int ticket = order.Begin(() => OnPurchaseResult(userCancelled: true, null));
        PlayerProfile.instance.BuyIAP(product.SKU!, null, (pack, userCancelled, error) =>
        {
            // A result whose ticket no longer counts must not touch the store's state. If it is a
            // success, the player is told about the pack in a separate confirmation; a late cancel
            // or error is dropped.
            if (order.Ends(ticket))
                OnPurchaseResult(userCancelled, error);
            else if (!userCancelled && error == null)
                Core.instance.Live()?.ShowOutOfAppIAPConfirmation(pack.description);
        });
    }

    public void OnAcknowledgeError()
    {
        // Until here the flag keeps isBusy true, so that going back cannot close the store behind
        // the error.
        _showingError = false;
        HideStore(abort: false);
    }

    public void OnClickFreeGold() => MoneyCounters.OpenOfferwall(_freeGoldRoot, PlacementID.OfferWallGoldStore);

    public void OnNewPlacement() => _freeGoldRoot.Active = true;

    protected override void OnStep()
    {
        order.Step();
        if (_playingPresentation)
            UpdatePresentation();
    }

    /// <summary>
    /// Cancelling is checked before the error, so a cancel with an error text shows no message. A
    /// success starts the flight only if the store is still showing.
    /// </summary>
    private void OnPurchaseResult(bool userCancelled, string? error)
    {
        attemptingPurchase = false;
        Core.instance.DismissCommunicatingModal();
        if (userCancelled)
        {
            HideStore(abort: false);
        }
        else if (!string.IsNullOrEmpty(error))
        {
            _showingError = true;
            MoneyCounters.ShowPurchaseError(OnAcknowledgeError);
        }
        else if (isShowing)
        {
            StartPresentation(_selectedProduct!._effectOrigin);
        }
    }

    private void UpdateContent()
    {
        // Stays null when no suffix is set, and then no pack is marked popular.
        CurrencySKU? popular = GameGlobals.goldMostPopularSKU is { } suffix ? Currencies.FindGoldSKUBySuffix(suffix) : null;
        foreach (CurrencySKU pack in Currencies.GoldSKUs.Where(pack => pack.Validated))
        {
            // Tiles hold just the end of a product id, so "pack2" would match "shop.pack2". The
            // first match is taken, and a pack without a tile is skipped.
            IAPProduct? tile = Array.Find(_fixedProducts, each =>
                pack.productID.EndsWith(each._productIdentifier, StringComparison.Ordinal)
            );
            tile.Live()?.Configure(pack, pack == popular, OnProductDescribe, OnProductBuy);
        }
    }

    private void EnableBuyButtons(bool enable)
    {
        foreach (IAPProduct tile in _fixedProducts)
            tile.EnableBuyButton = enable;
    }

    private void ShowPopup(bool show)
    {
        _popupAnimator.Live()?.SetBool(UiScreen.ShowParam, show);
        _popupCanvasGroup.Live()?.AcceptsInput = show;
        _popupCanvasGroup.Live()?.BlocksInput = show;
    }
}
