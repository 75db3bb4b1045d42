namespace Heist;

/// <summary>The sniper's switch; its own names let it share an object with the others.</summary>
public sealed class SniperOnOff : ObjectSwitch
{
    public void SniperSetOn() => TurnOn();

    public void SniperSetOff() => TurnOff();
}
