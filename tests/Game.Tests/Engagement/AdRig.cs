/*
 * Gives the ad tests a ready scene and the means to feed it and read it back. The constructor sets
 * up the camera and user for impressions and then builds the board; Set makes ad data from JSON as
 * the backend would send it, and Show puts it on the board. Impressions are read back from the
 * cache file with Pending, which writes them out first. The facade rig owns the stage, so
 * disposing it ends everything here.
 */
using System.Text.Json.Nodes;
using CorvaneVantorSDK;

namespace Heist.Tests;

/// <summary>A board of 4 by 2 at the origin, facing -z, with a camera 5 before it and a facade whose requests the test answers.</summary>
internal sealed class AdRig : IDisposable
{
    public const string User = "u-17";

    public AdRig()
    {
        Camera = Stage.Add("camera").Add<Camera>();
        Stand(new Vector3(0, 0, -5));
        VantorInGameAds.SetImpressionCamera(Camera);
        VantorInGameAds.SetImpressionUserId(User);

        // The size counts from the centre, so 2 by 1 gives the board of 4 by 2.
        Mesh quad = MeshUtils.CreateQuadMesh(new Vector2(2, 1), Vector2.Zero, Vector2.One);
        SceneObject board = Stage.Add("Street").AddChild("Board");
        board.Add(new MeshRenderer { Mesh = quad });
        board.Add(new MeshCollider { Mesh = quad });
        Ad = board.Add<VantorInGameAd>();
    }

    public FacadeRig Backend { get; } = new();
    public TestStage Stage => Backend.Stage;
    public Camera Camera { get; }
    public VantorInGameAd Ad { get; }
    public VantorInGameAdImpressionTracker Tracker => Ad.ImpressionTracker;

    /// <summary>A set of one surface with an asset for each picture, of which so many got an atlas.</summary>
    public static VantorInGameAdTextures Set(string[] pictures, int atlases = 4, string further = "")
    {
        IEnumerable<string> assets = pictures.Select(picture =>
            $"{{'campaign_id':'c','display_duration':5,'asset_image':'{picture}'{further}}}"
        );
        string surface = $"{{'surface_id':'s','surface_width':2,'surface_height':1,'surface_assets':[{string.Join(',', assets)}]}}";
        JsonNode json = FacadeRig.Json($"{{'texture_id':'t','texture_width':2,'texture_height':1,'texture_surfaces':[{surface}]}}");
        var info = new VantorInGameAdTextureInfoDataInternal("session", json, VantorInGameAdType.Server);
        // Each atlas holds one asset. With three pictures and two atlases, the third asset stays
        // in the surface's data but has no texture.
        return new(
            info,
            [.. info.surfaces![0]!.assets!.Take(atlases).Select(asset => new VantorInGameAdTextureWithAssets(new Texture(2, 1), [asset!]))]
        );
    }

    /// <summary>
    /// A fresh cache is filled from the file, so a test sees what was really written and not what
    /// the running handler still holds in memory.
    /// </summary>
    public static List<VantorInGameAdImpressionEvent> EventsInFile()
    {
        var cache = new VantorInGameAdImpressionEventCache();
        cache.Init(VantorInGameAdImpressionEventHandler.CacheFilePath);
        return cache.GetOrCreatePendingEvents(User);
    }

    public void Show(VantorInGameAdTextures set, bool inTurn = false) =>
        Ad.Configure(set, new Material(inTurn ? new Shader(VantorTextureTransitionUtils.TextureTransitionShaderName) : Shader.Unlit));

    public void Stand(Vector3 at, Vector3 lookingAt = default) => Camera.Object.SetPose(at, Rotations.Look(lookingAt - at));

    public List<VantorInGameAdImpressionEvent> Pending()
    {
        Backend.Facade.WritePendingInGameAdImpressionEventsToDisk();
        return EventsInFile();
    }

    public void Dispose() => Backend.Dispose();
}
