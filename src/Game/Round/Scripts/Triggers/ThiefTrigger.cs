namespace Heist;

/// <summary>Fires for every thief that is near, again and again while it stays.</summary>
public sealed class ThiefTrigger : GameTrigger<Thief>
{
    protected override IReadOnlyList<Thief> watched => Thief.thieves;

    protected override bool repeats => true;

    protected override Vector3 PositionOf(Thief what) => what.Object.Position;

    protected override bool CanFire(Thief what) => what.inGame;
}
