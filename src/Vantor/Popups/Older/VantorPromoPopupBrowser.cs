/*
 * Keeps the index of the campaign on show, works out the next or previous one, and has the popup
 * fill itself with it. Configure starts a round of browsing and Release ends it; _configured pairs
 * the two. A swipe is turned into a press of a browsing button rather than handled apart.
 */
namespace CorvaneVantorSDK;

/// <summary>Steps the older promotion popup round its list, by buttons and swipes.</summary>
public class VantorPromoPopupBrowser : Component
{
    public VantorGestureDetector _gestureDetector = null!;
    public BrowsingButtons _browsingButtons;
    public VantorPositionIndicatorList _positionIndicatorList = null!;

    private VantorPromoPopup _promoPopup = null!;
    private List<VantorCampaign> _campaigns = [];
    private int _currentCampaignIndex = -1;
    private bool _configured;

    private bool CanBrowse => _campaigns.Count > 1;

    public virtual void Configure(VantorPromoPopup promoPopup, List<VantorCampaign> campaigns, int campaignIndex)
    {
        // Without this release the gesture handler would be subscribed twice, and one swipe would
        // press a button twice.
        if (_configured)
        {
            Log.Warning("Called Configure without having called Release since the last Configure call.", this);
            Release();
        }
        _promoPopup = promoPopup;
        _campaigns = campaigns;
        _currentCampaignIndex = campaignIndex;
        SetBrowsingButtonsEnabled(CanBrowse);
        _positionIndicatorList.Configure(campaignIndex, CanBrowse ? campaigns.Count : 0);
        _gestureDetector.OnGestureDetected += OnGestureDetected;
        _configured = true;
    }

    public virtual void Release()
    {
        _positionIndicatorList.Release();
        _gestureDetector.OnGestureDetected -= OnGestureDetected;
        _configured = false;
    }

    /// <summary>
    /// Adding the count keeps the remainder from going negative: with 3 campaigns, index 0 gives (0
    /// - 1 + 3) % 3 = 2, the last one. The list must not be empty, since a remainder by zero
    /// throws.
    /// </summary>
    public virtual void OnBrowseToPrevious() => BrowseToIndex((_currentCampaignIndex - 1 + _campaigns.Count) % _campaigns.Count);

    public virtual void OnBrowseToNext() => BrowseToIndex((_currentCampaignIndex + 1) % _campaigns.Count);

    protected virtual void BrowseToIndex(int index)
    {
        _promoPopup.SetCampaignContent(_campaigns[index], configureMediaContent: true);
        _currentCampaignIndex = index;
        _positionIndicatorList.SetCurrentPosition(index);
    }

    protected virtual void SetBrowsingButtonsEnabled(bool enabled) =>
        _browsingButtons.Previous.Active = _browsingButtons.Next.Active = enabled;

    protected virtual void OnGestureDetected(VantorGesture gesture)
    {
        // A negative X leads to the next campaign, zero or a positive X to the previous one.
        if (CanBrowse && gesture is { Type: VantorGestureType.Swipe, Gesture: VantorSwipeGesture swipe })
            GameObjectUtils.SimulateButtonPress(swipe.Swipe.X < 0 ? _browsingButtons.Next : _browsingButtons.Previous);
    }

    public readonly record struct BrowsingButtons(SceneObject Previous, SceneObject Next);
}
