/*
 * Ties a toggle to one boolean game parameter, reading it silently on each enable.
 */
namespace Heist;

public sealed class BoolSetting : ParameterSetting
{
    public Toggle toggle = null!;

    public void OnBoolSet() => GameController.parameters.Set(parameter, toggle.IsOn);

    protected override void OnEnable() => toggle.SetSilently(GameController.parameters.Get<bool>(parameter));
}
