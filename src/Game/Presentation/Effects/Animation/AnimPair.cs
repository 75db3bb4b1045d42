namespace Heist;

/// <summary>A clip of the base state machine, and what a mask or an outfit plays in its place.</summary>
public sealed record AnimPair(AnimClip _from, AnimClip _to);
