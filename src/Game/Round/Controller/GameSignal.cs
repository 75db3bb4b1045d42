namespace Heist;

/// <summary>The kind of a round signal: its low byte, which names the family of receivers.</summary>
public enum GameSignal : byte
{
    Sniper,
    SniperTrap,
    ThiefTrap,
    Disguise,
    Chute,
    Pickup,
    Scripted,
    Emote,
    Thief,
    GamePlayState,
}

/// <summary>What a signal of kind <see cref="GameSignal.GamePlayState"/> switches.</summary>
public enum GamePlayState : short
{
    Jammer,
    Laser,
}
