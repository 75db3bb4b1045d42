using System.Globalization;

namespace Heist;

/// <summary>A tuning value as text. Every value is a float, whatever the widget is called.</summary>
public abstract class NumberSetting : ParameterSetting
{
    public TextInput inputField = null!;

    protected override void OnEnable() => inputField.Text = GameController.parameters.Get<string>(parameter);

    /// <summary>A text that is no number, as while it is typed, leaves the value alone.</summary>
    protected void Write()
    {
        if (float.TryParse(inputField.Text, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value))
            GameController.parameters.Set(parameter, value);
    }
}
