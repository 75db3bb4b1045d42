/*
 * Answers requests for in-game ads from a list of textures that can be changed while running, and
 * accepts impression events without keeping them. RequestInGameAds filters the list, describes
 * each texture as JSON for the reader type, and sends it along with the impression limits held in
 * the fields below. One new session id per request ties the result and its textures together.
 */
using System.Text.Json.Nodes;
using Keys = CorvaneVantorSDK.VantorConnectInternal.ReturnValueKeys;
using Tracker = CorvaneVantorSDK.VantorInGameAdImpressionTracker;

namespace CorvaneVantorSDK;

public sealed partial class VantorLocalTestAPI
{
    /// <summary>
    /// Null is treated as an empty list. Each region becomes one surface, so both default textures
    /// have a single surface covering them whole.
    /// </summary>
    public List<InGameAdTextureInfo>? InGameAdTextureInfos =
    [
        new("TestSquare", new IntSize(512, 512), [new IntRect(0, 0, 512, 512)]),
        new("TestLandscape", new IntSize(960, 540), [new IntRect(0, 0, 960, 540)]),
    ];

    /// <summary>
    /// These five start from the tracker's own defaults and are read anew for each answer, so a
    /// change reaches the next request and leaves results already given as they were.
    /// </summary>
    public double ScreenTimeImpressionMinScreenArea = Tracker.DefaultScreenTimeImpressionMinScreenArea;
    public bool ScreenTimeImpressionMaxDistanceEnabled = Tracker.DefaultScreenTimeImpressionMaxDistanceEnabled;
    public float ScreenTimeImpressionMaxDistance = Tracker.DefaultScreenTimeImpressionMaxDistance;
    public bool ScreenTimeImpressionMaxAngleEnabled = Tracker.DefaultScreenTimeImpressionMaxAngleEnabled;
    public float ScreenTimeImpressionMaxAngle = Tracker.DefaultScreenTimeImpressionMaxAngle;

    public async Task<VantorAPIResponse<VantorAPIRequestInGameAdsResult>> RequestInGameAds(
        string? userId,
        VantorInGameAdType adType,
        IEnumerable<string>? textureIdFilter
    )
    {
        string further = And(nameof(adType), adType.ToString()) + AndAll(nameof(textureIdFilter), textureIdFilter);
        // No user id is required, unlike for sending events: EnsureUserId supplies the one that
        // the result carries. The ad type goes into the description only and does not narrow the
        // choice of textures.
        VantorLocalTestAPIResponse answer = await Simulate(
            Describe(nameof(RequestInGameAds), userId, further),
            VantorAPIRequestType.Concurrent
        );
        return answer.Then(() => CreateAds(EnsureUserId(userId), Guid.NewGuid().ToString(), textureIdFilter));
    }

    public async Task<VantorAPIResponse<bool>> SendInGameAdImpressionEvents(string? userId, List<VantorInGameAdImpressionEvent>? events)
    {
        // The ids serve only to describe the call. A null list and null events in it are both
        // tolerated.
        string further = AndAll("inGameAdImpressionEvents", events?.Select(each => each?.EventId));
        VantorLocalTestAPIResponse answer = await Simulate(
            Describe(nameof(SendInGameAdImpressionEvents), userId, further),
            VantorAPIRequestType.Concurrent,
            HasUserId(userId)
        );
        return answer.Then(() => true);
    }

    private static VantorInGameAdTextureInfoData CreateTextureInfo(string sessionId, InGameAdTextureInfo texture)
    {
        var json = new JsonObject
        {
            [Keys.TextureId] = texture.TextureId,
            [Keys.TextureWidth] = texture.TextureSize.Width,
            [Keys.TextureHeight] = texture.TextureSize.Height,
            [Keys.TextureSurfaces] = new JsonArray([.. texture.TextureRegions.Select(CreateSurfaceJson)]),
        };
        // The type is LocalTest whatever type was requested, which marks the texture as coming
        // from this backend.
        return new VantorInGameAdTextureInfoDataInternal(sessionId, json, VantorInGameAdType.LocalTest);
    }

    /// <summary>
    /// Writes the position and size of the region unchanged, in the same units as the texture's
    /// width and height.
    /// </summary>
    private static JsonObject CreateSurfaceJson(IntRect region) =>
        new()
        {
            [Keys.SurfacePositionX] = region.X,
            [Keys.SurfacePositionY] = region.Y,
            [Keys.SurfaceWidth] = region.Width,
            [Keys.SurfaceHeight] = region.Height,
        };

    private VantorAPIRequestInGameAdsResult CreateAds(string userId, string sessionId, IEnumerable<string>? textureIdFilter)
    {
        // Ids are compared ordinally, so case matters: "testsquare" does not select "TestSquare".
        // The query is lazy and runs when the list below is built.
        IEnumerable<InGameAdTextureInfo> wanted = (InGameAdTextureInfos ?? []).Where(texture =>
            DoesFilterAllowItem(textureIdFilter, texture.TextureId, StringComparer.Ordinal)
        );
        return new(
            userId,
            sessionId,
            [.. wanted.Select(texture => CreateTextureInfo(sessionId, texture))],
            ScreenTimeImpressionMinScreenArea,
            ScreenTimeImpressionMaxDistanceEnabled,
            ScreenTimeImpressionMaxDistance,
            ScreenTimeImpressionMaxAngleEnabled,
            ScreenTimeImpressionMaxAngle
        );
    }

    /// <summary>An ad texture that this backend knows. Its surfaces get test pictures when the description is read.</summary>
    public readonly record struct InGameAdTextureInfo
    {
        /// <summary>
        /// Stops a bad description where it is made, not later inside a request. A default value of
        /// the struct does not pass through here and has null for its id and regions.
        /// </summary>
        public InGameAdTextureInfo(string textureId, IntSize textureSize, List<IntRect> textureRegions)
        {
            ArgumentNullException.ThrowIfNull(textureId);
            // Both sides must be at least 1, so 512 by 0 is refused and 1 by 1 is accepted.
            if (textureSize.Width < 1 || textureSize.Height < 1)
                throw new ArgumentException("textureSize must have positive x and y.", nameof(textureSize));
            ArgumentNullException.ThrowIfNull(textureRegions);
            TextureId = textureId;
            TextureSize = textureSize;
            // The caller's list is kept, not copied, so regions added to it later show up in the
            // next request.
            TextureRegions = textureRegions;
        }

        public string TextureId { get; }
        public IntSize TextureSize { get; }
        public List<IntRect> TextureRegions { get; }
    }
}
