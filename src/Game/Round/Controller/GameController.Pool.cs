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
    /// <param name="reach">From there to its other end, for one that is long.</param>
    [ReturnsLive]
    public SceneObject? PlayEffect(
        SceneObject? template,
        Vector3 position,
        float seconds,
        Quaternion? rotation = null,
        Vector3 reach = default
    ) =>
        template != null && !IsBeforeEye(position, reach)
            ? ObjectPoolAux.InstantiatePooled(this, template, position, rotation ?? Quaternion.Identity, seconds)
            : null;

    private bool IsBeforeEye(Vector3 place, Vector3 reach)
    {
        if (localThief.Live() is not { thief: { inGame: true } own } player || player.viewCamera.Live() is not { } camera)
            return false;
        Vector3 eye = camera.Object.Position;
        float along = reach == default ? 0 : Maths.Clamp01(Vector3.Dot(eye - place, reach) / reach.LengthSquared());
        return Vector3.Distance(eye, place + along * reach) < Math.Min(BEFORE_EYE, Vector3.Distance(eye, own.position) - 1);
    }
}
