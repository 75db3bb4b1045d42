using CorvaneVantorSDK;

namespace Heist;

/// <summary>
/// Beside a level's ad group: binds it to the pictures that were fetched before the level was loaded, if there are any. The group's own
/// start would count looks through the main camera, which in a round draws nothing and only passes the picture on.
/// </summary>
public sealed class LevelAds : Component
{
    protected override void OnStart()
    {
        VantorInGameAdGroup group = Object.Get<VantorInGameAdGroup>()!;
        VantorInGameAdTextures? set = VantorInGameAds.GetExistingInGameAdTextures(group.TextureId);
        group.Ads.RemoveAll(ad => !HasAllPictures(set, ad!.SurfaceIndex));
        if (group.Ads.Count == 0)
            return;

        group.Configure();
        VantorInGameAds.SetImpressionCamera(GameController.instance.Live()?.gameCamera.initialCollector.Live() ?? Camera.Main);
    }

    /// <summary>A board would be black for the turn of a picture that has not come; it looks better with its own poster.</summary>
    private static bool HasAllPictures(VantorInGameAdTextures? set, int surface) =>
        set is { TexturesWithAssets: { } atlases }
        && set.TextureInfo.surfaces?.ElementAtOrDefault(surface)?.assets is [_, ..] ads
        && ads.Zip(atlases).All(slot => slot.Second.IsAssetInTexture(slot.First));
}
