/*
 * Shows its object with a message, null becoming empty text, and hides it again.
 */
namespace CorvaneVantorSDK;

public class CustomSampleErrorPopup : Component
{
    public Label _errorText = null!;

    public void Show(string? message)
    {
        Object.Active = true;
        _errorText.Text = message ?? "";
    }

    public void Hide() => Object.Active = false;
}
