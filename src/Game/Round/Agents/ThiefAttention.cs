namespace Heist;

/// <summary>A point of interest that is marked on the local thief's display unless the thief stands on it.</summary>
public sealed class ThiefAttention : GameAgent
{
    public bool looping;
    public bool itsATrap;
    public float minDistanceSqr = 0.25f;

    private bool setup;

    protected override void OnStep()
    {
        if (gameController != null && gameController.localThief != null)
            Mark(Vector3.DistanceSquared(gameController.gameCamera.Object.Position, Object.Position) > minDistanceSqr);
    }

    protected override void OnDisable() => Mark(false);

    private void Mark(bool show)
    {
        if (show == setup || FE.ThiefHUD.instance == null)
            return;
        setup = show;
        if (show)
            FE.ThiefHUD.instance.AddHUDMarker(itsATrap ? FE.ThiefHUDMarkerType.Trap : FE.ThiefHUDMarkerType.Attention, looping, Object);
        else
            FE.ThiefHUD.instance.RemoveHUDMarker(Object);
    }
}
