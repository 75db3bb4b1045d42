/*
 * Turns finger strokes and the zoom dial into the sniper's view. At each step UpdateAim shapes the
 * stroke and passes the new aim to ApplyRotation, which clamps it, adds the passing effects and
 * writes the transforms; UpdateZoom turns the dial and eases the field of view towards its target.
 * NudgeAim changes only the stored angles, so the view follows at the next ApplyRotation.
 */
namespace Heist;

// Aim and zoom. The aim is kept as half angles in radians, ready for the pivots' quaternions.
public partial class SniperPlayer
{
    /// <summary>Degrees to half-angle radians.</summary>
    private const float HALF_ANGLE = MathF.PI / 360;

    /// <summary>
    /// Radians either side of the dial's middle: -0.196 is the strongest zoom, +0.196 the widest
    /// view.
    /// </summary>
    private const float DIAL_LIMIT = MathF.PI / 16;
    private const float DIAL_RADIUS = 0.9f;
    private const float FULL_STROKE = 0.1375f;
    private const float STROKE_GAIN = 100;
    private const float DEADZONE = 0.001f;
    private const float DEADZONE_DIVISOR = 999.99994f;
    private const float DIAGONAL_SHRINK = 0.164213f;
    private const float LEAN = -0.4f;
    private const float LEAN_RATE = 4;
    private const float ZOOM_RATE = 8;
    private const float NOTICEABLE_ZOOM = 0.1f;

    /// <summary>The widest field of view.</summary>
    public float minFieldOfView = 40;

    public float aimLimitHoriz = 27;
    public float aimLimitUp = 9;
    public float aimLimitDown = 9;
    public float aimSpeed = 1;
    public float aimDecayScale = 0.8f;

    private Vector2 _aimImpulse;
    private float _rotateX;
    private float _rotateY;
    private Vector2 _zoomDial;
    private float _zoomAngle;
    /// <summary>
    /// The field of view at the least zoom, and so the larger angle; _zoomMax is the one at the
    /// most zoom. With 40 degrees and a rifle zoom of 4 they are 40 and 10, and a dial at 0 gives
    /// 25.
    /// </summary>
    private float _zoomMin;
    private float _zoomMax;
    private float _zoomTarget;
    private float _zoomCurrent;

    public float zoomAngle => _zoomAngle;

    /// <summary>0 at the strongest zoom, 1 at the widest view.</summary>
    public float zoomPCT => (_zoomAngle + DIAL_LIMIT) / (2 * DIAL_LIMIT);

    private float dialledFieldOfView => Maths.Lerp(_zoomMax, _zoomMin, zoomPCT);

    /// <summary>Draws a stroke towards the nearer axis, swallows a tremble, and leaves a thousandth.</summary>
    public static Vector2 ApplyDeadzone(float x, float y)
    {
        var stroke = new Vector2(x, y);
        float length = stroke.Length();
        if (length < DEADZONE)
            return Vector2.Zero;

        float fromVertical = MathF.Acos(MathF.Min(MathF.Abs(y) / length, 1));
        float fromAxis = MathF.Min(fromVertical, MathF.PI / 2 - fromVertical);
        // Both components lose the same amount, nothing on an axis and most on the diagonal, so
        // the smaller one shrinks more in proportion: (1, 1) becomes about (0.768, 0.768), while
        // (1, 0) stays.
        stroke -= new Vector2(MathF.Sign(x), MathF.Sign(y)) * (length * fromAxis / (MathF.PI / 4) * DIAGONAL_SHRINK);
        length = stroke.Length();
        return length > DEADZONE ? stroke * ((1 - DEADZONE / length) / DEADZONE_DIVISOR) : Vector2.Zero;
    }

    public void ApplyRotation(float x, float y)
    {
        SetAim(x, y);
        // Sway, jump and dip are added after the clamp and are not stored, so they leave the aim
        // alone and may carry the view past its limits.
        float yaw = _rotateX + _reloadNoise.X;
        float pitch = _rotateY + _reloadNoise.Y + (jump - (_initialisationData.Live()?._dip ?? 0)) * HALF_ANGLE;
        var lean = new Vector3(yaw / (aimLimitHoriz * HALF_ANGLE) * LEAN, 0, 0);
        yawTransform.LocalPosition = Vectors.Lerp(yawTransform.LocalPosition, lean, LEAN_RATE * Clock.Delta);
        yawTransform.LocalRotation = new Quaternion(0, MathF.Sin(yaw), 0, MathF.Cos(yaw));
        pitchTransform.LocalRotation = new Quaternion(-MathF.Sin(pitch), 0, 0, MathF.Cos(pitch));
        observedTransform.Rotation = pitchTransform.Rotation;
    }

    private static Vector2 Shaped(Vector2 movement)
    {
        var stroke = Vector2.Clamp(movement / FULL_STROKE, -Vector2.One, Vector2.One);
        return ApplyDeadzone(stroke.X, stroke.Y) * STROKE_GAIN;
    }

    private void SetAim(float x, float y)
    {
        _rotateX = Maths.Clamp(x, -aimLimitHoriz * HALF_ANGLE, aimLimitHoriz * HALF_ANGLE);
        _rotateY = Maths.Clamp(y, -aimLimitDown * HALF_ANGLE, aimLimitUp * HALF_ANGLE);
    }

    private void NudgeAim(Vector2 by) => SetAim(_rotateX + by.X, _rotateY + by.Y);

    private void UpdateAim()
    {
        if (viewCamera == null || gameController.state is not (GameState.Play or GameState.Over))
            return;

        _aimImpulse += _aimCur - _aimStart;
        // The narrower the view, the slower the turn: at 10 of 40 degrees a stroke turns a quarter
        // as far.
        Vector2 turn = Shaped(_aimImpulse) * (aimSpeed * _zoomCurrent / _zoomMin);
        _aimImpulse *= aimDecayScale * Clock.Delta;
        // Needed even without a stroke, since sway, jump and nudges reach the transforms through
        // this call.
        ApplyRotation(_rotateX + turn.X, _rotateY + turn.Y);
    }

    private void UpdateZoom()
    {
        if (rifle == null)
            return;

        _zoomMax = _zoomMin / rifle.zoom;
        if (_zoomFinger != NO_FINGER)
        {
            Vector2 dial = _zoomDial + Shaped(_zoomCur - _zoomPrev);
            // The floor on X avoids a division by zero and keeps the angle within a quarter turn
            // before it is clamped.
            TurnZoomDial(MathF.Atan(dial.Y / MathF.Max(dial.X, 0.001f)));
        }

        if (Maths.Approximately(_zoomCurrent, _zoomTarget))
            return;

        // Also brings the view back after Fire has narrowed _zoomCurrent.
        _zoomCurrent = Maths.Lerp(_zoomCurrent, _zoomTarget, ZOOM_RATE * Clock.Delta);
        gameCamera.Live()?.SetFieldOfView(_zoomCurrent);
        sniperUI.Live()?.sniperUICam.FieldOfView = _zoomCurrent;
    }

    /// <summary>
    /// Angle and vector must change together, because the next stroke is added to the vector.
    /// </summary>
    private void SetZoomDial(float angle)
    {
        _zoomAngle = Maths.Clamp(angle, -DIAL_LIMIT, DIAL_LIMIT);
        _zoomDial = new Vector2(MathF.Cos(_zoomAngle), MathF.Sin(_zoomAngle)) * DIAL_RADIUS;
    }

    private void TurnZoomDial(float angle)
    {
        SetZoomDial(angle);
        if (DIAL_LIMIT - _zoomAngle > NOTICEABLE_ZOOM)
            TutorialRules.Raise(TutorialEvent.ZOOMED);
        _zoomTarget = dialledFieldOfView;
    }
}
