namespace Heist;

/// <summary>The thief's safe.</summary>
public sealed class EOREscapedBonusModule : EORLootSafeModule;
