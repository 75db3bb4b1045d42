namespace Heist;

/// <summary>One play slot: its source, what it follows, its own volume, and the stamp that its handle carries (0 when empty).</summary>
public record struct AudioState(SoundSource? source, SceneObject? target, float volume, int cookie)
{
    /// <summary>Whoever would have ended this loop has gone with what it follows, and no other sound ever takes a loop's place.</summary>
    public readonly bool isLeftBehind => !ReferenceEquals(target, null) && !target.IsAlive && source.Live() is { Loop: true };
}
