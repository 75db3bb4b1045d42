namespace Heist;

/// <summary>The codes of the round's room events.</summary>
public enum GameEvent
{
    Wait,
    Intro,
    IntroOver,
    Play,
    Ping,
    Pong,
    Signal,
}
