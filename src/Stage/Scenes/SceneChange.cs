namespace Stage;

public enum SceneMode
{
    /// <summary>Everything that is not kept makes way.</summary>
    Single,
    Additive,
}

/// <summary>A load or unload that takes effect at the end of the frame.</summary>
public sealed class SceneChange : Operation
{
    internal SceneChange(string name, SceneMode? mode) => (Name, Mode) = (name, mode);

    public string Name { get; }

    /// <summary>None for an unload.</summary>
    internal SceneMode? Mode { get; set; }

    /// <summary>What has been built of it so far.</summary>
    internal Scene? Begun { get; set; }

    internal void Finish() => Complete();
}
