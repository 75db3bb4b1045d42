/*
 * Registers a builder under a name for each effect, and holds those for shots, impacts and blasts.
 * Register runs through the groups; Add wraps each builder in a function that makes a new scene
 * object and lets the builder furnish it, so nothing is built at registration. Builders set down
 * only what is seen at the object's own origin and axes: whoever plays an effect places, turns
 * and, for some, scales it. Lifetimes should keep within the pool's two seconds unless the player
 * takes the effect back.
 */
using static Content.Effects.Tints;

namespace Content.Effects;

/// <summary>Every effect that is played by name. The pool keeps one for about two seconds; a longer one is taken back by hand.</summary>
internal static partial class EffectTemplates
{
    [Recipes]
    private static void Register()
    {
        RegisterShots();
        RegisterBlasts();
        RegisterBoons();
        RegisterAilments();
    }

    /// <summary>
    /// The object is made inside the function, so each call of it yields a separate effect and
    /// shares no scene objects with another.
    /// </summary>
    private static void Add(string name, Action<SceneObject> build) => Resources.Register(name, () =>
        {
            var effect = new SceneObject(name);
            build(effect);
            return effect;
        });

    private static void RegisterShots()
    {
        // The trace is stretched along z from where the bullet struck back to the rifle.
        Add("BulletTrace", trace =>
        {
            // Two lines lie over each other: the broad one dies away in 0.3 seconds, while the
            // narrow one lingers for 1.3 and shows where the shot came from.
            Thread(trace, Colour.Hex("#FFE2A8"), width: 0.2f, seconds: 0.3f);
            Thread(trace, Colour.Hex("#9FB0E860"), width: 0.1f, seconds: 1.3f);
        });
        Add("MuzzleFlash", flash =>
        {
            flash.Flash(Fire, radius: 2.6f, seconds: 0.2f, range: 5);
            // One large glint that stands still, gone before the flash around it.
            flash.Glitter(Fire, 1, size: 5, speed: 0, seconds: 0.16f);
            // The narrow cones keep sparks and smoke in the direction of the shot.
            flash.Sparks(Fire, 8, speed: 16, seconds: 0.25f).Cone = 14;
            flash.Puffs(Smoke.Faint(0.5f), 5, size: 0.5f, speed: 5, seconds: 0.7f).Cone = 20;
        });

        // Impacts look along the surface's normal.
        Add("Impact_stone", hit => Impact(hit, Stone, Dust, sparks: 5));
        Add("Impact_wood", hit => Impact(hit, Wood, Wood.Faint(0.45f), sparks: 0));
        // Metal throws no chips, hence the null, but more than three times the sparks of stone.
        Add("Impact_metal", hit => Impact(hit, null, Dust.Faint(0.3f), sparks: 16));
        Add("Impact_snow", hit => Impact(hit, Snow, Snow, sparks: 0));
        Add("Impact_grass", hit => Impact(hit, Leaf, Earth.Faint(0.6f), sparks: 0));
        Add("Impact_body", hit =>
        {
            // Thieves are stuffed with down.
            hit.Flash(Danger, radius: 0.9f, seconds: 0.2f);
            hit.Ring(Snow, 0.3f, 1.5f, seconds: 0.25f);
            hit.Confetti(Snow, 10, size: 0.11f, speed: 5);
            hit.Signs(Glyph.Twinkle, Gold, 3, size: 0.3f, speed: 4.5f, seconds: 0.6f);
        });
        Add("Impact_bag", hit =>
        {
            hit.Flash(Gold, radius: 0.8f);
            hit.Bits(Gold, 12, size: 0.16f, speed: 5, SpriteShape.Coin).Up(60);
            hit.Confetti(Notes, 5, size: 0.2f, speed: 4);
        });
        Add("FootDust", step => step.Puffs(Dust.Faint(0.3f), 2, size: 0.24f, speed: 0.9f, seconds: 0.5f).Up(80, 0.05f));
    }

    /// <summary>
    /// The line is one unit long in its own space, so scaling the trace along z by the distance
    /// makes it reach: a scale of 40 gives a line of 40. In world space it would ignore that
    /// scaling.
    /// </summary>
    private static void Thread(SceneObject trace, Colour colour, float width, float seconds)
    {
        SceneObject thread = trace.AddChild("Thread");
        thread.Add(
            new LineRenderer
            {
                InWorldSpace = false,
                Points = [Vector3.Zero, Vector3.UnitZ],
                Colour = colour,
                Width = width,
            }
        );
        thread.Add(new Flourish { Strength = Flourish.DyingAway(seconds) });
    }

    /// <summary>
    /// The number of sparks also sets the flash. Stone with 5 gets a radius of 0.9 and a spray of
    /// sparks; wood with 0 gets a radius of 0.5 and none.
    /// </summary>
    private static void Impact(SceneObject hit, Tint? bits, Tint cloud, int sparks)
    {
        hit.Flash(Fire, radius: sparks > 0 ? 0.9f : 0.5f, seconds: 0.16f);
        hit.Puffs(cloud, 6, size: 0.5f, speed: 4, seconds: 0.9f).Cone = 35;
        // Null means that the surface gives no chips; flash and cloud appear all the same.
        if (bits is { } chips)
            hit.Bits(chips, 9, size: 0.11f, speed: 6, seconds: 0.7f).Cone = 50;
        if (sparks > 0)
            hit.Sparks(Fire, sparks, speed: 9).Cone = 65;
    }

    private static void RegisterBlasts()
    {
        Add("Explosion", blast =>
        {
            blast.Flash(Fire, radius: 4.2f, seconds: 0.5f, range: 10, height: 1);
            blast.Shockwave(Fire, radius: 5, seconds: 0.55f);
            // The soot fades in slowly and lives 1.9 seconds against the fire's 0.6, so the blast
            // is seen first as flame and then as smoke. It is also the longest part, and still
            // within the pool's time.
            blast.Billows(Soot, 14, size: 2.1f, speed: 11, seconds: 1.9f).Up(65, 0.6f).FadeIn = 0.18f;
            blast.Billows(Fire, 14, size: 2.1f, speed: 13, seconds: 0.6f).Up(80, 0.6f);
            blast.Emitter(SpriteShape.Glow, Fire, 3, size: 2.4f, speed: 4, seconds: 0.45f).Up(80, 0.7f);
            blast.Sparks(Fire, 26, speed: 17, size: 0.2f, seconds: 0.9f).Up(80, 0.4f);
            blast.Bits(Stone, 12, size: 0.2f, speed: 11, seconds: 1.3f).Up(55, 0.3f);
        });
        Add("SmokePuff", puff =>
        {
            puff.Billows(Smoke, 10, size: 0.8f, speed: 4, seconds: 0.9f).At(Vector3.UnitY * 0.3f);
            puff.Glitter(Sky, 6, size: 0.5f, speed: 5).At(Vector3.UnitY * 0.4f);
        });
        Add("MoneyBurst", burst =>
        {
            burst.Flash(Gold, radius: 1.5f, seconds: 0.35f, height: 0.8f);
            // Coins, notes and glitter start 0.8 to 0.9 up, level with the flash, so the money
            // bursts from one point above the ground.
            burst.Bits(Gold, 30, size: 0.2f, speed: 7.5f, SpriteShape.Coin, seconds: 1.3f).Up(45, 0.8f);
            burst.Confetti(Notes, 16, size: 0.26f, speed: 9).Up(70, 0.9f);
            burst.Glitter(Gold, 8, size: 0.7f, speed: 5).Up(90, 0.9f);
        });
        Add("Pickup", taken =>
        {
            taken.Shockwave(Mint, radius: 1.5f, seconds: 0.4f);
            taken.Glitter(Mint, 12, size: 0.6f, speed: 6).Up(40, 0.3f);
        });
        // Mint marks success, as it does for Pickup; the smoke and stone bits are what is left of
        // the trap.
        Add("Defused", trap =>
        {
            trap.Shockwave(Mint, radius: 1.6f);
            trap.Billows(Smoke, 7, size: 0.6f, speed: 3, seconds: 0.9f).Up(60, 0.2f);
            trap.Bits(Stone, 8, size: 0.12f, speed: 5).Up(40, 0.2f);
            trap.Sparks(Mint, 10, speed: 6).Up(50, 0.2f);
        });

        // A parachute's landing looks up.
        Add("Landing", dust => dust.Puffs(Dust, 12, size: 0.7f, speed: 5, seconds: 1).Across(0.5f).Cone = 88);

        // The pulse is scaled to its reach as it grows.
        Add("PulseFx", pulse =>
        {
            // Lifted by a hundredth, so that the halo does not lie exactly in the plane of the
            // pulse's origin.
            pulse.Halo(Sky, width: 0.25f, wall: 0.12f).LocalPosition = Vector3.UnitY * 0.01f;
            // This effect is more than a picture: each pulse that is built carries a Defusor
            // component. Taking it out of the template would change what a pulse does, not only
            // how it looks.
            pulse.Add<Heist.Defusor>();
            pulse.Signs(Glyph.Bolt, Sky, 7, size: 0.5f, speed: 9).Up(85);
        });
    }
}
