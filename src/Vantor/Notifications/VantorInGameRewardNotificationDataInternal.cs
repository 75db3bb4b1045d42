/*
 * Reads a reward and the time of its redemption from the same JSON node. A null node throws while
 * the reward, the first initializer, is built.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public sealed class VantorInGameRewardNotificationDataInternal(JsonNode? json) : VantorInGameRewardNotificationData
{
    public override VantorInGameRewardData reward { get; set; } = new VantorInGameRewardDataInternal(json);
    public override long redemptionConfirmedTimestamp { get; set; } = json.Ticks(Keys.RedemptionConfirmedTimestamp);
}
