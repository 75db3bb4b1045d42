namespace Stage;

/// <summary>How much of a frame loading may take. Loaders raise it while they work, and others wait for it to fall.</summary>
public enum LoadingPriority
{
    Low,
    Normal,
    High,
}
