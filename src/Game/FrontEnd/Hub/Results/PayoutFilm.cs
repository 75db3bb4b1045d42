using Ads;
using FE;

namespace Heist;

/// <summary>One showing of the film that multiplies a round's payout. It hears only of its own placement, and only until the film is over.</summary>
internal sealed class PayoutFilm
{
    private AdStateCallback? onOver;
    private string placement = "";

    public bool IsPlaying => onOver != null;

    public static string PlacementOf(GameRole role) => role == GameRole.Thief ? PlacementID.RV_ThiefEOR : PlacementID.RV_SniperEOR;

    public static bool IsAvailable(string placement) => Service.activeService.IsAdPlacementAvailable(AdType.RewardedVideo, placement);

    /// <summary>A claim that is refused is told as an error, and not celebrated.</summary>
    public static void Claim(Action onPaid)
    {
        Core.instance.ShowCommunicatingModal();
        PlayerProfile.instance.ClaimEORBonus(paid =>
        {
            if (Requests.Succeeded(paid ? null : "ERR_UNKNOWN"))
                onPaid();
        });
    }

    /// <param name="placementId">Where it is shown.</param>
    /// <param name="over">Called once, when it has closed or failed.</param>
    public void Play(string placementId, AdStateCallback over)
    {
        Forget();
        (placement, onOver) = (placementId, over);
        Service.activeService.OnRewardedVideoStateChanged += OnState;
        Service.activeService.ShowRewardedVideo(placementId);
    }

    public void Forget()
    {
        onOver = null;
        Service.activeService?.OnRewardedVideoStateChanged -= OnState;
    }

    private void OnState(AdState state, string placementId)
    {
        if (placementId != placement || state is not (AdState.Closed or AdState.Failed))
            return;
        AdStateCallback? over = onOver;
        Forget();
        over?.Invoke(state, placementId);
    }
}
