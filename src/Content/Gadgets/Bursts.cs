/*
 * Builds the templates of effects that strike an area. Most of the template methods hand Burst a
 * name, a sound and a delegate; Burst sets up the root with its area effect, trigger and timed
 * recycling, then lets the delegate fill a child with flashes, smoke and bits. Cloud is the look
 * that the two sick-making bursts share, told apart by tint and radius. DiseaseCloud goes round
 * Burst: it pairs its effect with a Sensor, streams its puffs and sets no life span.
 */
using Content.Effects;
using static Content.Effects.Tints;
using static Content.Gadgets.GadgetKit;

namespace Content.Gadgets;

/// <summary>Area effects that go off at once where they are put: special rounds and bombs. And one that a sick thief carries about.</summary>
internal static class Bursts
{
    [Template("BlastBurst")]
    private static SceneObject Firecracker() => Burst("Firecracker", "firework", look =>
        {
            look.Flash(Fire, radius: 3, seconds: 0.4f, range: 7, height: 0.6f);
            look.Shockwave(Fire, radius: 3.2f);
            look.Billows(Fire, 9, size: 1.3f, speed: 6, seconds: 0.45f).Up(80, 0.4f);
            // Soot lasts 1.4 against the fire's 0.45 and fades in, so the flames show first and
            // the smoke is what remains.
            look.Billows(Soot, 7, size: 1, speed: 8, seconds: 1.4f).Up(60, 0.5f).FadeIn = 0.2f;
            look.Sparks(Danger, 20, speed: 13, size: 0.18f, seconds: 0.9f).Up(75, 0.4f);
            look.Glitter(Gold, 18, size: 0.9f, speed: 13, seconds: 1.1f).Up(75, 0.4f);
        });

    [Template("BombExplosion")]
    private static SceneObject Bomb() => Burst("Bomb", "explosion", look => Effect("Explosion").Clone(look));

    [Template("DecoyExplosion")]
    private static SceneObject Decoy() => Burst("Decoy's end", "deflate", look =>
        {
            look.Billows(Smoke, 10, size: 0.8f, speed: 4, seconds: 0.9f).Up(90, 0.6f);
            look.Bits(Gold, 14, size: 0.17f, speed: 7, SpriteShape.Coin).Up(60, 0.7f);
            look.Confetti(Snow, 18, size: 0.14f, speed: 8).Up(80, 0.7f);
        });

    [Template("FreezeBurst")]
    private static SceneObject Freeze() => Burst("Cold snap", "freeze", look =>
        {
            look.Flash(Ice, radius: 2.4f, seconds: 0.6f, range: 6, height: 0.6f);
            look.Shockwave(Ice, radius: 2.7f);
            look.Puffs(Snow.Faint(0.55f), 12, size: 1, speed: 8, seconds: 1.4f).Up(88, 0.2f).Gravity = 0;
            look.Signs(Glyph.Flake, Ice, 12, size: 0.45f, speed: 10, seconds: 2).Up(70, 0.4f).Gravity = 1.5f;
            // The icicles shoot up past full size, settle, and between 1.6 and 2.4 sink by 1.4.
            // That is deeper than the tallest tip, about 0.85, so they are gone from sight before
            // Burst's life span ends.
            look.Model("icicles", mesh =>
                {
                    // Scattered runs from the middle outwards, so skipping three leaves the centre
                    // bare: the first foot kept lies 1.7 * sqrt(3.5 / 16), about 0.8, from the
                    // middle, and 13 icicles remain.
                    foreach (Vector3 foot in Scattered(16, 1.7f).Skip(3))
                    {
                        // Tips lean outwards by a quarter of the foot's distance and get lower
                        // towards the edge: about 0.85 high at 0.8 out, 0.41 at 1.67 out.
                        Vector3 tip = foot * 1.25f + Vector3.UnitY * (1.25f - foot.Length() * 0.5f);
                        // The sine makes the width nothing at both ends and greatest halfway;
                        // starting 0.6 under the ground hides the thin lower end.
                        mesh.Paint("#9FE0FA", 0.95f, emission: 0.35f)
                            .Tube([foot - Vector3.UnitY * 0.6f, foot, tip], along => 0.19f * MathF.Sin(along * MathF.PI), 5);
                    }
                })
                .Object.Add(
                    new Flourish
                    {
                        Scale = Curve.Linear((0, 0.1f), (0.12f, 1.1f), (0.2f, 1), (2.3f, 1)),
                        Lift = new(new(1.6f, 0), new(2.4f, -1.4f)),
                    }
                );
        });

    [Template("PoisonBurst")]
    private static SceneObject Soup() => Burst("Canteen soup", "poison", look => Cloud(look, Poison, radius: 3));

    [Template("DiseaseBurst")]
    private static SceneObject Sniffles() => Burst("Sniffles", "smoke", look => Cloud(look, Sickly, radius: 2));

    [Template("BigHeadBurst")]
    private static SceneObject Flattery() => Burst("Flattery", "confetti", look =>
        {
            look.Flash(Rose, radius: 2.4f, seconds: 0.5f, range: 6, height: 0.6f);
            look.Shockwave(Rose, radius: 3.2f);
            look.Puffs(Rose.Faint(0.55f), 10, size: 1, speed: 8, seconds: 1.1f).Up(85, 0.3f);
            look.Signs(Glyph.Heart, Rose, 14, size: 0.55f, speed: 9, seconds: 1.6f).Up(80, 0.4f);
        });

    [Template("DiseaseCloud")]
    private static SceneObject DiseaseCloud()
    {
        var cloud = new SceneObject("Disease cloud");
        AreaEffect effect = cloud.Add<AreaEffect>();
        // Sensor also moves the cloud to the trigger layer. With no listener, the effect is
        // reached through areaEffect alone.
        cloud.Sensor(radius: 1, listener: null).areaEffect = effect;
        cloud.Puffs(Sickly.Faint(0.42f), 3, size: 0.9f, speed: 2.4f, seconds: 1.4f).Up(90, 0.8f).Streaming(5).FadeIn = 0.25f;
        return cloud;
    }

    private static void Cloud(SceneObject look, Tint tint, float radius)
    {
        look.Flash(tint, radius, seconds: 0.8f, range: 2 * radius, height: 0.6f);
        look.Shockwave(tint, radius);
        // Speed grows with the radius so that the puffs fill the larger cloud in the same time:
        // 10.2 for radius 3, 6.8 for radius 2.
        look.Puffs(tint.Faint(0.5f), 18, size: 1.3f, speed: radius * 3.4f, seconds: 2.4f).Up(88, 0.4f).Gravity = -0.6f;
        look.Bits(tint, 16, size: 0.16f, speed: 7, SpriteShape.Coin).Up(55, 0.3f);
        look.Signs(Glyph.Bubble, tint, 4, size: 0.45f, speed: 1, seconds: 1.2f)
            .Up(30, 0.4f)
            .Across(radius * 0.7f)
            .Streaming(12, seconds: 1.2f);
    }

    private static SceneObject Burst(string name, string sound, Action<SceneObject> build)
    {
        // Has to outlast the slowest look. Cloud's puffs live 2.4, and its bubbles stream for 1.2
        // and then live 1.2 more, so a longer look needs a longer Life.
        const float Life = 2.6f;
        var burst = new SceneObject(name);
        AreaEffect effect = burst.Add<AreaEffect>();
        burst.Add(
            new AreaTrigger
            {
                areaEffect = effect,
                cascadeMask = LayerMask.Of(Layers.Pawn, Layers.Scripted),
                triggerLimit = -1,
            }
        );
        burst.Add(new Recyclable { lifeTime = Life, autoRecycle = true });
        burst.Sounds(sound);
        build(burst.AddChild("Look"));
        return burst;
    }
}
