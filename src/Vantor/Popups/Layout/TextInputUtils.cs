namespace CorvaneVantorSDK;

public static class TextInputUtils
{
    /// <summary>Replaces the text, ends any editing and shows the text from its start.</summary>
    public static void SetTextAndResetField(TextInput inputField, string text)
    {
        ArgumentNullException.ThrowIfNull(inputField);
        ArgumentNullException.ThrowIfNull(text);
        inputField.Text = text;
        inputField.Object.Active = false;
        inputField.Object.Active = true;

        // The caret is a child of the label and moves with it.
        Element line = inputField.Label.Element;
        line.AnchoredPosition = line.AnchoredPosition with { X = 0 };
    }
}
