namespace L10n;

/// <summary>Shows one key of the SDK's table in the label of its object, afresh each time it is enabled.</summary>
public sealed class AutoTranslator : Component
{
    public string textKey = "";

    private Label? _textField;

    protected override void OnCreate()
    {
        _textField = Object.Get<Label>();
        if (_textField == null)
            Log.Warning($"{Name} is missing the text component.", this);
    }

    protected override void OnEnable() => _textField.Live()?.Text = TextBible.GetTranslation(textKey);
}
