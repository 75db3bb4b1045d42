/*
 * Makes the vault door either as a moving object or as still scenery, from the same drawing
 * methods. Build hangs the moving parts under a hinge and a leaf, then adds the door, its lock,
 * their sounds and two state machines, whose clips find the parts by the names given here. Each
 * part's mesh is made later, by a deferred call to its drawing method. Shut draws the same parts
 * straight into a caller's builder, with the frame that Build leaves out. Depths in the drawing
 * methods are measured from the leaf, not from the root.
 */
using Content.Effects;
using FE;
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Screens;

/// <summary>The great round door: its dial spins, its wheel turns, its bolts draw back and it swings out. Shapes face +z.</summary>
internal static class HallDoor
{
    public const float Radius = 1.9f;

    private const float R = Radius;
    /// <summary>
    /// The hinge axis stands at x = 1.9 * 1.2 = 2.28, clear of the plate's edge at 1.881, so the
    /// door swings about a line outside its own disc.
    /// </summary>
    private const float HingeReach = R * 1.2f;
    private const float Proud = 0.45f;
    private const string DarkSteel = "#2C3B50";
    private const string BrightSteel = "#A9BAC8";
    private const string WheelBrass = "#E9B24E";

    /// <summary>About the middle of the doorway, seen from -z.</summary>
    public static SceneObject Build()
    {
        var root = new SceneObject("Vault door") { LocalRotation = Rotations.Yaw(180) };
        root.Add(new BoxCollider { Size = new(2 * R, 2 * R, 1) });
        // The leaf's offset undoes the hinge's, so at rest its middle is at (0, 0, 0.16) in the
        // root, while turning Hinge carries it about x = 2.28. Change one offset alone and the
        // closed door no longer sits in its doorway.
        SceneObject leaf = root.AddChild("Hinge", new Vector3(HingeReach, 0, Proud))
            .AddChild("Leaf", new Vector3(-HingeReach, 0, 0.16f - Proud));
        Part(leaf, "Plate", Plate);
        Part(leaf, "Bolts", Bolts);
        Part(leaf, "Wheel", Wheel);
        Signal(leaf, "Locked", RedGlow);
        // Free starts hidden and Locked shown; the unlock clip swaps the two.
        Signal(leaf, "Free", TealGlow).Hidden();

        // The burst hangs from the root, not the leaf, so it stays in the doorway as the door
        // swings away.
        SceneObject burst = root.AddChild("Burst", new Vector3(-0.6f, 0, 0.3f));
        Particles glitter = burst.Glitter(Tints.Gold, 70, 0.22f, 5, 1.6f);
        glitter.PlayOnEnable = false;
        glitter.Cone = 55;
        glitter.Volume = new(1.1f, 1.5f, 0.1f);
        VaultDoor door = root.Add(
            new VaultDoor
            {
                _vfx = glitter,
                _spot = Sound(root, "vault-open"),
                _sfx = Sound(root, "vault-wheel"),
            }
        );
        root.Add(new Animator { Machine = DoorMotion() });

        // The dial hangs on the leaf and swings with it. Its lock takes the door as a field, so
        // the door has to be made first.
        SceneObject dial = Part(leaf, "Dial", Dial);
        // A radius of 0.76 reaches well past the drawn rim at 0.456, so a hit need not land on the
        // dial itself.
        dial.Add(new SphereCollider { Radius = R * 0.4f });
        dial.Add(new VaultLock { _door = door, _spot = Sound(dial, "dial-spin") });
        dial.Add(new Animator { Machine = DialMotion() });
        return root;
    }

    /// <summary>The same door as scenery, for one that never opens.</summary>
    public static void Shut(MeshBuilder m)
    {
        Frame(m);
        Plate(m);
        Bolts(m);
        Wheel(m);
        Dial(m);
        Lights(m, TealGlow);
    }

    public static void Frame(MeshBuilder m)
    {
        // Each pair is a radius and a depth. The opening at 1.9 leaves 0.019 around the plate,
        // whose edge is at 1.881.
        m.Coat(DarkSteel, 0.6f)
            .Disc(default, 128, (R * 1.3f, -0.4f), (R * 1.3f, 0.1f), (R * 1.27f, 0.15f), (R * 1.06f, 0.17f), (R, 0.13f), (R, 0));
        m.Coat(Brass, 0.95f).Disc(default, 128, (R * 1.255f, 0.15f), (R * 1.22f, 0.22f), (R * 1.185f, 0.15f));
        m.Coat(PaleSteel, 0.9f);
        foreach (float turn in Around(24, 7.5f))
            m.Disc(OnCircle(turn, R * 1.12f).WithZ(0.16f), 14, (0.055f, 0), (0.04f, 0.045f), (0, 0.06f));
        foreach (int end in Sides)
        {
            m.Coat(Steel, 0.7f).Box(new(HingeReach + 0.22f, end * 0.8f, 0.1f), new(0.6f, 0.56f, 0.3f), 0.04f);
            // The rod stands on the hinge axis. Build sets the leaf 0.29 behind the hinge, and
            // Proud - 0.16 is that same 0.29, so the 0.16 here must match the one in Build.
            m.Coat(BrightSteel, 0.9f)
                .Rod(new(HingeReach, end * 0.8f - 0.36f, Proud - 0.16f), new(HingeReach, end * 0.8f + 0.36f, Proud - 0.16f), 0.13f, 20);
        }
    }

    private static SceneObject Part(SceneObject leaf, string name, Action<MeshBuilder> build)
    {
        // It fills the picture, so no quality gets less than all of it.
        var bounds = new Bounds(new(-R, -R, -0.5f), new(HingeReach + 0.2f, R, 0.8f));
        // The bounds are given by hand because the mesh does not exist yet. Grown by 0.3 they
        // reach 2.2 from the middle, enough for the bolts, whose tips are at 2.09.
        var mesh = Mesh.Deferred(name, bounds.Grown(0.3f), () => MeshBuilder.Run(Detail.Full, build).Finish());
        return leaf.AddChild(name).Add(new MeshRenderer { Mesh = mesh }).Object;
    }

    private static SceneObject Signal(SceneObject leaf, string name, Colour colour)
    {
        SceneObject signal = Part(leaf, name, m => Lights(m, colour));
        signal.AddChild("Glow", new Vector3(0, R * 0.75f, 0.3f)).Add(new Glow { Radius = 0.55f, Colour = colour.WithAlpha(0.4f) });
        return signal;
    }

    private static UISpotEffectOnCue Sound(SceneObject part, string name) => part.AddChild(name).AddCue(name);

    private static void Plate(MeshBuilder m)
    {
        // Each ring of the face starts at the radius and depth where its neighbour ends, such as
        // (R * 0.99, 0.02) and (R * 0.66, 0.17). Move such a pair in both places, or a gap opens.
        m.Coat(PaleSteel, 0.8f)
            .Disc(default, 64, (0, -0.36f), (R * 0.93f, -0.36f), (R * 0.93f, -0.18f), (R * 0.99f, -0.16f), (R * 0.99f, 0.02f));
        m.Coat(Steel, 0.72f)
            .Disc(
                default,
                64,
                (R * 0.99f, 0.02f),
                (R * 0.99f, 0.16f),
                (R * 0.965f, 0.2f),
                (R * 0.87f, 0.21f),
                (R * 0.85f, 0.17f),
                (R * 0.66f, 0.17f)
            );
        m.Coat("#34495E", 0.7f).Disc(default, 48, (R * 0.66f, 0.17f), (R * 0.64f, 0.24f), (R * 0.52f, 0.25f), (R * 0.26f, 0.21f));
        m.Coat(Brass, 0.95f).Disc(default, 64, (R * 0.87f, 0.2f), (R * 0.85f, 0.25f), (R * 0.83f, 0.17f));
        m.Disc(default, 48, (R * 0.675f, 0.17f), (R * 0.655f, 0.27f), (R * 0.635f, 0.24f));
        m.Coat("#6F8DA3", 0.85f).Disc(default, 40, (R * 0.3f, 0.21f), (R * 0.28f, 0.4f), (0, 0.4f));
        foreach (float turn in Around(10))
        {
            using MeshBuilder.Frame spoke = m.At(new(0, 0, 0.27f), roll: turn);
            // These blocks share their ten turns and the depth of 0.27 with Bolts, so that a rod
            // runs through each of them.
            m.Coat(DarkSteel, 0.6f).Box(new(R * 0.76f, 0, -0.02f), new(0.2f, 0.27f, 0.2f), 0.025f);
        }
        // The straps run from x = 1.48 to 2.28 and so end on the hinge axis. Their height of 0.8
        // is that of the hinges in Frame.
        foreach (int end in Sides)
            m.Coat(Steel, 0.75f).Box(new(HingeReach - 0.4f, end * 0.8f, 0.26f), new(0.8f, 0.3f, 0.14f), 0.04f);
        m.Coat(DarkSteel, 0.6f).Box(new(0, R * 0.75f, 0.2f), new(0.62f, 0.2f, 0.08f), 0.03f);
        // The pointer belongs to the plate and stays put while the dial turns. Its tip is at
        // 0.5225 - 0.07 = 0.4525, just over the dial's rim at 0.456.
        m.Coat("#E8485A", 0.6f).Prism(new(0, R * 0.275f, 0.46f), [new(-0.06f, 0.06f), new(0, -0.07f), new(0.06f, 0.06f)], 0.12f, 0.01f);
    }

    private static void Lights(MeshBuilder m, Colour colour)
    {
        foreach (float x in Row(3, -0.19f, 0.19f))
            m.Shine(colour, 0.2f).Ball(new(x, R * 0.75f, 0.24f), 0.058f, 10);
    }

    private static void Bolts(MeshBuilder m)
    {
        foreach (float turn in Around(10))
        {
            using MeshBuilder.Frame spoke = m.At(new(0, 0, 0.27f), roll: turn);
            m.Coat(BrightSteel, 0.95f).Rod(new(R * 0.36f, 0, 0), new(R * 1.1f, 0, 0), 0.07f, 12);
        }
    }

    private static void Wheel(MeshBuilder m)
    {
        // The trace goes a full 360 degrees and meets its own start, so the tube needs no caps.
        m.Coat(WheelBrass, 0.98f).Tube(Trace(49, t => OnCircle(t * 360, R * 0.44f).WithZ(0.56f)), 0.062f, 10, caps: false);
        foreach (float turn in Around(5, 126))
        {
            m.Rod(OnCircle(turn, R * 0.26f).WithZ(0.36f), OnCircle(turn, R * 0.44f).WithZ(0.56f), 0.05f, 10);
            m.Rod(OnCircle(turn, R * 0.44f).WithZ(0.56f), OnCircle(turn, R * 0.56f).WithZ(0.58f), 0.045f, 10);
            m.Ball(OnCircle(turn, R * 0.58f).WithZ(0.58f), 0.095f, 14);
        }
    }

    private static void Dial(MeshBuilder m)
    {
        const float Rim = R * 0.24f;
        m.Coat(Brass, 0.95f).Disc(default, 40, (Rim, 0.38f), (Rim, 0.47f), (Rim * 0.92f, 0.49f));
        m.Coat("#1A2238", 0.5f).Disc(default, 40, (Rim * 0.92f, 0.48f), (0, 0.48f));
        m.Paint(Cream, 0.2f, emission: 0.5f);
        foreach ((int mark, float turn) in Around(40).Index())
        {
            float length = mark % 5 == 0 ? 0.13f : 0.065f;
            using MeshBuilder.Frame scale = m.At(default, roll: turn);
            // Long and short marks end at the same radius, Rim * 0.87, because half the length is
            // taken off the middle. The depth of 0.485 keeps them above the face at 0.48 and below
            // the lip at 0.49.
            m.Pane(new(Rim * 0.87f - length / 2, 0, 0.485f), length, mark % 5 == 0 ? 0.024f : 0.013f);
        }
        m.Coat(BrightSteel, 0.95f).Disc(default, 24, (Rim * 0.48f, 0.48f), (Rim * 0.42f, 0.64f), (Rim * 0.3f, 0.67f));
        m.Coat(Brass, 0.95f).Disc(default, 24, (Rim * 0.3f, 0.67f), (0, 0.7f));
        foreach (float turn in Around(12))
            m.Coat(PaleSteel, 0.9f).Rod(OnCircle(turn, Rim * 0.48f).WithZ(0.49f), OnCircle(turn, Rim * 0.42f).WithZ(0.63f), 0.018f);
    }

    private static StateMachine DialMotion()
    {
        // The empty name means the dial itself. It comes to rest at 135 degrees, which is 15 marks
        // of 9 degrees or three long ones, so the scale looks as it did at the start.
        PropertyClip spin = new PropertyClip("spin", 0.6f).Move(
            "",
            Property.Roll,
            Ease.InOutSine,
            (0, 0),
            (0.25f, 200),
            (0.45f, 70),
            (0.6f, 135)
        );
        StateMachine machine = new StateMachine("Dial").Bool(VaultLock.SpinParam);
        machine.Base.Add("idle").To(machine.Base.Add("spin", spin)).When(VaultLock.SpinParam);
        return machine;
    }

    /// <summary>Timed to the sound of the opening: three knocks of the bolts, then the groan.</summary>
    private static StateMachine DoorMotion()
    {
        // Scaling x and y pulls the bolts towards the middle of the leaf, and z stays at 1 to keep
        // their depth. At 0.85 the tips come in from 2.09 to 1.78, inside the opening of 1.9.
        static Vector3 Drawn(float share) => new(share, share, 1);

        // The wheel has five handles 72 degrees apart, so a turn of 144 ends on the look it began
        // with. The signals swap within a hundredth of a second, as good as at once.
        AnimClip unlock = new PropertyClip("unlock", 0.65f)
            .Move("Wheel", Property.Roll, 0, 144, Ease.InOutCubic)
            .Move("Locked", Property.Active, Ease.Linear, (0.24f, 1), (0.25f, 0))
            .Move("Free", Property.Active, Ease.Linear, (0.24f, 0), (0.25f, 1))
            .Calls(0.1f, nameof(VaultDoor.OnDoorOpenSFX))
            .Calls(0.65f, nameof(VaultDoor.OnDoorUnlockedEvent));
        // The bolts are home at 0.43 and the hinge starts at 0.5, so they are clear of the frame
        // before the leaf moves. OnDoorOpenedEvent comes at 1.35, while the door is still swinging
        // until 1.9.
        AnimClip open = new PropertyClip("open", 2)
            .Move("Bolts", Property.Scale, Ease.InCubic, (0, Drawn(1)), (0.09f, Drawn(0.95f)), (0.26f, Drawn(0.9f)), (0.43f, Drawn(0.85f)))
            .Move("Hinge", Property.Angles, Ease.InOutSine, (0.5f, Vector3.Zero), (1.9f, new Vector3(0, 100, 0)))
            .Calls(0.85f, nameof(VaultDoor.OnDoorOpenVFX))
            .Calls(1.35f, nameof(VaultDoor.OnDoorOpenedEvent));

        StateMachine machine = new StateMachine("Vault door").Bools(VaultDoor.UnlockParam, VaultDoor.OpenParam);
        MachineState closed = machine.Base.Add("closed");
        MachineState unlocking = machine.Base.Add("unlock", unlock);
        // The open state is reached only by way of unlock, and no transition leads back to closed.
        closed.To(unlocking).When(VaultDoor.UnlockParam);
        unlocking.To(machine.Base.Add("open", open)).When(VaultDoor.OpenParam);
        return machine;
    }
}
