/*
 * Defines what a fresh claim offers, with the campaign that it was won in. Its own texts, code and
 * media can differ from the campaign's, while the terms and the in-game reward are read-only
 * because the implementation takes them from the campaign. Through IVantorReward, code can treat
 * it like an entry of the history.
 */
namespace CorvaneVantorSDK;

/// <summary>The prize of a campaign that has just been claimed.</summary>
public abstract class VantorCampaignReward : IVantorReward, VantorMediaContainer
{
    public abstract VantorCampaign campaign { get; set; }
    public abstract string? id { get; set; }
    public abstract VantorRedemptionDisplayFlags redemptionDisplayFlags { get; set; }
    public abstract VantorRedemptionMethod redemptionMethod { get; set; }
    public abstract string? redemptionURL { get; set; }
    public abstract string? redemptionCode { get; set; }
    public abstract string? redemptionSteps { get; set; }
    public abstract string? prizeName { get; set; }
    public abstract string? prizeDescription { get; set; }
    public abstract string? winningMessage { get; set; }
    public abstract bool alreadyClaimed { get; set; }

    public abstract bool hasImageMedia { get; }
    public abstract bool hasVideoMedia { get; }

    public abstract string? termsAndConditions { get; }
    public abstract VantorInGameRewardData? inGameRewardForRedemption { get; }
    /// <summary>
    /// The confirmation and claim members have no setters: in the implementation a fresh claim
    /// stays unconfirmed and unclaimed, and only a history entry moves on.
    /// </summary>
    public abstract bool redemptionConfirmed { get; }
    public abstract long redemptionConfirmedTimestamp { get; }
    public abstract bool inGameRewardForRedemptionClaimed { get; }
    public abstract long inGameRewardForRedemptionClaimTimestamp { get; }

    public abstract void GetTexture(string? cookie, VantorConnect.OnTextureGet? onGet);

    public abstract void GetVideoURL(string? cookie, VantorConnect.OnVideoGet? onGet);

    public abstract void ClearCache();
}
