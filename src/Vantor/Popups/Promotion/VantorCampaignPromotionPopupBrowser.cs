/*
 * Keeps the index of the campaign on show and, when it changes, tells first the position
 * indicators and then the popup's content. Configure and Release frame one showing and keep the
 * swipe handler subscribed once, while the button listeners are set in OnCreate and stay. The
 * buttons, indicators and swipe detector are optional. A swipe works by pressing a button, so it
 * has no effect where that button is missing.
 */
namespace CorvaneVantorSDK;

/// <summary>Pages round and round through the campaigns, by two buttons or by swipes. With only one campaign nothing of it shows.</summary>
public class VantorCampaignPromotionPopupBrowser : VantorCampaignPromotionPopupBrowserBase
{
    public VantorButton? _previousButton;
    public VantorButton? _nextButton;
    public VantorPositionIndicatorList? _positionIndicatorList;
    public VantorGestureDetector? _swipeDetector;

    private VantorCampaignPromotionPopupContent? _popupContent;
    private IReadOnlyList<VantorCampaign>? _campaigns;
    private int _campaignIndex = -1;
    private bool _configured;

    /// <summary>
    /// A null list counts as empty, which hides the buttons and makes swipes do nothing.
    /// </summary>
    private int Count => _campaigns?.Count ?? 0;

    public override void Configure(
        VantorCampaignPromotionPopupContent popupContent,
        IReadOnlyList<VantorCampaign>? campaigns,
        int startingCampaignIndex
    )
    {
        // Releasing first keeps the swipe handler from being added twice, which would turn two
        // pages for one swipe.
        if (_configured)
        {
            Log.Warning("Called Configure without having called Release since the last Configure call.", this);
            Release();
        }

        _popupContent = popupContent;
        _campaigns = campaigns;
        _campaignIndex = startingCampaignIndex;
        _positionIndicatorList.Live()?.Configure(startingCampaignIndex, Count);
        _positionIndicatorList.Live()?.Object.Active = Count > 1;
        _swipeDetector.Live()?.OnGestureDetected += OnGestureDetected;
        UpdateButtons();
        _configured = true;
    }

    public override void Release()
    {
        _positionIndicatorList.Live()?.Release();
        _swipeDetector.Live()?.OnGestureDetected -= OnGestureDetected;
        _configured = false;
    }

    protected override void OnCreate()
    {
        _previousButton.Live()?.SetListener(OnBrowseToPrevious);
        _nextButton.Live()?.SetListener(OnBrowseToNext);
    }

    protected virtual void UpdateButtons()
    {
        _previousButton.Live()?.Object.Active = Count > 1;
        _nextButton.Live()?.Object.Active = Count > 1;
    }

    /// <summary>
    /// Steps back, and from the first campaign to the last: with 4 campaigns, index 2 gives 1 and
    /// index 0 gives 3.
    /// </summary>
    protected virtual void OnBrowseToPrevious() => SetCampaignIndex(_campaignIndex > 0 ? _campaignIndex - 1 : Count - 1);

    /// <summary>
    /// With 4 campaigns, index 3 gives (3 + 1) % 4 = 0, the first again. Count must not be zero
    /// here, and the button is active only when it is above one.
    /// </summary>
    protected virtual void OnBrowseToNext() => SetCampaignIndex((_campaignIndex + 1) % Count);

    protected virtual void SetCampaignIndex(int campaignIndex)
    {
        _campaignIndex = campaignIndex;
        _positionIndicatorList.Live()?.SetCurrentPosition(campaignIndex);
        _popupContent.Live()?.SetCampaign(campaignIndex);
    }

    protected virtual void OnGestureDetected(VantorGesture gesture)
    {
        if (Count <= 1 || gesture is not { Type: VantorGestureType.Swipe, Gesture: VantorSwipeGesture swipe })
            return;
        // A negative X picks the next button, anything else the previous one. Pressing the button
        // instead of changing the index keeps a swipe from working while that button is off.
        VantorButton? button = swipe.Swipe.X < 0 ? _nextButton : _previousButton;
        if (button != null)
            GameObjectUtils.SimulateButtonPress(button.Object);
    }
}
