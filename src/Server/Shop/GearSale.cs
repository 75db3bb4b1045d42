/*
 * Keeps one sale for each player, as a percentage and an end in his record: the command uses up a
 * video and writes both, and PercentOff reads them until the time has run out.
 */
using Heist;
using Vq8;
using static Heist.Constants;

namespace Server;

/// <summary>The sale on bags and rifles that a video earns.</summary>
internal static class GearSale
{
    private static int Percent => Math.Clamp((int)GameGlobals.maxBagNRifleSale, 0, 100);

    /// <summary>
    /// The stored percentage counts, so a changed setting leaves a running sale as it was.
    /// </summary>
    public static int PercentOff(Record player, long now) =>
        player.Find(PlayerProfile.SalesPrefix) is { } sale && Countdown.Left(sale["bagsNgunsEnds"].AsLong() - now, GEAR_SALE_DURATION) > 0
            ? (int)sale["bagsNgunsAmt"].AsLong()
            : 0;

    [Command("request bags n guns sale")]
    private static void Begin(Call call)
    {
        Videos.Use(call.Player, Videos.Bags, Videos.Rifles);
        Section sale = call.Player[PlayerProfile.SalesPrefix];
        sale["bagsNgunsAmt"] = Percent;
        sale["bagsNgunsEnds"] = call.Records.Now + GEAR_SALE_DURATION;
        call.Result["adBonusType"] = "sale_bng";
        call.Result["saleAmount"] = Percent;
        call.Result["saleDuration"] = GEAR_SALE_DURATION / TimeSpan.MillisecondsPerMinute;
    }
}
