/*
 * Defines what a history entry offers: the prize's texts, how to redeem it, its media and how far
 * its in-game reward has come. The two timestamps carry that progress, and the read-only flags
 * follow from them in the implementation. A game checks inGameRewardForRedemptionClaimable before
 * it pays the reward, and the claim timestamp then ends that state.
 */
namespace CorvaneVantorSDK;

/// <summary>A prize claimed earlier. Its in-game reward is paid in two steps: the backend confirms the redemption, then the game claims it.</summary>
public abstract class VantorCampaignHistory : IVantorReward, VantorMediaContainer
{
    public abstract string? id { get; set; }
    public abstract long start { get; set; }
    public abstract long end { get; set; }
    public abstract string? termsAndConditions { get; set; }
    public abstract string? campaignName { get; set; }
    public abstract VantorRedemptionDisplayFlags redemptionDisplayFlags { get; set; }
    public abstract VantorRedemptionMethod redemptionMethod { get; set; }
    public abstract string? redemptionURL { get; set; }
    public abstract string? redemptionCode { get; set; }
    public abstract string? redemptionSteps { get; set; }
    public abstract long claimTimestamp { get; set; }
    public abstract string? prizeName { get; set; }
    public abstract string? prizeDescription { get; set; }
    public abstract string? winningMessage { get; set; }

    /// <summary>
    /// The media flags tell only whether the record has an address, not whether the picture or
    /// video can be loaded.
    /// </summary>
    public abstract bool hasImageMedia { get; }
    public abstract bool hasVideoMedia { get; }
    public abstract bool hasLogo { get; }

    public abstract VantorInGameRewardData? inGameRewardForRedemption { get; set; }
    /// <summary>
    /// Has no setter because it must agree with redemptionConfirmedTimestamp; change the timestamp
    /// to change it.
    /// </summary>
    public abstract bool redemptionConfirmed { get; }
    public abstract long redemptionConfirmedTimestamp { get; set; }
    public abstract bool inGameRewardForRedemptionClaimed { get; }
    public abstract long inGameRewardForRedemptionClaimTimestamp { get; set; }
    /// <summary>
    /// True only between the two steps: there is a reward, its redemption is confirmed and it has
    /// not been claimed.
    /// </summary>
    public abstract bool inGameRewardForRedemptionClaimable { get; }

    public abstract void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet);

    public abstract void GetVideoURL(string? cookie, VantorConnect.OnVideoGet? onGet);

    public abstract void GetLogoTexture(string? cookie, VantorConnect.OnTextureGet? onGet);

    public abstract void ClearCache();
}
