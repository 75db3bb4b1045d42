namespace Stage;

/// <summary>How much the pictures may cost.</summary>
public enum Quality
{
    /// <summary>No graphics card at all, or a very old one.</summary>
    Low,

    /// <summary>Weak built-in graphics.</summary>
    Medium,
    High,
}
