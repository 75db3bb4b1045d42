namespace Heist;

public static partial class Constants
{
    /// <summary>Milliseconds that the sale on bags and rifles lasts.</summary>
    public const long GEAR_SALE_DURATION = 2 * TimeSpan.MillisecondsPerHour;

    /// <summary>A price with so many percent off; a half goes to the even neighbour.</summary>
    public static int Discounted(int price, float percent) =>
        percent == 0 ? price : (int)MathF.Round(MathF.Max(0, 1 - percent / 100) * price);

    /// <summary>What the black market asks for some units, when each costs a step more than the one before.</summary>
    public static int MarketPrice(int priceBase, int priceStep, int purchased, int quantity) =>
        quantity * (priceStep * (quantity - 1) + 2 * (priceBase + purchased * priceStep)) / 2;
}
