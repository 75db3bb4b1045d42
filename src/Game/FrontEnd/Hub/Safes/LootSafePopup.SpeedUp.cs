/*
 * Lets the player shorten a safe's timer by watching a film. OfferSpeedUp shows the button once
 * the profile has cleared the offer, and OnSpeedUpCooldown subscribes to the ad service and plays
 * the film. OnRewardedAdState then claims the reward when the film closes, or hands a failure to
 * FilmNotices with the ways to retry and to stop.
 */
using Ads;

namespace FE;

// A film takes minutes off a running timer.
public sealed partial class LootSafePopup
{
    public const string COOLDOWN_REDUCE_AD_PLACEMENT = PlacementID.RV_LootsafeCooldownReduce;

    public SceneObject cooldownButton = null!;

    /// <summary>From the press until the claim or the last refusal. The popup stays meanwhile, even if the timer runs out.</summary>
    private bool isWatching;

    private static bool isFilmAvailable => Service.activeService.IsAdPlacementAvailable(AdType.RewardedVideo, COOLDOWN_REDUCE_AD_PLACEMENT);

    public void OnSpeedUpCooldown()
    {
        if (isWatching || !isFilmAvailable)
            return;
        isWatching = true;
        // Subscribed before the film starts, so that no state is missed. isWatching changes
        // together with the subscription.
        Service.activeService.OnRewardedVideoStateChanged += OnRewardedAdState;
        PlayFilm();
    }

    private static void PlayFilm()
    {
        Core.instance.ShowCommunicatingModal();
        Service.activeService.ShowRewardedVideo(COOLDOWN_REDUCE_AD_PLACEMENT);
    }

    private static void Tell(string title, string message) =>
        Core.instance.ShowModal(new ModalParams(ModalType.Message, ModalFeature.Ok, title, message));

    private void OfferSpeedUp(Constants.LootSafeDef safe)
    {
        cooldownButton.Active = false;
        // The answer comes later, when the popup may be gone or show another slot, so the slot
        // asked about is remembered and compared.
        PlayerProfile.LootSafeSlot asked = safeSlot!;
        if (asked.isWaiting || safe.adCooldownTime <= 0 || !isFilmAvailable)
            return;
        PlayerProfile.instance.RequestShowRewardedAd(COOLDOWN_REDUCE_AD_PLACEMENT, cleared =>
        {
            if (this != null && safeSlot == asked)
                cooldownButton.Active = cleared;
        });
    }

    private void OnRewardedAdState(AdState state, string placement)
    {
        // The event reports other placements too, and those must not claim this reward.
        if (placement != COOLDOWN_REDUCE_AD_PLACEMENT)
            return;
        Core.instance.DismissCommunicatingModal();
        // A failure keeps the subscription, because PlayFilm may run again. StopListening ends it.
        if (state == AdState.Failed)
            FilmNotices.Failed(isFilmAvailable, PlayFilm, StopListening);
        else if (state == AdState.Closed)
            ClaimSpeedUp();
    }

    private void ClaimSpeedUp()
    {
        StopListening();
        PlayerProfile.LootSafeSlot slot = safeSlot!;
        (long started, int minutes) = (slot.timestamp, slot.lootSafeDef?.adCooldownTime ?? 0);
        cooldownButton.Active = false;
        // The claim counts slots from 1, so slot 0 is sent as 1.
        PlayerProfile.instance.ClaimLootsafeCooldownSpeedup(lootSafeSlotItem.slotIdx + 1, () =>
        {
            if (this == null)
                return;
            UpdateTimeText();
            // A safe that can already be opened needs no message about its timer.
            if (slot.canBeOpened)
                return;
            // A changed timestamp is the sign that the claim worked, which is why the old one is
            // noted before the request.
            if (slot.timestamp != started)
                Tell(TextHelper.GetStoreText("SPEED_UP_SUCCESS_TITLE"), TextHelper.FormatStoreText("SPEED_UP_SUCCESS_MESSAGE", minutes));
            else if (!Core.instance.isShowingModal)
                Requests.ShowError("ERR_UNKNOWN");
        });
    }

    private void StopListening()
    {
        // Makes a repeated call harmless, as nothing is left to undo.
        if (!isWatching)
            return;
        isWatching = false;
        Service.activeService?.OnRewardedVideoStateChanged -= OnRewardedAdState;
        Core.instance.Live()?.DismissCommunicatingModal();
    }
}
