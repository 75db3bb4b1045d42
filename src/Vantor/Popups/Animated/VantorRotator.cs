/*
 * Adds to an angle of its own at each step and writes it to the object's local Z rotation, keeping
 * X and Y as they are read back.
 */
namespace CorvaneVantorSDK;

/// <summary>Spins its object in the plane of the screen.</summary>
public class VantorRotator : Component
{
    /// <summary>Degrees a second, clockwise.</summary>
    public float _rotationRate = 1;
    public bool _resetRotationOnEnable = true;

    private float _angle;

    protected override void OnEnable()
    {
        if (_resetRotationOnEnable)
            _angle = 0;
        ApplyAngle();
    }

    protected override void OnStep()
    {
        UpdateAngle();
        ApplyAngle();
    }

    /// <summary>
    /// The remainder keeps its sign: 350 plus 20 gives 10, and -350 minus 20 gives -10.
    /// </summary>
    protected virtual void UpdateAngle() => _angle = (_angle + _rotationRate * Clock.Delta) % 360;

    protected virtual void ApplyAngle() => Object.LocalRotation = Rotations.Euler(Object.LocalRotation.EulerAngles with { Z = -_angle });
}
