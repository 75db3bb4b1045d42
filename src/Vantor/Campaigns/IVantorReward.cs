namespace CorvaneVantorSDK;

/// <summary>A prize that can be redeemed: just claimed, or from the history. Times are UTC ticks.</summary>
public interface IVantorReward
{
    /// <summary>The id of its campaign.</summary>
    string? id { get; }

    string? winningMessage { get; }
    VantorRedemptionDisplayFlags redemptionDisplayFlags { get; }
    VantorRedemptionMethod redemptionMethod { get; }
    string? redemptionCode { get; }
    string? redemptionURL { get; }
    string? redemptionSteps { get; }
    string? termsAndConditions { get; }
    VantorInGameRewardData? inGameRewardForRedemption { get; }
    bool redemptionConfirmed { get; }
    long redemptionConfirmedTimestamp { get; }
    bool inGameRewardForRedemptionClaimed { get; }
    long inGameRewardForRedemptionClaimTimestamp { get; }
}
