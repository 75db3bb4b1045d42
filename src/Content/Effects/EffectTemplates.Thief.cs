/*
 * Registers the effects seen on a thief: boons, changes of size and ailments. Each builder
 * receives an empty scene object and hangs rings, puffs, signs and the like on it; its parameter
 * tells whether that object belongs at the chest, head or feet. Boon, Resize and SeeStars hold the
 * looks that several effects share, so a change there shows in all of their callers. The names are
 * handed to Add, which stores the builder for later.
 */
using static Content.Effects.Tints;

namespace Content.Effects;

// What is seen on a thief. Most of it hangs on his chest or head; shrinking and dancing stand at his feet.
internal static partial class EffectTemplates
{
    private static void RegisterBoons()
    {
        Add("HealFx", chest => Boon(chest, Glyph.Plus, Mint));
        Add("HealthBoostFx", chest => Boon(chest, Glyph.Heart, Rose));
        Add("StaminaFx", chest => Boon(chest, Glyph.Bolt, Gold));
        Add("AdrenalineFx", chest => Boon(chest, Glyph.Bolt, Danger));
        Add("NimbleFx", chest => Boon(chest, Glyph.Footprint, Sky));
        Add("AntidoteFx", chest =>
        {
            Boon(chest, Glyph.Bubble, Mint);
            // The count is 0, so the pluses come from the streaming alone and mingle with the
            // bubbles of the boon.
            chest.Signs(Glyph.Plus, Snow, 0, size: 0.26f).Streaming(3);
        });
        Add("SpeedFx", runner =>
        {
            runner.Ring(Sky, 0.5f, 1.7f, seconds: 0.3f).At(Vector3.UnitY * 0.75f);
            runner.Glitter(Sky, 6, size: 0.55f, speed: 1.2f, seconds: 0.6f).Up(90, 0.35f).Streaming(30, seconds: 1.4f).Volume = new Vector3(
                0.3f
            );
            // Streaming ends after 1.4 seconds and a puff lives 0.6, so the last is gone at 2
            // seconds, about as long as the pool keeps an effect.
            runner.Puffs(Smoke.Faint(0.55f), 4, size: 0.4f, speed: 1, seconds: 0.6f).Up(90, 0.1f).Streaming(14, seconds: 1.4f);
        });
        // Shrinking and growing differ only in the ring's direction: from 3.2 to 0.4 it closes in,
        // from 0.4 to 3.2 it spreads.
        Add("ShrinkFx", feet => Resize(feet, Violet, height: 0.6f, from: 3.2f, to: 0.4f));
        Add("GrowFx", feet => Resize(feet, Violet, height: 0.6f, from: 0.4f, to: 3.2f));
    }

    private static void RegisterAilments()
    {
        Add("InflateFx", feet => Resize(feet, Rose, height: 1.2f, from: 0.5f, to: 3));
        Add("DeflateFx", feet => Resize(feet, Rose, height: 1.2f, from: 2.6f, to: 0.4f));
        // The stars circle above the head for 1.9 seconds, which just fits into the pool's time.
        Add("StunHit", head => SeeStars(head.AddChild("Above", Vector3.UnitY * 0.6f), seconds: 1.9f));
        // These stars do not run out by themselves, so whoever plays the effect has to take it
        // back.
        Add("InjuredFx", head => SeeStars(head, seconds: float.MaxValue));
        Add("PoisonFx", head =>
        {
            head.Puffs(Poison.Faint(0.5f), 3, size: 0.5f, speed: 1.5f, seconds: 0.9f).At(Vector3.UnitY * 0.3f);
            head.Signs(Glyph.Bubble, Poison, 3, size: 0.28f).At(Vector3.UnitY * 0.4f);
        });
        Add("SneezeFx", head =>
        {
            head.Puffs(Sickly.Faint(0.6f), 6, size: 0.5f, speed: 5, seconds: 0.8f).At(Vector3.UnitY * 0.2f);
            head.Bits(Sickly, 8, size: 0.08f, speed: 5, SpriteShape.Coin, seconds: 0.6f).Up(90, 0.2f);
        });
        Add("FrozenFx", chest =>
        {
            chest.Flash(Ice, radius: 1.3f, seconds: 0.4f);
            chest.Signs(Glyph.Flake, Ice, 6, speed: 4, seconds: 1.6f).Gravity = 1.2f;
            chest.Glitter(Ice, 4, size: 0.55f, speed: 0.4f).Streaming(7, seconds: 1.3f).Volume = new Vector3(0.4f, 0.6f, 0.4f);
        });
        Add("BoogieFx", feet =>
        {
            // The effect stands at the feet, so the notes are raised by 1.3 to appear around the
            // upper body.
            feet.Signs(Glyph.Note, new Tint(Gold.Light, Rose.Deep), 2, size: 0.45f, speed: 3).At(Vector3.UnitY * 1.3f).Streaming(4);
            feet.Halo(Rose, width: 0.7f).Add(new Flourish { Period = 0.5f, Scale = Flourish.Wave(0.5f, 0.7f, 1) });
        });
    }

    private static void Boon(SceneObject chest, Glyph glyph, Tint tint)
    {
        chest.Flash(tint, radius: 1.1f, seconds: 0.4f);
        chest.Ring(tint, 0.5f, 2.4f);
        chest.Signs(glyph, tint, 4, size: 0.42f, speed: 3).At(Vector3.UnitY * 0.25f).Streaming(6, seconds: 0.8f);
    }

    /// <summary>
    /// Ring, puffs and glitter hang on one child, so height lifts them together. The ring alone
    /// shows the direction; the rest looks the same whether from is larger or smaller than to.
    /// </summary>
    private static void Resize(SceneObject feet, Tint tint, float height, float from, float to)
    {
        SceneObject middle = feet.AddChild("Middle", Vector3.UnitY * height);
        middle.Ring(tint, from, to);
        middle.Puffs(tint.Faint(0.7f), 7, size: 0.55f, speed: 3.5f, seconds: 0.7f);
        middle.Glitter(tint, 9, size: 0.55f, speed: 5);
    }

    /// <summary>
    /// The stars do not move by themselves: they sit on a circle of radius 0.36 and the orbit
    /// object turns beneath them.
    /// </summary>
    private static void SeeStars(SceneObject centre, float seconds)
    {
        const int Stars = 4;
        SceneObject orbit = centre.AddChild("Orbit");
        orbit.Add(new Flourish { Spin = Vector3.UnitY * 260 });
        for (int i = 0; i < Stars; i++)
        {
            // Each star has an emitter of its own, a quarter turn from the last: 0, 90, 180 and
            // 270 degrees.
            orbit
                .Emitter(SpriteShape.Picture, Gold, 1, size: 0.24f, speed: 0, seconds)
                .At(Rotations.Yaw(360f * i / Stars) * Vector3.UnitZ * 0.36f)
                .With(star =>
                {
                    star.Texture = Glyphs.Of(Glyph.Twinkle);
                    // In the orbit's own space a star is carried round by the spin. In world
                    // space, with a speed of 0, it would hang where it was born.
                    star.InWorldSpace = false;
                    star.Size = 0.24f;
                    star.Lifetime = seconds;
                    star.FadeOut = 0.15f;
                });
        }
    }
}
