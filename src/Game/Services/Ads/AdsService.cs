/*
 * Answers whether an advert can be shown and passes it to the mediation. Screens use their own
 * ids, which ResolvePlacement turns into the mediation's placements before the private checks
 * apply the rules of each type. CreateService picks the real or the simulated service, and
 * Initialize must have run before account switches and pauses are passed on. Offerwall gold is
 * only stored here, until the claimant resets it.
 */
namespace Ads;

/// <summary>Shows adverts through the mediation. It never pays a reward: it reports <see cref="AdState.Closed"/>, and the screen claims.</summary>
public sealed partial class AdsService : AdsServiceBase, IAdsService
{
    public const string UNCLAIMED_GOLD_PREF = "owreward";

    private const string DEFAULT_BANNER = "DefaultBanner";

    private bool _sdkInitialized;

    /// <summary>
    /// The setting is static and would outlast the world, so shutdown puts the build's default
    /// back.
    /// </summary>
    static AdsService() => World.ShuttingDown += () => useSimulated = BuildVersion.simulatedAds;

    /// <summary>Has <see cref="CreateService"/> make the simulated service instead.</summary>
    public static bool useSimulated { get; set; } = BuildVersion.simulatedAds;

    public static void CreateService()
    {
        if (useSimulated)
            AdsServiceEditor.CreateService();
        else
            Create<AdsService>("AdService");
    }

    public override void Initialize()
    {
        base.Initialize();
        Object.Add<AdMediationEvents>();
        AdMediation.ClientSideCallbacks = true;
        // The user id and the callback mode are set before Init. This needs _userData, which must
        // be there by now.
        AdMediation.SetUserId(_userData!.uniqueId);
        AdMediation.Init(BuildVersion.adsApplicationKey);
        // Subscribes with +=, so running Initialize twice would have notices handled twice.
        ListenToMediation();
        _sdkInitialized = true;
    }

    public string GetCurrentPlacementForID(AdType type, string id) => ResolvePlacement(type, id);

    public bool IsAdAvailable(AdType type) => _adsActive && MediationCheckAdAvailable(type);

    /// <summary>
    /// An id that resolves to no placement, or to an empty one, is unavailable.
    /// </summary>
    public override bool IsAdPlacementAvailable(AdType type, string id) =>
        _adsActive
        && ResolvePlacement(type, id) is { Length: > 0 } placement
        && MediationCheckPlacementAvailable(type, placement)
        && !MediationCheckPlacementCapped(type, placement);

    /// <summary>
    /// Inactive adverts and unresolved ids count as capped. A video that is merely not loaded yet
    /// is neither available nor capped, which lets a caller tell the two apart.
    /// </summary>
    public bool IsAdPlacementCapped(AdType type, string id) =>
        !_adsActive || ResolvePlacement(type, id) is not { Length: > 0 } placement || MediationCheckPlacementCapped(type, placement);

    public void LoadInterstitial()
    {
        _activeInterstitialId = "";
        // An interstitial that is already loaded is announced within this call. Otherwise the news
        // comes later, through the queue that OnStep empties.
        if (_adsActive && AdMediation.IsAvailable(AdType.Interstitial))
            OnInterstitialStateChanged?.Invoke(AdState.InterstitialReady, "");
        else
            AdMediation.LoadInterstitial();
    }

    /// <summary>
    /// Reading does not clear the sum. Whoever pays it out must call ResetOfferwallReward, or the
    /// same gold is reported again.
    /// </summary>
    public int GetOfferwallReward() => Preferences.GetInt(UNCLAIMED_GOLD_PREF);

    public void ResetOfferwallReward() => Preferences.SetInt(UNCLAIMED_GOLD_PREF, 0);

    public void ShowBanner(string id, BannerPosition position)
    {
        // Recorded even when the banner cannot be shown, so the latest request decides which id
        // HideBanner accepts.
        _activeBannerId = id;
        if (!IsAdPlacementAvailable(AdType.Banner, id))
            return;
        string placement = ResolvePlacement(AdType.Banner, id);
        AdMediation.LoadBanner(position, placement);
        MediationShowPlacement(AdType.Banner, placement);
    }

    public void HideBanner(string id)
    {
        // If banner B has been asked for since A, a late request to hide A must not take B away.
        if (id != _activeBannerId)
            return;
        _activeBannerId = "";
        AdMediation.HideBanner();
    }

    public void OnUserAccountSwitched()
    {
        if (_sdkInitialized)
            AdMediation.SetUserId(_userData!.uniqueId);
    }

    protected override void OnAppPause(bool paused)
    {
        if (!_sdkInitialized)
            return;
        AdMediation.SetPaused(paused);
        // Coming back from a pause asks again for credits, which reach the stored sum through
        // OnOfferwallCredited.
        if (!paused)
            AdMediation.GetOfferwallCredits();
    }

    protected override bool ShouldDisableAdForSpender() => _spenderType != 0 && Constants.AdsConstants.disableInterstitialsForSpenders;

    protected override void ShowAvailable(AdType type, string id) => MediationShowPlacement(type, ResolvePlacement(type, id));

    /// <summary>
    /// Without a placement to ask about, a banner is judged by the cap of the default one. A
    /// rewarded video must be loaded and also be allowed by CanShowNextVideoOffer.
    /// </summary>
    private bool MediationCheckAdAvailable(AdType type) =>
        type switch
        {
            AdType.RewardedVideo => AdMediation.IsAvailable(type) && CanShowNextVideoOffer(),
            AdType.Interstitial => AdMediation.IsAvailable(type),
            AdType.Offerwall => Constants.AdsConstants.offerwallEnabled && AdMediation.IsAvailable(type),
            _ => !AdMediation.IsPlacementCapped(DEFAULT_BANNER),
        };

    /// <summary>
    /// The offerwall ignores its placement, and a banner needs only to be uncapped, since
    /// ShowBanner loads it just before showing.
    /// </summary>
    private bool MediationCheckPlacementAvailable(AdType type, string placement) =>
        type switch
        {
            AdType.Offerwall => MediationCheckAdAvailable(type),
            AdType.Banner => !AdMediation.IsPlacementCapped(placement),
            _ => MediationCheckAdAvailable(type) && !AdMediation.IsPlacementCapped(placement),
        };

    /// <summary>
    /// A rewarded video also counts as capped while CanShowNextVideoOffer refuses, even if the
    /// mediation sets no cap.
    /// </summary>
    private bool MediationCheckPlacementCapped(AdType type, string placement) =>
        type switch
        {
            AdType.RewardedVideo => AdMediation.IsPlacementCapped(placement) || !CanShowNextVideoOffer(),
            AdType.Offerwall => false,
            _ => AdMediation.IsPlacementCapped(placement),
        };

    private void MediationShowPlacement(AdType type, string placement)
    {
        if (type == AdType.RewardedVideo)
        {
            // The end of the last one would be taken for this one's.
            StopRoutine(nameof(WaitForReward));
            _rewardedAdCompleted = false;
        }
        AdMediation.Show(type, placement);
        SendAdStateChanged(type, AdState.Open);
    }
}
