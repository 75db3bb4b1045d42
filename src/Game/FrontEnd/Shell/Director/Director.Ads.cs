/*
 * Counts how often a player reaches two interstitial placements and shows an ad once the count in
 * Preferences has reached the frequency from the globals. The flow comes in through Offer, which
 * checks availability and pace and stores the placement; ShowInterstitial then zeroes both counts,
 * subscribes for one change of state and hands the placement to the ad service. Rewarded videos go
 * through AdMediation instead. Whether such a video is refused, fails, closes or pays out,
 * EndRewardedAd announces it and brings the sound back. The mediation's own events arrive only
 * between RegisterWithAdMediation and UnregisterWithAdMediation.
 */
using Ads;

namespace FE;

// When an interstitial is due, and what follows a rewarded video. Whoever has ever paid is neither counted nor due.
public sealed partial class Director
{
    private const string EOR_PLACEMENT = PlacementID.IS_EOR;
    private const string BLACK_MARKET_PLACEMENT = PlacementID.IS_BlackMarket;
    private const string SNIPER_TUTORIAL_PLACEMENT = PlacementID.IS_EOR_SniperTut;
    private const string THIEF_TUTORIAL_PLACEMENT = PlacementID.IS_EOR_ThiefTut;

    // The values of the globals that say where an interstitial is offered.
    private const int EOR_AD_AT_BOOT = 1;
    private const int EOR_AD_AFTER_RESULT = 2;
    private const int EOR_AD_AFTER_SEASON = 3;
    private const int BLACK_MARKET_AD_ON_LEAVING = 1;

    private const float AUDIO_RETURN_TIME = 2;

    public string currentInterstitialPlacement = "";

    private Action<AdState>? currentInterstitialCallback;

    /// <summary>
    /// Without a profile the answer is no, so counting, preloading and paced offers all rest until
    /// there is one.
    /// </summary>
    private static bool IsPaced => PlayerProfile.instance != null && PlayerProfile.instance.lifetimeIaps <= 0;

    public static string GetInterstitialPrefsKey(string id) => $"admob:{id}:count";

    /// <summary>
    /// With a frequency of 3, stored counts of 0 to 2 are not due and 3 is. An id other than the
    /// two counted placements falls to (0, 0) and is never due; a zero in either global switches
    /// its placement off the same way.
    /// </summary>
    public static bool IsTimeToShowInterstitial(string id)
    {
        (int placement, int frequency) = id switch
        {
            EOR_PLACEMENT => (Constants.GameGlobals.EorInterstitialPlacement, Constants.GameGlobals.EorInterstitialFrequency),
            BLACK_MARKET_PLACEMENT => (
                Constants.GameGlobals.BlackMarketInterstitialPlacement,
                Constants.GameGlobals.BlackMarketInterstitialFrequency
            ),
            _ => (0, 0),
        };
        return IsPaced && placement != 0 && frequency > 0 && Preferences.GetInt(GetInterstitialPrefsKey(id)) >= frequency;
    }

    public static bool InterstitialPlacementAvailable(string placement, bool checkTimeToShowInterstitial) =>
        Service.activeService is { } ads
        && ads.IsAdPlacementAvailable(AdType.Interstitial, placement)
        && (!checkTimeToShowInterstitial || IsTimeToShowInterstitial(placement))
        && !(PlayerProfile.instance != null && PlayerProfile.instance.NoMoreAds());

    /// <summary>Without an id, both counts.</summary>
    public static void ResetInterstitialCount(string? id)
    {
        foreach (string each in id == null ? [EOR_PLACEMENT, BLACK_MARKET_PLACEMENT] : (string[])[id])
            Preferences.SetInt(GetInterstitialPrefsKey(each), 0);
    }

    public void BumpInterstitialCount(string id)
    {
        if (!IsPaced)
            return;
        string key = GetInterstitialPrefsKey(id);
        Preferences.SetInt(key, Preferences.GetInt(key) + 1);
        // This step may have made the placement due, so the ad is requested now and has time to
        // load before the next offer.
        PreloadInterstitials();
    }

    public void PreloadInterstitials()
    {
        if (!IsPaced)
            return;
        if (IsTimeToShowInterstitial(EOR_PLACEMENT))
            Service.activeService?.LoadInterstitial();
        if (IsTimeToShowInterstitial(BLACK_MARKET_PLACEMENT))
            Service.activeService?.LoadInterstitial();
        // IsPaced has already ruled out a null profile.
        if (PlayerProfile.instance!.soloProgressActive)
            Service.activeService?.LoadInterstitial();
    }

    /// <summary>Shows <see cref="currentInterstitialPlacement"/>; the callback hears its first change of state.</summary>
    public void ShowInterstitial(Action<AdState>? onInterstitial)
    {
        // Both counts start again whichever placement is shown, so an ad in one place also puts
        // off the other. It happens before the service is looked up and so holds without one too.
        ResetInterstitialCount(null);
        if (Service.activeService is not { } ads)
            return;

        // A failure is reported inside the call.
        currentInterstitialCallback = onInterstitial;
        // Removing before adding keeps a single subscription, even when an earlier ad never
        // reported a state.
        ads.OnInterstitialStateChanged -= OnInterstitialState;
        ads.OnInterstitialStateChanged += OnInterstitialState;
        ads.ShowInterstitial(currentInterstitialPlacement);
    }

    public void ShowRewardedAd(string adTag)
    {
        GC.Collect();
        if (!AdMediation.IsAvailable(AdType.RewardedVideo) || AdMediation.IsPlacementCapped(adTag))
        {
            // No video will report back on this path, so the end is announced at once: listeners
            // get AdClosed with no AdOpened before it.
            EndRewardedAd();
            return;
        }
        AdMediation.Show(AdType.RewardedVideo, adTag);
        OnEvent(Noteable.AdOpened);
    }

    public void OnRewardedAdOpened() { }

    public void OnRewardedAdFailedToOpen(AdError error) => EndRewardedAd();

    public void OnRewardedAdClosed(bool completed) => EndRewardedAd();

    private static void RestoreAudioPostAd()
    {
        PlayerProfile? profile = PlayerProfile.instance;
        // A master volume of zero leaves both channels alone; below, a channel the player has
        // turned down to zero is not faded in either.
        if (profile == null || profile.masterVolume <= 0)
            return;
        var audio = AudioController.FindOrLoad();
        if (profile.musicVolume > 0)
            audio.SetMusicFade(1, AUDIO_RETURN_TIME);
        if (profile.sfxVolume > 0)
            audio.SetSfxFade(1, AUDIO_RETURN_TIME);
    }

    private void Offer(string placement, bool paced)
    {
        if (!InterstitialPlacementAvailable(placement, paced))
            return;
        // ShowInterstitial reads the placement from this field, so it must be set first.
        currentInterstitialPlacement = placement;
        ShowInterstitial(null);
    }

    /// <summary>
    /// Each caller names its own moment and the global picks one: at 2 the offer after the result
    /// goes through and the one after the season does nothing.
    /// </summary>
    private void OfferEorInterstitial(int point)
    {
        if (Constants.GameGlobals.EorInterstitialPlacement == point)
            Offer(EOR_PLACEMENT, paced: true);
    }

    private void OfferTutorialInterstitial()
    {
        // Tutorial placements have no count or frequency, so a paced offer would always be turned
        // down; the role's own switch in the globals decides instead.
        if (Matchmaking.matchRole == GameRole.Sniper && Constants.GameGlobals.EorSniperTutorialInterstitialEnabled)
            Offer(SNIPER_TUTORIAL_PLACEMENT, paced: false);
        if (Matchmaking.matchRole == GameRole.Thief && Constants.GameGlobals.EorThiefTutorialInterstitialEnabled)
            Offer(THIEF_TUTORIAL_PLACEMENT, paced: false);
    }

    private void OnLeaveBlackMarket()
    {
        if (Constants.GameGlobals.BlackMarketInterstitialPlacement != BLACK_MARKET_AD_ON_LEAVING)
            return;
        if (GreyMarket.DidMakePurchase)
        {
            // A purchase earns a fresh start: no ad on this visit, and the count begins again at
            // zero.
            ResetInterstitialCount(BLACK_MARKET_PLACEMENT);
            return;
        }
        // Offering before counting means this visit does not count towards its own ad. With a
        // frequency of 3, the first three departures raise the count to 3 and the fourth is due;
        // showing the ad zeroes the count, and the bump then leaves it at 1.
        Offer(BLACK_MARKET_PLACEMENT, paced: true);
        BumpInterstitialCount(BLACK_MARKET_PLACEMENT);
    }

    private void OnInterstitialState(AdState state, string placement)
    {
        Service.activeService?.OnInterstitialStateChanged -= OnInterstitialState;
        Action<AdState>? callback = currentInterstitialCallback;
        // Cleared before the call, so that a callback which shows another interstitial does not
        // have its new callback wiped out.
        currentInterstitialCallback = null;
        callback?.Invoke(state);
    }

    private void RegisterWithAdMediation()
    {
        AdMediation.RewardedVideoRewarded += RewardedVideoAdRewardedEvent;
        AdMediation.RewardedVideoShowFailed += RewardedVideoAdShowFailedEvent;
    }

    /// <summary>
    /// Must remove the same handlers that were added, since the events keep this director reachable
    /// as long as they hold them.
    /// </summary>
    private void UnregisterWithAdMediation()
    {
        AdMediation.RewardedVideoRewarded -= RewardedVideoAdRewardedEvent;
        AdMediation.RewardedVideoShowFailed -= RewardedVideoAdShowFailedEvent;
    }

    private void RewardedVideoAdRewardedEvent(AdPlacementInfo placement) => EndRewardedAd();

    private void RewardedVideoAdShowFailedEvent(AdError error)
    {
        Debug.LogError($"The rewarded video could not be shown: {error}");
        EndRewardedAd();
    }

    private void EndRewardedAd()
    {
        // AdClosed neither enters a state nor has a reaction in React, so it serves only those who
        // listen to onNoteable.
        OnEvent(Noteable.AdClosed);
        RestoreAudioPostAd();
    }
}
