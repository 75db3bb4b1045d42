/*
 * Turns linear progress into eased progress. At splits an Ease value into a family and a
 * direction, and gets all three directions from the family's single In curve; bounce is built from
 * the parabolas in Bounce.
 */
namespace Stage;

/// <summary>The equations behind <see cref="Ease"/>: each family is one "in" curve, mirrored for the other two.</summary>
public static class Easings
{
    public static float At(this Ease ease, float t)
    {
        // The ends are exact here, since some curves miss them: InExpo would give 2^-10 at 0.
        if (ease == Ease.Linear || t <= 0 || t >= 1)
            return Math.Clamp(t, 0, 1);

        // Relies on each family holding three consecutive values from 1: in, out, both. For quad
        // at 0.25 they give 0.0625, 0.4375 and 0.125.
        int direction = ((int)ease - 1) % 3;
        Ease family = ease - direction;
        return direction switch
        {
            0 => In(family, t),
            1 => 1 - In(family, 1 - t),
            _ => t < 0.5f ? In(family, 2 * t) / 2 : 1 - In(family, 2 - 2 * t) / 2,
        };
    }

    private static float In(Ease family, float t) =>
        family switch
        {
            Ease.InSine => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.InQuad => t * t,
            Ease.InCubic => t * t * t,
            Ease.InQuart => t * t * t * t,
            Ease.InQuint => t * t * t * t * t,
            Ease.InExpo => MathF.Pow(2, 10 * (t - 1)),
            Ease.InCirc => 1 - MathF.Sqrt(1 - t * t),
            Ease.InElastic => -MathF.Pow(2, 10 * (t - 1)) * MathF.Sin((t - 1.075f) * MathF.Tau / 0.3f),
            Ease.InBack => t * t * (2.70158f * t - 1.70158f),
            _ => 1 - Bounce(1 - t),
        };

    /// <summary>
    /// The floors make neighbouring parabolas meet at 1.
    /// </summary>
    private static float Bounce(float t)
    {
        (float middle, float floor) = (t * 2.75f) switch
        {
            < 1 => (0f, 0f),
            < 2 => (1.5f, 0.75f),
            < 2.5f => (2.25f, 0.9375f),
            _ => (2.625f, 0.984375f),
        };
        float offset = t * 2.75f - middle;
        return offset * offset + floor;
    }
}
