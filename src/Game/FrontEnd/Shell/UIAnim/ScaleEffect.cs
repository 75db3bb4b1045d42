/*
 * Turns a ScaleType into a tween: punch and shake draw their strengths when Play is called and
 * ignore Factor, while the curve types run from 0 to 1 through At.
 */
namespace Tarvik.UIAnim;

/// <summary>The change of size that pulses, flashes and panels share.</summary>
internal readonly record struct ScaleEffect(
    ScaleType Type,
    Curve X,
    Curve Y,
    Curve Both,
    PunchSettings Punch,
    ShakeSettings Shake,
    float Factor = 1
)
{
    /// <summary>
    /// A curve value of 1.5 with Factor 2 gives 3; z stays 1.
    /// </summary>
    public Vector3 At(float p) =>
        new(Factor * (Type == ScaleType.Constrain ? new Vector2(Both.Evaluate(p)) : new Vector2(X.Evaluate(p), Y.Evaluate(p))), 1);

    public Tween Play(SceneObject target, float duration)
    {
        // A lambda in a struct cannot capture this, so it captures a copy.
        ScaleEffect effect = this;
        return Type switch
        {
            ScaleType.Punch => target.ShakeScale(duration, Punch.punchVectorXY, Punch.vibrato, Punch.elasticity),
            ScaleType.Shake => target.ShakeScale(duration, Shake.shakeVectorXY, Shake.vibrato, Shake.randomness, Shake.fade),
            _ => Tweens.Value(0, 1, duration, p => target.LocalScale = effect.At(p), target),
        };
    }
}
