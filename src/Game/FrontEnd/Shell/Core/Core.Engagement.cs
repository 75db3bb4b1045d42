namespace FE;

/// <summary>Stands in: the calls into the engagement SDK. Without its backend there are no sponsors, and no rewards to look back on.</summary>
public sealed partial class Core
{
    public const string PLAYERPREF_VANTOR_USERID_KEY = "vantoruserid";

    public static bool HasCrossPromo() => !string.IsNullOrEmpty(Constants.GameGlobals.crossPromoAndroidUrl);

    public static List<string>? GetTextureGroupIdsForScene(string sceneName) => null;

    public void LoadInGameAds(List<string>? textureIds, Action<bool> onCompleted) => onCompleted(false);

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
