/*
 * Checks that the calendar's offers and events match the clock's present date. The one step goes
 * through a table of conditions in order and waits for each in turn, so the first that stays false
 * names the failure.
 */
using FE;
using Heist;
using Vq8;

namespace Desktop;

/// <summary>What must be on whatever the date.</summary>
internal static class Almanac
{
    /// <summary>
    /// The first rule must stay first, since the second relies on there being a season. Equality
    /// demands both directions: on the 10th a team event must be found, on the 11th none may be.
    /// </summary>
    private static readonly (string Failure, Func<bool> Holds)[] Rules =
    [
        ("no season runs", () => Constants.GetCurrentSeason() is not null),
        ("the player is not in the season", () => PlayerProfile.instance.currentSeason?.id == Constants.GetCurrentSeason()!.id),
        ("the team event is not the calendar's", () =>
            Constants.FindPromotedEvent(Clock.UtcNow) is not null == Clock.UtcNow.Day is >= 4 and <= 10
        ),
        ("the bookie is not the calendar's", () => Constants.GetCurrentEvent(out _) == Clock.UtcNow.Day is >= 18 and <= 24),
        ("nothing is on offer", () => PlayerProfile.instance.HouseAds.Count > 0),
        ("the market is empty", () => PlayerProfile.instance.GreyMarketItems.Count > 0),
        ("the market's stock is old", () => PlayerProfile.instance.TimeToRefreshMarket > TimeSpan.Zero),
        ("the campaign is not the calendar's", () =>
            (Core.instance.currentCampaign is null) == (Clock.UtcNow.DayOfWeek == DayOfWeek.Monday)
        ),
    ];

    /// <summary>In the hub, for a ranked player who has claimed no prize today.</summary>
    [Step("calendar holds")]
    private static void Check()
    {
        // The message is built before the wait, so it bears the time at which waiting began.
        foreach ((string failure, Func<bool> holds) in Rules)
            ScriptPlayer.Await(holds, ScriptPlayer.UsualPatience, $"{failure} on {Clock.UtcNow:f}");
    }
}
