namespace Heist;

/// <summary>Marks what shows the player's own clan.</summary>
public sealed class ClanMine : Component;
