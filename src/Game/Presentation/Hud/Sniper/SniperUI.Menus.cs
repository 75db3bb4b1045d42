namespace Heist;

// What opens over the scope and takes the mouse.
public sealed partial class SniperUI
{
    public SceneObject? _optionsOverlay;
    public HUDEmotes? emotePanel;

    private int optionsBlocks;

    public bool isPaused => _optionsOverlay == null || _optionsOverlay.Active;

    /// <summary>Something is open that is worked with the mouse, which otherwise aims.</summary>
    public bool wantsPointer => isPaused || (emotePanel != null && emotePanel.open);

    public bool IsOptionsBlockingInput() => optionsBlocks != 0;

    public void OnToggleOptions() => _optionsOverlay.Live()?.Active = !_optionsOverlay!.Active;

    public void OnQuit()
    {
        _optionsOverlay.Live()?.Active = false;
        gameController.Live()?.QuitGame();
    }
}
