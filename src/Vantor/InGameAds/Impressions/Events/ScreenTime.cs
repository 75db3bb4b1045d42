namespace CorvaneVantorSDK;

/// <summary>A stretch of time in which an ad was seen, in Unix milliseconds.</summary>
public readonly record struct ScreenTime(long StartTimeMilliseconds, long EndTimeMilliseconds)
{
    public ScreenTime(DateTime start, DateTime end)
        : this(DateTimeUtils.ParseUtcUnixTimeMilliseconds(start), DateTimeUtils.ParseUtcUnixTimeMilliseconds(end)) { }
}
