/*
 * Builds each pass from up to two tweens that start together and last equally long: a ScaleEffect
 * and a wobble. PlayPass draws the duration, calls Effects with it and handles easing, events and
 * looping. The wobble may turn the object or move it, depending on its type.
 */
namespace Tarvik.UIAnim;

/// <summary>Pulses its object and makes it wobble or hop.</summary>
public sealed class UIAnimBounceWobble : UIAnimBase
{
    public bool useScale = true;
    public ScaleType scaleType;
    public Curve xCurve = Curves.Swelling;
    public Curve yCurve = Curves.Swelling;
    public Curve xyCurve = Curves.Swelling;
    public ShakeSettings scaleShakeSettings = new();
    public PunchSettings scalePunchSettings = new();

    public bool useWobble = true;
    public WobbleType wobbleType;
    public Curve wobbleCurve = Curves.Rising;

    /// <summary>Degrees.</summary>
    public float wobbleMultiplier = 5;
    public Curve bouncePosX = Curves.Swelling;
    public Curve bouncePosY = Curves.Swelling;
    public float bounceMultiplier = 5;
    public ShakeSettings shakeSettings = new();
    public PunchSettings punchSettings = new();

    /// <summary>
    /// The resting place that Bounce measures from, so that hops do not add up from pass to pass.
    /// </summary>
    private Vector3 _start_position;

    public override void DoAnimation() => PlayPass(Effects);

    protected override void OnCreate() => _start_position = Object.LocalPosition;

    private IEnumerable<Tween> Effects(float duration)
    {
        if (useScale)
            yield return new ScaleEffect(scaleType, xCurve, yCurve, xyCurve, scalePunchSettings, scaleShakeSettings).Play(Object, duration);
        if (useWobble)
            yield return Wobble(duration);
    }

    /// <summary>
    /// Curve and Punch turn the object about z, whereas Bounce and the remaining case move it.
    /// </summary>
    private Tween Wobble(float duration) =>
        wobbleType switch
        {
            WobbleType.Curve => Progress(duration, Turn),
            WobbleType.Bounce => Progress(duration, Bounce),
            WobbleType.Punch => Object.PunchRotation(new Vector3(0, 0, punchSettings.punchZ), duration, punchSettings.vibrato),
            _ => Object.ShakePosition(
                duration,
                shakeSettings.shakeVectorXY,
                shakeSettings.vibrato,
                shakeSettings.randomness,
                shakeSettings.fade
            ),
        };

    /// <summary>
    /// Replaces the z angle and keeps x and y; a curve value of 0.5 times the default 5 gives 2.5
    /// degrees.
    /// </summary>
    private void Turn(float p) =>
        Object.LocalRotation = Rotations.Euler(Object.LocalRotation.EulerAngles with { Z = wobbleCurve.Evaluate(p) * wobbleMultiplier });

    /// <summary>
    /// With the default curves and multiplier the offset on each axis is 5 at both ends and 10
    /// half-way.
    /// </summary>
    private void Bounce(float p) =>
        Object.LocalPosition = _start_position + bounceMultiplier * new Vector3(bouncePosX.Evaluate(p), bouncePosY.Evaluate(p), 0);
}
