namespace Heist;

/// <summary>Guides a new player through his first matches.</summary>
public partial class TutorialManager : Component
{
    public static TutorialManager? Instance { get; private set; }

    public static bool inTutorial => Instance != null;

    protected override void OnCreate() => Instance = this;

    protected override void OnDestroy() => Instance = null;
}
