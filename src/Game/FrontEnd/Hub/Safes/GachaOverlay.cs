namespace FE;

/// <summary>Stands in: the show of a safe's opening, which is over as soon as it begins. The prizes are the player's either way.</summary>
public sealed class GachaOverlay : UiScreen, IGachaPresentation
{
    public event Action<GachaDisplayMode>? OnOverlayModeChange;

    public bool PresentingGacha => false;

    public void OpenLootSafe(GachaShow show)
    {
        OnOverlayModeChange?.Invoke(GachaDisplayMode.Fading);
        OnOverlayModeChange?.Invoke(GachaDisplayMode.Completed);
    }

    public override void ResetDismissedComponents() { }

    protected override void PerformInvoke() { }

    protected override void PerformDismiss() { }
}
