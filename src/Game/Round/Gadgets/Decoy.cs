namespace Heist;

/// <summary>A balloon that is pointed out to the sniper, who is rewarded by its quality for shooting it.</summary>
public sealed class Decoy : PopupGadget
{
    private static SniperUI? scope => gameController != null && gameController.localSniper != null ? SniperUI.instance : null;

    public override void Explode(bool shotDown)
    {
        base.Explode(shotDown);
        if (shotDown && isLocal)
            gameController.sniper.Live()?.OnDecoyDestroyed((int)quality);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        scope.Live()?.AddClampedCallout(balloon.Object, SniperUI.CalloutType.Decoy);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        scope.Live()?.RemoveClampedCallout(balloon.Object);
    }
}
