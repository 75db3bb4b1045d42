/*
 * Turns a request for an advert into state reports, under the rules that the server sets for the
 * player. A show call stores the id as the active one, asks the subclass whether the placement is
 * available, and then either hands over to its ShowAvailable or reports Failed at once. Reports
 * pass through SendAdStateChanged, which calls the listeners and fades the game's audio.
 * Initialize has to run first, because it subscribes to the user data that refreshes the rules;
 * Create does so before it publishes the service.
 */
namespace Ads;

/// <summary>What the live and the simulated service share: the server's rules for this player, the placements, the listeners and the hush.</summary>
public abstract class AdsServiceBase : Component
{
    /// <summary>
    /// Both player classes are clamped to 0 up to this value, so that FindPlacement receives a
    /// class below PLACEMENT_COUNT.
    /// </summary>
    private const int HIGHEST_CLASS = Constants.PlacementDef.PLACEMENT_COUNT - 1;
    private const float DUCK_SECONDS = 0.5f;
    private const float RESTORE_SECONDS = 2;

    protected Dataset? _userData;
    protected string _activeInterstitialId = "";
    protected string _activeRewardedVideoId = "";
    protected string _activeOfferwallId = "";
    protected string _activeBannerId = "";
    /// <summary>
    /// Holds until the first "monetizedAds" section arrives. From then on a section without
    /// "active" turns adverts off, because a missing number reads as 0.
    /// </summary>
    protected bool _adsActive = true;
    protected int _spenderType;
    protected int _playerType;
    protected long _nextOfferTs;
    protected bool _interstitialsOff;
    protected bool _bannersOff;
    protected bool _rewardedAdCompleted;

    public AdStateCallback? OnInterstitialStateChanged { get; set; }
    public AdStateCallback? OnRewardedVideoStateChanged { get; set; }
    public AdStateCallback? OnOfferwallStateChanged { get; set; }

    public virtual void Initialize()
    {
        _userData = Meta.Instance!.FindDataSet(Meta.USER_DATA);
        _userData.Subscribe(OnUserProfileChanged);
    }

    public bool IsEnabled() => _adsActive;

    /// <summary>
    /// The comparison is strict: at the very moment of the timestamp the answer is still no.
    /// </summary>
    public bool CanShowNextVideoOffer() => _nextOfferTs < TimeHelper.now;

    public bool AreInterstitialsEnabled() =>
        _adsActive && !ShouldDisableAdForSpender() && !_interstitialsOff && Constants.AdsConstants.intersitialsEnabled;

    public bool AreBannersEnabled() => _adsActive && !ShouldDisableAdForSpender() && !_bannersOff;

    public abstract bool IsAdPlacementAvailable(AdType type, string id);

    /// <summary>
    /// The id is stored while the argument is evaluated, before Show runs, so listeners get the
    /// right id even if the request fails at once.
    /// </summary>
    public void ShowRewardedVideo(string id) => Show(AdType.RewardedVideo, _activeRewardedVideoId = id);

    public void ShowInterstitial(string id) => Show(AdType.Interstitial, _activeInterstitialId = id);

    public void ShowOfferwall(string id)
    {
        // A stored id means that an offerwall is in progress. SendAdStateChanged clears it on
        // Closed or Failed; without such a report every later request ends here.
        if (_activeOfferwallId != "")
            Debug.LogError($"{GetType().Name}: already showing an offerwall");
        else
            Show(AdType.Offerwall, _activeOfferwallId = id);
    }

    /// <summary>Whoever comes first is the service for the whole run.</summary>
    protected static void Create<T>(string name)
        where T : Component, IAdsService, new()
    {
        if (Service.activeService != null)
            return;
        SceneObject holder = new SceneObject(name).Enter();
        holder.KeepAcrossScenes();
        T service = holder.Add(new T());
        // Must come before the service is published, so that nobody finds one that has not yet
        // subscribed to the user data.
        service.Initialize();
        Service.activeService = service;
    }

    protected override void OnDestroy() => _userData.Live()?.Unsubscribe(OnUserProfileChanged);

    /// <summary>
    /// Matters for interstitials and banners only; ResolvePlacement answers for rewarded videos and
    /// offerwalls before it asks this.
    /// </summary>
    protected abstract bool ShouldDisableAdForSpender();

    /// <summary>
    /// Called once the placement is known to be available. The implementation has to report Closed
    /// or Failed in the end, or the audio faded out by Open stays silent.
    /// </summary>
    protected abstract void ShowAvailable(AdType type, string id);

    protected virtual void OnRulesChanged() { }

    /// <summary>The mediation's name for a placement; empty when this player has none.</summary>
    protected virtual string ResolvePlacement(AdType type, string id) =>
        type switch
        {
            AdType.RewardedVideo => Constants.RewardedVideoDef.FindPlacement(id, _spenderType),
            AdType.Offerwall => id,
            _ when ShouldDisableAdForSpender() => null,
            AdType.Interstitial => Constants.InterstitialDef.FindPlacement(id, _playerType),
            _ => Constants.BannerDef.FindPlacement(id, _playerType),
        } ?? "";

    protected string ActiveId(AdType type) =>
        type switch
        {
            AdType.RewardedVideo => _activeRewardedVideoId,
            AdType.Interstitial => _activeInterstitialId,
            AdType.Offerwall => _activeOfferwallId,
            _ => _activeBannerId,
        };

    protected virtual void SendAdStateChanged(AdType type, AdState state)
    {
        // Banners neither call listeners nor touch the audio. They must leave here, since the
        // switch below would treat them as offerwalls.
        if (type == AdType.Banner)
            return;
        AdStateCallback? listeners = type switch
        {
            AdType.RewardedVideo => OnRewardedVideoStateChanged,
            AdType.Interstitial => OnInterstitialStateChanged,
            _ => OnOfferwallStateChanged,
        };
        listeners?.Invoke(state, ActiveId(type));

        bool ended = state is AdState.Closed or AdState.Failed;
        // Cleared after the listeners ran, as they are given this id. A listener that asks for
        // another offerwall from within the callback is therefore still refused.
        if (ended && type == AdType.Offerwall)
            _activeOfferwallId = "";
        if (ended)
            FadeAudio(1, RESTORE_SECONDS);
        else if (state == AdState.Open)
            FadeAudio(0, DUCK_SECONDS);
    }

    private static void FadeAudio(float share, float seconds)
    {
        // With the master volume at 0 or no profile there is nothing to fade; music and effects
        // are likewise skipped when their own volume is 0.
        if (PlayerProfile.instance.Live() is not { masterVolume: > 0 } profile)
            return;
        if (profile.musicVolume > 0)
            AudioController.FindOrLoad().SetMusicFade(share, seconds);
        if (profile.sfxVolume > 0)
            AudioController.FindOrLoad().SetSfxFade(share, seconds);
    }

    private void Show(AdType type, string id)
    {
        if (IsAdPlacementAvailable(type, id))
            ShowAvailable(type, id);
        else
            SendAdStateChanged(type, AdState.Failed);
    }

    private void OnUserProfileChanged(SectionChange change, DataSection section)
    {
        if (change != SectionChange.Modified || section.name != "monetizedAds")
            return;
        _adsActive = Number("active") != 0;
        _spenderType = Math.Clamp(Number("spenderType"), 0, HIGHEST_CLASS);
        _playerType = Math.Clamp(Number("playerType"), 0, HIGHEST_CLASS);
        section.Get("nextOfferTs", out _nextOfferTs);
        _interstitialsOff = Number("intersOff") == 1;
        _bannersOff = Number("bannersOff") == 1;
        // Comes last, so that an override sees the whole new set of rules.
        OnRulesChanged();

        int Number(string key) => section.Get(key, out int value) ? value : 0;
    }
}
