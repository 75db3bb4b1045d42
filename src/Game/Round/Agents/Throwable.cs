/*
 * ThrowTo fixes the flight time and arc height from the distance at launch, and OnStep moves the
 * object until that time is up. The target's position is read anew each step, so a moving target
 * changes the path but not the duration.
 */
namespace Heist;

/// <summary>Flies along an arc to a target, which may move meanwhile.</summary>
public sealed class Throwable : Component
{
    public float speed = 10;

    /// <summary>The arc's height for each metre of distance.</summary>
    public float height = 0.125f;

    /// <summary>
    /// Null means that nothing is in flight.
    /// </summary>
    private SceneObject? _to;
    private Vector3 _from;
    private float _curTime;
    private float _throwTime;
    private float _throwHeight;
    private Action<SceneObject>? _action;

    public void ThrowTo(SceneObject to, Vector3 from, Action<SceneObject>? action)
    {
        float distance = Vector3.Distance(from, to.Position);
        _to = to;
        _from = from;
        _action = action;
        _curTime = 0;
        // At the default speed and height, 20 metres take 2 seconds and rise 2.5 metres at the
        // middle.
        _throwTime = distance / speed;
        _throwHeight = distance * height;
    }

    protected override void OnStep()
    {
        if (_to == null)
            return;

        _curTime += Clock.Delta;
        // A throw over no distance has a time of zero and ends here, before the division below.
        if (_curTime >= _throwTime)
        {
            // Cleared before the callback, so that the callback can start another throw without
            // having it wiped out.
            _to = null;
            _action?.Invoke(Object);
            return;
        }
        float along = _curTime / _throwTime;
        Object.Position = Vectors.Lerp(_from, _to.Position, along) + Vector3.UnitY * (MathF.Sin(along * MathF.PI) * _throwHeight);
    }
}
