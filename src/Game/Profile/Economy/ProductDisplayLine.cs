namespace Heist;

/// <summary>One line of what a safe is certain to hold.</summary>
public sealed record ProductDisplayLine(ProductDisplayType type, Range range);
