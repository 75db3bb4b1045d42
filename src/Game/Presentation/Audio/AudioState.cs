namespace Heist;

/// <summary>One play slot: its source, what it follows, its own volume, and the stamp that its handle carries (0 when empty).</summary>
public record struct AudioState(SoundSource? source, SceneObject? target, float volume, int cookie);
