/*
 * Shortens the wait of a used gadget for cash or for a rewarded video. ShowBuyout stores the price
 * in quotedBuyout, and a null there hides both buttons and idles FollowCooldown. While a price
 * stands, FollowCooldown asks for a video and rebuilds the panel when the price has changed.
 * OnShowAd uses up the grant and listens to the ad service until StopListeningToAds ends that. A
 * buyout runs from OnBuyoutCooldown, through FetchMoney if cash is short, to
 * AttemptCooldownBuyout.
 */
using Ads;
using FE;

namespace Heist;

// A gadget that has been used needs time before it can go along again. Cash buys that time off, and a video some of it.
public sealed partial class GadgetStore
{
    private const string COOLDOWN_AD_PLACEMENT = PlacementID.RV_CooldownReduce;
    private const float AD_REQUEST_PAUSE = 30;

    public Button cooldownButton = null!;
    public Button cooldownVideoButton = null!;
    public SceneObject cooldownButtonObject = null!;
    public SceneObject cooldownVideoButtonObject = null!;
    public Label cooldownCost = null!;

    /// <summary>The price on the button; none while that is hidden.</summary>
    private int? quotedBuyout;

    private bool isVideoGranted;
    private float nextAdRequest;

    private static bool isVideoAvailable => Service.activeService.IsAdPlacementAvailable(AdType.RewardedVideo, COOLDOWN_AD_PLACEMENT);

    public void OnBuyoutCooldown()
    {
        // Without a selected gadget that is cooling down there is no price, and the press does
        // nothing.
        if (!MayOrder() || BuyoutCostOf(selectedCell.Live()?.invItem) is not { } need)
            return;

        // A film that he has skipped would still ask to be seen again.
        StopListeningToAds();
        if (player.cash >= need)
        {
            AttemptCooldownBuyout();
            return;
        }

        // The callback may come later, so it checks the screen and the cash again;
        // AttemptCooldownBuyout then checks that the gadget still cools down.
        Core.instance.FetchMoney(Constants.PaymentModel.Cash, () =>
        {
            if (IsAlive && player.cash >= need)
                AttemptCooldownBuyout();
        });
    }

    public void OnShowAd()
    {
        // One grant pays for one video. It is cleared before the handler is added, so a second
        // press cannot subscribe twice, and the infinite time keeps AskForVideo quiet until
        // StopListeningToAds sets it to 0.
        if (!isVideoGranted)
            return;
        (isVideoGranted, nextAdRequest) = (false, float.PositiveInfinity);
        ShowVideoButton();
        Service.activeService.OnRewardedVideoStateChanged += OnRewardedAdState;
        PlayVideo();
    }

    public void OnResolveAdvertising(AdType type, string? placement, bool available)
    {
        isVideoGranted = available;
        ShowVideoButton();
    }

    private static int? BuyoutCostOf(InventoryItem? item) => item is { isCoolingDown: true } ? Constants.GetCooldownBuyoutCost(item) : null;

    private static void PlayVideo() => Service.activeService.ShowRewardedVideo(COOLDOWN_AD_PLACEMENT);

    private void ShowBuyout(InventoryItem? item)
    {
        // The price must be stored first, because ShowVideoButton reads it.
        quotedBuyout = BuyoutCostOf(item);
        cooldownButtonObject.Active = quotedBuyout != null;
        ShowVideoButton();
        if (quotedBuyout is { } price)
            (cooldownCost.Text, cooldownCost.Colour) = (Constants.FormatCurrency(price), ColourOfPrice(price));
    }

    private void ShowVideoButton() =>
        cooldownVideoButtonObject.Active = cooldownVideoButton.Interactable = isVideoGranted && quotedBuyout != null;

    /// <summary>The server keeps a pause between two videos, in which one would be watched for nothing.</summary>
    private void AskForVideo()
    {
        if (isVideoGranted || Clock.RealTime < nextAdRequest)
            return;
        // Set before the availability test, so a missing video also costs the full pause: asked at
        // 100, the next try comes at 130 or later.
        nextAdRequest = Clock.RealTime + AD_REQUEST_PAUSE;
        if (!isVideoAvailable)
            return;
        player.RequestShowRewardedAd(COOLDOWN_AD_PLACEMENT, isGranted =>
        {
            if (IsAlive && _invoked)
                OnResolveAdvertising(AdType.RewardedVideo, COOLDOWN_AD_PLACEMENT, isGranted);
        });
    }

    /// <summary>The price falls with every minute, and at last the wait is over.</summary>
    private void FollowCooldown()
    {
        if (quotedBuyout == null)
            return;
        AskForVideo();
        // When the wait is over the price becomes null, which differs too, and the rebuilt panel
        // gets its equip button back. During an order or a show RefreshGadgetInfo does nothing, so
        // the difference stays and is tried again at the next call.
        if (quotedBuyout != BuyoutCostOf(selectedCell.Live()?.invItem))
            RefreshGadgetInfo();
    }

    private void AttemptCooldownBuyout()
    {
        if (!MayOrder() || selectedCell.Live() is not { gadgetData: { } gadget, invItem.isCoolingDown: true })
            return;
        BeginOrder();
        HoldBarLabels(true);
        player.BuyoutCooldown(gadget, error =>
        {
            // EndOrder stands first so that it runs for a refusal as well.
            if (!EndOrder() || IsRefusal(error))
                return;
            selectedCell.Live()?.SetSelected(true, instant: true);
            UpdateGadgetInfo(gadget);
            UpdateContents();
        });
    }

    private void OnRewardedAdState(AdState adState, string placement)
    {
        if (placement != COOLDOWN_AD_PLACEMENT)
            return;
        // After a failure the handler stays subscribed, so a repeated PlayVideo is still followed.
        // States other than Failed and Closed change nothing.
        if (adState == AdState.Failed)
            OnRetryAdvertising(AdType.RewardedVideo, null, isVideoAvailable);
        else if (adState == AdState.Closed)
            StopListeningToAds();
    }

    private void OnRetryAdvertising(AdType type, string? placement, bool available) =>
        FilmNotices.Failed(available, PlayVideo, StopListeningToAds);

    private void StopListeningToAds()
    {
        // Removing a handler that was not added does no harm, so OnBuyoutCooldown can call this
        // with no video under way.
        Service.activeService?.OnRewardedVideoStateChanged -= OnRewardedAdState;
        (isVideoGranted, nextAdRequest) = (false, 0);
    }
}
