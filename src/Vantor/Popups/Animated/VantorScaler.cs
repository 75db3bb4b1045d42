/*
 * Moves the object's scale as a progress runs from 0 to 1, and rests once it is at 1. Callers set
 * a target and then call StartScale, which takes the present scale as the start. A target set
 * while at rest moves nothing until that call.
 */
namespace CorvaneVantorSDK;

/// <summary>Takes its object's scale from where it is to a target, along one curve for each axis.</summary>
public class VantorScaler : Component
{
    public static readonly Curve DefaultAnimationCurve = Curve.EaseInOut;

    public Curve _scaleCurveX = DefaultAnimationCurve;
    public Curve _scaleCurveY = DefaultAnimationCurve;
    public Curve _scaleCurveZ = DefaultAnimationCurve;

    /// <summary>Whole ways a second.</summary>
    public float _scaleRate = 5;

    private Vector3 _startScale = Vector3.One;
    private Vector3 _targetScale = Vector3.One;
    private float _progress;

    public virtual void SetTargetScale(Vector3 scale) => _targetScale = scale;

    public virtual void StartScale()
    {
        _startScale = Object.LocalScale;
        _progress = 0;
    }

    public virtual void SetTargetScaleX(float x) => _targetScale.X = x;

    public virtual void SetTargetScaleY(float y) => _targetScale.Y = y;

    public virtual void SetTargetScaleZ(float z) => _targetScale.Z = z;

    protected override void OnCreate()
    {
        // Begins at rest, with the object's own scale as both ends.
        _startScale = _targetScale = Object.LocalScale;
        _progress = 1;
    }

    protected override void OnStep()
    {
        if (_progress >= 1)
            return;
        // Clamped so that the last step reads the curves at exactly 1, however long the frame. At
        // a rate of 5, one way takes 0.2 seconds.
        _progress = Maths.Clamp01(_progress + _scaleRate * Clock.Delta);
        var shares = new Vector3(_scaleCurveX.Evaluate(_progress), _scaleCurveY.Evaluate(_progress), _scaleCurveZ.Evaluate(_progress));
        Object.LocalScale = _startScale + (_targetScale - _startScale) * shares;
    }
}
