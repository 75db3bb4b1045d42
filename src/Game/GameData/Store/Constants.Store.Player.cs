/*
 * Puts the player's balances and tags to the store's checks, reading PlayerProfile.instance afresh
 * at each call.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary><see cref="CanPay"/> for the player.</summary>
    public static bool HasSufficientFundsFor(ProductBundle bundle, PurchaseType type, PlayerProfile.SalesInfo? sale)
    {
        PlayerProfile player = PlayerProfile.instance;
        // A BookieEscrow purchase is checked against the balances without the escrow, any other
        // type against the full ones.
        return type == PurchaseType.BookieEscrow
            ? CanPay(bundle, sale, player.cashExceptBookieEscrow, player.goldExceptBookieEscrow)
            : CanPay(bundle, sale, player.cash, player.gold);
    }

    public static bool HavePlayerTag(string tag) => PlayerProfile.instance.HavePlayerTag(tag);
}
