using CorvaneVantorSDK;

namespace FE;

/// <summary>Stands in: the calls into the engagement SDK. Without its backend there are no sponsors, and no rewards to look back on.</summary>
public sealed partial class Core
{
    public const string PLAYERPREF_VANTOR_USERID_KEY = "vantoruserid";

    public static bool HasCrossPromo() => !string.IsNullOrEmpty(Constants.GameGlobals.crossPromoAndroidUrl);

    public string GetStoredVantorUserId() =>
        PlayerProfile.instance.vantorUserId is { Length: > 0 } id ? id : Preferences.GetText(PLAYERPREF_VANTOR_USERID_KEY, "");

    public void RetrieveVantorCampaing(Action<VantorCampaign?, string> onRetrieved) => onRetrieved(null, GetStoredVantorUserId());

    public void RetrieveVantorShowCase(Action<List<VantorCampaignShowcaseData>?> onRetrieved) => onRetrieved(null);

    public void VantorClaimCampaignPrize(VantorCampaign campaign, VantorConnect.OnClaimCampaignCompleted onCompleted) =>
        onCompleted(null, default, "There is no backend");

    public void PlayVantorWinAnimation(Action onDone) => onDone();

    public void ShowVantorClaimedPopup(string userId, VantorCampaignReward reward) => ShowNotOpenYet(null);

    public void ShowVantorHistoryPopup() => ShowNotOpenYet(null);

    /// <summary>What a door says that has nothing behind it yet.</summary>
    public void ShowNotOpenYet(Action? onDismiss) =>
        ShowModal(
            new ModalParams(
                ModalType.Message,
                ModalFeature.Ok,
                TextHelper.GetGeneralText("NOT_OPEN_YET_TITLE"),
                TextHelper.GetGeneralText("NOT_OPEN_YET_MSG"),
                OnPositveAction: onDismiss
            )
        );
}
