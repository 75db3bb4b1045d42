/*
 * Decides when the button may offer something, and carries the offer through to the reward. OnStep
 * polls SelectAdvertising about once a second; the offer wall goes first, and a video needs the
 * server's consent. Both then wait in PopInSoon before ConfigureUpsellMode shows the button. A
 * click opens the wall or starts Watch, and a closed video leads to the claim and to ClaimedBonus.
 * The flags isAsking and poppingIn hold back a second offer meanwhile, and tryingToWatchVideo
 * pauses the polling.
 */
using Ads;
using FE;
using static Heist.Constants;

namespace Heist;

/// <summary>The hub's bonus button: it offers the offer wall, or what the server will pay for watching a film. This file has the dealings.</summary>
public sealed partial class MainVideoAd : Component
{
    public const AdType AD_TYPE = AdType.RewardedVideo;
    public const string AD_TAG = PlacementID.RV_MainScreenBoost;
    public const string BONUS_ACTIVE = "bonus active";

    private const string OFFERWALL_TAG = PlacementID.OfferWallMainScreen;

    /// <summary>Seconds after a refusal before the server is asked again; each further refusal doubles them.</summary>
    private const float FIRST_PATIENCE = 10;
    private const float LONGEST_PATIENCE = 160;

    private bool tryingToWatchVideo;
    /// <summary>
    /// Seconds to the next poll; a refusal by the server puts the longer patience in here.
    /// </summary>
    private float timerUpdate = 1;
    private float _visibilityTimer;
    private float patience = FIRST_PATIENCE;
    private bool isAsking;
    private Routine? poppingIn;

    private static PlayerProfile Profile => PlayerProfile.instance;

    private static bool IsBonusRunning => Countdown.Left(Profile.mainVideoAdTs - TimeHelper.now, MAIN_VIDEO_PAUSE) > 0;

    /// <summary>
    /// The check for an initialised profile must stay first, as the next condition already reads
    /// the profile.
    /// </summary>
    public static bool OfferWallAvailable() =>
        PlayerProfile.initialized
        && Profile.offerwallResistance <= GameGlobals.OfferwallThreshold
        && IsAvailable(AdType.Offerwall, OFFERWALL_TAG);

    /// <summary>
    /// The offer wall shuts out the video. A running bonus counts only if the bonus time is above
    /// 0, and the pause since the last question must be over.
    /// </summary>
    public static bool MayRequestRewardedAd() =>
        PlayerProfile.initialized
        && !OfferWallAvailable()
        && !(GameGlobals.mainVideoAdBonusTime > 0 && IsBonusRunning)
        && Countdown.Left(Profile.mainVideoAdRerollTs - TimeHelper.now, MAIN_VIDEO_QUESTION_PAUSE) <= 0;

    public void Configure()
    {
        tryingToWatchVideo = false;
        mainAnimator.SetBool(BONUS_ACTIVE, false);
        ShowContent(false);
        SelectAdvertising();
    }

    public void SelectAdvertising()
    {
        if (OfferWallAvailable())
            OnResolveAdvertising(AdType.Offerwall, OFFERWALL_TAG, available: true);
        else if (MayRequestRewardedAd())
            OnResolveAdvertising(AD_TYPE, AD_TAG, IsAvailable(AD_TYPE, AD_TAG));
    }

    /// <summary>One offer is prepared at a time: the server's queue also carries the player's purchases.</summary>
    public void OnResolveAdvertising(AdType type, string adTag, bool available)
    {
        if (tryingToWatchVideo)
            Debug.LogWarning("WHOA, trying to watch a video while already trying to watch a video!");
        // The poll comes here again while an answer or a pop-in is pending; this drops the
        // repeats.
        if (!available || isAsking || poppingIn != null)
            return;
        if (type == AdType.Offerwall)
        {
            PopInSoon();
            return;
        }
        // Set before the request, so that even an immediate answer finds it set and clears it.
        isAsking = true;
        Profile.RequestShowRewardedAd(adTag, OnServerAnswered);
    }

    public void OnRequestRewardedAdGranted()
    {
        poppingIn = null;
        ConfigureUpsellMode();
    }

    public void OnClick()
    {
        // Decided anew at the click, since availability may have changed since the button was
        // dressed.
        if (OfferWallAvailable())
            Service.activeService!.ShowOfferwall(OFFERWALL_TAG);
        else if (GameGlobals.mainVideoAdBonusTime >= 1 && !IsBonusRunning)
            Watch();
    }

    public void OnRewardedAdState(AdState state, string adTag)
    {
        // Other placements and the states in between are ignored; only the two endings count.
        if (adTag != AD_TAG || state is not (AdState.Failed or AdState.Closed))
            return;
        StopWatching();
        if (state == AdState.Closed)
        {
            // The waiting notice stays up until ClaimedBonus takes it down, whether or not the
            // claim succeeded.
            Profile.ClaimMainVideoAdBonus(ClaimedBonus);
            return;
        }
        Core.instance.DismissCommunicatingModal();
        OnResolveAdvertising(AD_TYPE, AD_TAG, IsAvailable(AD_TYPE, AD_TAG));
    }

    public void ClaimedBonus(bool ok, string rewardType, string rewardID, int rewardQuantity)
    {
        if (this == null)
            return;
        if (ok)
            Core.instance.ShowAdRewards(rewardID, rewardQuantity);
        ShowContent(false);
        Core.instance.DismissCommunicatingModal();
    }

    public void OnAdClosed() => ShowContent(false);

    protected override void OnCreate() => animRoot.Active = false;

    protected override void OnStep()
    {
        if ((timerUpdate -= Clock.Delta) <= 0)
        {
            // Adding keeps the overshoot: at -0.02 the next poll is due in 0.98 s.
            timerUpdate += 1;
            if (PlayerProfile.initialized && !tryingToWatchVideo)
                SelectAdvertising();
        }
        if (_visibilityTimer > 0 && (_visibilityTimer -= Clock.Delta) <= 0)
            ShowContent(false);
    }

    protected override void OnDisable()
    {
        // A pop-in left noted here would block every later offer.
        poppingIn = null;
        // Must be asked before StopWatching, which clears the flag.
        if (tryingToWatchVideo)
            Core.instance.Live()?.DismissCommunicatingModal();
        StopWatching();
    }

    private static bool IsAvailable(AdType type, string placement) =>
        Service.activeService?.IsAdPlacementAvailable(type, placement) == true;

    private void OnServerAnswered(bool isGranted)
    {
        // Cleared before the early return, or an answer that arrives while the button is disabled
        // would block all further questions.
        isAsking = false;
        if (this == null || !IsRunning)
            return;
        if (isGranted)
            PopInSoon();
        timerUpdate = isGranted ? timerUpdate : patience;
        // The wait was taken from patience just before it doubles, so refusals in a row wait 10,
        // 20, 40, 80 and then 160 s each time. A grant goes back to 10.
        patience = isGranted ? FIRST_PATIENCE : Math.Min(2 * patience, LONGEST_PATIENCE);
    }

    private void PopInSoon()
    {
        // A pop-in time of 5 with a variance of 2 gives a delay between 3 and 7 s.
        float variance = GameGlobals.mainVideoAdPopInTimeVariance;
        poppingIn = StartRoutine(
            Routines.After(GameGlobals.mainVideoAdPopInTime + Dice.Range(-variance, variance), OnRequestRewardedAdGranted)
        );
    }

    private void Watch()
    {
        Core.instance.ShowCommunicatingModal();
        if (Profile.NoMoreAds())
        {
            // Without a film there is no state change to wait for, so the ending is reported
            // directly and the bonus claimed.
            OnRewardedAdState(AdState.Closed, AD_TAG);
            return;
        }
        // Removes an earlier subscription, so the handler isn't attached twice. It also clears the
        // flag, so the flag is set after it.
        StopWatching();
        tryingToWatchVideo = true;
        // Subscribed before the film starts, so an early state change isn't missed.
        Service.activeService!.OnRewardedVideoStateChanged += OnRewardedAdState;
        Service.activeService.ShowRewardedVideo(AD_TAG);
    }

    /// <summary>
    /// Can be called when nothing is playing: removing a handler that isn't attached has no effect.
    /// </summary>
    private void StopWatching()
    {
        tryingToWatchVideo = false;
        Service.activeService?.OnRewardedVideoStateChanged -= OnRewardedAdState;
    }
}
