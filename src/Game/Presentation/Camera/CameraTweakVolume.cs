/*
 * Turns a few local points into world geometry at the start, from which ComputeInfluence answers
 * for a given camera position. The trigger callbacks decide who is told of the volume: depending
 * on _target it is stored on the local player's thief, stored on a controlled thief for
 * spectators, or reported to a ThiefCamera. On exit a volume clears a thief's reference only if it
 * points to itself, so overlapping volumes do not undo each other.
 */
namespace Heist;

/// <summary>A trigger volume that keeps the thief camera on a line, at a point or in front of a plane while the local thief is inside.</summary>
public sealed class CameraTweakVolume : Component, ITriggerListener
{
    internal Type _type;
    internal Target _target;
    internal bool _instantCut;
    internal float _lerpSpeed = 10;

    /// <summary>The ends of the line; A alone is the point, or lies on the plane.</summary>
    internal Vector3 _localOriginA;
    internal Vector3 _localOriginB;

    /// <summary>Its forward axis is the plane's normal.</summary>
    internal Quaternion _localOrientation = Quaternion.Identity;

    private readonly PlayerPresence _player = new();
    private Plane _planeEquation;
    private Vector3 _tangent;
    private Vector3 _origin;
    /// <summary>
    /// Kept squared because ClosestPointToLine compares it with a dot product against the
    /// unnormalised tangent.
    /// </summary>
    private float _segmentLengthSqr;

    public enum Type
    {
        Line,
        Point,
        Plane,
    }

    public enum Target
    {
        Thief,
        SpectatorCamera,
        SpectatorTarget,
    }

    public static int GetDesiredLayer(Target target) =>
        target switch
        {
            Target.Thief or Target.SpectatorTarget => Layers.Named("Camera Tweaks"),
            Target.SpectatorCamera => Layers.Named("Spectator Camera Tweaks"),
            _ => Layers.Default,
        };

    public int GetDesiredLayer() => GetDesiredLayer(_target);

    /// <summary>False when the volume leaves that position as it is.</summary>
    public bool ComputeInfluence(Vector3 at, out Vector3 influenced)
    {
        if (_type == Type.Plane)
            return ClipToPlane(at, out influenced);

        influenced = _type switch
        {
            Type.Line => ClosestPointToLine(at),
            Type.Point => _origin,
            _ => at,
        };
        return _type is Type.Line or Type.Point;
    }

    /// <summary>
    /// The dot product over the squared length is the fraction of the way from A to B. With B 4 m
    /// from A and p 1 m along, that is 4 / 16 = 0.25, which gives the point 1 m from A.
    /// </summary>
    public Vector3 ClosestPointToLine(Vector3 p) =>
        _origin + _tangent * Maths.InverseLerp(0, _segmentLengthSqr, Vector3.Dot(p - _origin, _tangent));

    public bool ClipToPlane(Vector3 p, out Vector3 clipped)
    {
        // The signed distance from the plane, positive on the side the normal points to. At -2 the
        // point is pushed 2 m along the normal; at 3 it stays and the result is false.
        float height = Plane.DotCoordinate(_planeEquation, p);
        clipped = p - _planeEquation.Normal * MathF.Min(height, 0);
        return height <= 0;
    }

    public void OnTriggerEnter(Collider other)
    {
        Thief? thief = ControlledThief(other);
        switch (_target)
        {
            case Target.Thief:
                // Entering runs the same step as staying, so the volume takes hold at once.
                // Staying repeats it for a thief whose earlier volume has let go since.
                OnTriggerStay(other);
                break;
            case Target.SpectatorCamera:
                other.Object.Get<ThiefCamera>()?.OnEnteredSpectatorTweakVolume(this);
                break;
            case Target.SpectatorTarget when thief != null && thief.SpectatorTweakVolume == null:
                thief.SpectatorTweakVolume = this;
                break;
        }
    }

    /// <summary>The thief keeps the volume that he came to first, until he has left it.</summary>
    public void OnTriggerStay(Collider other)
    {
        // Notice comes before the TweakVolume test because it also records the collider, which
        // Leave needs later even if another volume holds the thief now.
        if (_target == Target.Thief && _player.Notice(other) && _player.thief!.TweakVolume == null)
            _player.thief.TweakVolume = this;
    }

    public void OnTriggerExit(Collider other)
    {
        Thief? thief = ControlledThief(other);
        switch (_target)
        {
            // Leave is true only for the last recorded collider, so a thief with two parts inside
            // keeps the volume when one of them goes out.
            case Target.Thief when _player.Leave(other) && _player.thief!.TweakVolume == this:
                _player.thief.TweakVolume = null;
                break;
            case Target.SpectatorCamera:
                other.Object.Get<ThiefCamera>()?.OnExitedSpectatorTweakVolume(this);
                break;
            case Target.SpectatorTarget when thief != null && thief.SpectatorTweakVolume == this:
                thief.SpectatorTweakVolume = null;
                break;
        }
    }

    /// <summary>
    /// The geometry is worked out once, so a volume that is moved later keeps its first line, point
    /// or plane.
    /// </summary>
    protected override void OnStart()
    {
        _origin = Object.ToWorldPoint(_localOriginA);
        _tangent = Object.ToWorldPoint(_localOriginB) - _origin;
        _segmentLengthSqr = _tangent.LengthSquared();
        Vector3 normal = Object.Rotation * _localOrientation * Vector3.Forward;
        _planeEquation = new Plane(normal, -Vector3.Dot(normal, _origin));
    }

    private static Thief? ControlledThief(Collider part) =>
        part.Object.GetInParents<Thief>() is { } thief && thief.thiefController != null ? thief : null;
}
