namespace Heist;

/// <summary>Keeps the scheduled notifications in a file, so that one which falls due while the game is closed shows at its next start.</summary>
public static class AlarmReceiver
{
    private static readonly StoredList<Alarm> Stored = new("notifications.json");
    private static List<Alarm>? alarms;

    static AlarmReceiver() => World.ShuttingDown += () => alarms = null;

    /// <summary>The earliest first.</summary>
    public static IReadOnlyList<Alarm> Pending => Alarms;

    private static List<Alarm> Alarms => alarms ??= Stored.Read();

    /// <summary>The window has one kind of notice, which neither vibrates nor has channels.</summary>
    public static void startAlarm(
        string title,
        string text,
        int secondsFromNow,
        string payload,
        string audioPath,
        bool vibrate,
        string channelId,
        string channelName,
        string channelDescription
    )
    {
        var alarm = new Alarm(Clock.UtcNow.AddSeconds(secondsFromNow), title, text, payload, audioPath);
        Alarms.Insert(Alarms.FindLastIndex(earlier => earlier.Due <= alarm.Due) + 1, alarm);
        Stored.Write(Alarms);
    }

    /// <summary>What is already due counts as delivered, and still shows.</summary>
    public static void cancelAll()
    {
        if (Alarms.RemoveAll(alarm => alarm.Due > Clock.UtcNow) > 0)
            Stored.Write(Alarms);
    }

    public static Alarm? TakeDue()
    {
        if (Alarms is not [var first, ..] || first.Due > Clock.UtcNow)
            return null;
        Alarms.RemoveAt(0);
        Stored.Write(Alarms);
        return first;
    }

    public sealed record Alarm(DateTime Due, string Title, string Text, string Payload, string Sound);
}
