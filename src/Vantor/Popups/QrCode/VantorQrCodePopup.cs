/*
 * Packs the user, prize and done action into a record for the inherited Show.
 */
namespace CorvaneVantorSDK;

/// <summary>A prize's QR code, and the steps by which it is redeemed.</summary>
public class VantorQrCodePopup : VantorPopupBase<VantorQrCodePopupView, VantorQrCodePopupContent, VantorQrCodePopupContentData>
{
    /// <summary>
    /// The done action ignores the user and prize it is given and just hides the popup; use
    /// ShowCustom to do more.
    /// </summary>
    public virtual void Show(string? userId, IVantorReward? reward, Action? onHidden, int sortingOrderOverride) =>
        ShowCustom(userId, reward, (_, _) => Hide(), onHidden, sortingOrderOverride);

    public virtual void ShowCustom(
        string? userId,
        IVantorReward? reward,
        Action<string?, IVantorReward?>? onDone,
        Action? onHidden,
        int sortingOrderOverride
    ) => Show(new VantorQrCodePopupContentData(userId, reward, onDone), onHidden, sortingOrderOverride);
}
