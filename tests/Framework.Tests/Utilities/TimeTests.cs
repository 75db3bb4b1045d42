/*
 * Tests the server clock, the reading of dates and the weekly or daily schedules. The clock tests
 * move time through the stage, while the schedule tests hand in their own moment and so depend on
 * no clock. Expected times are given in minutes from that moment, which lets one table cover both
 * the time left in a window and the wait for the next.
 */
using System.Globalization;

namespace Framework.Tests;

public sealed class TimeTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheClockStandsAtZeroUntilTheServerSetsItAndThenRunsOn()
    {
        stage.Run(10);
        // Running the stage for ten seconds leaves the clock at zero; only after the server's time
        // is set do the 250 ms of the next run show.
        Assert.Equal((0, DateTime.UnixEpoch), (TimeHelper.now, TimeHelper.nowDT));
        TimeHelper.SetServerTime(1_760_000_000_000, 77);
        stage.Run(0.25f);
        Assert.Equal((1_760_000_000_250, 77), (TimeHelper.now, TimeHelper.debugOffsetMs));
        Assert.Equal((1.5f, 1.5f), (TimeHelper.secondsSince(TimeHelper.now - 1500), TimeHelper.daysSince(TimeHelper.now - 36 * 3_600_000)));
    }

    /// <summary>
    /// 21:00 at +09:00 is 12:00 UTC, the same instant as the two other forms.
    /// </summary>
    [Theory]
    [InlineData("2027-01-15T12:00")]
    [InlineData("2027-01-15T12:00:00Z")]
    [InlineData("2027-01-15T21:00+09:00")]
    public void ADateOnACommandLineIsInUtcUnlessItNamesItsZone(string text) =>
        Assert.Equal("2027-01-15T12:00:00.0000000Z", $"{Clock.ReadDate(text):O}");

    // The 24th of March 2017 was the first Friday after the anchor.
    [Theory]
    [InlineData("fri 18:00-sun 23:59", "2017-03-24 17:59", 0, 1)]
    [InlineData("fri 18:00-sun 23:59", "2017-03-24 18:00", 3239, 0)]
    [InlineData("fri 18:00-sun 23:59", "2017-03-26 23:59", 0, 6841)]
    [InlineData("10:00-12:00", "2030-01-01 11:00", 60, 1380)]
    [InlineData("Daily 10:00 - 12", "2030-01-01 11:00", 60, 1380)]
    [InlineData("sat-sun", "2017-03-26 12:00", 720, 7920)]
    [InlineData("mon/2/1", "2017-03-20 00:00", 0, 10080)]
    [InlineData("mon/2/1", "2017-04-10 00:00", 1440, 0)]
    [InlineData("22:00-02:00", "2030-01-01 23:00", 0, 1380)]
    [InlineData("local:8-9,10-12", "2030-01-01 11:30", 30, 1230)]
    public void AScheduleKnowsItsWindows(string text, string moment, int minutesLeft, int minutesToNextStart)
    {
        ScheduleDef schedule = ScheduleDef.CreateFromString(text)!;
        var now = DateTime.Parse(moment, CultureInfo.InvariantCulture);
        // Zero stands for no open window as well. The end is exclusive: at Sunday 23:59 the window
        // is shut, while Friday 18:00 has 2 days, 5 hours and 59 minutes left, which is 3239.
        Assert.Equal(minutesLeft, schedule.GetFirstActiveEntry(now)?.GetTimeLeft(now).TotalMinutes ?? 0);
        // A start at this very moment counts as the next one, hence 0 on Friday at 18:00. From
        // Sunday 23:59 it is 1 + 4 * 1440 + 1080 = 6841 minutes to Friday 18:00.
        Assert.Equal(now.AddMinutes(minutesToNextStart), schedule.GetNextPeriodStart(now));
        Assert.Equal(text.StartsWith("local:"), schedule.IsLocalTime);
    }

    [Fact]
    public void AnUnknownDayIsDailyAndAMalformedTimeThrows()
    {
        Assert.True(ScheduleDef.CreateFromString("xyz 10:00")!.entries[0].daily);
        // The unknown day does not throw: it is logged as an error and the entry falls back to
        // daily.
        Assert.Contains("invalid day specifier 'xyz'", Assert.Single(stage.TakeErrors()));
        Assert.Throws<FormatException>(() => ScheduleDef.CreateFromString("fri noon"));
        Assert.Throws<FormatException>(() => ScheduleDef.CreateFromString("mon/0"));
    }
}
