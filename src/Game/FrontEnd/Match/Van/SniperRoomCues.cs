namespace FE;

/// <summary>What the animation of the sniper's room calls at its moments.</summary>
public sealed class SniperRoomCues : Component
{
    public Animator _figure = null!;

    /// <summary>It draws nothing itself: the menu camera follows it.</summary>
    public Camera _closingView = null!;

    public void OnWatching() => _figure.SetBool("Guard", true);

    public void OnTakingAim()
    {
        _figure.SetBool("Guard", false);
        Director.instance.Live()?._videoMain.SlaveTo(_closingView);
    }

    public void OnFiring() => _figure.SetTrigger("Fire");

    public void OnBlackedOut() => Director.instance.Live()?.OnEvent(Noteable.SniperBlackedOut);
}
