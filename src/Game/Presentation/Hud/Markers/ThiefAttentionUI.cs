namespace Heist;

/// <summary>The reticle over something in the level that a thief should notice.</summary>
public sealed class ThiefAttentionUI : ReticleUI;
