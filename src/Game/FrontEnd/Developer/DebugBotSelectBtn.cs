/*
 * Shows a bot's name and, when clicked, hands the label's current text to the callback from
 * SetupButton, if there is one.
 */
namespace Heist;

/// <summary>An entry of a developer's list of bots.</summary>
public sealed class DebugBotSelectBtn : Component
{
    public Label botName = null!;

    private SelectCallback? selectCallback;

    public delegate void SelectCallback(string name);

    public void SetupButton(string name, SelectCallback? callback) => (botName.Text, selectCallback) = (name, callback);

    public void OnClick() => selectCallback?.Invoke(botName.Text);
}
