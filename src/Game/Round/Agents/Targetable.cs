namespace Heist;

/// <summary>Something besides the thieves that is worth a shot. The human sniper is shown it, and a bot that has no thief in sight shoots at it.</summary>
public sealed class Targetable : Component
{
    public static readonly List<Targetable> targets = [];

    public bool aiTarget;
    public bool looping;

    /// <summary>The scope marks it while the camera is nearer than this.</summary>
    public float minDistance = 200;

    private bool displayed;

    private static bool humanSnipes => GameController.instance != null && GameController.instance.localSniper != null;

    protected override void OnEnable()
    {
        if (aiTarget || humanSnipes)
            targets.Add(this);
    }

    protected override void OnStep() =>
        Display(humanSnipes && Vector3.Distance(GameController.instance.gameCamera.Object.Position, Object.Position) < minDistance);

    protected override void OnDisable()
    {
        targets.Remove(this);
        Display(false);
    }

    private void Display(bool show)
    {
        if (show == displayed || SniperUI.instance == null)
            return;
        displayed = show;
        if (show)
            SniperUI.instance.AddTargetDisplay(this);
        else
            SniperUI.instance.RemoveTargetDisplay(this);
    }
}
