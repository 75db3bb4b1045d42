namespace Content.Levels;

/// <summary>Two thieves who pose for a level's loading picture.</summary>
/// <param name="Cover">The id of the cover before which they stand.</param>
/// <param name="LeftMask">Of the one who crouches.</param>
/// <param name="RightMask">Of the one who stands.</param>
public readonly record struct PosterSitting(int Cover, string LeftMask, string RightMask);
