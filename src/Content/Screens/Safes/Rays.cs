/*
 * Draws a halo from a picture computed in code: Shine gives each point of the texture its
 * strength, Register offers the result under a name, and Paint loads it by that name whenever the
 * held sprite is no longer live.
 */
namespace Content.Screens;

/// <summary>A halo of rays that turns slowly about its middle.</summary>
public sealed class Rays : Graphic
{
    private const string SpriteName = "rays";
    private const int Side = 256;
    private const int Count = 12;
    private const float DegreesASecond = 12;

    private Sprite? sprite;

    protected override void OnStep() => Object.LocalRotation = Rotations.Euler(0, 0, -Clock.RealTime * DegreesASecond);

    protected override void Paint(Painter painter, Rect rect) =>
        painter.Picture(sprite = sprite.Live() ?? Resources.Load<Sprite>(SpriteName), rect, Colour);

    [Recipes]
    private static void Register() => Resources.Register(SpriteName, () => new Sprite(Texture.Painted(Side, Side, Shine)));

    private static Colour Shine(Vector2 share)
    {
        Vector2 at = share * 2 - Vector2.One;
        float fade = MathF.Max(0, 1 - at.Length());
        float ray = Math.Clamp(MathF.Cos(MathF.Atan2(at.Y, at.X) * Count) * 2.5f + 0.5f, 0, 1);
        // Halfway out along a ray fade is 0.5, giving 0.45 + 0.15 = 0.6; between rays only the
        // cubic core of 0.15 is left.
        return Colour.White.WithAlpha(MathF.Min(1, fade * ray * 0.9f + fade * fade * fade * 1.2f));
    }
}
