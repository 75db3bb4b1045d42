namespace Heist;

// The spare objects of the round, for ObjectPoolAux.
public sealed partial class GameController
{
    public Dictionary<Mortal, Mortal> lively { get; set; } = null!;
    public Dictionary<Mortal, Stack<Mortal>> sleepers { get; set; } = null!;
    public List<ObjectReaper> reapers { get; set; } = null!;
    public SceneObject? sleepersRoot { get; set; }

    /// <summary>Shows a pooled effect for some seconds; nothing without a template.</summary>
    [ReturnsLive]
    public SceneObject? PlayEffect(SceneObject? template, Vector3 position, float seconds, Quaternion? rotation = null) =>
        template != null ? ObjectPoolAux.InstantiatePooled(this, template, position, rotation ?? Quaternion.Identity, seconds) : null;
}
