/*
 * Builds the balloon gadgets and the practice target. Each passes its gadget, tint and mesh to
 * Tethered, which makes the shared parts: a root with the wireless and a kinematic body, a
 * floating balloon held to it by a spring, and a hidden burst. Tethered also fills in the gadget's
 * references and common numbers, so whatever a single gadget has different in those is set after
 * it returns.
 */
using Content.Effects;
using static Content.Gadgets.GadgetKit;
using static Content.Gadgets.Paints;

namespace Content.Gadgets;

/// <summary>Balloons on a string, tied to a little wireless on the ground.</summary>
internal static class Balloons
{
    /// <summary>
    /// Equals the widest point of Envelope's profile; change both together, or the collider no
    /// longer fits the balloon.
    /// </summary>
    private const float Radius = 0.7f;
    private const float StringLength = 2.9f;
    private const int Health = 30;

    public static void Heckler(MeshBuilder mesh)
    {
        Envelope(mesh, Purple, "#C9A6FF");
        // The face is made twice, front and back, and the frame of each turn ends with its pass
        // through the loop.
        foreach (float yaw in (float[])[0, 180])
        {
            using MeshBuilder.Frame face = mesh.At(Vector3.Zero, yaw);
            foreach (float side in (float[])[-1, 1])
            {
                mesh.Paint(Ink)
                    .Tube([new(side * 0.12f, 0.2f, 0.67f), new(side * 0.24f, 0.13f, 0.66f), new(side * 0.36f, 0.2f, 0.58f)], 0.03f);
            }

            mesh.Ball(new(0, -0.2f, 0.66f), new Vector3(0.13f, 0.08f, 0.04f));
            mesh.Paint(Cream, emission: 0.3f).Tube([new(0, -0.42f, 0.68f), new(0, -0.04f, 0.78f)], 0.05f);
            mesh.Ball(new(0.05f, -0.45f, 0.62f), 0.13f);
        }
    }

    [Template("JammerBalloon")]
    private static SceneObject ClockStopper() => Tethered("Clock stopper", new Jammer(), Tints.Mint, mesh =>
        {
            Envelope(mesh, Teal, "#7DF0D2");
            mesh.Dial(new(0, 0, 0.6f), 0.42f);
            mesh.Dial(new(0, 0, -0.6f), 0.42f, yaw: 180);
        });

    /// <summary>A bull's eye that takes any number of hits and never floats away.</summary>
    public static SceneObject PracticeTarget()
    {
        var target = new SoundJammer { timeToRelease = float.PositiveInfinity };
        SceneObject root = Tethered("Practice target", target, Tints.Gold, mesh =>
        {
            Envelope(mesh, "#F2553D", Cream);
            foreach (float yaw in (float[])[0, 180])
            {
                using MeshBuilder.Frame face = mesh.At(Vector3.Zero, yaw);
                foreach (int ring in (int[])[0, 1, 2, 3])
                {
                    // Four discs, of radius 0.46, 0.34, 0.22 and 0.1, each 0.035 further out than
                    // the one before, so that the smaller ones are not buried in the larger.
                    mesh.Paint(ring % 2 == 0 ? Cream : "#F2553D", emission: 0.3f)
                        .Ball(new(0, 0, 0.6f + ring * 0.035f), new Vector3(new Vector2(0.46f - ring * 0.12f), 0.08f));
                }
            }
        });
        // Only after Tethered, which writes its own health of 30 and damage scale of 0.15 and
        // would overwrite these.
        target.health = short.MaxValue;
        target.maxHealth = short.MaxValue;
        target.damageScale = 0.05f;
        return root;
    }

    [Template("LureBalloon")]
    private static SceneObject Lure() => Tethered("Lure balloon", new Decoy(), Tints.Violet, Heckler);

    private static void Envelope(MeshBuilder mesh, string colour, string stripe)
    {
        // Even, so that the two colours still alternate where the last gore meets the first. Each
        // spans 30 degrees.
        const int Gores = 12;
        for (int i = 0; i < Gores; i++)
        {
            mesh.Paint(i % 2 == 0 ? colour : stripe, 0.85f, emission: 0.22f)
                .LatheArc(
                    Vector3.Zero,
                    3,
                    360f * i / Gores,
                    360f * (i + 1) / Gores,
                    (0.05f, -0.88f),
                    (0.3f, -0.68f),
                    (0.56f, -0.38f),
                    (0.7f, 0),
                    (0.65f, 0.3f),
                    (0.48f, 0.56f),
                    (0.25f, 0.7f),
                    (0, 0.74f)
                );
        }
        // The knot, whose lower end at -1 is where the spring is anchored.
        mesh.Paint(colour).Lathe(Vector3.Zero, 10, (0, -1), (0.11f, -1), (0.04f, -0.87f));
    }

    private static SceneObject Tethered(string name, PopupGadget gadget, Tint tint, Action<MeshBuilder> build)
    {
        var root = new SceneObject(name);
        root.Add<RoomView>();
        root.Add(gadget);
        root.Popping().Model("wireless", Wireless).Object.Sounds("jammer");
        root.Sounds("inflate");

        // It starts above the head of the thief who lets it go.
        SceneObject balloon = root.AddChild("Balloon", Vector3.UnitY * 2.3f);
        balloon.Layer = Layers.Pawn;
        gadget.balloon = balloon.Add(new MeshRenderer { Mesh = MeshBuilder.Mesh(name, build) });
        balloon.Add(new SphereCollider { Radius = Radius });
        balloon.Add(new Collidable { parentEffector = gadget });
        balloon.Add(
            new Body
            {
                UsesGravity = false,
                ConstantForce = Vector3.UnitY * 7,
                Drag = 1.6f,
                AngularDrag = 4,
            }
        );
        // The balloon starts with its knot at 1.3, one metre above the spring's lower end at 0.3.
        // With 2.9 of string its middle can rise to about 4.2 before the spring pulls it back. The
        // constant force does the lifting, since gravity is off.
        gadget.springJoint = balloon.Add(
            new SpringJoint
            {
                Connected = root.Add(new Body { IsKinematic = true }),
                Anchor = -Vector3.UnitY,
                ConnectedAnchor = Vector3.UnitY * 0.3f,
                MaxDistance = StringLength,
                Spring = 30,
                Damper = 1.5f,
            }
        );
        gadget.line = root.Add(
            new LineRenderer
            {
                Luminous = false,
                Width = 0.025f,
                Colour = Colour.Hex(Cream),
            }
        );
        balloon.Ring(tint.Faint(0.6f), 1.6f, 4.2f, seconds: 1).Streaming(1.2f);

        SceneObject burst = balloon.Hidden("Burst");
        burst.Sounds("decoy-pop");
        burst.Flash(tint, radius: 2);
        gadget.explodeParticles = burst.Add(new Particles());
        // Sends the bits all round instead of within the cone of 70 that Bits sets. The
        // longest-lived last 0.6 seconds, the same as explodeDespawnDelay below; change them
        // together.
        burst.Bits(tint, 26, size: 0.26f, speed: 9, seconds: 0.6f).Cone = 180;

        balloon.Add(new Targetable { aiTarget = true, looping = true });
        gadget.replicated = balloon;
        gadget.balloonAITarget = balloon;
        gadget.replicatePhysics = true;
        gadget.health = Health;
        gadget.maxHealth = Health;
        gadget.useHitPrediction = false;
        gadget.damageScale = 0.15f;
        gadget.explodeDespawnDelay = 0.6f;
        gadget.maxDriftHeight = 45;
        return root;
    }

    private static void Wireless(MeshBuilder mesh)
    {
        mesh.Paint("#5264B8", 0.5f).Box(new(0, 0.16f, 0), new(0.5f, 0.32f, 0.24f), 0.04f);
        for (int bar = 0; bar < 5; bar++)
        {
            // The remainder makes the bars uneven: 0, 3, 2, 1 and 0 steps of 0.04 on top of 0.06.
            // At 0.25 deep they stick out of the box of 0.24 in front and behind.
            mesh.Paint("#7DF0D2", emission: 1, halo: 0.12f)
                .Box(new(-0.18f + bar * 0.05f, 0.16f, 0), new(0.03f, 0.06f + 0.04f * (bar * 7 % 4), 0.25f), 0.004f);
        }

        mesh.Paint(Brass, 0.95f).Tube([new(0.15f, 0.16f, -0.15f), new(0.15f, 0.16f, 0.15f)], 0.055f);
    }
}
