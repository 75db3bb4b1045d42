/*
 * Turns the redemption fields of a backend record into the SDK's types, for campaigns, rewards and
 * history entries alike. The parsers hold no state, and the record classes call them from their
 * property initializers. Missing fields lead to defaults, not exceptions.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;

namespace CorvaneVantorSDK;

public static class RedemptionUtils
{
    public static VantorRedemptionMethod ParseRedemptionMethod(
        string? text,
        VantorRedemptionMethod fallback = VantorRedemptionMethod.URL_CODE
    ) => ReplyJson.ParseName(text, fallback);

    public static bool IsCodeRedemptionMethod(VantorRedemptionMethod method) =>
        method is VantorRedemptionMethod.CODE or VantorRedemptionMethod.CODE_DYNAMIC;

    public static bool IsQRCodeRedemptionMethod(VantorRedemptionMethod method) =>
        method is VantorRedemptionMethod.QR_CODE or VantorRedemptionMethod.QR_CODE_DYNAMIC;

    /// <summary>What a reward does not mention is allowed.</summary>
    public static VantorRedemptionDisplayFlags ParseRedemptionDisplayFlags(
        JsonNode? json,
        VantorRedemptionDisplayFlags fallback = VantorRedemptionDisplayFlags.Everything
    )
    {
        // The fallback is only for a missing record; a record that mentions neither field gets
        // both flags from the line below.
        if (json == null)
            return fallback;
        return Allowed(Keys.VisitRedemptionAllowed, VantorRedemptionDisplayFlags.Visit)
            | Allowed(Keys.EmailRedemptionAllowed, VantorRedemptionDisplayFlags.Email);

        // An absent or null field counts as allowed, and only one that is present without being
        // true clears its flag. With visiting set to false and email absent, the result is Email
        // alone.
        VantorRedemptionDisplayFlags Allowed(string key, VantorRedemptionDisplayFlags flag) =>
            json.Field(key) == null || json.IsTrue(key) ? flag : VantorRedemptionDisplayFlags.None;
    }

    /// <summary>A reward of less than 1 is none.</summary>
    public static VantorInGameRewardData? ParseInGameReward(JsonNode? json) =>
        json != null && new VantorInGameRewardDataInternal(json) is { currencyAmount: >= 1 } reward ? reward : null;
}
