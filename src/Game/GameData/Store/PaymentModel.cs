/*
 * Says how a bundle is paid for; CanPay refuses both rewarded kinds.
 */
namespace Heist;

public static partial class Constants
{
    public enum PaymentModel
    {
        Free,
        Cash,
        Gold,
        RewardedHidden,
        Rewarded,
    }
}
