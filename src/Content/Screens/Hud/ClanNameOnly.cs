namespace Content.Screens;

/// <summary>Without a clan the game writes the player's title there, which is too long to be read in a round.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class ClanNameOnly : Component
{
    public ThiefFace Face { get; set; } = null!;

    protected override void OnLateStep() => Face.clanName!.Enabled = Face.clanBadge!.Object.Active;
}
