/*
 * Plays the part of an advert network for the game. Init starts it, LoadInterstitial and
 * LoadBanner prepare, and Show runs a clip, the offerwall or a banner, or reports a failure.
 * Outcomes come back through the static events, some by way of AdMediationEvents.Deliver, which
 * needs its component to be alive. Fault and ClientSideCallbacks choose what is simulated and are
 * read at the moment of use, so a change can affect an advert already under way. Forget clears the
 * state and the subscribers when the world shuts down.
 */
namespace Ads;

/// <summary>The desktop's advert mediation. Its only advertisers are made up, and nothing is fetched or reported.</summary>
public static class AdMediation
{
    private const float LOAD_SECONDS = 0.2f;
    private const float LATE_REWARD_SECONDS = 2;

    private static bool started;
    /// <summary>
    /// Set when a load is delivered and cleared by the next Show of an interstitial.
    /// </summary>
    private static bool interstitialLoaded;
    /// <summary>
    /// Earned on the offerwall and not yet handed over by GetOfferwallCredits.
    /// </summary>
    private static int unreportedCredits;
    /// <summary>
    /// Only a remembered position: nothing is on screen until Show. Null means that no banner is
    /// loaded.
    /// </summary>
    private static BannerPosition? loadedBanner;
    private static AdvertBanner? banner;

    static AdMediation() => World.ShuttingDown += Forget;

    public static event Action? RewardedVideoClosed;
    public static event Action<AdPlacementInfo>? RewardedVideoRewarded;
    public static event Action<AdError>? RewardedVideoShowFailed;
    public static event Action? InterstitialReady;
    public static event Action<AdError>? InterstitialLoadFailed;
    public static event Action<AdError>? InterstitialShowFailed;
    public static event Action? InterstitialClosed;
    public static event Action? OfferwallOpened;
    public static event Action? OfferwallClosed;
    public static event Action<AdError>? OfferwallShowFailed;
    public static event Action<Dictionary<string, object>>? OfferwallCredited;
    public static event Action<bool>? OfferwallAvailabilityChanged;

    public enum Faults
    {
        None,
        Unavailable,
        Capped,

        /// <summary>Offers adverts, and then can neither load nor show them.</summary>
        Failing,

        /// <summary>A video's reward is reported a moment after its close.</summary>
        Late,

        /// <summary>A video's reward is never reported.</summary>
        Never,
    }

    public static Faults Fault { get; set; }

    /// <summary>Rewards and credits are reported to the game, and not only to its server.</summary>
    public static bool ClientSideCallbacks { get; set; }

    public static string UserId { get; private set; } = "";

    /// <summary>A clip stands still meanwhile.</summary>
    public static bool IsPaused { get; private set; }

    public static void SetUserId(string id) => UserId = id;

    public static void SetPaused(bool paused) => IsPaused = paused;

    public static void Init(string applicationKey)
    {
        // An empty key leaves the mediation off, and IsAvailable is then false for every type.
        started = applicationKey != "";
        AdMediationEvents.Deliver(() => OfferwallAvailabilityChanged?.Invoke(IsAvailable(AdType.Offerwall)));
    }

    /// <summary>
    /// Only an interstitial has to be loaded first. Failing still counts as available here, which
    /// is how the game comes to ask for adverts that then fail.
    /// </summary>
    public static bool IsAvailable(AdType type) =>
        started && Fault != Faults.Unavailable && (type != AdType.Interstitial || interstitialLoaded);

    public static bool IsPlacementCapped(string placement) => Fault == Faults.Capped;

    public static void LoadInterstitial() =>
        AdMediationEvents.Deliver(
            () =>
            {
                // Fault is read when the load ends, 0.2 seconds after the call, so a change in
                // between decides the result.
                interstitialLoaded = Fault is not (Faults.Unavailable or Faults.Failing);
                if (interstitialLoaded)
                    InterstitialReady?.Invoke();
                else
                    InterstitialLoadFailed?.Invoke(new AdError(1, "nothing to show"));
            },
            LOAD_SECONDS
        );

    /// <summary>
    /// A load while banners are unavailable also forgets the position loaded before.
    /// </summary>
    public static void LoadBanner(BannerPosition position, string placement) => loadedBanner = IsAvailable(AdType.Banner) ? position : null;

    public static void HideBanner() => banner.Live()?.Close();

    /// <summary>Reports what was earned on the offerwall since the last question.</summary>
    public static void GetOfferwallCredits() =>
        AdMediationEvents.Deliver(() =>
        {
            // Raised even when nothing was earned, with credits of 0. If 50 and then 30 were
            // earned since the last report, it carries 80.
            if (ClientSideCallbacks)
                OfferwallCredited?.Invoke(new Dictionary<string, object> { ["credits"] = unreportedCredits });
            // Cleared with callbacks off as well, so credits earned then do not turn up once
            // callbacks are switched on.
            unreportedCredits = 0;
        });

    public static void Show(AdType type, string placement)
    {
        Debug.ILog($"Advert {type} at {placement}");
        // The failure is delivered in a later frame, so the caller has returned from Show before
        // it hears of it.
        if (Fault == Faults.Failing || !IsAvailable(type))
            AdMediationEvents.Deliver(() => ReportShowFailure(type, new AdError(2, "could not be shown")));
        else if (type == AdType.RewardedVideo)
            AdvertClip.Play(rewarded: true, watched => EndVideo(placement, watched));
        else if (type == AdType.Interstitial)
            AdvertClip.Play(rewarded: false, _ => InterstitialClosed?.Invoke());
        else if (type == AdType.Offerwall)
            ShowOfferwall();
        else
            DisplayBanner();
        // An interstitial is used up by the attempt, even a failed one; for other types the flag
        // keeps its value. This has to follow the availability test above, which needs the flag.
        interstitialLoaded &= type != AdType.Interstitial;
    }

    private static void ShowOfferwall()
    {
        OfferWall.Show(credits =>
        {
            // Added before the question below, whose delivery in a later frame reports and clears
            // the sum. The game therefore hears of the close first and of the credits afterwards.
            unreportedCredits += credits;
            OfferwallClosed?.Invoke();
            GetOfferwallCredits();
        });
        OfferwallOpened?.Invoke();
    }

    private static void DisplayBanner()
    {
        // The old banner goes first, so that two are not shown at once.
        HideBanner();
        banner = loadedBanner is { } position ? AdvertBanner.Show(position) : null;
    }

    private static void ReportShowFailure(AdType type, AdError error)
    {
        // A banner has no failure event, so its failure passes in silence.
        Action<AdError>? listeners = type switch
        {
            AdType.RewardedVideo => RewardedVideoShowFailed,
            AdType.Interstitial => InterstitialShowFailed,
            AdType.Offerwall => OfferwallShowFailed,
            _ => null,
        };
        listeners?.Invoke(error);
    }

    private static void EndVideo(string placement, bool watched)
    {
        // The game is told of a reward only for a clip watched to its reward, with callbacks on
        // and a fault other than Never.
        bool earned = watched && ClientSideCallbacks && Fault != Faults.Never;
        // Late reports the reward two seconds on, after the close event below; otherwise the
        // reward comes before the close. Listeners have to cope with both orders.
        if (earned && Fault == Faults.Late)
            AdMediationEvents.Deliver(Reward, LATE_REWARD_SECONDS);
        else if (earned)
            Reward();

        // The one video that the game claims nothing for: its advertiser tells the server.
        if (watched && placement == PlacementID.RV_CooldownReduce)
        {
            // Depends on watched and not on earned, so the server is told even with callbacks off
            // or with the fault Never.
            Meta.Instance.Live()
                ?.FindDataSet(Meta.USER_DATA)
                .Send("complete cooldown video", IfRefused.Repeated, null, static (error, _) =>
                    PlayerProfile.instance.Live()?.TellOfRefusal(error)
                );
        }

        // Raised for an abandoned video too.
        RewardedVideoClosed?.Invoke();

        void Reward() => RewardedVideoRewarded?.Invoke(new AdPlacementInfo(placement, "reward", 1));
    }

    private static void Forget()
    {
        started = interstitialLoaded = ClientSideCallbacks = IsPaused = false;
        Fault = Faults.None;
        UserId = "";
        unreportedCredits = 0;
        loadedBanner = null;
        banner = null;
        // Static events would otherwise keep the listeners of the ended world alive and go on
        // calling them.
        RewardedVideoClosed = InterstitialReady = InterstitialClosed = OfferwallOpened = OfferwallClosed = null;
        RewardedVideoShowFailed = InterstitialLoadFailed = InterstitialShowFailed = OfferwallShowFailed = null;
        RewardedVideoRewarded = null;
        OfferwallCredited = null;
        OfferwallAvailabilityChanged = null;
    }
}
