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
            chest.Signs(Glyph.Plus, Snow, 0, size: .26f).Streaming(3);
        });
        Add("SpeedFx", runner =>
        {
            runner.Ring(Sky, .5f, 1.7f, seconds: .3f).At(Vector3.UnitY * .75f);
            runner.Glitter(Sky, 6, size: .55f, speed: 1.2f, seconds: .6f).Up(90, .35f).Streaming(30, seconds: 1.4f).Volume = new Vector3(
                .3f
            );
            runner.Puffs(Smoke.Faint(.55f), 4, size: .4f, speed: 1, seconds: .6f).Up(90, .1f).Streaming(14, seconds: 1.4f);
        });
        Add("ShrinkFx", feet => Resize(feet, Violet, height: .6f, from: 3.2f, to: .4f));
        Add("GrowFx", feet => Resize(feet, Violet, height: .6f, from: .4f, to: 3.2f));
    }

    private static void RegisterAilments()
    {
        Add("InflateFx", feet => Resize(feet, Rose, height: 1.2f, from: .5f, to: 3));
        Add("DeflateFx", feet => Resize(feet, Rose, height: 1.2f, from: 2.6f, to: .4f));
        Add("StunHit", head => SeeStars(head.AddChild("Above", Vector3.UnitY * .6f), seconds: 1.9f));
        Add("InjuredFx", head => SeeStars(head, seconds: float.MaxValue));
        Add("PoisonFx", head =>
        {
            head.Puffs(Poison.Faint(.5f), 3, size: .5f, speed: 1.5f, seconds: .9f).At(Vector3.UnitY * .3f);
            head.Signs(Glyph.Bubble, Poison, 3, size: .28f).At(Vector3.UnitY * .4f);
        });
        Add("SneezeFx", head =>
        {
            head.Puffs(Sickly.Faint(.6f), 6, size: .5f, speed: 5, seconds: .8f).At(Vector3.UnitY * .2f);
            head.Bits(Sickly, 8, size: .08f, speed: 5, SpriteShape.Coin, seconds: .6f).Up(90, .2f);
        });
        Add("FrozenFx", chest =>
        {
            chest.Flash(Ice, radius: 1.3f, seconds: .4f);
            chest.Signs(Glyph.Flake, Ice, 6, speed: 4, seconds: 1.6f).Gravity = 1.2f;
            chest.Glitter(Ice, 4, size: .55f, speed: .4f).Streaming(7, seconds: 1.3f).Volume = new Vector3(.4f, .6f, .4f);
        });
        Add("BoogieFx", feet =>
        {
            feet.Signs(Glyph.Note, new Tint(Gold.Light, Rose.Deep), 2, size: .45f, speed: 3).At(Vector3.UnitY * 1.3f).Streaming(4);
            feet.Halo(Rose, width: .7f).Add(new Flourish { Period = .5f, Scale = Flourish.Wave(.5f, .7f, 1) });
        });
    }

    private static void Boon(SceneObject chest, Glyph glyph, Tint tint)
    {
        chest.Flash(tint, radius: 1.1f, seconds: .4f);
        chest.Ring(tint, .5f, 2.4f);
        chest.Signs(glyph, tint, 4, size: .42f, speed: 3).At(Vector3.UnitY * .25f).Streaming(6, seconds: .8f);
    }

    private static void Resize(SceneObject feet, Tint tint, float height, float from, float to)
    {
        SceneObject middle = feet.AddChild("Middle", Vector3.UnitY * height);
        middle.Ring(tint, from, to);
        middle.Puffs(tint.Faint(.7f), 7, size: .55f, speed: 3.5f, seconds: .7f);
        middle.Glitter(tint, 9, size: .55f, speed: 5);
    }

    private static void SeeStars(SceneObject centre, float seconds)
    {
        const int Stars = 4;
        SceneObject orbit = centre.AddChild("Orbit");
        orbit.Add(new Flourish { Spin = Vector3.UnitY * 260 });
        for (int i = 0; i < Stars; i++)
        {
            orbit
                .Emitter(SpriteShape.Picture, Gold, 1, size: .24f, speed: 0, seconds)
                .At(Rotations.Yaw(360f * i / Stars) * Vector3.UnitZ * .36f)
                .With(star =>
                {
                    star.Texture = Glyphs.Of(Glyph.Twinkle);
                    star.InWorldSpace = false;
                    star.Size = .24f;
                    star.Lifetime = seconds;
                    star.FadeOut = .15f;
                });
        }
    }
}
