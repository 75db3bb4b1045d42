/*
 * Binds the tracking to one ad surface. Configure notes what the surface shows, reports the ads as
 * loaded unless they are the same as before, and starts the watch for screen time. Disabling,
 * pausing or losing focus stops that watch but keeps the configuration, so it can resume; Release
 * drops both. Whenever the ad changes, the open interval must be closed first, because its time is
 * credited to the ad and place set at that moment.
 */
using LogFlags = CorvaneVantorSDK.VantorInGameAdImpressionTrackerLogFlags;

namespace CorvaneVantorSDK;

/// <summary>Sits on an ad surface and tells the facade when an ad was put on it and for how long each was really seen.</summary>
public sealed partial class VantorInGameAdImpressionTracker : Component
{
    /// <summary>
    /// These four are set together by Configure and cleared together by Forget.
    /// </summary>
    private VantorInGameAd? ad;
    private VantorInGameAdTextures? adTextures;
    private int surfaceIndex;
    /// <summary>
    /// Worked out once in Configure, so an object renamed later keeps adding to the same pending
    /// event.
    /// </summary>
    private string? objectPath;

    static VantorInGameAdImpressionTracker() => World.ShuttingDown += ResetShared;

    public static LogFlags GlobalLogFlags { get; set; }

    /// <summary>None while the surface shows no ad, or two at once.</summary>
    public VantorInGameAdAssetData? ActiveAdAsset { get; private set; }

    [field: Copied]
    public EventList<VantorInGameAdAssetData?> OnTriggerLoadImpression { get; } = new();

    private string? TextureId => adTextures?.TextureInfo.textureId;

    private VantorInGameAdSurfaceData? Surface => adTextures?.SurfaceAt(surfaceIndex);

    /// <param name="ad">The surface that is watched.</param>
    /// <param name="adTextures">What it shows; without them, or without an asset, nothing is tracked.</param>
    /// <param name="surfaceIndex">Its place among the surfaces of the textures' description.</param>
    /// <param name="activeAdAsset">The ad on it now.</param>
    /// <param name="transitionsEnabled">It will show all the surface's ads in turn, so all of them count as loaded.</param>
    public void Configure(
        VantorInGameAd ad,
        VantorInGameAdTextures? adTextures,
        int surfaceIndex,
        VantorInGameAdAssetData? activeAdAsset,
        bool transitionsEnabled
    )
    {
        ArgumentNullException.ThrowIfNull(ad.Live(), nameof(ad));
        // Must precede Forget, as the push still needs the old asset, texture and path.
        EndScreenTimeImpression();

        (string?, int, string?) previousPlace = (TextureId, this.surfaceIndex, objectPath);
        // Kept for the comparison below, since Forget clears the property.
        VantorInGameAdAssetData? previousAsset = ActiveAdAsset;
        Forget();
        if (adTextures?.TextureInfo?.textureId is null || activeAdAsset is null)
            return;

        this.ad = ad;
        this.adTextures = adTextures;
        this.surfaceIndex = surfaceIndex;
        objectPath = GameObjectUtils.GetGameObjectPath(Object);
        ActiveAdAsset = activeAdAsset;

        // The same ad on the same surface does not count as loaded twice. After Release there is
        // no previous asset, so even the same ad counts again.
        if (previousPlace == (TextureId, surfaceIndex, objectPath) && previousAsset is not null && activeAdAsset.Matches(previousAsset))
            Log.Info("Re-configured with same ads. Load impressions will not be triggered.");
        else
            TriggerLoadImpressions(transitionsEnabled);
        // Does nothing if the routine already runs or the object is inactive; in the latter case
        // OnEnable starts it.
        StartScreenTimeImpressionHandling();
    }

    public void Release()
    {
        // Stopping closes the open interval, which needs the asset that Forget clears.
        StopScreenTimeImpressionHandling(false);
        Forget();
    }

    public void UpdateActiveAdAsset(VantorInGameAdAssetData? asset)
    {
        // The old asset is still set here, so it gets the time. A matching asset leaves the
        // interval open.
        if (ActiveAdAsset is not null && (asset is null || !ActiveAdAsset.Matches(asset)))
            EndScreenTimeImpression();
        ActiveAdAsset = asset;
    }

    /// <summary>
    /// May run before Configure; the routine then finds no ad and only empties its camera list.
    /// </summary>
    protected override void OnEnable() => StartScreenTimeImpressionHandling();

    protected override void OnDisable()
    {
        StopScreenTimeImpressionHandling(false);
        ReleaseDebugImpressionData();
    }

    /// <summary>
    /// A paused program may be ended without further notice, so the pending events are saved here,
    /// but not on a mere loss of focus.
    /// </summary>
    protected override void OnAppPause(bool paused) => SetPaused(paused, write: true);

    protected override void OnAppFocus(bool focused) => SetPaused(!focused, write: false);

    /// <summary>
    /// Each tracker stops itself, and the last one running does the saving.
    /// </summary>
    protected override void OnAppQuit() => StopScreenTimeImpressionHandling(true);

    /// <summary>
    /// Static values outlive the world, so settings, the count and the subscribers would otherwise
    /// carry over into the next one.
    /// </summary>
    private static void ResetShared()
    {
        ResetThresholds();
        ResetDebugSettings();
        GlobalLogFlags = LogFlags.None;
        ActiveTrackerCount = 0;
        OnReRequestProgramaticAds = null;
    }

    /// <summary>
    /// Warns about what is missing but does not throw; callers must check IsValid before using the
    /// result.
    /// </summary>
    private static ImpressionDependencies GetImpressionDependencies()
    {
        var found = new ImpressionDependencies(VantorInGameAds.ImpressionUserId ?? "", VantorConnectInternal.baseInstance);
        if (found.UserId.Length == 0)
            Log.Warning("Impression user ID not set. Have you set the user ID using VantorInGameAds.SetImpressionUserId?");
        if (found.Connect == null)
            Log.Warning("VantorConnectInternal instance was not found.");
        return found;
    }

    private static string ImageUrlOf(VantorInGameAdAssetData? asset) => (asset as VantorInGameAdAssetDataInternal)?.GetImageURL() ?? "";

    private static void Report(string colour, string text) => LogUtils.Log(colour, nameof(VantorInGameAdImpressionTracker), text);

    /// <summary>
    /// Does not close an open interval; callers do that first.
    /// </summary>
    private void Forget()
    {
        ad = null;
        adTextures = null;
        surfaceIndex = 0;
        objectPath = null;
        ActiveAdAsset = null;
    }

    private void TriggerLoadImpressions(bool triggerForAllAssetsInSurface)
    {
        ImpressionDependencies dependencies = GetImpressionDependencies();
        if (!dependencies.IsValid || adTextures?.TexturesWithAssets is not { } atlases || Surface?.assets is not { } assets)
            return;

        // Without transitions just the first pair is looked at.
        int count = triggerForAllAssetsInSurface ? assets.Count : 1;
        // Pairs asset and texture by position and stops at the shorter list: 3 assets and 2
        // textures give 2 pairs.
        foreach ((VantorInGameAdAssetData listed, VantorInGameAdTextureWithAssets atlas) in assets.Zip(atlases).Take(count))
        {
            // An asset that is not in its texture is not on the surface and so does not count as
            // loaded.
            if (listed is VantorInGameAdAssetDataInternal asset && atlas?.IsAssetInTexture(asset) == true)
                TriggerLoadImpression(dependencies, asset);
        }
    }

    private void TriggerLoadImpression(ImpressionDependencies dependencies, VantorInGameAdAssetDataInternal asset)
    {
        // Test ads are kept from the backend, yet they are still logged and raised to listeners.
        if (!asset.IsTestAsset())
        {
            dependencies.Connect.PushInGameAdLoadImpression(
                dependencies.UserId,
                asset.sessionId ?? "",
                TextureId ?? "",
                Surface?.surfaceId ?? "",
                objectPath ?? "",
                asset.campaignId ?? "",
                ImageUrlOf(asset),
                asset.GetImpressionURLs()
            );
        }

        if (GlobalLogFlags.HasFlag(LogFlags.TriggerLoadImpression))
            Report("#66FF66", $"Load impression triggered: {Name} ({ImageUrlOf(asset)})");
        OnTriggerLoadImpression.Raise(asset);
    }

    private readonly record struct ImpressionDependencies(string UserId, VantorConnectInternal Connect)
    {
        /// <summary>
        /// Connect can be null despite its type, as it is filled from a static instance that may
        /// not exist.
        /// </summary>
        public bool IsValid => UserId.Length > 0 && Connect != null;
    }
}
