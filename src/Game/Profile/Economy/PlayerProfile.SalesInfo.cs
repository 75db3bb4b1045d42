namespace Heist;

public sealed partial class PlayerProfile
{
    public sealed class SalesInfo
    {
        /// <summary>Percent off.</summary>
        public int saleAmt;

        /// <summary>Milliseconds since 1970 on the server's clock.</summary>
        public long saleEnds;

        public bool seenSale;

        public bool IsSaleActive() => saleEnds - TimeHelper.now > 0;
    }
}
