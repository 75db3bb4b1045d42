/*
 * Fills a row with one cell for each entry of the offer, and on purchase plays a single sequence
 * in which copies of the icons fly into the bag. ConfigureItemDisplay first clears what an earlier
 * offer or animation left, then fills cells, whose order later sets the delay of the flights.
 * PlayExitAnimation reads those cells, so it needs a configured layout. It keeps the caller's
 * dismiss action until the sequence completes.
 */
using static Heist.Constants;

namespace FE;

/// <summary>A row of goods, which fly into the player's bag when they are bought.</summary>
public sealed class SalesPopupLayoutBlackMarketBundle : SalesPopupLayout
{
    private const float WidthPerItem = 210;
    private const float WidthBeside = 50;
    private const float FirstFlight = 0.6f;
    private const float FlightSeconds = 0.4f;

    public BlackMarketBundleCell _bonusItemTemplate = null!;
    public Glitter? _vfxTemplate;
    public SceneObject _bonusItemRoot = null!;
    public Element _panelBody = null!;
    public SceneObject _animElementsHolder = null!;
    public SceneObject _vfxHolder = null!;
    public Group _addingLabelFader = null!;
    public Group _inventoryFader = null!;
    public SceneObject _inventory = null!;
    public SceneObject _addingLabel = null!;
    public SceneObject _midPathPoint = null!;
    public Ease _inventoryIN;
    public Ease _addingLabelIN;
    public Ease _pathIN;

    private readonly List<BlackMarketBundleCell> cells = [];
    private Sequence? _displaySeq;
    private Action? _dismissPopup;

    /// <summary>
    /// GetOrAdd gives the button a Group at the first use, so the button need not come with one.
    /// </summary>
    private Group BuyButtonFader => _buyButton.Object.GetOrAdd<Group>();

    public override void PlayExitAnimation(Action dismiss_popup)
    {
        _dismissPopup = dismiss_popup;
        _displaySeq = new Sequence(this)
            .Insert(0.5f, BuyButtonFader.FadeTo(0, 0.2f))
            .Insert(0.5f, _inventoryFader.FadeTo(1, 0.3f))
            .Insert(0.5f, _inventory.ScaleTo(1, 0.4f).Eased(_inventoryIN))
            .Insert(0.5f, _addingLabelFader.FadeTo(1, 0.5f))
            .Insert(0.5f, _addingLabel.ScaleTo(1, 0.6f).Eased(_addingLabelIN))
            .OnComplete(OnExitAnimationComplete);
        foreach ((int i, BlackMarketBundleCell cell) in cells.Index())
        {
            _displaySeq.Insert(0.1f * i, cell.backgroundFader.FadeTo(0, 0.1f));
            SceneObject icon = CopyIcon(cell.animIcon);
            if (_vfxTemplate == null)
                continue;
            Glitter effect = _vfxTemplate.CopyUnder(_vfxHolder);
            (effect.Object.Position, effect.Emits) = (icon.Position, true);
            // Flights follow one another without overlap: goods 0, 1 and 2 start at 0.6, 1.0 and
            // 1.4 seconds. The glitter at an icon's place stops as the icon takes off.
            float start = FirstFlight + FlightSeconds * i;
            _displaySeq.Insert(start, () => effect.Emits = false);
            AddFlight(_displaySeq, icon, start);
        }
    }

    protected override void ConfigureItemDisplay()
    {
        ClearItems();
        ResetAnimationDefaults();
        foreach ((Commodity item, BundleContents amount) in _controller.Contents)
            ConfigureItem(item, amount.quantity);
        // Three entries make 210 * 3 + 50 = 680. An entry counts once, whatever its quantity.
        _panelBody.Size = _panelBody.Size with { X = WidthPerItem * _controller.ItemCount + WidthBeside };
    }

    private void ClearItems()
    {
        _bonusItemRoot.DestroyChildren();
        cells.Clear();
    }

    private void ResetAnimationDefaults()
    {
        // The old sequence may still be moving the copies that are destroyed below, so it is
        // stopped first.
        _displaySeq?.Kill();
        BuyButtonFader.Alpha = 1;
        _animElementsHolder.DestroyChildren();
        _vfxHolder.DestroyChildren();
        _addingLabelFader.Alpha = _inventoryFader.Alpha = 0;
        // Half size and transparent is the state from which the exit animation brings in the bag
        // and the label.
        _addingLabel.LocalScale = _inventory.LocalScale = new Vector3(0.5f);
    }

    private void ConfigureItem(Commodity commodity, int quantity)
    {
        BlackMarketBundleCell cell = _bonusItemTemplate.CopyUnder(_bonusItemRoot);
        cell.Configure(commodity, quantity);
        cells.Add(cell);
    }

    /// <summary>
    /// The copy gets another parent, so it is given the icon's position and starts where the cell
    /// shows it.
    /// </summary>
    private SceneObject CopyIcon(SceneObject icon)
    {
        SceneObject copy = icon.Clone(_animElementsHolder);
        copy.Position = icon.Position;
        return copy;
    }

    /// <summary>
    /// The icon swells from 0.1 before take-off, shrinks in the last 0.2 of the flight and fades on
    /// arrival, when bag and label bounce. With a start of 0.6 it swells from 0.5 and arrives at
    /// 1.0. A start below 0.1 would place the swelling before the sequence begins.
    /// </summary>
    private void AddFlight(Sequence sequence, SceneObject icon, float start)
    {
        float arrival = start + FlightSeconds;
        sequence
            .Insert(start, icon.MoveAlong([icon.Position, _midPathPoint.Position, _inventory.Position], FlightSeconds).Eased(_pathIN))
            .Insert(start - 0.1f, icon.ScaleTo(1.6f, 0.2f))
            .Insert(start + 0.2f, icon.ScaleTo(0.3f, 0.2f))
            .Insert(arrival, icon.GetOrAdd<Group>().FadeTo(0, 0.2f))
            .Insert(arrival, _inventory.PunchScale(new(1.1f, 1.1f, 0), 0.4f, 9, 0.1f))
            .Insert(arrival, _addingLabel.PunchScale(new(1.1f, 1.3f, 0), 0.3f, 3, 0.01f));
    }

    private void OnExitAnimationComplete() => Callbacks.RunOnce(ref _dismissPopup);
}
