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
        var group = Object.Get<VantorInGameAdGroup>()!;
        if (VantorInGameAds.GetExistingInGameAdTextures(group.TextureId) == null)
            return;

        group.Configure();
        VantorInGameAds.SetImpressionCamera(GameController.instance.Live()?.gameCamera.initialCollector.Live() ?? Camera.Main);
    }
}
