/*
 * Picks the text from the prize's state: empty without a prize, a report once redemption is
 * confirmed, otherwise an instruction. It is worked out in Configure, so a later change to the
 * prize needs another Configure to show.
 */
namespace CorvaneVantorSDK;

/// <summary>Says what to do with a prize, or when it was done.</summary>
public class VantorRedemptionInfo : VantorRedemptionInfoBase
{
    public Label? _infoText;

    public override void Configure(string? userId, IVantorReward? reward) => _infoText.Live()?.Text = GetInfoTextString(reward);

    public override void Release() { }

    protected virtual string GetInfoTextString(IVantorReward? reward) =>
        reward == null ? ""
        : reward.redemptionConfirmed ? WhatWasDone(reward)
        : WhatToDo(reward);

    private static string WhatToDo(IVantorReward reward)
    {
        // True when no flag besides Email is set, so None passes as well as Email alone; Visit
        // with Email goes on to the texts below.
        if ((reward.redemptionDisplayFlags & ~VantorRedemptionDisplayFlags.Email) == 0)
            return PopupTexts.Format("CLAIM_EMAIL_INFO", PopupTexts.Get("REQUEST_REDEMPTION_EMAIL_BUTTON"));
        // Tests in the same order as the visit section, so the text matches the content shown
        // there.
        return PopupTexts.Get(
            RedemptionUtils.IsCodeRedemptionMethod(reward.redemptionMethod) ? "CLAIM_CODE_COPIED_TO_CLIP"
            : RedemptionUtils.IsQRCodeRedemptionMethod(reward.redemptionMethod) ? "CLAIM_QR_INFO"
            : "CLAIM_URL_INFO"
        );
    }

    private static string WhatWasDone(IVantorReward reward)
    {
        string redeemed = PopupTexts.Format("CLAIM_OFFER_REDEEMED_INFO", PopupTexts.Moment(reward.redemptionConfirmedTimestamp));
        if (reward.inGameRewardForRedemption == null)
            return redeemed;
        string bonus = reward.inGameRewardForRedemptionClaimed
            ? PopupTexts.Format("CLAIM_IN_GAME_REWARD_CLAIMED_INFO", PopupTexts.Moment(reward.inGameRewardForRedemptionClaimTimestamp))
            : PopupTexts.Get("CLAIM_IN_GAME_REWARD_NOT_CLAIMED_INFO");
        return $"{redeemed}\n\n{bonus}";
    }
}
