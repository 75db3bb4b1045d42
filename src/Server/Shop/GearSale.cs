using Heist;

namespace Server;

/// <summary>The sale on bags and rifles that a video earns.</summary>
internal static class GearSale
{
    private const int Percent = 20;
    private const long Duration = 2 * TimeSpan.MillisecondsPerHour;

    public static int PercentOff(Record player, long now) =>
        player.Find(PlayerProfile.SalesPrefix) is { } sale && now < sale["bagsNgunsEnds"].AsLong() ? (int)sale["bagsNgunsAmt"].AsLong() : 0;

    [Command("request bags n guns sale")]
    private static void Begin(Call call)
    {
        Videos.Use(call.Player, Videos.Bags, Videos.Rifles);
        Section sale = call.Player[PlayerProfile.SalesPrefix];
        sale["bagsNgunsAmt"] = Percent;
        sale["bagsNgunsEnds"] = call.Records.Now + Duration;
        call.Result["adBonusType"] = "sale_bng";
        call.Result["saleAmount"] = Percent;
        call.Result["saleDuration"] = Duration / TimeSpan.MillisecondsPerMinute;
    }
}
