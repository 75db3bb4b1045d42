/*
 * Configure looks for a stored code first. If there is one, it is shown at once; if not, a code is
 * requested and OnRequestQRCodeCompleted shows the answer, provided that user and reward are still
 * the same. UpdateTexture replaces the texture and ends the spinner in either case.
 */
namespace CorvaneVantorSDK;

/// <summary>Shows a reward's QR code, from the disk if it is there. The texture is its own.</summary>
public class VantorQrCodeView : VantorQrCodeViewBase
{
    /// <summary>A code of fewer pixels is enlarged, and would blur.</summary>
    private const int SmallCodeSide = 256;

    public VantorImage? _image;

    /// <summary>
    /// User and reward last configured, against which late answers are checked.
    /// </summary>
    private string? _userId;
    private IVantorReward? _reward;
    private Texture? _texture;

    public override void Configure(string? userId, IVantorReward? reward)
    {
        _userId = userId;
        _reward = reward;
        _image.Live()?.StartLoading();
        VantorConnectInternal facade = VantorConnectInternal.baseInstance;
        if (facade == null)
            return;
        if (userId == null || reward == null)
        {
            // There is nothing to request, but the spinner must still end.
            UpdateTexture(userId, reward, null);
            return;
        }

        string? stored = facade.assetCache.GetQRCode(userId, reward);
        if (string.IsNullOrEmpty(stored))
        {
            facade.RequestQRCode(userId, reward, generateCode: true, OnRequestQRCodeCompleted);
            return;
        }

        // The stored code is enough to show, so this request asks for no new one and takes no
        // callback.
        facade.RequestQRCode(userId, reward, generateCode: false, null);
        UpdateTexture(userId, reward, stored);
    }

    public override void Release()
    {
        _userId = null;
        _reward = null;
        _texture.Live()?.Destroy();
    }

    protected override void OnDestroy() => Release();

    protected virtual void UpdateTexture(string? userId, IVantorReward? reward, string? qrCode)
    {
        // The texture was created here and belongs to no cache, so it has to be destroyed before
        // its reference is overwritten.
        _texture.Live()?.Destroy();
        _texture = PNGUtils.CreateTextureFromBase64PNG(qrCode);
        if (_texture != null && _texture.Width < SmallCodeSide)
            _texture.Filter = TextureFilter.Blocky;
        _image.Live()?.FinishLoading(_texture);
    }

    protected virtual void OnRequestQRCodeCompleted(
        string? userId,
        IVantorReward? reward,
        string? qrCode,
        VantorConnectResponseCode responseCode,
        string message
    )
    {
        // A failed request passes null, which ends the spinner without using whatever code came
        // along. An answer for another user or reward is dropped.
        if (IsDataCurrent(userId, reward))
            UpdateTexture(userId, reward, responseCode == VantorConnectResponseCode.IOk ? qrCode : null);
    }

    /// <summary>
    /// Rewards are compared by id, so another object for the same reward still matches. A view that
    /// is hidden by now takes no answer.
    /// </summary>
    protected virtual bool IsDataCurrent(string? userId, IVantorReward? reward) =>
        IsAlive && Object.ActiveInWorld && userId == _userId && reward?.id == _reward?.id;
}
