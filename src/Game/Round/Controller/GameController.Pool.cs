namespace Heist;

// The spare objects of the round, for ObjectPoolAux.
public sealed partial class GameController
{
    public Dictionary<Mortal, Mortal> lively { get; set; } = null!;
    public Dictionary<Mortal, Stack<Mortal>> sleepers { get; set; } = null!;
    public List<ObjectReaper> reapers { get; set; } = null!;
    public SceneObject? sleepersRoot { get; set; }

    /// <summary>Metres. Nothing that befalls the own thief is so near his eye.</summary>
    private const float BEFORE_EYE = 3;

    /// <summary>
    /// Shows a pooled effect for some seconds; nothing without a template, nor before the own thief's eye: other peers say where it happens,
    /// and would leave nothing else to be seen.
    /// </summary>
    [ReturnsLive]
    public SceneObject? PlayEffect(SceneObject? template, Vector3 position, float seconds, Quaternion? rotation = null) =>
        template != null && (FindEye() is not var (eye, room) || Vector3.Distance(eye, position) >= room)
            ? ObjectPoolAux.InstantiatePooled(this, template, position, rotation ?? Quaternion.Identity, seconds)
            : null;

    /// <summary>How many metres of a long effect are shown: from its beginning up to where it comes before the own thief's eye.</summary>
    public float CutBeforeEye(Vector3 position, Vector3 reach)
    {
        float length = reach.Length();
        if (FindEye() is not var (eye, room))
            return length;
        float nearest = Vector3.Dot(eye - position, reach) / length;
        float inside = room * room + nearest * nearest - Vector3.DistanceSquared(eye, position);
        return nearest > 0 && inside > 0 ? Math.Min(length, nearest - MathF.Sqrt(inside)) : length;
    }

    /// <summary>The eye of the own thief, and how far from it nothing is shown.</summary>
    private (Vector3 Eye, float Room)? FindEye()
    {
        if (localThief.Live() is not { thief: { inGame: true } own } player || player.viewCamera.Live() is not { } camera)
            return null;
        Vector3 eye = camera.Object.Position;
        return (eye, Math.Clamp(Vector3.Distance(eye, own.position) - 1, 0, BEFORE_EYE));
    }
}
