namespace Heist;

/// <summary>Binds a control to one of the round's tuning values.</summary>
public abstract class ParameterSetting : Component
{
    public string parameter = "";
}
