namespace Heist;

/// <summary>The thieves' switch; its own names let it share an object with the others.</summary>
public sealed class ThiefOnOff : ObjectSwitch
{
    public void ThiefSetOn() => TurnOn();

    public void ThiefSetOff() => TurnOff();
}
