namespace Heist;

/// <summary>A set piece that carries one thief to a cover. A script says when the thief has come, its animation when it is through.</summary>
public sealed class NavigationShortcut : GameAgent
{
    public List<SceneObject> activateStart = [];
    public List<SceneObject> deactivateStart = [];
    public List<SceneObject> activateEnd = [];
    public List<SceneObject> deactivateEnd = [];
    public Animator animator = null!;
    public string animationCue = "";
    public SceneObject thiefHolder = null!;
    public SceneObject thiefEndCover = null!;

    private bool _sentStartRPC;
    private Thief? _thief;

    public void ThiefArrived(SceneObject thief)
    {
        // A later arrival must not take the place of the passenger.
        if (_sentStartRPC)
            return;
        _thief = thief.Get<Thief>();
        if (_thief == null || !_thief.isLocal)
            return;
        _sentStartRPC = true;
        roomView.Call(nameof(StartShortcut), RoomTargets.AllViaServer);
    }

    [RemoteCall]
    public void StartShortcut(RoomMessageInfo info)
    {
        // It goes once, and whoever gets in after it has arrived is never let out.
        if (!Enabled)
            return;
        Enabled = false;
        Switch(activateStart, deactivateStart);
        animator.SetTrigger(animationCue);
        if (info.Sender is not { IsLocal: true })
            _thief = null;
        _thief.Live()?.thiefController.Live()?.StartTeleport(thiefHolder);
    }

    public void EndShortcut()
    {
        Switch(activateEnd, deactivateEnd);
        if (_thief != null && _thief.isLocal)
            _thief.thiefController.Live()?.EndTeleport(thiefEndCover);
    }

    private static void Switch(List<SceneObject> on, List<SceneObject> off)
    {
        on.ForEach(o => o.Active = true);
        off.ForEach(o => o.Active = false);
    }
}
