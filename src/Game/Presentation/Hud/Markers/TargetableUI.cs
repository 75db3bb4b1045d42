namespace Heist;

/// <summary>The reticle over something in the level that the sniper can shoot.</summary>
public sealed class TargetableUI : ReticleUI;
