namespace CorvaneVantorSDK;

/// <summary>A prize has been redeemed, and the game may pay the currency that goes with it.</summary>
public abstract class VantorInGameRewardNotificationData
{
    public abstract VantorInGameRewardData reward { get; set; }
    public abstract long redemptionConfirmedTimestamp { get; set; }
}
