/*
 * Offers a rewarded video in return for a temporary sale on bags or rifles. UpdateSale runs about
 * once a second and on every refill: it reads the running sale, shows its countdown and, if a film
 * could lower some price, has AskForVideo seek the server's approval. Approval enables the button,
 * and OnTriggerSale then subscribes to the video's state and plays it. When the video closes, the
 * sale is requested from the server and the contents are refilled. StopWatching ends the
 * subscription, so leaving the screen must call it too.
 */
using Ads;
using static Heist.Constants;

namespace FE;

// A rewarded video earns a sale for a while.
public sealed partial class BagRifleStore
{
    private const AdType AdTypeBNG = AdType.RewardedVideo;

    /// <summary>Purchases wait in the same queue, so a refused video is not asked for every second.</summary>
    private const float AD_REQUEST_PAUSE = 30;

    public Button videoAdButton = null!;
    public Animator clapper = null!;
    public SceneObject dealEnds = null!;
    public Label dealEndsText = null!;
    public Label saleAmt = null!;

    /// <summary>
    /// Seconds until OnStep next calls UpdateSale. OnStep adds 1 instead of setting 1, so an
    /// overshoot carries over: -0.02 becomes 0.98.
    /// </summary>
    private float timeToUpdate;

    /// <summary>The server has approved a video.</summary>
    private bool _advertisingAvailable;
    private bool tryingToWatchVideo;
    /// <summary>
    /// The earliest Clock.RealTime for another request. PerformInvoke sets it to 0, so a newly
    /// opened screen may ask at once.
    /// </summary>
    private float nextAdRequest;

    private string placement => bagMode ? PlacementID.RV_Bags : PlacementID.RV_Rifles;

    private bool isVideoAvailable => Service.activeService.IsAdPlacementAvailable(AdTypeBNG, placement);

    private bool isSaleActive => currentSale?.IsSaleActive() ?? false;

    public void OnTriggerSale()
    {
        // Unsubscribes first, so that a second press cannot leave the handler attached twice and
        // request two sales for one film.
        StopWatching();
        videoAdButton.Interactable = false;
        clapper.Enabled = false;
        tryingToWatchVideo = true;
        Service.activeService.OnRewardedVideoStateChanged += OnRewardedAdState;
        PlayVideo();
    }

    private static PlayerProfile.SalesInfo? FindSale() => PlayerProfile.instance.Live()?.sales?.GetValueOrDefault("bagsNguns");

    /// <summary>
    /// The comparison is strict: if the highest sale only matches the price from PriceOf, the film
    /// would save nothing and is not offered.
    /// </summary>
    private bool WouldFilmSave(ProductBundle bundle) =>
        bundle.PriceAt(TimeHelper.nowDT, (int)GameGlobals.maxBagNRifleSale) < PriceOf(bundle);

    private bool WouldFilmSaveAnywhere() =>
        (bagMode ? BagBundles : RifleBundles)
            .Values.Concat(FindBundles(bagMode ? BundleType.BagUpgrade : BundleType.RifleUpgrade))
            .Any(bundle => IsStillToBuy(bundle) && WouldFilmSave(bundle));

    private void PlayVideo() => Service.activeService.ShowRewardedVideo(placement);

    private void UpdateSale()
    {
        if (PlayerProfile.instance.Live()?.sales == null || Core.instance == null)
        {
            dealEnds.Active = saleAmt.Object.Active = false;
            return;
        }

        currentSale = FindSale();
        if (isSaleActive)
        {
            // The remaining time is in milliseconds: 3,725,000 shows as 1 hour, 2 minutes and 5
            // seconds.
            var left = TimeSpan.FromMilliseconds(currentSale!.remainingTime);
            TextHelper.FormatStoreText(dealEndsText, "SALE_ENDS", left.Hours, left.Minutes, left.Seconds);
        }
        dealEnds.Active = isSaleActive && !modMode;
        bool isFilmWanted = !tryingToWatchVideo && WouldFilmSaveAnywhere();
        videoAdButton.Interactable = _advertisingAvailable && isFilmWanted;
        // Asks only while no approval is held and no sale runs, though the button itself may stay
        // usable during a lesser sale.
        if (!_advertisingAvailable && isFilmWanted && !isSaleActive)
            AskForVideo();
    }

    private void ThankForFilm()
    {
        // The flag lives on the sale, so the thanks appear once for each sale, however often the
        // contents are refilled.
        if (!isSaleActive || currentSale!.seenSale)
            return;
        currentSale.seenSale = true;
        Core.instance.ShowModal(
            new ModalParams(
                ModalType.Message,
                ModalFeature.Ok,
                TextHelper.GetStoreText("VIDEO_AD_BNG_SUCCESS_TITLE"),
                TextHelper.FormatStoreText("VIDEO_AD_BNG_SUCCESS_MESSAGE", currentSale.saleAmt)
            )
        );
    }

    private void AskForVideo()
    {
        if (Clock.RealTime < nextAdRequest || !isVideoAvailable)
            return;
        // Infinity blocks further requests while this one is unanswered. The answer, also a
        // refusal, replaces it with a finite time: answered at 100, the next may go out at 130.
        nextAdRequest = float.PositiveInfinity;
        player.RequestShowRewardedAd(placement, isApproved =>
        {
            nextAdRequest = Clock.RealTime + AD_REQUEST_PAUSE;
            if (IsAlive && isApproved)
                videoAdButton.Interactable = clapper.Enabled = _advertisingAvailable = true;
        });
    }

    private void OfferVideoBefore(ProductBundle bundle)
    {
        Core.instance.DismissModal(ref _purchaseModal);
        Core.instance.ShowModal(
            ref _purchaseModal,
            new ModalParams(
                ModalType.Message,
                ModalFeature.Yes | ModalFeature.No,
                TextHelper.GetStoreText("SALE_OFFER_TITLE"),
                TextHelper.FormatStoreText("SALE_OFFER_MESSAGE", GameGlobals.maxBagNRifleSale),
                OnPositveAction: OnTriggerSale,
                OnNegativeAction: BuyAtFullPrice
            )
        );

        // A dialog takes the back key for its "No", but whoever backs out does not mean to pay.
        void BuyAtFullPrice()
        {
            if (!Core.instance._modal.wasBackedOut)
                Buy(bundle);
        }
    }

    private void OnRewardedAdState(AdState adState, string shownPlacement)
    {
        // Bags and rifles have separate placements, and news of the other one must not end this
        // film.
        if (shownPlacement != placement)
            return;
        if (adState == AdState.Failed)
        {
            // The subscription stays in place for a retry, whose outcome arrives here again; only
            // giving up ends it.
            FilmNotices.Failed(isVideoAvailable, PlayVideo, StopWatching);
        }
        else if (adState == AdState.Closed)
        {
            (_advertisingAvailable, nextAdRequest) = (false, Clock.RealTime + AD_REQUEST_PAUSE);
            StopWatching();
            // The server may answer after the screen was destroyed or dismissed, hence the check
            // before anything is refilled.
            player.RequestBagsNGunsSale(() =>
            {
                if (!IsAlive || !_invoked)
                    return;
                UpdateContents();
                ThankForFilm();
            });
        }
    }

    private void StopWatching()
    {
        Service.activeService?.OnRewardedVideoStateChanged -= OnRewardedAdState;
        tryingToWatchVideo = false;
    }
}
