namespace Ads;

/// <summary>Where every screen finds the one ad service.</summary>
public static class Service
{
    /// <summary>Null until the front end has started.</summary>
    public static IAdsService activeService = null!;

    static Service() => World.ShuttingDown += () => activeService = null!;
}
