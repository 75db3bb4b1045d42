/*
 * Both ways to open it wrap the reward and the OK action in content data for the base Show. With
 * Show, OK hides the popup; with ShowCustom, OK does just what the caller's action does, so that
 * action must hide it if wanted.
 */
namespace CorvaneVantorSDK;

/// <summary>Tells that a campaign has paid out some of the game's money.</summary>
public class VantorInGameRewardPopup
    : VantorPopupBase<VantorInGameRewardPopupView, VantorInGameRewardPopupContent, VantorInGameRewardPopupContentData>
{
    public virtual void Show(VantorInGameRewardData reward, Action? onHidden, int sortingOrderOverride) =>
        ShowCustom(reward, Hide, onHidden, sortingOrderOverride);

    public virtual void ShowCustom(VantorInGameRewardData reward, Action? onOk, Action? onHidden, int sortingOrderOverride) =>
        Show(new VantorInGameRewardPopupContentData(reward, onOk), onHidden, sortingOrderOverride);
}
