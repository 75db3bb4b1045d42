/*
 * Stores the pending impression events as text and reads them back. A user line comes first, then
 * each of that user's events as an event id line followed by its data lines, so a line belongs to
 * the nearest opener above it. Init fills PendingEventsByUserId from the file, and writing saves
 * what that dictionary holds to the path that Init was given. File errors are logged and go no
 * further.
 */
using System.Text;
using LogFlags = CorvaneVantorSDK.VantorInGameAdImpressionEventCacheLogFlags;

namespace CorvaneVantorSDK;

// The file holds one record a line: a tag, a tab, the value.
public sealed partial class VantorInGameAdImpressionEventCache
{
    /// <summary>
    /// Separator and tags are the file format: change one and lines already on disk are no longer
    /// recognised. Read tells openers by their first letters alone, so no other tag may begin with
    /// uid or eid.
    /// </summary>
    public const char Separator = '\t';
    public const string UserIdPrefix = "uid";
    public const string EventIdPrefix = "eid";
    public const string SessionIdPrefix = "ses";
    public const string TextureIdPrefix = "tid";
    public const string SurfaceIdPrefix = "sid";
    public const string GameObjectNamePrefix = "gon";
    public const string CampaignIdPrefix = "cid";
    public const string AssetImageUrlPrefix = "aiu";
    public const string LoadCountPrefix = "ldc";
    public const string ScreenTimePrefix = "sct";

    private string _cacheFilePath = "";

    /// <summary>Starts afresh from what the file holds. A damaged line costs no more than the event or the user that it opens.</summary>
    public void Init(string cacheFilePath)
    {
        ArgumentNullException.ThrowIfNull(cacheFilePath);
        _cacheFilePath = cacheFilePath;
        // Emptied before reading, so events of an earlier Init do not mix with those of the file.
        PendingEventsByUserId = [];
        try
        {
            // A missing file simply means no events. ReadLines is lazy, so an error can come up
            // halfway, and the events read until then stay.
            if (File.Exists(cacheFilePath))
                Read(File.ReadLines(cacheFilePath));
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
        Report(LogFlags.LoadFromDisk, "#FF3333", "Loaded pending events from disk.");
    }

    public void WritePendingEventsByUserIdToDisk()
    {
        var text = new StringBuilder();
        int count = 0;
        foreach ((string userId, List<VantorInGameAdImpressionEvent> events) in PendingEventsByUserId)
        {
            if (events.Count > 0)
                WriteId(text, UserIdPrefix, userId);
            // WriteEvent calls Replace on these texts, so an event with a null among them is left
            // out instead of ending the whole write.
            foreach (VantorInGameAdImpressionEvent pending in events.Where(IsComplete))
            {
                WriteEvent(text, pending);
                count++;
            }
        }

        try
        {
            // The text is complete before the file is touched. If writing fails, the events remain
            // in memory and a later call can try again.
            AtomicFile.Write(_cacheFilePath, Encoding.UTF8.GetBytes(text.ToString()), ownerOnly: true);
            Report(LogFlags.WriteToDisk, "#FFCCCC", $"Wrote pending events {(count > 0 ? $"({count}) " : "")}to disk.");
        }
        catch (Exception exception)
        {
            Log.Exception(exception);
        }
    }

    private static bool IsComplete(VantorInGameAdImpressionEvent pending) =>
        pending
            is {
                EventId: not null,
                TextureId: not null,
                GameObjectName: not null,
                CampaignId: not null,
                AssetImageUrl: not null,
                ScreenTimes: not null
            };

    private static void WriteEvent(StringBuilder text, VantorInGameAdImpressionEvent pending)
    {
        WriteId(text, EventIdPrefix, pending.EventId);
        // Null and empty both leave the line out and read back as empty, the value set by the
        // constructor that takes only an event id.
        if (!string.IsNullOrEmpty(pending.SessionId))
            WriteId(text, SessionIdPrefix, pending.SessionId);
        WriteId(text, TextureIdPrefix, pending.TextureId);
        if (!string.IsNullOrEmpty(pending.SurfaceId))
            WriteId(text, SurfaceIdPrefix, pending.SurfaceId);
        // Names and image addresses keep their tabs, since the reader splits such a line at its
        // first tab only. In an id WriteId turns a tab into a space, so that id reads back
        // changed.
        WriteLine(text, GameObjectNamePrefix, pending.GameObjectName);
        WriteId(text, CampaignIdPrefix, pending.CampaignId);
        WriteLine(text, AssetImageUrlPrefix, pending.AssetImageUrl);
        WriteLine(text, LoadCountPrefix, $"{pending.LoadCount}");
        foreach ((long start, long end) in pending.ScreenTimes)
            WriteLine(text, ScreenTimePrefix, $"{start}{Separator}{end}");
    }

    private static void WriteId(StringBuilder text, string tag, string id) => WriteLine(text, tag, id.Replace(Separator, ' '));

    // A line break in a backend's text would otherwise forge records.
    private static void WriteLine(StringBuilder text, string tag, string value) =>
        text.Append(tag).Append(Separator).Append(value.Replace('\r', ' ').Replace('\n', ' ')).Append('\n');

    /// <summary>
    /// Returns the new event for data lines to fill, or null, which makes Read skip the lines up to
    /// the next opener. Of two events with the same id under one user the first is kept.
    /// </summary>
    private static VantorInGameAdImpressionEvent? ReadEventLine(string line, List<VantorInGameAdImpressionEvent>? events)
    {
        if (line.Split(Separator, 2) is not [_, var eventId])
        {
            Log.Warning("Incorrect event ID line format: " + line);
        }
        else if (events is null)
        {
            Log.Warning("Ignoring line, because there is no current user.");
        }
        else if (events.Exists(pending => pending.EventId == eventId))
        {
            Log.Warning($"Event ID {eventId} already encountered. Ignoring...");
        }
        else
        {
            events.Add(new VantorInGameAdImpressionEvent(eventId));
            return events[^1];
        }
        return null;
    }

    /// <summary>
    /// A repeated tag overwrites the value before it, while screen times add up. A line that cannot
    /// be read is logged and leaves the event as it was.
    /// </summary>
    private static void ReadDataLine(string line, VantorInGameAdImpressionEvent into)
    {
        switch (line.Split(Separator, 2))
        {
            case [SessionIdPrefix, var value]:
                into.SessionId = value;
                break;
            case [TextureIdPrefix, var value]:
                into.TextureId = value;
                break;
            case [SurfaceIdPrefix, var value]:
                into.SurfaceId = value;
                break;
            case [GameObjectNamePrefix, var value]:
                into.GameObjectName = value;
                break;
            case [CampaignIdPrefix, var value]:
                into.CampaignId = value;
                break;
            case [AssetImageUrlPrefix, var value]:
                into.AssetImageUrl = value;
                break;
            case [LoadCountPrefix, var value]:
                if (int.TryParse(value, out int loadCount))
                    into.LoadCount = loadCount;
                else
                    Log.Warning("Incorrect load count string format: " + value);
                break;
            case [ScreenTimePrefix, var value]:
                // The value still holds both times: from a line of sct, 1000 and 2500 the last two
                // arrive here joined by their tab and are split once more.
                if (
                    value.Split(Separator, 2) is [var from, var to]
                    && long.TryParse(from, out long start)
                    && long.TryParse(to, out long end)
                )
                {
                    into.ScreenTimes.Add(new ScreenTime(start, end));
                }
                else
                {
                    Log.Warning("Incorrect screen time string format: " + value);
                }

                break;
            default:
                Log.Warning("Incorrect event data line format: " + line);
                break;
        }
    }

    private void Read(IEnumerable<string> lines)
    {
        List<VantorInGameAdImpressionEvent>? events = null;
        VantorInGameAdImpressionEvent? current = null;
        foreach (string line in lines)
        {
            // The current event is dropped with the user, or data lines ahead of the next event id
            // would land in an event of the user before.
            if (line.StartsWith(UserIdPrefix, StringComparison.Ordinal))
                (events, current) = (ReadUserLine(line), null);
            else if (line.StartsWith(EventIdPrefix, StringComparison.Ordinal))
                current = ReadEventLine(line, events);
            else if (current is null)
                Log.Warning("Ignoring line, because there is no current event.");
            else
                ReadDataLine(line, current);
        }
    }

    private List<VantorInGameAdImpressionEvent>? ReadUserLine(string line)
    {
        if (line.Split(Separator, 2) is [_, var userId])
            return GetOrCreatePendingEvents(userId);
        Log.Warning("Incorrect user ID line format: " + line);
        // Null rather than the former user's list, so that the events below are ignored and not
        // credited to someone else.
        return null;
    }
}
