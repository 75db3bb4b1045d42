/*
 * Runs the market screen and keeps its strip in step with the player's profile. PerformInvoke
 * begins a visit and calls UpdateOffers, which turns safes and running offers into cells, hands a
 * bundle to its own display and lets DisplayItems lay out the rest. ShowBundle has to set
 * bundleWidth before DisplayItems reads it. A click on a cell opens the popup, and both its
 * purchase callback and a profile update lead back to UpdateOffers. PerformDismiss ends the visit
 * and stops listening to the gacha presentation.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The black market: the safes of the player's rank, and a stock that the server renews.</summary>
public sealed partial class GreyMarket : UiScreen
{
    /// <summary>During this visit.</summary>
    public static bool DidMakePurchase;

    public BlackMarketCellV2 cellTemplate = null!;
    public Element offerRoot = null!;
    public Element content = null!;
    public BlackMarketBundle bundleDisplay = null!;
    public Animator animator = null!;
    public SceneObject gachaBlocker = null!;
    public BlackMarketPopup popup = null!;
    public float cellWidth = 175;
    public float cellGap = 25;
    public float cellPad = 30;
    public float groupPad = 30;

    /// <summary>So many cells stand one above the other in the strip.</summary>
    public int rows = 1;
    public bool displayQualityHigh = true;

    private float bundleWidth;

    /// <summary>
    /// The flag is static and outlives the screen, so the end of the world has to clear it. A
    /// static constructor runs once, which keeps this to a single subscription.
    /// </summary>
    static GreyMarket() => World.ShuttingDown += () => DidMakePurchase = false;

    /// <summary>What the player has looked at last.</summary>
    public Commodity? onTheCounter { get; private set; }

    public void OnAnimationShown() => OnInvoked();

    public void OnAnimationHidden() => ResetDismissedComponents();

    /// <summary>
    /// Works from the top layer down: the blocker swallows the press, an open popup takes it next,
    /// and only then does the screen itself react. During a purchase the popup stays open, yet the
    /// press still counts as handled.
    /// </summary>
    public override bool OnBackButtonPressed(bool applicationBackButton)
    {
        if (gachaBlocker.Active)
            return true;
        if (!popup.Object.Active)
            return base.OnBackButtonPressed(applicationBackButton);
        if (!popup.isPurchaseInProgress)
            popup.OnHide();
        return true;
    }

    public override void OnPlayerProfileUpdated(PlayerProfile profile)
    {
        UpdateOffers();
        // The popup holds a cell of its own, which rebuilding the strip does not redraw.
        if (popup.Object.Active)
            popup.Refresh();
    }

    public void OnBackShadePressed() => OnBackButtonPressed(applicationBackButton: false);

    public void UpdateOffers()
    {
        if (!PlayerProfile.initialized)
            return;
        (bundleDisplay.Object.Active, bundleWidth) = (false, 0);
        // Safes rank by their own priority, or else by negative cost, which puts the cheaper
        // first: costs of 100 and 300 become -100 and -300, and the descending sort below starts
        // with -100.
        List<GreyMarketCellData> cells =
        [
            .. GetSafesForSale(PlayerProfile.instance.RankIndex, GetTokensWanted)
                .Select(bundle => new GreyMarketCellData(bundle, bundle.FindFirstCommodity<SafeProduct>()?.Priority ?? -bundle.baseCost)),
        ];
        foreach (
            PlayerProfile.GreyMarketItem offer in PlayerProfile.instance.GreyMarketItems.Values.Where(offer =>
                offer is { Running: true, Available: > 0 }
            )
        )
        {
            // An offer whose id yields no commodity is left out, because a cell reads its product
            // id, name and type from the commodity.
            if (offer.IsBundle)
                ShowBundle(offer);
            else if (FetchCommodity(offer.OfferID) != null)
                cells.Add(new GreyMarketCellData(offer));
        }
        // The sort is stable, so at equal priority safes stay ahead of offers.
        DisplayItems([.. cells.OrderByDescending(cell => cell.Priority)]);

        // What he sees here is no news in the hub.
        if (PlayerProfile.instance.PromptViewMarket)
            PlayerProfile.instance.AcknowledgedPromptViewMarket(accept: false, automatic: true);
    }

    public void DisplayItems(List<GreyMarketCellData> cells)
    {
        foreach ((BlackMarketCellV2 view, GreyMarketCellData cell) in cellTemplate.Fill(offerRoot.Object, cells.Count).Zip(cells))
        {
            view.displayQualityHigh = displayQualityHigh;
            view.Configure(cell, OnClickedCell);
        }
        // Rounds up, so that a part-filled column gets its full width: 7 cells in 2 rows make (7 +
        // 2 - 1) / 2 = 4 columns. It divides by rows, which must therefore not be zero.
        int columns = (cells.Count + rows - 1) / rows;
        float stripWidth = cellPad + cellGap + (cellWidth + cellGap) * columns;
        offerRoot.Size = offerRoot.Size with { X = stripWidth };
        offerRoot.AnchoredPosition = offerRoot.AnchoredPosition with { X = bundleWidth + groupPad };
        content.Size = content.Size with { X = 2 * groupPad + stripWidth + bundleWidth };
        // The cells are new objects after each update, so the last choice is looked for by product
        // id. If it has gone, the first cell takes its place, or null when the strip is empty.
        if (!cells.Exists(cell => cell.commodity.productID == onTheCounter?.productID))
            onTheCounter = cells.FirstOrDefault()?.commodity;
    }

    public void OnClickedCell(GreyMarketCellData cell)
    {
        if (cell.AmountAvailable <= 0 || popup.isPurchaseInProgress)
            return;
        onTheCounter = cell.commodity;
        popup.Show(cell, (_, _) => UpdateOffers());
    }

    public void OnClickedBundle(string bundleId) => Director.instance.Live()?.GoTo($"black_market_popup/{bundleId}");

    public void OnOpeningResult(int goldWon, int cashWon, Dictionary<Commodity, int> itemsReceived, SafeProduct safe) =>
        OpenedSafe.Present(safe.quality, safe.Flavour, goldWon, cashWon, itemsReceived);

    protected override void OnCreate()
    {
        base.OnCreate();
        devResetRoot.Live()?.Active = false;
        bundleDisplay.SetClickEvent(OnClickedBundle);
    }

    protected override void OnDestroy() => StopListening();

    protected override void PerformInvoke()
    {
        // Removes the handler before adding it, so that two invocations without a dismissal
        // between them do not leave it attached twice.
        StopListening();
        Core.instance.GachaPresentation.Live()?.OnOverlayModeChange += OnOverlayModeChange;
        animator.SetTrigger("show");
        content.AnchoredPosition = content.AnchoredPosition with { X = 0 };
        // Must precede UpdateOffers, so that DisplayItems picks the first cell anew for this
        // visit.
        onTheCounter = null;
        UpdateOffers();
        OnInvoked();
        DidMakePurchase = false;
    }

    protected override void PerformDismiss()
    {
        StopListening();
        // Turns the popup off at once instead of playing its way out, as the whole screen is
        // leaving.
        popup.OnHidden();
        OnRefreshDisplayed();
        animator.SetTrigger("hide");
    }

    private void ShowBundle(PlayerProfile.GreyMarketItem offer)
    {
        bundleDisplay.Object.Active = true;
        bundleDisplay.ShowOffer(offer);
        // Only a bundle display that lies within the scrolled content pushes the cells aside.
        // Otherwise bundleWidth stays 0 and the strip starts at groupPad.
        if (bundleDisplay.Object.IsWithin(content.Object))
            bundleWidth = bundleDisplay.panelWidth + groupPad;
    }

    private void StopListening()
    {
        if (Core.instance != null)
            Core.instance.GachaPresentation.Live()?.OnOverlayModeChange -= OnOverlayModeChange;
    }

    private void OnOverlayModeChange(GachaDisplayMode mode)
    {
        // Fading raises the blocker and Completed lowers it; other modes leave it as it was.
        if (mode is not (GachaDisplayMode.Fading or GachaDisplayMode.Completed))
            return;
        gachaBlocker.Active = mode == GachaDisplayMode.Fading;
        animator.SetBool("fade", gachaBlocker.Active);
        if (mode == GachaDisplayMode.Fading)
            eventListener.OnEvent(Noteable.HiddenMainScreenPopup);
    }
}
