namespace CorvaneVantorSDK;

/// <summary>Stands in: counts nothing until the ad records are there.</summary>
public sealed partial class VantorInGameAdImpressionTracker : Component
{
    static VantorInGameAdImpressionTracker() => World.ShuttingDown += ResetThresholds;

    public void Configure(Component ad, object? adTextures, int surfaceIndex, object? activeAdAsset, bool transitionsEnabled) { }

    public void UpdateActiveAdAsset(object? asset) { }

    public void Release() { }
}
