/*
 * Draws a shake's strength and randomness afresh at every read; the vector leaves z at 0, and fade
 * is fixed.
 */
namespace Tarvik.UIAnim;

[Copied]
public sealed class ShakeSettings : JoltSettings
{
    public float randomMin = 5;
    public float randomMax = 5;
    public bool fade = true;

    public Vector3 shakeVectorXY => new(shakeX, shakeY, 0);

    public float shakeX => Dice.Range(xMin, xMax);

    public float shakeY => Dice.Range(yMin, yMax);

    public float randomness => Dice.Range(randomMin, randomMax);
}
