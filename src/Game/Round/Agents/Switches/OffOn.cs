namespace Heist;

/// <summary>A switch for any script or animation, which calls it by name.</summary>
public sealed class OffOn : ObjectSwitch
{
    public void SetOn() => TurnOn();

    public void SetOff() => TurnOff();
}
