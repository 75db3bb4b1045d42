namespace Heist;

/// <summary>A balloon that stops the round's play clock for as long as it exists.</summary>
public sealed class Jammer : PopupGadget, Signals
{
    public short netID => (short)pawnID;

    public void OnSignal(int data) { }

    public override void OnRelease() => Explode(shotDown: false);

    public override void Explode(bool shotDown)
    {
        base.Explode(shotDown);
        if (shotDown)
            gameController.localSniper.Live()?.gamePlayer.jammersShotDown += 1;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Jam(true);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Jam(false);
    }

    // Only the owner tells: if every peer did, one that left in between would stop the clock for good.
    private void Jam(bool on)
    {
        if (isLocal)
            gameController.Live()?.Signal(GameSignal.GamePlayState, (short)GamePlayState.Jammer, on ? 1 : 0);
    }
}
