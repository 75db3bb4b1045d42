namespace CorvaneVantorSDK;

public enum VantorInGameAdBend
{
    /// <summary>The ends curl away from the viewer.</summary>
    Convex = 0,
    Concave = 1,
}
