namespace Heist;

/// <summary>The marker above a sniper's trap, with its three icons. The human thief taps it to defuse the trap.</summary>
public sealed class DefuseTrapMarker : ItemMarker
{
    public SceneObject alertIcon = null!;
    public SceneObject defuseIcon = null!;
    public SceneObject avoidIcon = null!;

    [Fresh]
    public SniperTrap? trap;

    /// <summary>It has only icons that hold true, and some just warn.</summary>
    protected override bool IsFor(ThiefPlayer player) => true;
}
