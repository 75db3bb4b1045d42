/*
 * Shows the market's running bundle offer as a panel of its goods and passes on a tap to buy it.
 * RefreshBundle picks the offer, ShowOffer fetches its bundle, and ShowContents fills one item for
 * each commodity, sizes the panel and starts the sheen. A tap on an item comes back to
 * OnPointerClick, which hands the shown product's ID to the action from SetClickEvent, so that
 * action must be set before anything can be bought.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The panel of the market's bundle.</summary>
public sealed class BlackMarketBundle : Component
{
    private const int DIRTY_WAIT_FRAMES = 2;

    public BlackMarketBundleItem itemTemplate = null!;
    public Element itemRoot = null!;
    public Element mainContainer = null!;
    public Element sheen = null!;
    public SceneObject oneTimeBanner = null!;
    public SceneObject timerBody = null!;
    public Label bundleTitle = null!;
    public Label timeDisplay = null!;
    public SimplePriceDisplay priceDisplay = null!;
    public Ease sheen_tween = Ease.InOutSine;
    public float sheen_width = 400;
    public float panelWidth = 600;
    public float cellWidth = 176;
    public float cellSpacing = 10;
    public float cellPadding = 60;

    private Sequence? sheenSequence;
    private int _dirtyFrames;
    private string? _displayedBundleId;
    private Action<string>? _buyAction;

    public TimeSpan _displayedSpan { get; private set; }

    public string? _offerID { get; private set; }

    public ProductBundle? bundle { get; private set; }

    public void SetClickEvent(Action<string> action) => _buyAction = action;

    public void ShowOffer(PlayerProfile.GreyMarketItem offer)
    {
        (_offerID, bundle) = (offer.OfferID, FetchBundle(offer.OfferID));
        if (bundle == null)
        {
            Object.Active = false;
            return;
        }
        bundleTitle.Text = bundle.name;
        timerBody.Active = false;
        oneTimeBanner.Active = offer.Available == 1;
        priceDisplay.Show(new GreyMarketCellData(offer), 1, enoughCurrency: true);
        ShowContents(bundle);
    }

    public void RefreshBundle()
    {
        PlayerProfile.GreyMarketItem? offer = PlayerProfile.instance.GetFirstRunningBundleOffer();
        // Switched on before ShowOffer, because OnEnable kills the sheen that ShowOffer starts.
        // ShowOffer may hide the panel again when the offer has no bundle.
        Object.Active = offer != null;
        if (offer != null)
            ShowOffer(offer);
    }

    public void RefreshScrollingList() => _dirtyFrames = DIRTY_WAIT_FRAMES;

    public void DisplayTimeRemaining(TimeSpan span) => TextHelper.SetTimer(timeDisplay, _displayedSpan = span);

    public void OnPointerClick()
    {
        if (_buyAction == null)
        {
            Debug.LogError("No valid buy action for black market bundle");
        }
        else if (_displayedBundleId == null)
        {
            Debug.LogError("Trying to buy with no black market bundle displayed");
        }
        else
        {
            Object.Send(nameof(UISpotEffectOnCue.CueWithName), "click_gold");
            _buyAction(_displayedBundleId);
        }
    }

    protected override void OnEnable() => sheenSequence?.Kill();

    protected override void OnDisable() => sheenSequence?.Kill();

    protected override void OnLateStep()
    {
        // From 2 the count goes to 1 and then 0, so the layout is marked once, on the second late
        // step after the last request. At 0 it rests.
        if (_dirtyFrames > 0 && --_dirtyFrames == 0)
            itemRoot.MarkForLayout();
    }

    private void ShowContents(ProductBundle shown)
    {
        _displayedBundleId = shown.productID;
        int count = shown.contents.Count;
        // There is one gap fewer than there are cells. Three goods with the initial sizes give 60
        // + 176 * 3 + 10 * 2 = 608.
        panelWidth = cellPadding + cellWidth * count + cellSpacing * (count - 1);
        foreach ((BlackMarketBundleItem item, Commodity commodity) in itemTemplate.Fill(itemRoot.Object, count).Zip(shown.contents.Keys))
            item.Configure(commodity, shown, OnPointerClick);
        mainContainer.Size = mainContainer.Size with { X = panelWidth };
        RefreshScrollingList();
        DoSheen();
    }

    private void DoSheen()
    {
        sheenSequence?.Kill();
        // The sheen starts and ends out of view, one sheen_width beyond either side: with a width
        // of 400 and a parent 600 wide it runs from -400 to 1000.
        sheen.AnchoredPosition = sheen.AnchoredPosition with { X = -sheen_width };
        Vector2 end = sheen.AnchoredPosition with { X = sheen.Parent!.Rect.Width + sheen_width };
        // The sweep starts at 1 and lasts 2, so it is over before DoSheen calls itself again
        // between 4 and 5.
        sheenSequence = new Sequence(this).Insert(1, sheen.MoveTo(end, 2).Eased(sheen_tween)).Insert(Dice.Range(4f, 5f), DoSheen);
    }
}
