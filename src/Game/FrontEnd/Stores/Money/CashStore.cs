/*
 * Sells packs of cash for gold. ShowCashStore opens the store and UpdateContent fills one tile for
 * each pack. A click on a tile leads to AttemptPurchase, which sends the player to the gold store
 * or orders the bundle under a ticket. After a good answer StartMoney sets the coins flying,
 * OnMoneyDone counts them in and hides the store, and OnAnimationHide reports the stored reason to
 * whoever opened it.
 */
using Ads;
using static Heist.Constants;

namespace FE;

/// <summary>Changes gold into cash. Whoever opens it hears of every closing: after a way through the gold store, twice.</summary>
public sealed class CashStore : Component
{
    public Animator mainAnimator = null!;
    public SceneObject content = null!;
    public SceneObject mainTitle = null!;
    public Label caption = null!;
    public Group canvasGroup = null!;
    public SceneObject _freeCashRoot = null!;
    public SceneObject[] storePanels = [];
    public LinearSpline[] moneySpline = [];
    public Glitter[] moneyParticle = [];

    private readonly OrderWait order = new();
    private CashProduct? _selectedProduct;
    private Action<StoreCloseReasons>? _onLeaveStore;
    private StoreCloseReasons _closereason;
    private int _conversionModal;

    public enum StoreCloseReasons
    {
        SWITCH_STORE,
        PURCHASE_COMPLETED,
        CANCELLED,
        DISABLED,
    }

    public bool attemptingPurchase { get; set; }

    public bool isShowing => Object.Active;

    /// <summary>
    /// Covers three stretches: an order awaiting its answer, money in flight, when input is off,
    /// and the way out, when the show parameter is already false.
    /// </summary>
    private bool IsBusy => attemptingPurchase || !canvasGroup.AcceptsInput || !mainAnimator.GetBool(UiScreen.ShowParam);

    /// <summary>
    /// With no product selected, or none with a bundle, the left side is null and the comparison is
    /// false.
    /// </summary>
    private bool CanAffordSelected => _selectedProduct.Live()?._bundle?.PriceNow() <= PlayerProfile.instance.gold;

    /// <summary>
    /// Products beyond the last spline share it: with 3 splines, index 4 uses spline 2. The same
    /// index picks the particles, so moneyParticle needs at least as many entries.
    /// </summary>
    private int FlightIndex => Math.Min(_selectedProduct!.index, moneySpline.Length - 1);

    public void ShowCashStore(string? contextMessage, Action<StoreCloseReasons>? onLeaveStore)
    {
        _onLeaveStore = onLeaveStore;
        // Title and caption exclude each other: a message replaces the title.
        mainTitle.Active = string.IsNullOrEmpty(contextMessage);
        caption.Object.Active = !mainTitle.Active;
        caption.Text = contextMessage ?? "";
        Open();
        _freeCashRoot.Active = false;
        if (GameGlobals.OfferwallCashActive && MoneyCounters.HasOfferwall(PlacementID.OfferWallCashStore))
            OnNewPlacement();
    }

    public void HideCashStore(StoreCloseReasons reason = StoreCloseReasons.CANCELLED)
    {
        // Only stored here. The opener hears of it in OnAnimationHide, once the store has gone.
        _closereason = reason;
        if (!isShowing)
            return;
        mainAnimator.SetBool(UiScreen.ShowParam, false);
        UpdateContent();
    }

    /// <summary>An exchange under way closes the store by itself.</summary>
    public void OnBack()
    {
        if (!IsBusy)
            HideCashStore();
    }

    public void OnProductSelected(CashProduct cashProduct)
    {
        if (IsBusy)
            return;
        _selectedProduct.Live()?.SetSelected(false);
        _selectedProduct = cashProduct;
        cashProduct.SetSelected(true);
        AttemptPurchase();
    }

    public void OnClickFreeCash() => MoneyCounters.OpenOfferwall(_freeCashRoot, PlacementID.OfferWallCashStore);

    public void OnNewPlacement() => _freeCashRoot.Active = true;

    public void OnAcknowledgeError() => HideCashStore();

    public void OnAnimationShow() { }

    public void OnAnimationHide()
    {
        MoneyCounters.StopCounting();
        Object.Active = attemptingPurchase = false;
        _onLeaveStore?.Invoke(_closereason);
    }

    public void StartMoney()
    {
        moneySpline[FlightIndex].Reset();
        moneySpline[FlightIndex].Go();
        moneyParticle[FlightIndex].Emits = true;
        // Keeps IsBusy true during the flight, after attemptingPurchase has been cleared. Open
        // turns input on again.
        canvasGroup.AcceptsInput = false;
        Core.instance.navBars.AwaitsMoney = true;
    }

    public void OnMoneyDone()
    {
        moneyParticle[FlightIndex].Emits = false;
        moneySpline[FlightIndex].Reset();
        MoneyCounters.CountIn(cash: true);
        HideCashStore(StoreCloseReasons.PURCHASE_COMPLETED);
    }

    protected override void OnStep()
    {
        order.Step();
        // Hidden panels are skipped. UpdateContent gives each tile its current price, so one
        // change causes one redraw.
        if (Array.Exists(storePanels, static panel => panel.Active && panel.Get<CashProduct>()!.hasNewPrice))
            UpdateContent();
    }

    /// <summary>
    /// Leaves the callback and the selected product alone, so that a return from the gold store can
    /// go on with the same purchase.
    /// </summary>
    private void Open()
    {
        Object.Active = canvasGroup.AcceptsInput = true;
        mainAnimator.SetBool(UiScreen.ShowParam, true);
        UpdateContent();
    }

    private void UpdateContent()
    {
        // Takes as many tiles as there are both panels and packs; spare panels are switched off
        // below.
        CashProduct[] tiles = [.. storePanels.Take(Currencies.CashSKUs.Count).Select(panel => panel.Get<CashProduct>()!)];
        foreach ((int i, SceneObject panel) in storePanels.Index())
            panel.Active = i < tiles.Length;
        foreach ((int i, CashProduct tile) in tiles.Index())
        {
            tile.Configure(Currencies.CashSKUs[i], i, OnProductSelected);
            tile.SetPopular(tile.sku!.productID == GameGlobals.cashMostPopularSKU);
            tile.SetBestValue(false);
            tile.SetDiscount(false, 0);
        }
        // Tiles without a bundle have no price to compare and would distort the result.
        MarkBargains([.. tiles.Where(tile => tile._bundle != null)]);
    }

    /// <summary>
    /// Marks the best rate and gives each other tile its saving against the rate of the cheapest
    /// pack. If that one sells 1000 for 10 gold, 5000 would cost 50 at its rate, so a price of 40
    /// shows (1 - 40 / 50) * 100 = 20 percent off.
    /// </summary>
    private static void MarkBargains(CashProduct[] tiles)
    {
        // No tile with a price means nothing to compare, and the MaxBy below relies on there being
        // one.
        if (tiles.MinBy(tile => tile.Price).Live() is not { } cheapest)
            return;
        tiles.MaxBy(tile => tile.ExchangeRate)!.SetBestValue(true);
        foreach (CashProduct tile in tiles.Where(tile => tile != cheapest))
        {
            float priceAtCheapestRate = cheapest.Price * tile.sku!.amount / cheapest.sku!.amount;
            tile.SetDiscount(true, (1 - tile.Price / priceAtCheapestRate) * 100);
        }
    }

    private void AttemptPurchase()
    {
        if (!OrderWait.MayOrder())
            return;
        if (!CanAffordSelected)
        {
            // The order is not kept waiting; OnLeaveGoldStore starts it afresh if the gold then
            // suffices.
            Core.instance.ShowGoldStore(TextHelper.GetStoreText("INSUFFICIENT_GOLD_MESSAGE"), OnLeaveGoldStore);
            return;
        }
        Core.instance.ShowSmallModal(
            ref _conversionModal,
            new ModalParams(ModalType.Message, Title: TextHelper.GetStoreText("CONVERT"), Message: TextHelper.GetStoreText("CONVERTING"))
        );
        attemptingPurchase = true;
        // Begun before the request goes out, so that the answer has a ticket to show.
        int ticket = order.Begin(EndWait);
        PlayerProfile.instance.BuyBundle(_selectedProduct!._bundle!, null, (error, _, _) => OnConverted(ticket, error));
    }

    private void OnConverted(int ticket, string? error)
    {
        // An answer whose wait is already over is dropped, as EndWait has then done its work.
        if (!order.Ends(ticket))
            return;
        // Takes the modal down before an error is shown or the money starts.
        EndWait();
        if (!string.IsNullOrEmpty(error))
            MoneyCounters.ShowPurchaseError(OnAcknowledgeError);
        else if (isShowing)
            StartMoney();
    }

    private void EndWait()
    {
        Core.instance.DismissSmallModal(ref _conversionModal);
        attemptingPurchase = false;
    }

    private void OnLeaveGoldStore()
    {
        Open();
        // Tested here as well, because AttemptPurchase would otherwise send a player who is still
        // short of gold straight back to the gold store.
        if (CanAffordSelected)
            AttemptPurchase();
    }
}
