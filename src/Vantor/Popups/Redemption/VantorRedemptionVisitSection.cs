/*
 * Chooses among three contents by a prize's redemption method. The public Configure turns the
 * method into flags; the protected overload runs each content through ActiveIf and configures what
 * comes back. The results are kept in the active fields for Release.
 */
namespace CorvaneVantorSDK;

/// <summary>Shows the link, the code or the way to the QR code, as the prize's method has it.</summary>
public class VantorRedemptionVisitSection : VantorRedemptionVisitSectionBase
{
    public VantorRedemptionUrlContent? _urlContent;
    public VantorRedemptionCodeContent? _codeContent;
    public VantorRedemptionQrCodeContent? _qrCodeContent;

    private VantorRedemptionContent? _activeUrlContent;
    private VantorRedemptionContent? _activeCodeContent;
    private VantorRedemptionQrCodeContent? _activeQrCodeContent;

    /// <summary>
    /// Separate bits, so an override of GetConfigurationFlags can ask for several contents at once;
    /// Everything is 1 + 2 + 4 = 7.
    /// </summary>
    [Flags]
    public enum ConfigurationFlags
    {
        None = 0,
        Url = 1,
        Code = 2,
        QrCode = 4,
        Everything = 7,
    }

    public override void Configure(string? userId, IVantorReward reward, Action<string?, IVantorReward>? onQrCodeRedeem) =>
        Configure(GetConfigurationFlags(reward.redemptionMethod), userId, reward, onQrCodeRedeem);

    public override void Release()
    {
        _activeUrlContent.Live()?.Release();
        _activeCodeContent.Live()?.Release();
        _activeQrCodeContent.Live()?.Release();
        // Cleared so that a repeated Release finds nothing to do.
        _activeUrlContent = null;
        _activeCodeContent = null;
        _activeQrCodeContent = null;
    }

    /// <summary>
    /// The code test comes before the QR test, and a method that passes neither is treated as a
    /// link, so exactly one bit is returned here.
    /// </summary>
    protected virtual ConfigurationFlags GetConfigurationFlags(VantorRedemptionMethod redemptionMethod) =>
        RedemptionUtils.IsCodeRedemptionMethod(redemptionMethod) ? ConfigurationFlags.Code
        : RedemptionUtils.IsQRCodeRedemptionMethod(redemptionMethod) ? ConfigurationFlags.QrCode
        : ConfigurationFlags.Url;

    protected virtual void Configure(
        ConfigurationFlags flags,
        string? userId,
        IVantorReward reward,
        Action<string?, IVantorReward>? onQrCodeRedeem
    )
    {
        _activeUrlContent = GameObjectUtils.ActiveIf(_urlContent, flags.HasFlag(ConfigurationFlags.Url));
        _activeUrlContent.Live()?.Configure(reward);
        _activeCodeContent = GameObjectUtils.ActiveIf(_codeContent, flags.HasFlag(ConfigurationFlags.Code));
        // This overwrites the clipboard with the prize's code, so it must run only when the code
        // content is in use.
        _activeCodeContent.Live()?.Configure(reward);
        ConfigureQrCodeContent(flags.HasFlag(ConfigurationFlags.QrCode), userId, reward, onQrCodeRedeem);
    }

    /// <summary>
    /// Handled apart from the other two because this content has a different base and also needs
    /// the user and the callback.
    /// </summary>
    protected virtual void ConfigureQrCodeContent(
        bool active,
        string? userId,
        IVantorReward reward,
        Action<string?, IVantorReward>? onRedeem
    )
    {
        _activeQrCodeContent = GameObjectUtils.ActiveIf(_qrCodeContent, active);
        _activeQrCodeContent.Live()?.Configure(userId, reward, onRedeem);
    }
}
