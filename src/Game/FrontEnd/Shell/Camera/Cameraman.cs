/*
 * Holds the menu camera's pose and moves it in one of three ways. SnapTo takes a pose at once,
 * ExecuteMove records a start that OnStep then eases towards the target through Advance, and
 * SlaveTo has OnStep copy another camera. The ways end in Stand, which sets position, rotation and
 * field of view together. Arriving goes through SnapTo too, and that is where the scenery set is
 * switched. Initialise supplies the standard curves and time that moves use.
 */
namespace FE;

/// <summary>Drives the menu camera: snaps it to a pose, moves it there, or has it follow another camera.</summary>
public sealed partial class Cameraman : Component
{
    public const float DefaultClipNear = 0.3f;
    public const float DefaultClipFar = 1000;

    /// <summary>Poses are framed for this shape. A higher window shows more above and below, not less at the sides.</summary>
    private const float DESIGN_ASPECT = 16 / 9f;

    public LayerMask _renderedLayers = LayerMask.All;

    /// <summary>
    /// May be null when the object has no shaker; the shaking calls then do nothing.
    /// </summary>
    private SharedShake? _shaker;
    private Camera? _master;
    private SceneObject? _set;
    /// <summary>
    /// The field of view as the pose gives it, before fitting to the window. Fitting starts from
    /// this value, so repeated resizes do not add up.
    /// </summary>
    private float _fieldOfView = 60;

    private Easing.Method _moveEasing = Easing.Linear;
    private Easing.Method _rotateEasing = Easing.Linear;
    private Easing.Method _fovEasing = Easing.Linear;
    private float _moveTime;
    private float _moveSpeed;
    private float _moveParameter;
    private Vector3 _startPosition;
    private Quaternion _startOrientation;
    private float _startFoV;

    public enum Mode
    {
        None,
        Video,
    }

    public Mode mode { get; private set; }
    /// <summary>
    /// Looked up again once the cached camera is no longer live.
    /// </summary>
    public Camera ownedCamera => field = field.Live() ?? Object.Get<Camera>()!;

    /// <summary>The pose of the move under way.</summary>
    public CameraData? Target { get; private set; }

    public bool isMoving => Target != null;
    public bool isSlaved => _master != null;

    /// <summary>Runs up to <see cref="movementEndTime"/>, by the inverse of the standard time each second.</summary>
    public float currentMoveTime => _moveParameter;
    public float movementEndTime => isMoving ? _moveTime : 0;

    /// <summary>Where <see cref="ScreenPointToRay"/> accepts points, as shares of the picture.</summary>
    public Rect drawRegion { get; set; } = new(0, 0, 1, 1);
    public Vector2 texOffset { get; set; }
    public float texScale { get; set; } = 1;

    public void Initialise(bool sighted, Definition defs)
    {
        ownedCamera.Enabled = sighted;
        ownedCamera.CullingMask = _renderedLayers;
        (_fadeEasing, _fadeSpeed) = (Easing.GetFunction(defs._fadeEasing, defs._fadeEaseType)!, defs._fadeSpeed);
        (_blurEasing, _blurSpeed) = (Easing.GetFunction(defs._blurEasing, defs._blurEaseType)!, defs._blurSpeed);
        _moveEasing = Easing.GetFunction(defs._cameraMoveEasing, defs._cameraMoveEasingType)!;
        _rotateEasing = Easing.GetFunction(defs._cameraRotateEasing, defs._cameraRotateEasingType)!;
        _fovEasing = Easing.GetFunction(defs._cameraFoVEasing, defs._cameraFoVEasingType)!;
        (_moveTime, _moveSpeed) = (defs._cameraMoveTime, 1 / defs._cameraMoveTime);
    }

    public bool IsInSetOf(CameraData pose) => pose._set == _set;

    public void ExecuteMove(CameraData target)
    {
        // Already standing there, so there is nothing to ease, but the pose may still bring
        // another field of view, other clip planes or another set.
        if (Object.Position == target.Object.Position && Object.Rotation == target.Object.Rotation)
        {
            Arrive(target);
            return;
        }
        Target = target;
        _startPosition = Object.Position;
        _startOrientation = Object.Rotation;
        _startFoV = _fieldOfView;
        _moveParameter = 0;
        // Stays blocked until Arrive or SetMoveCompleted resumes it.
        BlockShaking();
    }

    public void SnapTo(CameraData reference)
    {
        // Shaking is cancelled before the new pose is set, and the master and target are dropped
        // so that the next OnStep does not move the camera off it.
        CancelShaking();
        (_master, Target) = (null, null);
        Stand(reference.Object.Position, reference.Object.Rotation, reference._fieldOfView);
        (ownedCamera.Near, ownedCamera.Far) = (reference._nearClipDistance, reference._farClipDistance);
        // Returning here keeps a shared set from being switched off and on again.
        if (IsInSetOf(reference))
            return;
        // The old set goes off before the new one comes on, so the two are not on together.
        _set.Live()?.Active = false;
        _set = reference._set;
        _set.Live()?.Active = true;
    }

    public void SlaveTo(Camera target)
    {
        CancelShaking();
        // The master stays until SnapTo clears it, and OnStep puts it before a move.
        _master = target;
        Stand(target.Object.Position, target.Object.Rotation, target.FieldOfView);
    }

    public void SetMoveCompleted()
    {
        // Ends the move where the camera is now, without going to the target or switching the set.
        Target = null;
        ResumeShaking();
    }

    public void CancelShaking() => _shaker.Live()?.Cancel();

    public void BlockShaking() => _shaker.Live()?.BlockShaking();

    public void ResumeShaking() => _shaker.Live()?.ResumeShaking();

    /// <summary>
    /// While the camera is disabled, fade and blur changes are applied at once and ScreenPointToRay
    /// accepts no point.
    /// </summary>
    public void StopCapture() => (ownedCamera.Enabled, mode) = (false, Mode.None);

    public void ResumeCapture() => (ownedCamera.Enabled, mode) = (true, Mode.Video);

    public bool ScreenPointToRay(Vector2 position, out Ray ray)
    {
        // Position is in pixels; dividing by the size gives the share that drawRegion is stated
        // in.
        var size = new Vector2(ownedCamera.PixelWidth, ownedCamera.PixelHeight);
        bool accepted = ownedCamera.Enabled && drawRegion.Contains(position / size);
        // Shifts the point from the region back to the camera's own picture. With a region
        // starting at 0.25, no texOffset and a width of 1000, x = 500 is cast from 250.
        ray = accepted ? ownedCamera.ScreenRay(position + (texOffset - drawRegion.Min) * size) : default;
        return accepted;
    }

    protected override void OnCreate()
    {
        _shaker = Object.Get<SharedShake>();
        CancelShaking();
        // A copy of its own, so the levels are not written into the assigned material; OnDestroy
        // destroys it. It has to come before SetFade and SetBlur, which write to it.
        compositionMaterial = _compositionMaterial.Copy();
        SetFade(FullyFaded);
        SetBlur(NoBlur);
        Screen.Resized += FollowWindow;
    }

    protected override void OnStep()
    {
        if (_master != null)
        {
            Stand(_master.Object.Position, _master.Object.Rotation, _master.FieldOfView);
            (ownedCamera.Near, ownedCamera.Far) = (_master.Near, _master.Far);
        }
        else if (Target != null)
        {
            Advance(Target);
        }
    }

    protected override void OnDestroy()
    {
        Screen.Resized -= FollowWindow;
        compositionMaterial.Destroy();
    }

    private void Advance(CameraData target)
    {
        float duration = target._useStandardValues ? _moveTime : target._moveTime;
        // The parameter gains the inverse of the standard time each second. With a standard time
        // of 0.5 that is 2 a second, so a pose with its own time of 0.7 is reached after 0.35
        // seconds. It is capped because the easing curves do not clamp.
        _moveParameter = Math.Min(_moveParameter + _moveSpeed * Clock.Delta, duration);
        // Tested before any easing, so a duration of 0 arrives instead of being divided by.
        if (_moveParameter >= duration)
        {
            Arrive(target);
            return;
        }

        // Gives how far along one property is, from 0 to 1. Position, rotation and field of view
        // each have a curve, so they can be at different shares in the same step.
        float Share(Easing.Method standard, Easing.Func func, Easing.Ease ease) =>
            Maths.Clamp01((target._useStandardValues ? standard : Easing.GetFunction(func, ease)!)(_moveParameter, duration, 0, 1));

        Stand(
            Vector3.Lerp(_startPosition, target.Object.Position, Share(_moveEasing, target._moveEasing, target._moveEasingType)),
            Quaternion.Slerp(
                _startOrientation,
                target.Object.Rotation,
                Share(_rotateEasing, target._rotateEasing, target._rotateEasingType)
            ),
            float.Lerp(_startFoV, target._fieldOfView, Share(_fovEasing, target._foVEasing, target._foVEasingType))
        );
        (ownedCamera.Near, ownedCamera.Far) = (target._nearClipDistance, target._farClipDistance);
    }

    private void Arrive(CameraData target)
    {
        // Sets the exact pose, clears Target and brings the pose's set on; only then may shaking
        // resume.
        SnapTo(target);
        ResumeShaking();
    }

    private void Stand(Vector3 position, Quaternion orientation, float fieldOfView)
    {
        Object.SetPose(position, orientation);
        _fieldOfView = fieldOfView;
        ApplyFieldOfView();
    }

    private void ApplyFieldOfView() => ownedCamera.FieldOfView = ownedCamera.Fit(_fieldOfView, DESIGN_ASPECT);

    private void FollowWindow()
    {
        ApplyFieldOfView();
        // The blur constants hold the pixel size, so the same level is written again for the new
        // window.
        SetBlur(_currentBlur);
    }
}
