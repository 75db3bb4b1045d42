namespace Heist;

/// <summary>What can be shot from under a thief's nose. Blasts reach it too, for as long as it stands.</summary>
public sealed class BreakableCover : Destructible
{
    public override bool isAlive => health > 0;
}
