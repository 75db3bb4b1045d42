namespace Content.Levels;

/// <summary>Shows the local thief the open vault from close by, once and for a moment, when he comes to it.</summary>
internal sealed class VaultCut(SnatchGameCamera camera) : GameAction
{
    private const float Seconds = 1.1f;

    private bool wasShown;

    public override void DoAction(Mortal source, Mortal target)
    {
        if (wasShown || target.Live() is not Thief thief || !thief.isLocalPlayer)
            return;
        wasShown = true;
        camera.Activate(camera.Object);
        StartRoutine(CutBack());
    }

    private IEnumerator CutBack()
    {
        yield return Wait.Seconds(Seconds);
        if (GameController.instance.state == GameState.Play)
            camera.RestoreGameCamera();
    }
}
