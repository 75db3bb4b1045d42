namespace Heist;

/// <summary>Marks what shows other clans.</summary>
public sealed class ClanOther : Component;
