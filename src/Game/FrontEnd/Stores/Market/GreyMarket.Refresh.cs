/*
 * Counts down to the next stock and asks for it when the time is up. OnStep calls Refresh once no
 * purchase, gacha or earlier refresh stands in the way, and the answer sets the next pause and
 * updates the offers. _refreshing lasts until OnRefreshDisplayed and isAsking until the answer;
 * both must be over before the next request.
 */
namespace FE;

// The countdown, and the fetching of new stock at its end.
public sealed partial class GreyMarket
{
    private const float FirstPause = 10;
    private const float LongestPause = 160;

    public Label timeDisplay = null!;
    public SceneObject refreshDisplayPopup = null!;
    public SceneObject? devResetRoot;

    /// <summary>
    /// Differs from any count of zero or more, so the first countdown is written.
    /// </summary>
    private long displayedSeconds = -1;
    private bool _refreshing;
    private bool _devForcingTimer;
    private bool isAsking;

    // An answer that renews nothing must not start the next request at once.
    private float pause = FirstPause;
    private float earliestRefresh;

    public void OnRefreshDisplayed() => refreshDisplayPopup.Active = _refreshing = false;

    public void OnDevForceTimer()
    {
        if (_devForcingTimer || _refreshing)
            return;
        _devForcingTimer = true;
        PlayerProfile.instance.DevGreyMarketForceTimer(_ => _devForcingTimer = false);
    }

    protected override void OnStep()
    {
        if (!PlayerProfile.initialized || isDismissing)
            return;
        TimeSpan remaining = PlayerProfile.instance.TimeToRefreshMarket;
        ShowCountdown(remaining);
        // Time on the clock again means that the renewal worked, so the pauses start afresh.
        if (remaining > TimeSpan.Zero)
            (pause, earliestRefresh) = (FirstPause, 0);
        else if (!_refreshing && !isAsking && !popup.isPurchaseInProgress && !gachaBlocker.Active && Clock.RealTime >= earliestRefresh)
            Refresh();
    }

    private void ShowCountdown(TimeSpan remaining)
    {
        // Writes the label only when the whole second changes: 59.9 and 59.2 both count as 59.
        if (displayedSeconds == (long)remaining.TotalSeconds)
            return;
        displayedSeconds = (long)remaining.TotalSeconds;
        TextHelper.FormatStoreText(timeDisplay, "BLACK_MARKET_RESET", remaining.Hours, remaining.Minutes, remaining.Seconds);
    }

    private void Refresh()
    {
        if (popup.Object.Active)
            popup.OnHide();
        refreshDisplayPopup.Active = _refreshing = isAsking = true;
        PlayerProfile.instance.RequestGreyMarketUpdate((_, _) => OnRefreshAnswered());
    }

    private void OnRefreshAnswered()
    {
        if (this == null)
            return;
        (isAsking, earliestRefresh) = (false, Clock.RealTime + pause);
        // Doubled after its use above, so answers that bring no new time are followed by pauses of
        // 10, 20, 40, 80 and then 160.
        pause = MathF.Min(2 * pause, LongestPause);

        // The old goods are gone, also when there are no new ones yet.
        UpdateOffers();
    }
}
