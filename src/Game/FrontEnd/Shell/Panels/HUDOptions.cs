namespace FE;

/// <summary>The options panel of a round's display; its buttons are bound to <see cref="OnContinue"/> and <see cref="OnQuit"/>.</summary>
public sealed class HUDOptions : Component
{
    private Action? _onContinue;
    private Action? _onQuit;

    public void Init(Action onContinue, Action onQuit) => (_onContinue, _onQuit) = (onContinue, onQuit);

    public void OnContinue() => Run(_onContinue, "Continue");

    public void OnQuit() => Run(_onQuit, "Quit");

    private void Run(Action? action, string name)
    {
        if (action == null)
            Debug.LogError($"{name} action is undefined", this);
        action?.Invoke();
    }
}
