namespace Content.Levels;

/// <summary>Two thieves who pose for a level's loading picture.</summary>
/// <param name="Cover">Before which of the ordinary covers they stand, counted from 0.</param>
/// <param name="LeftMask">Of the one who crouches.</param>
/// <param name="RightMask">Of the one who stands.</param>
public readonly record struct PosterSitting(int Cover, string LeftMask, string RightMask);
