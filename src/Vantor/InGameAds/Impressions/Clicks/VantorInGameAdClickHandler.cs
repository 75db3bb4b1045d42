namespace CorvaneVantorSDK;

/// <summary>Stands in: opens nothing until the ad records are there.</summary>
public sealed class VantorInGameAdClickHandler : Component
{
    public object? ActiveAdAsset { get; set; }

    public void Release() => ActiveAdAsset = null;
}
