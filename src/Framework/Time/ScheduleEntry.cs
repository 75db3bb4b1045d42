/*
 * Turns the text of one recurring window into a period, an offset and a duration, and works out
 * from them where a moment lies. The constructor parses both ends of the window. GetTimeToStart
 * does the calendar arithmetic, counting whole periods from firstPeriodStart; GetNextPeriodStart,
 * GetLastPeriodStart, GetTimeLeft and the methods for period ends all derive from it. Nothing
 * changes after construction.
 */
namespace Vq8;

/// <summary>One recurring window of a schedule, such as "fri 18:00-sun 23:59", "10:00-12:00" or "mon/2/1".</summary>
public sealed class ScheduleEntry
{
    private const int UNSET = -1;
    private const int MINUTES_PER_DAY = 1440;

    /// <summary>The Sunday from which periods are counted.</summary>
    public static readonly DateTime firstPeriodStart = new(2017, 3, 19);

    /// <summary>
    /// The index is the number of days after firstPeriodStart, a Sunday, so the order must stay.
    /// Lower case matches the lowered text.
    /// </summary>
    private static readonly string[] DayNames = ["sun", "mon", "tue", "wed", "thu", "fri", "sat"];

    public readonly bool daily;
    /// <summary>
    /// 0 for Sunday to 6 for Saturday, or UNSET for a daily window.
    /// </summary>
    public readonly int startDay;
    public readonly int endDay;
    public readonly int startMinutes;
    public readonly int endMinutes;
    public readonly int everyNthWeek;
    public readonly int weekOffset;
    public readonly TimeSpan period;
    public readonly TimeSpan duration;
    public readonly bool IsLocalTime;

    /// <exception cref="FormatException">The text is not a window.</exception>
    public ScheduleEntry(string text, bool local)
    {
        string[] parts = text.ToLowerInvariant().Split('-', StringSplitOptions.TrimEntries);
        // Without an end the window runs to the end of its start day, so "mon/2/1" lasts 24 hours.
        Moment end = ParseMoment(parts.Length > 1 ? parts[1] : "24:00");
        Moment start = ParseMoment(parts[0]);

        IsLocalTime = local;
        daily = start.Day == UNSET;
        startDay = start.Day;
        endDay = end.Day == UNSET ? start.Day : end.Day;
        startMinutes = start.Minutes ?? 0;
        endMinutes = end.Minutes ?? MINUTES_PER_DAY;
        everyNthWeek = start.EveryNthWeek;
        weekOffset = start.WeekOffset;
        period = TimeSpan.FromDays(daily ? 1 : 7 * everyNthWeek);
        // A week count of 0, as in "fri/0", ends here; GetTimeToStart divides by the period.
        if (period <= TimeSpan.Zero)
            throw new FormatException($"The schedule '{text}' never repeats.");

        // A window may run over the end of the week: "fri 18:00-sun 23:59" has 0 - 5 = -5, so 2
        // days, plus 1439 - 1080 minutes, which makes 2 days 5:59.
        int days = endDay - startDay;
        duration = TimeSpan.FromDays(days < 0 ? days + 7 : days) + TimeSpan.FromMinutes(endMinutes - startMinutes);
    }

    /// <summary>
    /// Moments are compared as plain calendar values, so a time passed to the methods below must be
    /// of the same zone as this one.
    /// </summary>
    public DateTime nowDT => IsLocalTime ? TimeHelper.nowLocalDT : TimeHelper.nowDT;

    public bool active => GetTimeLeft() > TimeSpan.Zero;

    public TimeSpan GetPeriod() => period;

    public TimeSpan GetTimeToStart() => GetTimeToStart(nowDT);

    /// <summary>Zero exactly at a start.</summary>
    public TimeSpan GetTimeToStart(DateTime from)
    {
        TimeSpan offset = TimeSpan.FromDays(7 * weekOffset + Math.Max(startDay, 0)) + TimeSpan.FromMinutes(startMinutes);
        // With "fri 18:00" the offset is 5 days 18 hours. Wednesday noon is 3 days 12 hours in, so
        // 2 days 6 hours remain; Saturday noon is past the offset, and adding a period gives 6
        // days 6 hours.
        var sinceStart = new TimeSpan((from - firstPeriodStart).Ticks % period.Ticks);
        return sinceStart > offset ? offset - sinceStart + period : offset - sinceStart;
    }

    public TimeSpan GetTimeLeft() => GetTimeLeft(nowDT);

    /// <summary>Zero outside a window and at its closing instant.</summary>
    public TimeSpan GetTimeLeft(DateTime from)
    {
        TimeSpan elapsed = from - GetLastPeriodStart(from);
        return elapsed > duration ? TimeSpan.Zero : duration - elapsed;
    }

    public DateTime GetNextPeriodStart(DateTime from) => from + GetTimeToStart(from);

    public DateTime GetLastPeriodStart(DateTime from)
    {
        DateTime next = GetNextPeriodStart(from);
        // At the very instant of a start the next start is now, and the window counts as just
        // opened.
        return next > from ? next - period : from;
    }

    public DateTime GetNextPeriodEnd(DateTime from)
    {
        DateTime end = GetNextPeriodStart(from) + duration;
        // While a window is open, its own end lies one period before the end of the next: for
        // "10:00-12:00" at 11:00 that is today at 12:00, not tomorrow.
        return end - period > from ? end - period : end;
    }

    public DateTime GetLastPeriodEnd(DateTime from) => GetNextPeriodEnd(from) - period;

    private static Moment ParseMoment(string text)
    {
        string[] words = text.Split(' ');
        if (words.Length > 1)
            return ParseDay(words[0]) with { Minutes = ParseMinutes(words[1]) };
        // Empty text falls through to ParseMinutes, where int.Parse throws the FormatException.
        return text.Length > 0 && char.IsLetter(text[0]) ? ParseDay(text) : new Moment(UNSET, ParseMinutes(text), 1, 0);
    }

    private static Moment ParseDay(string text)
    {
        string[] parts = text.Split('/');
        int day = Array.IndexOf(DayNames, parts[0]);
        // IndexOf gives -1 for an unknown name, which equals UNSET, so the window becomes daily.
        if (day == UNSET && parts[0] is not ("daily" or "dai" or ""))
            Debug.LogErrorf("TimeHelper: invalid day specifier '{0}' in '{1}'; interpretting as daily!", parts[0], text);
        return new Moment(day, null, NumberAt(parts, 1, 1), NumberAt(parts, 2, 0));
    }

    private static int ParseMinutes(string text)
    {
        string[] parts = text.Split(':');
        // "18:30" gives 1110 and "18" gives 1080. Hours are not limited to 23, which lets "24:00"
        // stand for the end of a day.
        return NumberAt(parts, 0, 0) * 60 + NumberAt(parts, 1, 0);
    }

    private static int NumberAt(string[] parts, int index, int absent) =>
        index < parts.Length ? int.Parse(parts[index], CultureInfo.InvariantCulture) : absent;

    private readonly record struct Moment(int Day, int? Minutes, int EveryNthWeek, int WeekOffset);
}
