/*
 * Adds the winning message, the code or link section and the e-mail section to the media popup,
 * which shows the reward's picture or video. Show fills the landscape and portrait labels alike,
 * so the texts do not depend on which view is active. The reward it stores is what the redeem and
 * terms handlers and the close event use later, so Show has to come before them.
 */
namespace CorvaneVantorSDK;

/// <summary>The older popup for a prize that has been won. It knows codes and links, and always offers the e-mail as well.</summary>
public class VantorClaimPopup : VantorMediaPopup
{
    private const string PopupName = nameof(VantorClaimPopup);

    public Label landscapeWinningMessage = null!;
    public Label landscapeRedemptionCode = null!;
    public SceneObject landscapeCodeRoot = null!;
    public SceneObject landscapeURLRoot = null!;

    public Label portraitWinningMessage = null!;
    public Label portraitRedemptionCode = null!;
    public SceneObject portraitCodeRoot = null!;
    public SceneObject portraitURLRoot = null!;

    public VantorRequestRedemptionEmailSection requestRedemptionEmailSection = null!;

    private IVantorReward _reward = null!;

    public virtual void Show(string? userID, IVantorReward reward, OnPopupClosed? onClosed)
    {
        VantorEvents.SendEvent(VantorEvent.OpenPopupContentEvent(PopupName).AddCampaignIdsParameter(reward));
        // The cast selects the base overload that also loads the media; a reward that is not a
        // VantorMediaContainer throws here.
        Show((VantorMediaContainer)reward, onClosed);
        _reward = reward;
        landscapeWinningMessage.Text = portraitWinningMessage.Text = reward.winningMessage ?? "";
        landscapeRedemptionCode.Text = portraitRedemptionCode.Text = reward.redemptionCode ?? "";

        // Flags are only reported, not obeyed: the popup goes on and shows its sections as usual.
        if (reward.redemptionDisplayFlags != VantorRedemptionDisplayFlags.Everything)
            Log.Error("Legacy pop-up doesn't support redemption display flags!", this);
        if (RedemptionUtils.IsQRCodeRedemptionMethod(reward.redemptionMethod))
            Log.Error("Legacy pop-up doesn't support QR code redemption!", this);

        // Decides between the two sections: a code method shows the code and copies it to the
        // clipboard at once, and any other method shows the link section.
        bool isCode = RedemptionUtils.IsCodeRedemptionMethod(reward.redemptionMethod);
        if (isCode)
            Shell.Clipboard = reward.redemptionCode ?? "";
        landscapeCodeRoot.Active = portraitCodeRoot.Active = isCode;
        landscapeURLRoot.Active = portraitURLRoot.Active = !isCode;
        requestRedemptionEmailSection.Init(userID, reward.id);
    }

    public virtual void OnRedeemCampaign() => VantorConnect.instance.RedeemPrizeCode(_reward);

    public virtual void OnShowTerms() => OnShowTerms(_reward.termsAndConditions, onClosed: null);

    public override void OnHidden()
    {
        // Sent before the base call, because that runs the caller's onClosed, which could show
        // another reward and so replace _reward.
        VantorEvents.SendEvent(VantorEvent.ClosePopupContentEvent(PopupName).AddCampaignIdsParameter(_reward));
        base.OnHidden();
    }
}
