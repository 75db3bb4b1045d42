namespace Stage;

/// <summary>A point of a path. Where it has a link, the way to the next corner is that link, not a walk.</summary>
public readonly record struct NavCorner(Vector3 Position, NavLink? Link = null);
