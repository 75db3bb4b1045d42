namespace Heist;

// The free look: a drag turns the view and dies down softly; on the run the view eases back.
public sealed partial class ThiefCamera
{
    /// <summary>The look amounts are degrees for each unit of drag and each frame at this rate.</summary>
    private const float LOOK_FRAME_RATE = 60;

    public float maxResetLookSpeed = 45;
    public float resetLookAcceleration = 45;
    public float aimDeltaDecay = 20;
    public float pitchLimitUpper = 30;
    public float pitchLimitLower = 30;
    public float yawLimit = 180;
    public float lookAmountX = 30;

    /// <summary>The free look on top of <see cref="_lookAt"/>: x is pitch (down is positive), y is yaw.</summary>
    private Vector2 _lookRotation;
    private Vector2 _aimDelta;
    private Vector2 _aimDecayRate;
    private float _resetLookSpeed;
    private float _maxPitchSineUpper;
    private float _maxPitchSineLower;

    /// <summary>Whether a drag turns the view. On the run it is a dodge.</summary>
    public bool canLookRound => OwnThief.inCover || OwnThief.isInPanic || !OwnThief.inGame || spectatingTarget != null;

    public float lookAmountY => lookAmountX * Screen.Width / Screen.Height;

    public void SetPitchLimits()
    {
        _maxPitchSineUpper = MathF.Sin(pitchLimitUpper * Maths.DegreesToRadians);
        _maxPitchSineLower = MathF.Sin(pitchLimitLower * Maths.DegreesToRadians);
    }

    private void UpdateLook()
    {
        if (canLookRound)
            LookFreely(player!.frameAimDelta);
        else
            ResetLook();
    }

    /// <summary>The view turns by as much of the drag as dies down in this frame, so a drag gives the same angle at any frame rate.</summary>
    internal void LookFreely(Vector2 drag)
    {
        Vector2 before = _aimDelta += drag;
        DecayAimDelta();
        Vector2 spent = (before - _aimDelta) * (LOOK_FRAME_RATE / aimDeltaDecay);
        if (spent == Vector2.Zero)
            return;

        float elevation = Degrees(Object.Forward.Y);
        float roomUp = MathF.Max(0, Degrees(_maxPitchSineUpper) - elevation);
        float roomDown = MathF.Max(0, Degrees(_maxPitchSineLower) + elevation);
        _lookRotation.X += Maths.Clamp(spent.Y * lookAmountY, -roomUp, roomDown);

        float yaw = _lookRotation.Y - spent.X * lookAmountX;
        _lookRotation.Y = yawLimit < 180 ? Maths.Clamp(yaw, -yawLimit, yawLimit) : yaw % 360;

        static float Degrees(float sine) => MathF.Asin(Maths.Clamp(sine, -1, 1)) * Maths.RadiansToDegrees;
    }

    private void DecayAimDelta()
    {
        for (float left = Clock.Delta; left > 0; left -= LONGEST_STEP)
        {
            Vector2 rate = -aimDeltaDecay * _aimDelta;
            Vector2 next = _aimDelta + MathF.Min(left, LONGEST_STEP) * (rate + _aimDecayRate) / 2;
            bool spent = Vector2.Dot(next, _aimDelta) < 0 || Maths.Approximately(next.LengthSquared(), 0);
            (_aimDelta, _aimDecayRate) = spent ? default : (next, rate);
        }
    }

    internal void ResetLook()
    {
        _aimDelta = _aimDecayRate = Vector2.Zero;
        _resetLookSpeed = MathF.Min(maxResetLookSpeed, _resetLookSpeed + resetLookAcceleration * Clock.Delta);
        float step = Clock.Delta * _resetLookSpeed;

        // The yaw goes home the short way round.
        float yaw = Maths.AngleBetween(0, _lookRotation.Y);
        _lookRotation = new Vector2(Maths.MoveTowards(_lookRotation.X, 0, step), Maths.MoveTowards(yaw, 0, step));
        if (_lookRotation.LengthSquared() <= 1)
            (_lookRotation, _resetLookSpeed) = (Vector2.Zero, 0);
    }
}
