/*
 * Plays the part of the ad service without any adverts, so that screens can be tried against each
 * outcome. The base class checks a request through IsAdPlacementAvailable, which combines the
 * player's rules with the public debug switches, and then calls ShowAvailable. That starts
 * Simulate, which reports Open, waits, and reports Closed, or reports Failed straight after Open.
 * The switches are read at the time of each call, so a change takes effect on the next request.
 */
namespace Ads;

/// <summary>Follows the same rules as the live service but shows nothing: each advert is a wait with an outcome that can be switched.</summary>
public sealed class AdsServiceEditor : AdsServiceBase, IAdsService
{
    public bool debugRewardedAdAvailable = true;
    public bool debugInterstitialAdAvailable = true;
    public bool debugBannerAdAvailable = true;
    public bool debugOfferwallAvailable = true;
    /// <summary>
    /// Read by LoadInterstitial only; a failure while showing has its own switch below.
    /// </summary>
    public bool debugAdLoadFailure;
    public bool debugAdShowFailure;
    public float debugDisplayTimeDelay;
    public int debugUnclaimedOfferwallGold;

    public static void CreateService() => Create<AdsServiceEditor>("AdsServiceEditor");

    public override void Initialize()
    {
        base.Initialize();
        Debug.Info("AdsService (Editor): Initialized");
    }

    /// <summary>
    /// The dummy name stands in when the player has no placement, so a non-empty answer does not
    /// mean that an advert is available.
    /// </summary>
    public string GetCurrentPlacementForID(AdType type, string id) =>
        ResolvePlacement(type, id) is { Length: > 0 } placement ? placement : "editor_dummy";

    /// <summary>
    /// Only rewarded videos also wait for the next offer time.
    /// </summary>
    public bool IsAdAvailable(AdType type) => _adsActive && IsSwitchedOn(type) && (type != AdType.RewardedVideo || CanShowNextVideoOffer());

    public override bool IsAdPlacementAvailable(AdType type, string id) =>
        _adsActive && ResolvePlacement(type, id) != "" && IsAdAvailable(type);

    /// <summary>
    /// Leaves out the offer time: a rewarded video that is switched on and has a placement, but
    /// whose next offer lies ahead, is neither available nor capped.
    /// </summary>
    public bool IsAdPlacementCapped(AdType type, string id) => !_adsActive || ResolvePlacement(type, id) == "" || !IsSwitchedOn(type);

    public void LoadInterstitial()
    {
        // No placement has been requested yet while loading, so listeners get an empty id with
        // this report.
        _activeInterstitialId = "";
        SendAdStateChanged(AdType.Interstitial, debugAdLoadFailure ? AdState.Failed : AdState.InterstitialReady);
    }

    public int GetOfferwallReward() => debugUnclaimedOfferwallGold;

    public void ResetOfferwallReward() => debugUnclaimedOfferwallGold = 0;

    /// <summary>Only asks for the placement, which logs it.</summary>
    public void ShowBanner(string id, BannerPosition position) => IsAdPlacementAvailable(AdType.Banner, _activeBannerId = id);

    public void HideBanner(string id)
    {
        // Hiding a banner that has since been replaced must not clear the id of the current one.
        if (id == _activeBannerId)
            _activeBannerId = "";
    }

    public void OnUserAccountSwitched() { }

    /// <summary>
    /// Class 0, which is also what a missing "spenderType" gives, keeps interstitials and banners;
    /// any higher class loses them.
    /// </summary>
    protected override bool ShouldDisableAdForSpender() => _spenderType != 0;

    /// <summary>
    /// The id need not be passed on, because the show call has already stored it as the active one.
    /// </summary>
    protected override void ShowAvailable(AdType type, string id) => StartRoutine(Simulate(type));

    protected override void OnRulesChanged() =>
        Debug.Infof(
            "AdsService: User info updated => AdsActive={0} | SpenderType={1} | PlayerType={2} | NextOffer={3} | InterstitialsForceOff={4} | BannersForceOff={5}",
            _adsActive,
            _spenderType,
            _playerType,
            _nextOfferTs,
            _interstitialsOff,
            _bannersOff
        );

    protected override string ResolvePlacement(AdType type, string id)
    {
        string placement = base.ResolvePlacement(type, id);
        Debug.Infof("AdsServiceEditor: Resolved placement {0} : {1} => {2}", type, id, placement == "" ? "NONE" : placement);
        return placement;
    }

    protected override void SendAdStateChanged(AdType type, AdState state)
    {
        // Logged before the base call, which clears the offerwall's id on Closed and Failed;
        // afterwards the log would show it as empty.
        Debug.Infof("AdsServiceEditor: state changed {0} = {1}, active = {2}", type, state, ActiveId(type));
        base.SendAdStateChanged(type, state);
    }

    private bool IsSwitchedOn(AdType type) =>
        type switch
        {
            AdType.RewardedVideo => debugRewardedAdAvailable,
            AdType.Interstitial => debugInterstitialAdAvailable,
            AdType.Offerwall => debugOfferwallAvailable,
            _ => debugBannerAdAvailable,
        };

    private IEnumerator Simulate(AdType type)
    {
        SendAdStateChanged(type, AdState.Open);
        // Read after Open was reported, so listeners see Open followed by Failed, and the audio
        // fades out and back in.
        if (debugAdShowFailure)
        {
            SendAdStateChanged(type, AdState.Failed);
            yield break;
        }

        yield return Wait.Seconds(debugDisplayTimeDelay);
        _rewardedAdCompleted = true;
        // A rewarded video yields once more between setting the completed flag and reporting
        // Closed.
        if (type == AdType.RewardedVideo)
            yield return null;
        SendAdStateChanged(type, AdState.Closed);
    }
}
