/*
 * Runs a small state machine for each ad, alternating between showing an asset and blending into
 * the next. Configure creates the progress objects and resets the shader array; OnStep then
 * advances each ad once a frame. While a blend runs the tracker has no active asset, and when it
 * ends the tracker and the click handler get the new one. Progress reaches the shader through
 * _transitionInfos, indexed by surface.
 */
namespace CorvaneVantorSDK;

// Each surface shows an ad for its time and then blends into the next, at its own pace.
public sealed partial class VantorInGameAdGroup
{
    public const int MaxAdCount = 64;

    private static readonly PropertyId TransitionInfosId = "_TransitionInfos";

    public float _transitionDuration = 2;
    public Curve? _transitionCurve = Curve.EaseInOut;

    /// <summary>By surface: x is the slot shown plus the progress towards the next, y the number of slots. The material holds this very array.</summary>
    private readonly Vector4[] _transitionInfos = new Vector4[MaxAdCount];
    /// <summary>
    /// Null when the group is not configured or its material has no transition shader; OnStep then
    /// does nothing.
    /// </summary>
    private List<AdProgress>? _adProgresses;

    private enum AdProgressState
    {
        Interval,
        Transition,
    }

    /// <summary>
    /// Clamped so that a curve which overshoots cannot carry the blend beyond the next slot.
    /// Without a curve the blend is linear.
    /// </summary>
    public float GetCurvedTransitionProgress(float progress) =>
        _transitionCurve != null ? Maths.Clamp01(_transitionCurve.Evaluate(progress)) : progress;

    protected override void OnStep()
    {
        // Both fields are read again on each pass, so a Release during the loop ends it.
        for (int i = 0; _adTextures != null && i < _adProgresses?.Count; i++)
            Advance(_adProgresses[i], _adTextures);
    }

    private void ResetTransitionInfos(VantorInGameAdTextures set, Material material)
    {
        if (set.TextureInfo.surfaces is not { } surfaces || set.TexturesWithAssets == null)
            return;

        // Every surface starts at slot 0, matching the new progress objects. The slot count is
        // held to what the shader has inputs for: 0 becomes 1, and 6 becomes 4.
        foreach ((int index, VantorInGameAdSurfaceData surface) in surfaces.Take(MaxAdCount).Index())
            _transitionInfos[index] = new Vector4(0, Math.Clamp(set.SlotsOf(surface), 1, TextureIds.Length), 0, 0);
        material.Properties.Set(TransitionInfosId, _transitionInfos);
    }

    private void Advance(AdProgress progress, VantorInGameAdTextures set)
    {
        if (progress.Ad == null)
        {
            Log.Warning("Missing ad.", this);
            return;
        }

        VantorInGameAdSurfaceData? surface = set.SurfaceAt(progress.Ad.SurfaceIndex);
        if (set.SlotsOf(surface) == 0)
            return;

        if (progress.State == AdProgressState.Interval)
            AdvanceInterval(progress, set, surface!);
        else
            AdvanceTransition(progress, set, surface!);
    }

    private void AdvanceInterval(AdProgress progress, VantorInGameAdTextures set, VantorInGameAdSurfaceData surface)
    {
        if (surface.AssetAt(progress.TextureIndex) is not { } asset)
        {
            Log.Warning($"Missing asset {progress.TextureIndex}.", this);
            return;
        }
        // HasLasted must stay first, because the call is what advances the timer. With a single
        // slot the timer simply starts over after each display time and the ad stays in the
        // interval state.
        if (!progress.HasLasted(asset.displayDurationSeconds) || set.SlotsOf(surface) == 1 || !progress.Ad.TransitionsEnabled)
            return;

        progress.State = AdProgressState.Transition;
        // Null stops the tracker from crediting either ad while both are partly visible; the click
        // handler keeps the old asset until the blend ends.
        progress.Ad.ImpressionTracker.UpdateActiveAdAsset(null);
    }

    private void AdvanceTransition(AdProgress progress, VantorInGameAdTextures set, VantorInGameAdSurfaceData surface)
    {
        VantorInGameAd ad = progress.Ad;
        if (progress.HasLasted(_transitionDuration))
        {
            progress.State = AdProgressState.Interval;
            // With two slots the index goes 0, 1, 0, while x climbs from 0 to 1, then from 1 to 2,
            // and falls back to 0.
            progress.TextureIndex = (progress.TextureIndex + 1) % set.SlotsOf(surface);
            VantorInGameAdAssetData? asset = surface.AssetAt(progress.TextureIndex);
            // The asset becomes active only if the atlas in that slot really contains it; a
            // missing atlas gives null as well.
            VantorInGameAdAssetData? active =
                ad.TransitionsEnabled && set.AtlasAt(progress.TextureIndex)?.IsAssetInTexture(asset) == true ? asset : null;
            ad.ImpressionTracker.UpdateActiveAdAsset(active);
            ad.ClickHandler.ActiveAdAsset = active;
        }

        // Checked after the state change, so an ad beyond the array still moves on to its next
        // asset and only the shader write is left out.
        if (ad.SurfaceIndex >= MaxAdCount)
        {
            Log.Warning($"Surface {ad.SurfaceIndex} is out of range for transition infos.", this);
            return;
        }

        // On the frame that ends a blend the timer is already 0, so x becomes the new index plus
        // the curve's start value.
        float share = Maths.InverseLerp(0, _transitionDuration, progress.Timer);
        _transitionInfos[ad.SurfaceIndex].X = progress.TextureIndex + GetCurvedTransitionProgress(share);
    }

    /// <summary>
    /// One timer serves both states, since HasLasted sets it to zero whenever a state's time is up.
    /// </summary>
    private sealed class AdProgress(VantorInGameAd ad)
    {
        public VantorInGameAd Ad => ad;

        public int TextureIndex { get; set; }

        public float Timer { get; private set; }

        public AdProgressState State { get; set; }

        /// <summary>Counts this frame, and starts afresh when the time is up.</summary>
        public bool HasLasted(float seconds)
        {
            Timer += Clock.Delta;
            if (Timer < seconds)
                return false;

            // The excess is dropped: reaching 2.03 against a limit of 2 starts the next count at
            // 0, not at 0.03.
            Timer = 0;
            return true;
        }
    }
}
