/*
 * Measures how long the active ad is seen. While tracking runs, OnDrawnBy collects the cameras
 * that drew the surface, and a routine at the end of the frame judges from them whether the ad was
 * visible. The first such frame opens an interval; a frame without sight, the cutoff, or a stop
 * closes it and pushes its start and end to the facade. ActiveTrackerCount is shared by all
 * trackers, so each start must be matched by one stop.
 */
using LogFlags = CorvaneVantorSDK.VantorInGameAdImpressionTrackerLogFlags;

namespace CorvaneVantorSDK;

// After every frame: was the ad seen? A run of such frames is one interval.
public sealed partial class VantorInGameAdImpressionTracker : IDrawnListener
{
    /// <summary>A longer look is reported in pieces, so that little is lost if the program dies.</summary>
    public const double ScreenTimeCutoffSeconds = 30;

    private readonly List<Camera> renderingCameras = [];
    /// <summary>
    /// Set exactly while this tracker is counted in ActiveTrackerCount; it keeps repeated starts
    /// and stops from counting twice.
    /// </summary>
    private Routine? onEndOfFramesRoutine;
    /// <summary>
    /// Has meaning only while ScreenTimeImpressionStartTime is set.
    /// </summary>
    private long stopwatchStart;

    public static int ActiveTrackerCount { get; private set; }

    [field: Copied]
    public EventList<VantorInGameAdAssetData?> OnStartScreenTimeImpression { get; } = new();

    [field: Copied]
    public EventList<VantorInGameAdAssetData?> OnEndScreenTimeImpression { get; } = new();

    public DateTime? ScreenTimeImpressionStartTime { get; private set; }

    public bool IsScreenTimeImpressionActive => ScreenTimeImpressionStartTime.HasValue;

    /// <summary>Whole milliseconds of the open interval, whatever happens to the date or to the game's speed meanwhile.</summary>
    public long ScreenTimeStopwatch => IsScreenTimeImpressionActive ? (Clock.Ticks - stopwatchStart) / TimeSpan.TicksPerMillisecond : 0;

    public void StartScreenTimeImpressionHandling()
    {
        // Both Configure and OnEnable come here, in either order. On an inactive object no routine
        // can run, so OnEnable starts it later.
        if (onEndOfFramesRoutine is not null || !Object.ActiveInWorld)
            return;
        ActiveTrackerCount++;
        onEndOfFramesRoutine = StartRoutine(OnEndOfFrames());
    }

    /// <param name="lastWritesEventsToDisk">If no other tracker is left running, the pending events are saved.</param>
    public void StopScreenTimeImpressionHandling(bool lastWritesEventsToDisk)
    {
        // Comes before the save below, so that the last interval is among the events written.
        EndScreenTimeImpression();
        renderingCameras.Clear();
        if (onEndOfFramesRoutine is null)
            return;

        StopRoutine(onEndOfFramesRoutine);
        onEndOfFramesRoutine = null;
        // The count falls whatever the flag says. Of two trackers stopped with true, the first
        // leaves 1 and the second reaches 0 and saves, so there is one write and not two.
        if (--ActiveTrackerCount == 0 && lastWritesEventsToDisk)
            VantorConnectInternal.baseInstance.Live()?.WritePendingInGameAdImpressionEventsToDisk();
    }

    void IDrawnListener.OnDrawnBy(Camera camera)
    {
        // A window without focus goes on drawing, and nobody would empty the list.
        if (onEndOfFramesRoutine is not null)
            renderingCameras.Add(camera);
    }

    private void SetPaused(bool paused, bool write)
    {
        if (paused)
            StopScreenTimeImpressionHandling(write);
        else if (IsRunning)
            StartScreenTimeImpressionHandling();
    }

    private IEnumerator OnEndOfFrames()
    {
        while (true)
        {
            // By now the cameras have drawn, so the list for this frame is complete.
            yield return Wait.EndOfFrame;
            ReleaseDebugImpressionData();
            HandleImpressionsForFrame(GlobalDebugVisualizeImpressions ? debugImpressionData : null);
            DebugRenderImpressionVisualization(debugImpressionData);
        }
    }

    private void HandleImpressionsForFrame(List<DebugImpressionData>? outDebugImpressionData)
    {
        if (IsScreenTimeImpressionActive)
        {
            double seconds = ScreenTimeStopwatch / 1000.0;
            HandleProgramaticAd(seconds);
            // The next frame in which the ad is seen opens a new interval: a look of 70 seconds is
            // reported as roughly 30, 30 and 10.
            if (seconds >= ScreenTimeCutoffSeconds)
            {
                EndScreenTimeImpression();
                return;
            }
        }

        if (adTextures is not null && ActiveAdAsset is not null)
        {
            // Called frame after frame; starting an open interval or ending a closed one does
            // nothing.
            if (ValidateScreenTimeImpressionBuiltin(renderingCameras, outDebugImpressionData))
                StartScreenTimeImpression();
            else
                EndScreenTimeImpression();
        }
        // Reached without an ad too, or the list would grow with every frame.
        renderingCameras.Clear();
    }

    private void StartScreenTimeImpression()
    {
        if (IsScreenTimeImpressionActive)
            return;

        ScreenTimeImpressionStartTime = Clock.UtcNow;
        stopwatchStart = Clock.Ticks;
        if (GlobalLogFlags.HasFlag(LogFlags.StartScreenTimeImpression))
            Report("#99FF99", $"Screen time impression started: {Name} ({ImageUrlOf(ActiveAdAsset)})");
        OnStartScreenTimeImpression.Raise(ActiveAdAsset);
    }

    private void EndScreenTimeImpression()
    {
        if (ScreenTimeImpressionStartTime is not { } start)
            return;

        // Must be read before the start time is cleared, since the stopwatch gives 0 without one.
        long milliseconds = ScreenTimeStopwatch;
        ScreenTimeImpressionStartTime = null;
        // The end is the start plus the measured time, not a second look at the date: 12:00:00 and
        // 2500 ms give 12:00:02.5.
        PushScreenTime(new ScreenTime(start, start.AddMilliseconds(milliseconds)));
        if (GlobalLogFlags.HasFlag(LogFlags.EndScreenTimeImpression))
        {
            string url = ImageUrlOf(ActiveAdAsset);
            Report("#CCFFCC", $"Screen time impression ended: {Name} ({(url.Length > 0 ? url + ", " : "")}{milliseconds}ms)");
        }
        // The asset is still the one that was seen, as callers exchange it only after this method
        // returns.
        OnEndScreenTimeImpression.Raise(ActiveAdAsset);
    }

    private void PushScreenTime(ScreenTime time)
    {
        ImpressionDependencies dependencies = GetImpressionDependencies();
        // An interval dropped here is not kept for later, though listeners still hear that it
        // ended.
        if (!dependencies.IsValid || ActiveAdAsset is not VantorInGameAdAssetDataInternal asset || asset.IsTestAsset())
            return;

        // Nulls become "" just as for load impressions, so that both kinds match the same pending
        // event.
        dependencies.Connect.PushInGameAdScreenTimeImpression(
            dependencies.UserId,
            asset.sessionId ?? "",
            TextureId ?? "",
            Surface?.surfaceId ?? "",
            objectPath ?? "",
            asset.campaignId ?? "",
            ImageUrlOf(asset),
            asset.GetImpressionURLs(),
            time.StartTimeMilliseconds,
            time.EndTimeMilliseconds
        );
    }
}
