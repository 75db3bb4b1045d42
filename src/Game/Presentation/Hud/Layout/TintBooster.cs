namespace Heist;

/// <summary>A mark that other content can look for.</summary>
public sealed class TintBooster : Component;
