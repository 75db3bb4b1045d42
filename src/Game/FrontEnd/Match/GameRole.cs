namespace Heist;

public enum GameRole
{
    None,
    Sniper,
    Thief,
}
