namespace CorvaneVantorSDK;

/// <summary>Marks a scene as being authored, not played. Without one the placement tool keeps still.</summary>
public sealed class VantorAuthoringEnvironment : Component
{
    public static bool IsOpen => Scenes.Find<VantorAuthoringEnvironment>() != null;
}
