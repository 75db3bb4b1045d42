/*
 * Builds the sniper's trap templates out of meshes, effects and one shared skeleton. Waiting
 * creates that skeleton and fills the trap's fields: sensor, waiting model, hidden firing effect
 * and reach ring. Charged adds a charge and a firing sound for the ordinary traps, Sticky rewires
 * the skeleton for the two bombs, and Thumper and Listener pass theirs to NeverFires. The
 * templates then decorate the objects in those fields, so Waiting has to run first. Leave adds
 * what lies on the ground after firing.
 */
using Content.Effects;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>The sniper's traps: what lies in wait, and what is seen when somebody walks into it.</summary>
internal static class Traps
{
    public static void Gramophone(MeshBuilder mesh)
    {
        // The box is centred on 0.14 and 0.28 high, so it stands on the ground and its top lies at
        // 0.28, where the platter and the horn's foot begin.
        mesh.Paint("#8A4F3C", 0.5f).Box(new(0, 0.14f, 0), new(0.6f, 0.28f, 0.6f));
        mesh.Paint(Ink, 0.9f).Drum(new(0, 0.28f, 0), 0.26f, 0.025f);
        mesh.Paint(Red).Drum(new(0, 0.29f, 0), 0.08f, 0.025f);
        Horn(mesh, Brass);
    }

    public static void MusicBox(MeshBuilder mesh)
    {
        mesh.Paint("#5F36B8", 0.6f).Drum(Vector3.Zero, 0.36f, 0.28f);
        mesh.Paint(Brass, 0.9f).Hoop(Vector3.UnitY * 0.04f, 0.36f, 0.035f);
        mesh.Hoop(Vector3.UnitY * 0.22f, 0.36f, 0.025f);
        mesh.Tube([new(0, 0.28f, 0), new(0, 0.5f, 0)], 0.02f);
        // Eleven points, 24 degrees apart, run from 50 to 290 degrees round a centre at 0.72. The
        // 120 degrees left out make the moon's opening, towards +x.
        Vector3[] crescent =
        [
            .. Enumerable.Range(0, 11).Select(i => Rotations.Euler(0, 0, 50 + i * 24) * new Vector3(0.2f, 0, 0) + Vector3.UnitY * 0.72f),
        ];
        // The sine is 0 at both ends and 1 in the middle, so the tube swells from 0.01 at the tips
        // to 0.09 between them.
        mesh.Paint("#FFE9A6", emission: 0.8f, halo: 0.1f).Tube(crescent, along => 0.01f + 0.08f * MathF.Sin(along * MathF.PI));
    }

    /// <summary>
    /// Widths follow the radius but heights are fixed, so the small spill by the can and the slick
    /// of radius 2 are equally flat.
    /// </summary>
    private static void Puddle(MeshBuilder mesh, float radius)
    {
        mesh.Paint("#241A45", 1).Ball(Vector3.UnitY * 0.02f, new Vector3(radius * 0.75f, 0.035f, radius * 0.75f), 20);
        foreach (Vector3 lobe in Scattered(9, radius * 0.75f))
            mesh.Paint("#241A45", 1).Ball(lobe + Vector3.UnitY * 0.02f, new Vector3(radius * 0.33f, 0.03f, radius * 0.33f), 14);
        // The sheens sit 0.03 higher than the dark lobes, or they would be buried in them.
        foreach (Vector3 sheen in Scattered(4, radius * 0.6f))
        {
            mesh.Paint("#7A62D6", 1, emission: 0.3f)
                .Ball(sheen + Vector3.UnitY * 0.05f, new Vector3(radius * 0.16f, 0.012f, radius * 0.05f));
        }
    }

    /// <summary>
    /// The frame scales about the foot, so a tack of any size keeps its base where it was put. Size
    /// 1 is 0.24 high, and the 1.6 on the tin's lid comes to about 0.38.
    /// </summary>
    private static void Tack(MeshBuilder mesh, Vector3 foot, float size)
    {
        using MeshBuilder.Frame tack = mesh.At(foot, scale: size);
        mesh.Paint(Brass, 0.9f).Lathe(Vector3.Zero, 8, (0.11f, 0), (0.1f, 0.025f), (0, 0.04f));
        mesh.Paint("#E4EBFA", 0.9f, emission: 0.15f).Lathe(Vector3.Zero, 6, (0.03f, 0.03f), (0, 0.24f));
    }

    public static void TackTin(MeshBuilder mesh)
    {
        mesh.Paint(Red, 0.6f).Drum(Vector3.Zero, 0.32f, 0.26f);
        mesh.Paint(Cream).Hoop(Vector3.UnitY * 0.12f, 0.32f, 0.05f);
        Tack(mesh, Vector3.UnitY * 0.26f, 1.6f);
        foreach (Vector3 spilt in Around(6, 0.6f))
            Tack(mesh, spilt, 1);
    }

    public static void PolishCan(MeshBuilder mesh)
    {
        Puddle(mesh, 0.75f);
        mesh.Paint(Yellow, 0.7f).Box(new(0, 0.28f, 0), new(0.46f, 0.52f, 0.26f), 0.05f);
        // The label is 0.01 wider and deeper than the can, so it stands 0.005 proud on each side
        // and does not share a surface with it.
        mesh.Paint(Red, 0.6f).Box(new(0, 0.28f, 0), new(0.47f, 0.18f, 0.27f), 0.02f);
        mesh.Paint(Steel, 0.9f).Tube([new(0.13f, 0.52f, 0), new(0.17f, 0.66f, 0), new(0.36f, 0.72f, 0)], along => 0.05f - 0.025f * along);
        mesh.Tube([new(-0.17f, 0.52f, 0), new(-0.15f, 0.64f, 0), new(0, 0.64f, 0), new(0.02f, 0.52f, 0)], 0.02f);
    }

    public static void ThumperFrame(MeshBuilder mesh)
    {
        mesh.Paint(Navy, 0.6f).Drum(Vector3.Zero, 0.42f, 0.12f);
        Hazard(mesh, 0.42f, 0.06f);
        // Each leg rises straight to 1 before it bends in to the top at 1.15, which leaves the
        // middle free for the boot that Thumper hangs there.
        foreach (Vector3 foot in Around(3, 0.36f, 0.1f))
            mesh.Paint(Steel, 0.9f).Tube([foot, foot.WithY(1), new Vector3(0, 1.15f, 0)], 0.03f);
    }

    public static void Boot(MeshBuilder mesh)
    {
        mesh.Paint("#8A4F3C", 0.4f).Drum(new(0, 0.05f, -0.05f), 0.13f, 0.36f);
        mesh.Ball(new(0, 0.12f, 0.07f), new Vector3(0.15f, 0.12f, 0.24f));
        mesh.Paint(Cream).Box(new(0, 0.025f, 0.05f), new(0.3f, 0.05f, 0.5f), 0.02f);
    }

    public static void Tripod(MeshBuilder mesh)
    {
        foreach (Vector3 foot in Around(3, 0.4f))
            mesh.Paint(DarkWood).Tube([foot, new Vector3(0, 0.36f, 0)], 0.03f);
    }

    public static void MineBody(MeshBuilder mesh)
    {
        // Pairs of radius and height, from the middle of the underside to the top. Both ends have
        // radius 0, which closes the body.
        mesh.Paint(Navy, 0.6f)
            .Lathe(
                Vector3.Zero,
                28,
                (0, 0),
                (0.4f, 0),
                (0.46f, 0.05f),
                (0.46f, 0.14f),
                (0.4f, 0.2f),
                (0.3f, 0.33f),
                (0.16f, 0.41f),
                (0, 0.43f)
            );
        // The stripes reach 0.045 either way from their middle, so at 0.095 they cover exactly the
        // upright wall between 0.05 and 0.14. Move them together with that part of the profile.
        Hazard(mesh, 0.46f, 0.095f);
        // Multiplying the whole point pushes the tip outwards and upwards alike, from 0.3 to about
        // 0.41, so the horns slant at 45 degrees.
        foreach (Vector3 horn in Around(6, 0.3f, 0.3f))
            mesh.Paint(Steel, 0.9f).Tube([horn, horn * 1.38f], along => 0.035f + 0.02f * along);
        mesh.Paint("#FF3B4A", 0.9f, emission: 0.9f, halo: 0.2f).Ball(new(0, 0.45f, 0), 0.1f);
    }

    [Template("MineTrap")]
    private static SceneObject Mine()
    {
        SniperTrap trap = Charged("Mine", "explosion", Tints.Danger, beaconHeight: 0.5f, MineBody);
        // The copy goes under the hidden firing object, so it stays out of sight until that is
        // shown.
        Effect("Explosion").Clone(trap.activeTrapEffect);
        return trap.Object;
    }

    [Template("CaltropsTrap")]
    private static SceneObject Caltrops()
    {
        SniperTrap trap = Charged("Tin tacks", "trap", Tints.Danger, beaconHeight: 0.4f, TackTin);
        trap.activeTrapEffect!.Bits(Tints.Snow, 26, size: 0.12f, speed: 7).Up(55, 0.2f);
        trap.activeTrapEffect!.Sparks(Tints.Snow, 12, speed: 7).Up(70, 0.2f);
        Leave(trap)
            .Model("tacks", mesh =>
            {
                // The 2 matches UsualReach in Waiting, so that the tacks lie over the ground the
                // sensor watches. Change one with the other.
                foreach (Vector3 spot in Scattered(34, 2))
                    Tack(mesh, spot, 1);
            });
        return trap.Object;
    }

    [Template("OilTrap")]
    private static SceneObject Oil()
    {
        SniperTrap trap = Charged("Floor polish", "slide", Tints.Gold, beaconHeight: 0.7f, PolishCan);
        trap.activeTrapEffect!.Bits(new Tint("#8E7BE8", Ink), 22, size: 0.2f, speed: 6, SpriteShape.Coin).Up(60, 0.2f);
        trap.activeTrapEffect!.Glitter(Tints.Violet, 4, size: 0.6f, speed: 0.1f).Up(0, 0.15f).Across(1.8f).Streaming(12);
        Leave(trap).Model("slick", mesh => Puddle(mesh, 2));
        return trap.Object;
    }

    [Template("BoogieTrap")]
    private static SceneObject Boogie()
    {
        SniperTrap trap = Charged("Gramophone", "confetti", Tints.Rose, beaconHeight: 0.8f, Gramophone);
        trap.trapEffectDuration = 3;
        // This period of 0.5 is also that of the swaying gramophone below, which keeps the rings
        // and the dance on one beat.
        trap.activeTrapEffect!.Shockwave(Tints.Rose, radius: 2.6f).Period = 0.5f;
        trap.activeTrapEffect!.Signs(Glyph.Note, Tints.Rose, 4, size: 0.55f, speed: 5).Up(60, 0.9f).Streaming(6);
        trap.activeTrapEffect!.Confetti(new Tint(Yellow, "#38D6FF"), 26, size: 0.14f, speed: 10).Up(50, 0.8f);
        // The same mesh as the one that waited, so the gramophone seems to stay where it was and
        // start dancing.
        Leave(trap)
            .Model("gramophone", Gramophone)
            .Object.Add(
                new Flourish
                {
                    Period = 0.5f,
                    Roll = Flourish.Wave(0.5f, -9, 9),
                    Scale = Flourish.Wave(0.5f, 1, 1.15f),
                }
            );
        return trap.Object;
    }

    [Template("DrainTrap")]
    private static SceneObject Lullaby()
    {
        SniperTrap trap = Charged("Music box", "hidden", Tints.Violet, beaconHeight: 0.75f, MusicBox);
        trap.activeTrapEffect!.Puffs(Tints.Violet.Faint(0.45f), 12, size: 1.1f, speed: 7, seconds: 1.8f).Up(88, 0.3f);
        trap.activeTrapEffect!.Signs(Glyph.Snore, Tints.Sky, 3, size: 0.55f, speed: 3, seconds: 1.3f)
            .Up(50, 0.9f)
            .Across(1.2f)
            .Streaming(6, seconds: 0.8f);
        Leave(trap).Model("music box", MusicBox).Object.Add(new Flourish { Spin = Vector3.UnitY * 120 });
        return trap.Object;
    }

    [Template("TimeBombTrap")]
    private static SceneObject TimeBomb() => Sticky("Alarm clock", Bombs.AlarmClock);

    [Template("MotionBombTrap")]
    private static SceneObject MotionBomb() => Sticky("Pedometer", Bombs.Pedometer);

    /// <summary>Its sphere carries the effect itself, and feels only those who are underground.</summary>
    [Template("ThumperTrap")]
    private static SceneObject Thumper()
    {
        // One period for boot, shockwave and dust. If they differed, the rings would drift away
        // from the stamping.
        const float Beat = 1.1f;
        SniperTrap trap = Waiting(
            "Thumper",
            new Thumper { triggerDelay = 0, neverExpire = true },
            Tints.Gold,
            beaconHeight: 1.2f,
            ThumperFrame
        );
        // Has to come after Waiting, whose sensor settings it replaces.
        NeverFires(trap);
        // The boot rests until 0.25, rises slowly to 0.5 at 1.0 and drops back within the last
        // 0.1, so it lands just as the next beat begins.
        trap.inactiveTrapObject!.Model("boot", Boot, Vector3.UnitY * 0.12f)
            .Object.Add(new Flourish { Period = Beat, Lift = Curve.Linear((0, 0), (0.25f, 0), (Beat - 0.1f, 0.5f), (Beat, 0)) });
        trap.inactiveTrapObject!.Shockwave(Tints.Gold.Faint(0.6f), radius: 3.2f, seconds: 0.7f).Period = Beat;
        trap.inactiveTrapObject!.Puffs(Tints.Dust, 6, size: 0.5f, speed: 4, seconds: 0.7f)
            .Up(88, 0.1f)
            .With(dust => (dust.Loops, dust.Duration) = (true, Beat));
        return trap.Object;
    }

    /// <summary>It never fires: it only listens until its time is up.</summary>
    [Template("ListenerTrap")]
    private static SceneObject Listener()
    {
        SniperTrap trap = Waiting("Ear trumpet", new SniperTrap(), Tints.Sky, beaconHeight: 0.8f, Tripod);
        NeverFires(trap);
        trap.inactiveTrapObject!.Model("trumpet", mesh => Horn(mesh, "#C9D4EC"), Vector3.UnitY * 0.06f)
            .Object.Add(new Flourish { Spin = Vector3.UnitY * 70 });
        Particles blink = trap.Object.Ring(Tints.Sky, 3, 0.4f, seconds: 0.8f).At(Vector3.UnitY * 0.8f).Streaming(2.5f);
        // Starts switched off, and is handed to the detector below as its blinkEffect.
        blink.EmissionEnabled = false;
        // The detector shares the trap's own trigger instead of bringing another, so both cover
        // the same ground.
        trap.Object.Add(
            new SoundDetector
            {
                areaTrigger = trap.areaTrigger,
                blinkEffect = blink,
                clampedEffect = true,
            }
        );
        return trap.Object;
    }

    /// <summary>Its sphere has the size of the effect, and serves whoever is inside for as long as the trap stands.</summary>
    private static void NeverFires(SniperTrap trap)
    {
        // With the effect on the trigger itself and no listener, the trap is not told when
        // somebody enters. The limit of -1 replaces the 1 that Waiting set, which would have
        // allowed a single use.
        trap.areaTrigger.areaEffect = trap.areaEffect;
        trap.areaTrigger.listener = null;
        trap.areaTrigger.triggerLimit = -1;
    }

    private static void Hazard(MeshBuilder mesh, float radius, float height)
    {
        // Must be even: the colours alternate by index, and with an odd number the last stripe
        // would meet the first in the same colour.
        const int Stripes = 16;
        for (int i = 0; i < Stripes; i++)
        {
            // The 360f keeps the division in floating point. Stripe 1 runs from 22.5 to 45
            // degrees; whole numbers would cut that to 22 and make the stripes uneven. The band
            // stands 0.015 proud of the given radius, so callers pass the radius of the wall
            // itself.
            mesh.Paint(i % 2 == 0 ? Yellow : Ink, 0.5f)
                .LatheArc(
                    Vector3.UnitY * height,
                    2,
                    360f * i / Stripes,
                    360f * (i + 1) / Stripes,
                    (radius, -0.045f),
                    (radius + 0.015f, -0.035f),
                    (radius + 0.015f, 0.035f),
                    (radius, 0.045f)
                );
        }
    }

    public static void Horn(MeshBuilder mesh, string metal)
    {
        // The neck ends at the very point where the bell's frame begins, so the two must be moved
        // together. The neck starts at 0.28, the height of the gramophone's box; Listener raises
        // the whole horn by 0.06 to suit its tripod.
        mesh.Paint(metal, 0.95f).Tube([new(0, 0.28f, -0.22f), new(0, 0.48f, -0.27f), new(0, 0.62f, -0.17f)], 0.04f);
        using MeshBuilder.Frame bell = mesh.At(new(0, 0.62f, -0.17f), pitch: 55);
        mesh.Lathe(Vector3.Zero, 20, (0.04f, 0), (0.08f, 0.2f), (0.18f, 0.36f), (0.35f, 0.46f), (0.34f, 0.485f));
        // The red lining starts at the lip where the metal profile ended and runs back to the axis
        // at 0.2, so nobody looks through the open mouth into the back of the bell.
        mesh.Paint(Red, 0.6f).Lathe(Vector3.Zero, 20, (0.34f, 0.485f), (0.15f, 0.38f), (0, 0.2f));
    }

    /// <summary>What stays on the ground while the effect lasts.</summary>
    private static SceneObject Leave(SniperTrap trap)
    {
        (trap.activeTrapObject, trap.trapObjectDelay) = (trap.Object.Hidden("Left"), 0);
        // The field holds the hidden object, while callers build on what Popping returns. Another
        // call for the same trap would replace the first object in the field.
        return trap.activeTrapObject.Popping();
    }

    /// <summary>
    /// Builds a trap that passes its trigger on as a message to a bomb. It goes to Waiting directly
    /// and so, unlike those from Charged, gets no TrapCharge.
    /// </summary>
    private static SceneObject Sticky(string name, Action<MeshBuilder> bomb)
    {
        var trap = new SniperTrap { instigatorMessage = nameof(BombDetonator.OnBombTrapTrigger) };
        // The result can be dropped, because Waiting fills in and returns the very trap it is
        // given.
        Waiting(name, trap, Tints.Danger, beaconHeight: 0.6f, mesh =>
        {
            mesh.Paint(Navy, 0.6f).Drum(Vector3.Zero, 0.42f, 0.1f);
            Hazard(mesh, 0.42f, 0.05f);
            // A spring: 24 steps of 45 degrees make three full turns, climbing from 0.1 to about
            // 0.29.
            mesh.Paint(Steel, 0.9f)
                .Tube([.. Enumerable.Range(0, 25).Select(i => Rotations.Yaw(i * 45) * new Vector3(0, 0.1f + i * 0.008f, 0.13f))], 0.018f);
            using MeshBuilder.Frame sprung = mesh.At(Vector3.UnitY * 0.52f, yaw: 180);
            // Drawn inside the raised frame, so the bomb's own origin comes to lie at 0.52, above
            // the spring, and its front is turned about.
            bomb(mesh);
        });

        // The row's radii are those of the bomb's blast, later and elsewhere.
        trap.radiusFX!.SetParent(trap.inactiveTrapObject);
        // The ring is sized by hand here, and must be before the next line clears the field. Under
        // the waiting object it also vanishes together with it. Height stays at 1, so the ring
        // grows only sideways.
        trap.radiusFX.LocalScale = new Vector3(trap.triggerRadius, 1, trap.triggerRadius);
        (trap.areaEffect, trap.radiusFX) = (null, null);
        trap.Object.Add<TimeBombTrap>();
        trap.activeTrapEffect!.Sounds("trap");
        trap.activeTrapEffect!.Shockwave(Tints.Danger, radius: 2.2f);
        trap.activeTrapEffect!.Glitter(Tints.Danger, 10, size: 0.6f, speed: 6).Up(50, 0.4f);
        return trap.Object;
    }

    /// <summary>
    /// The skeleton plus what the ordinary traps share. The sound sits on the hidden firing object,
    /// beside the effects that the templates add there.
    /// </summary>
    private static SniperTrap Charged(string name, string firingSound, Tint beacon, float beaconHeight, Action<MeshBuilder> build)
    {
        SniperTrap trap = Waiting(name, new SniperTrap(), beacon, beaconHeight, build);
        trap.Object.Add(new TrapCharge { trap = trap });
        trap.activeTrapEffect!.Sounds(firingSound);
        return trap;
    }

    /// <summary>
    /// Takes the trap from the caller, so that Thumper can pass a derived type and Sticky one with
    /// its message already set. What it assigns here overwrites whatever the caller put in the same
    /// fields.
    /// </summary>
    private static SniperTrap Waiting(string name, SniperTrap trap, Tint beacon, float beaconHeight, Action<MeshBuilder> build)
    {
        const float UsualReach = 2;
        var root = new SceneObject(name);
        trap.areaEffect = root.Add<AreaEffect>();
        // The trap is the sensor's listener, and a limit of 1 lets it be set off once. NeverFires
        // undoes both.
        trap.areaTrigger = root.Sensor(UsualReach, trap, limit: 1);
        root.Add(trap);
        trap.inactiveTrapObject = root.Popping("Waiting");
        trap.inactiveTrapObject.Sounds("bomb-bounce");
        trap.inactiveTrapObject.Beacon(beacon, Vector3.UnitY * beaconHeight, radius: 0.55f);
        // Lists the main model alone; the boot and the trumpet, added later to the same object,
        // are not among the renderables.
        trap.renderables = [trap.inactiveTrapObject.Model(name, build)];
        trap.activeTrapEffect = root.Hidden("Firing");
        trap.radiusFX = root.AddChild("Reach");
        trap.radiusFX.Halo(beacon.Faint(0.5f), width: 0.1f);
        // The outline has the danger colour whatever the beacon's tint, so a gold or violet trap
        // is outlined like a mine.
        trap._outlineColour = Tints.Danger.Light;
        (trap.defuseFxTemplate, trap.removeFxTemplate) = (Effect("Defused"), Effect("SmokePuff"));
        return trap;
    }
}
