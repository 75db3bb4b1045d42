/*
 * Carries the camera to the places and directions that the views give it. MoveTo keeps a spring's
 * velocity from call to call, while LookAt and LookAtDir turn the tracked rotation _lookAt at an
 * eased rate and lay the free look on top. In the dark of a fade MoveTo and LookAt jump instead,
 * and the snaps clear velocity and free look so that nothing old carries over. FastBlendInto goes
 * straight to a pose at even speeds, without spring or easing.
 */
namespace Heist;

// How the camera gets anywhere: a critically damped spring for its place, an eased rate for its turn, and the snaps that skip both.
public sealed partial class ThiefCamera
{
    public const int ARRIVED_IN_PLACE = 1;
    public const int ARRIVED_IN_ROTATION = 2;

    /// <summary>
    /// In seconds. Longer frames are cut up to keep the spring stable: 0.04 s runs as two steps of
    /// 1/60 and a rest of about 0.0067.
    /// </summary>
    private const float LONGEST_STEP = 1f / 60;
    private const float LONGEST_TRAVEL = 100;
    private const float BOOST_ANGLE = 45;
    private const float FACING_ANGLE = 0.1f;
    private const float ARRIVAL_DISTANCE = 0.01f;
    private const float ARRIVAL_ANGLE = 1;

    // Turning, in degrees a second, and how quickly the rate itself changes.
    public float lookRate = 0.2f;
    public float turningRateAcceleration = 10;
    public float turningRateDecelration = 1;

    // The spring.
    public float linearPeriod = 1;
    public float transverseStiffnessScale = 0.1f;

    public float fastBlendVelocity = 20;
    public float fastBlendAngularVelocity = 360;

    /// <summary>
    /// Lives on between calls of MoveTo, and GetFollowPosition uses it to foresee the camera's
    /// place. A jump must zero it, or the spring would carry the camera past its new place.
    /// </summary>
    private Vector3 smoothPositionVelocity;
    private Vector3 _lookDirection;
    private Quaternion _lookAt = Quaternion.Identity;
    private float _currentTurningRate;

    public void MoveTo(Vector3 target, bool limitTransverse, float stiffnessScale)
    {
        if (Clock.Delta <= 0)
            return;
        if (IsDark)
        {
            SnapMoveTo(target);
            return;
        }

        Vector3 position = Object.Position;
        for (float left = Clock.Delta; left > 0; left -= LONGEST_STEP)
        {
            float step = MathF.Min(left, LONGEST_STEP);
            float topSpeed = LONGEST_TRAVEL / step;
            Vector3 velocity = smoothPositionVelocity;
            // Each step first tries a velocity for its middle, then uses the acceleration found
            // there for the whole step.
            Vector3 halfway = (
                velocity + step / 2 * EvaluateAcceleration(limitTransverse, target, position, velocity, stiffnessScale)
            ).Limited(topSpeed);
            Vector3 middle = position + step / 4 * (velocity + halfway);
            smoothPositionVelocity = (
                velocity + step * EvaluateAcceleration(limitTransverse, target, middle, halfway, stiffnessScale)
            ).Limited(topSpeed);
            position += step / 2 * (velocity + smoothPositionVelocity);
        }
        Object.Position = position;
    }

    public Vector3 EvaluateAcceleration(bool limitTransverse, Vector3 target, Vector3 position, Vector3 velocity, float stiffnessScale)
    {
        // With a period and a scale of 1 this is about 6.28, so an error of 1 at rest pulls back
        // with about 39.5. The damping of twice the frequency lets the camera settle without
        // swinging.
        float frequency = MathF.Tau * stiffnessScale / linearPeriod;
        Vector3 error = position - target;
        // Across the view only transverseStiffnessScale of the error is left, a tenth at 0.1, so
        // the camera drifts sideways lazily but keeps its distance at full strength.
        if (limitTransverse)
            error -= error.OnPlane(Object.Forward) * (1 - transverseStiffnessScale);
        return -frequency * frequency * error - 2 * frequency * velocity;
    }

    public void SnapMoveTo(Vector3 position)
    {
        Object.Position = position;
        smoothPositionVelocity = Vector3.Zero;
    }

    public void LookAt(Vector3 target, float turningRate, float maxTurningRate = 0)
    {
        if (IsDark)
            SnapLookAt(target);
        else
            LookAtDir(target - Object.Position, turningRate, maxTurningRate);
    }

    public void LookAtDir(Vector3 direction, float turningRate, float maxTurningRate = 0)
    {
        Quaternion goal = direction != Vector3.Zero ? Rotations.Look(direction) : _lookAt;
        float angle = Rotations.Angle(goal, _lookAt);
        if (maxTurningRate > turningRate)
            turningRate = Maths.Lerp(turningRate, maxTurningRate, Maths.InverseLerp(BOOST_ANGLE, 360, angle));
        float easing = turningRate > _currentTurningRate ? turningRateAcceleration : turningRateDecelration;
        _currentTurningRate = Maths.Lerp(_currentTurningRate, turningRate, easing * Clock.Delta);

        // The fraction makes this a turn in degrees a second: at a rate of 90, with 0.02 s and 18
        // degrees to go, it is 0.1, or 1.8 degrees. Tiny angles skip it, which also avoids a
        // division by zero.
        if (angle > FACING_ANGLE)
            _lookAt = Rotations.Slerp(_lookAt, goal, Maths.Clamp01(_currentTurningRate * Clock.Delta / angle));
        else
            (_lookAt, _currentTurningRate) = (goal, 0);
        _lookDirection = direction;

        // Yaw comes first and pitch turns about the yawed right axis, so the free look adds no
        // roll.
        Quaternion yawed = Rotations.Yaw(_lookRotation.Y) * _lookAt;
        Object.Rotation = Rotations.AxisAngle(yawed * Vector3.Right, _lookRotation.X) * yawed;
    }

    public void SnapLookAt(Vector3 target) => SnapLookAtDir(target - Object.Position);

    public void SnapLookAtDir(Vector3 direction)
    {
        _currentTurningRate = lookRate;
        _lookRotation = Vector2.Zero;
        Object.Rotation = _lookAt = Rotations.Look(direction);
    }

    /// <summary>Makes the view as it is, free look included, the tracked one; the picture does not jump.</summary>
    public void FlattenRotation()
    {
        (_lookDirection, _lookAt) = (Object.Forward, Object.Rotation);
        (_lookRotation, _resetLookSpeed) = (Vector2.Zero, 0);
    }

    /// <summary>Tells in which respects the camera has arrived.</summary>
    public int FastBlendInto(Vector3 position, Quaternion rotation)
    {
        // Both tests judge the pose before this call's move, so arrival is told one call after the
        // last step.
        bool inPlace = Approach(position, fastBlendVelocity);
        bool turned = Rotations.Angle(Object.Rotation, rotation) <= ARRIVAL_ANGLE;
        Object.Rotation = _lookAt = turned
            ? rotation
            : Rotations.RotateTowards(Object.Rotation, rotation, fastBlendAngularVelocity * Clock.Delta);
        return (inPlace ? ARRIVED_IN_PLACE : 0) | (turned ? ARRIVED_IN_ROTATION : 0);
    }

    /// <summary>Moves straight at an even speed; true when it was there already.</summary>
    private bool Approach(Vector3 position, float speed)
    {
        bool there = Vector3.Distance(Object.Position, position) <= ARRIVAL_DISTANCE;
        Object.Position = there ? position : Vectors.MoveTowards(Object.Position, position, speed * Clock.Delta);
        return there;
    }
}
