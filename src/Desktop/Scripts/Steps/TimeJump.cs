using System.Globalization;
using Vq8;

namespace Desktop;

/// <summary>A jump of the calendar, written as in +3d, -1h, +15m or +30s.</summary>
internal readonly record struct TimeJump(TimeSpan Length)
{
    public static TimeJump Parse(string text)
    {
        if (text is not ['+' or '-', .., _])
            throw new FormatException();
        long amount = int.Parse(text[..^1], CultureInfo.InvariantCulture);
        return new TimeJump(
            text[^1] switch
            {
                'd' => TimeSpan.FromDays(amount),
                'h' => TimeSpan.FromHours(amount),
                'm' => TimeSpan.FromMinutes(amount),
                's' => TimeSpan.FromSeconds(amount),
                _ => throw new FormatException(),
            }
        );
    }

    /// <summary>Moves the machine's date, which the built-in server goes by, and with it what the client believes of the server's.</summary>
    [Step("clock _", Prepares = true)]
    private static void Jump(TimeJump jump)
    {
        Clock.UtcNow += jump.Length;
        if (TimeHelper.now != 0 && jump.Length > TimeSpan.Zero)
            TimeHelper.SetServerTime(TimeHelper.now + (long)jump.Length.TotalMilliseconds, TimeHelper.debugOffsetMs);
    }
}
