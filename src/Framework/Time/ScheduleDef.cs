namespace Vq8;

/// <summary>When a promotion runs: windows separated by commas, read in UTC unless the text starts with "local:".</summary>
public sealed class ScheduleDef
{
    private const string LOCAL_PREFIX = "local:";

    public readonly List<ScheduleEntry> entries = [];
    public bool IsLocalTime;

    public DateTime nowDT => IsLocalTime ? TimeHelper.nowLocalDT : TimeHelper.nowDT;

    public bool active => GetFirstActiveEntry() != null;

    /// <summary>Null for an empty text. A malformed text throws: whoever reads one from the server catches that.</summary>
    public static ScheduleDef? CreateFromString(string? s, bool local = false)
    {
        if (string.IsNullOrEmpty(s))
            return null;

        while (s.StartsWith(LOCAL_PREFIX, StringComparison.Ordinal))
        {
            s = s[LOCAL_PREFIX.Length..];
            local = true;
        }

        var schedule = new ScheduleDef { IsLocalTime = local };
        schedule.entries.AddRange(s.Split(',').Select(part => new ScheduleEntry(part, local)));
        return schedule;
    }

    public ScheduleEntry? GetFirstActiveEntry() => GetFirstActiveEntry(nowDT);

    public ScheduleEntry? GetFirstActiveEntry(DateTime now) => entries.Find(entry => entry.GetTimeLeft(now) > TimeSpan.Zero);

    public ScheduleEntry? GetMostRecentActiveEntry() => GetMostRecentActiveEntry(nowDT);

    /// <summary>The entry that opened last, whether or not it is still open.</summary>
    public ScheduleEntry? GetMostRecentActiveEntry(DateTime now) => entries.WithMax(entry => entry.GetLastPeriodStart(now));

    public TimeSpan GetNextStartTime() => entries.Select(entry => entry.GetTimeToStart()).MinBy(wait => (long)wait.TotalSeconds);

    public DateTime GetNextPeriodEnd(DateTime now) =>
        GetFirstActiveEntry(now) is { } open ? now + open.GetTimeLeft(now) : Earliest(entry => entry.GetNextPeriodEnd(now));

    public DateTime GetNextPeriodStart(DateTime now) => Earliest(entry => entry.GetNextPeriodStart(now));

    public DateTime GetLastPeriodStart(DateTime now) => Latest(entry => entry.GetLastPeriodStart(now));

    public DateTime GetLastPeriodEnd(DateTime now) => Latest(entry => entry.GetLastPeriodEnd(now));

    private DateTime Earliest(Func<ScheduleEntry, DateTime> moment) => entries.Select(moment).DefaultIfEmpty(DateTime.MaxValue).Min();

    private DateTime Latest(Func<ScheduleEntry, DateTime> moment) => entries.Select(moment).DefaultIfEmpty(DateTime.MinValue).Max();
}
