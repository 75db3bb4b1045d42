namespace FE;

/// <summary>Offers help when a wait has gone on too long. While it is enabled, a lost link raises no notice of its own.</summary>
public sealed class AutoShowHelpButton : Component
{
    public const float TIMEOUT = 60;

    public SceneObject HelpButton = null!;

    public event Action? OnActivateButton;

    public void StartWaiting() => StartRoutine(Routines.After(TIMEOUT, Reveal));

    /// <summary>There is no support desk to call.</summary>
    public void OnHelp() { }

    protected override void OnEnable() => Director.instance.Live()?.suppressNetworkErrors = true;

    protected override void OnDisable() => Director.instance.Live()?.suppressNetworkErrors = false;

    private void Reveal()
    {
        HelpButton.Active = true;
        OnActivateButton?.Invoke();
    }
}
