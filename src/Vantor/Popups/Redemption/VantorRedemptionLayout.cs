/*
 * Configures the info text and the visit and email sections for one prize. The sections in use are
 * kept in the active fields, which is how Release knows what to let go.
 */
namespace CorvaneVantorSDK;

/// <summary>Offers the ways to redeem a prize that its display flags allow; none once it is redeemed.</summary>
public class VantorRedemptionLayout : VantorRedemptionLayoutBase
{
    public VantorRedemptionInfoBase? _info;
    public VantorRedemptionVisitSectionBase? _visitSection;
    public VantorRedemptionEmailSectionBase? _emailSection;

    private VantorRedemptionVisitSectionBase? _activeVisitSection;
    private VantorRedemptionEmailSectionBase? _activeEmailSection;

    public override void Configure(string? userId, IVantorReward reward, Action<string?, IVantorReward>? onQrCodeRedeem)
    {
        ArgumentNullException.ThrowIfNull(reward);
        // A confirmed prize counts as None whatever its own flags say, while the info still gets
        // the prize itself and can report the redemption.
        VantorRedemptionDisplayFlags offered = reward.redemptionConfirmed
            ? VantorRedemptionDisplayFlags.None
            : reward.redemptionDisplayFlags;
        _info.Live()?.Configure(userId, reward);

        _activeVisitSection = GameObjectUtils.ActiveIf(_visitSection, offered.HasFlag(VantorRedemptionDisplayFlags.Visit));
        _activeVisitSection.Live()?.Configure(userId, reward, onQrCodeRedeem);

        // Needs the visit section settled first: with Visit and Email both on offer the email
        // section shows its or label, with Email alone it does not.
        VantorRedemptionEmailSectionFlags flags =
            _activeVisitSection != null ? VantorRedemptionEmailSectionFlags.ShowOrText : VantorRedemptionEmailSectionFlags.None;
        _activeEmailSection = GameObjectUtils.ActiveIf(_emailSection, offered.HasFlag(VantorRedemptionDisplayFlags.Email));
        _activeEmailSection.Live()?.Configure(userId, reward.id, flags);
    }

    public override void Release()
    {
        _info.Live()?.Release();
        _activeVisitSection.Live()?.Release();
        _activeEmailSection.Live()?.Release();
        // Cleared so that a repeated Release does not reach the sections again.
        _activeVisitSection = null;
        _activeEmailSection = null;
    }
}
