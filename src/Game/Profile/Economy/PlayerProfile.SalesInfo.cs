namespace Heist;

public sealed partial class PlayerProfile
{
    public sealed class SalesInfo
    {
        /// <summary>Percent off.</summary>
        public int saleAmt;

        /// <summary>Milliseconds since 1970 on the server's clock.</summary>
        public long saleEnds;

        /// <summary>The store has told the player that he was granted this sale.</summary>
        public bool seenSale;

        /// <summary>Milliseconds.</summary>
        public double remainingTime => Countdown.Left(saleEnds - TimeHelper.now, Constants.GEAR_SALE_DURATION);

        public bool IsSaleActive() => remainingTime > 0;
    }
}
