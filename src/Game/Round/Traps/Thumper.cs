namespace Heist;

/// <summary>A trap that drives burrowing thieves to the surface; its area effect does all the work.</summary>
public sealed class Thumper : SniperTrap;
