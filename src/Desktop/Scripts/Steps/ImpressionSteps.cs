/*
 * Checks that the ad impressions waiting in the client's file reach the built-in service. "note
 * impressions" keeps the ids of the pending events in noted; "impressions arrived" waits until the
 * file names no more events and then looks each noted id up at the service, so the note has to
 * come first. "looked at" compares the lengths of the looks and needs no note.
 */
using CorvaneVantorSDK;
using Server.Engagement;
using static Desktop.ScriptPlayer;

namespace Desktop;

/// <summary>The steps that follow a look at an ad from the client's file to the built-in engagement service.</summary>
internal static class ImpressionSteps
{
    /// <summary>Time for the next send and its answer.</summary>
    private const float SendSeconds = VantorInGameAdImpressionEventHandler.SendEventsIntervalSeconds + 2;

    private const float LookTolerance = 1.5f;

    private static List<string> noted = [];

    [Step("note impressions", Prepares = true)]
    private static void NotePending()
    {
        noted = PendingIds();
        if (noted.Count == 0)
            throw new StepFailure("the file names no event");
    }

    [Step("impressions arrived")]
    private static void Arrived()
    {
        Await(() => PendingIds().Count == 0, SendSeconds, "the file still names events");
        List<Impression> received = Received();
        // A count of 0 is an event that got lost and a count of 2 one that came twice; either
        // fails.
        if (noted.Find(id => received.Count(impression => impression.Id == id) != 1) is { } lost)
            throw new StepFailure($"the service does not have {lost} exactly once");
    }

    /// <summary>The seconds of every look at the boards whose path has this part, or "any".</summary>
    [Step("looked at _ for _")]
    private static void LookedAt(string board, string seconds)
    {
        Wait(SendSeconds);
        float[] looks =
        [
            .. Received().Where(seen => seen.Board.Contains(board)).SelectMany(seen => seen.Looks).Select(look => look / 1000f),
        ];
        if (!(seconds == "any" ? looks.Length > 0 : Match(looks, [.. seconds.Split(' ').Select(float.Parse)])))
            throw new StepFailure($"the service knows of these looks: [{string.Join(' ', looks)}]");
    }

    /// <summary>
    /// Compares in order, pair by pair: looks of 4.2 and 4 seconds match "3 5", being 1.2 and 1
    /// off, but a third look would fail on the count.
    /// </summary>
    private static bool Match(float[] looks, float[] expected) =>
        looks.Length == expected.Length && looks.Zip(expected).All(pair => MathF.Abs(pair.First - pair.Second) <= LookTolerance);

    private static List<Impression> Received() =>
        BuiltInEngagement.Current?.Service.ListImpressions() ?? throw new StepFailure("this needs the built-in server");

    /// <summary>
    /// Sets up a new cache on the client's path at each call, so that a wait sees the file as it is
    /// now.
    /// </summary>
    private static List<string> PendingIds()
    {
        var file = new VantorInGameAdImpressionEventCache();
        file.Init(VantorInGameAdImpressionEventHandler.CacheFilePath);
        return [.. file.PendingEventsByUserId.Values.SelectMany(events => events).Select(pending => pending.EventId)];
    }
}
