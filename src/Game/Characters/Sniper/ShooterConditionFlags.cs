namespace Heist;

/// <summary>What the thieves' rockets have done to the sniper.</summary>
[Flags]
public enum ShooterConditionFlags : byte
{
    None = 0,
    Sixteen = 1,
    Stunned = 2,
    Eight = 4,
}
