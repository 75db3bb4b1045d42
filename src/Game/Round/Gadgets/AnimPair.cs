namespace Heist;

/// <summary>A clip of the thief's, and the one that a mask or a disguise plays in its place.</summary>
public readonly record struct AnimPair(AnimClip original, AnimClip replacement);
