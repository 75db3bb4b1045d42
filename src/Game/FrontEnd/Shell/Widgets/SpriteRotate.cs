/*
 * Turns its object a little further each step, renormalising the product so that rounding errors
 * cannot build up in the quaternion.
 */
namespace Heist;

public sealed class SpriteRotate : Component
{
    /// <summary>Degrees a second about its own axes.</summary>
    public float speedX;
    public float speedY;
    public float speedZ;

    protected override void OnStep() =>
        Object.LocalRotation = Quaternion.Normalize(
            Object.LocalRotation * Rotations.Euler(new Vector3(speedX, speedY, speedZ) * Clock.Delta)
        );
}
