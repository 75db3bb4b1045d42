/*
 * Turns the mediation's callbacks into advert states for the screens. Interstitial and offerwall
 * notices are queued under a lock of their own and sent on from OnStep, whereas those of rewarded
 * videos are handled directly. A closed video starts WaitForReward, which watches the flag that
 * the reward callback raises. Offerwall credits take another way: they are added to a stored sum
 * that waits to be claimed.
 */
namespace Ads;

// What the mediation reports. Notices of interstitials and the offerwall may come on any thread, so they wait for the next frame.
public sealed partial class AdsService
{
    public const float WAIT_FOR_REWARD_TIMEOUT = 5;

    private readonly Lock _interstitialAdEventsLock = new();
    private readonly Queue<InterstitialAdEvent> _interstitialAdEvents = new();
    private readonly Lock _offerwallAdStatesLock = new();
    private readonly Queue<AdState> _offerwallAdStates = new();

    public enum InterstitialAdEvent
    {
        LoadReady,
        LoadFailed,
        Closed,
    }

    protected override void OnStep()
    {
        foreach (InterstitialAdEvent notice in Drain(_interstitialAdEvents, _interstitialAdEventsLock))
        {
            // Readiness goes straight to its own event with the active interstitial's id; the
            // other notices go through SendAdStateChanged.
            if (notice == InterstitialAdEvent.LoadReady)
                OnInterstitialStateChanged?.Invoke(AdState.InterstitialReady, _activeInterstitialId);
            else
                SendAdStateChanged(AdType.Interstitial, notice == InterstitialAdEvent.Closed ? AdState.Closed : AdState.Failed);
        }
        foreach (AdState state in Drain(_offerwallAdStates, _offerwallAdStatesLock))
            SendAdStateChanged(AdType.Offerwall, state);
    }

    /// <summary>
    /// Copies and empties the queue in one hold of the lock, so no notice is lost or handled twice.
    /// Handlers run after the lock is released, and whatever is queued meanwhile waits for the next
    /// step.
    /// </summary>
    private static T[] Drain<T>(Queue<T> queue, Lock guard)
    {
        lock (guard)
        {
            T[] waiting = queue.ToArray();
            queue.Clear();
            return waiting;
        }
    }

    private void ListenToMediation()
    {
        AdMediation.RewardedVideoClosed += () => StartRoutine(WaitForReward());
        AdMediation.RewardedVideoRewarded += _ => _rewardedAdCompleted = true;
        AdMediation.RewardedVideoShowFailed += _ => SendAdStateChanged(AdType.RewardedVideo, AdState.Failed);
        AdMediation.InterstitialReady += () => Queue(InterstitialAdEvent.LoadReady);
        AdMediation.InterstitialLoadFailed += _ => Queue(InterstitialAdEvent.LoadFailed);
        // A failure to show is queued as a failure to load, since both end as AdState.Failed.
        AdMediation.InterstitialShowFailed += _ => Queue(InterstitialAdEvent.LoadFailed);
        AdMediation.InterstitialClosed += () => Queue(InterstitialAdEvent.Closed);
        AdMediation.OfferwallOpened += () => Queue(AdState.Open);
        AdMediation.OfferwallClosed += () => Queue(AdState.Closed);
        AdMediation.OfferwallShowFailed += _ => Queue(AdState.Failed);
        AdMediation.OfferwallCredited += OnOfferwallCredited;
        AdMediation.OfferwallAvailabilityChanged += OnOfferwallAvailabilityChanged;
    }

    private void Queue(InterstitialAdEvent notice)
    {
        lock (_interstitialAdEventsLock)
            _interstitialAdEvents.Enqueue(notice);
    }

    private void Queue(AdState offerwallState)
    {
        lock (_offerwallAdStatesLock)
            _offerwallAdStates.Enqueue(offerwallState);
    }

    /// <summary>The reward may be reported after the close. When it has already come, this ends within the call.</summary>
    private IEnumerator WaitForReward()
    {
        // A reward that comes 2 seconds after the close still ends as Closed; with none after 5
        // seconds the video is reported as Failed.
        for (float timer = WAIT_FOR_REWARD_TIMEOUT; timer > 0 && !_rewardedAdCompleted; timer -= Clock.Delta)
            yield return null;
        SendAdStateChanged(AdType.RewardedVideo, _rewardedAdCompleted ? AdState.Closed : AdState.Failed);
    }

    private void OnOfferwallCredited(Dictionary<string, object> report)
    {
        // A report without credits, with zero or with a value that is no int is ignored. Others
        // add to what is unclaimed: 30 on top of 20 stores 50.
        if (report.GetValueOrDefault("credits") is int credits and not 0)
            Preferences.SetInt(UNCLAIMED_GOLD_PREF, credits + GetOfferwallReward());
    }

    private void OnOfferwallAvailabilityChanged(bool available)
    {
        // Nothing is returned here; credits are taken up in OnOfferwallCredited.
        if (available)
            AdMediation.GetOfferwallCredits();
    }
}
