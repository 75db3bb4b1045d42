namespace Vq8;

/// <summary>Runs the routines of the bundle downloaders, which are no components themselves.</summary>
public sealed class AssetBundleDownloaderService : Component
{
    static AssetBundleDownloaderService() => World.ShuttingDown += () => Instance = null;

    public static AssetBundleDownloaderService? Instance { get; private set; }

    protected override void OnEnable() => Instance = this;
}
