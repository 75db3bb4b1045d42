namespace Heist;

/// <summary>Only a mark on an object.</summary>
public sealed class BoostedLightprobe : Component;
