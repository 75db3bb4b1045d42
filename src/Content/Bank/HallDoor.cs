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
    private const float HingeReach = R * 1.2f;
    private const float Proud = .45f;
    private const string DarkSteel = "#2C3B50";
    private const string BrightSteel = "#A9BAC8";
    private const string WheelBrass = "#E9B24E";

    /// <summary>About the middle of the doorway, seen from -z.</summary>
    public static SceneObject Build()
    {
        var root = new SceneObject("Vault door") { LocalRotation = Rotations.Yaw(180) };
        root.Add(new BoxCollider { Size = new(2 * R, 2 * R, 1) });
        SceneObject leaf = root.AddChild("Hinge", new Vector3(HingeReach, 0, Proud))
            .AddChild("Leaf", new Vector3(-HingeReach, 0, .16f - Proud));
        Part(leaf, "Plate", Plate);
        Part(leaf, "Bolts", Bolts);
        Part(leaf, "Wheel", Wheel);
        Signal(leaf, "Locked", RedGlow);
        Signal(leaf, "Free", TealGlow).Hidden();

        SceneObject burst = root.AddChild("Burst", new Vector3(-.6f, 0, .3f));
        Particles glitter = burst.Glitter(Tints.Gold, 70, .22f, 5, 1.6f);
        glitter.PlayOnEnable = false;
        glitter.Cone = 55;
        glitter.Volume = new(1.1f, 1.5f, .1f);
        VaultDoor door = root.Add(
            new VaultDoor
            {
                _vfx = glitter,
                _spot = Sound(root, "vault-open"),
                _sfx = Sound(root, "vault-wheel"),
            }
        );
        root.Add(new Animator { Machine = DoorMotion() });

        SceneObject dial = Part(leaf, "Dial", Dial);
        dial.Add(new SphereCollider { Radius = R * .4f });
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
        m.Coat(DarkSteel, .6f)
            .Disc(default, 128, (R * 1.3f, -.4f), (R * 1.3f, .1f), (R * 1.27f, .15f), (R * 1.06f, .17f), (R, .13f), (R, 0));
        m.Coat(Brass, .95f).Disc(default, 128, (R * 1.255f, .15f), (R * 1.22f, .22f), (R * 1.185f, .15f));
        m.Coat(PaleSteel, .9f);
        foreach (float turn in Around(24, 7.5f))
            m.Disc(OnCircle(turn, R * 1.12f).WithZ(.16f), 14, (.055f, 0), (.04f, .045f), (0, .06f));
        foreach (int end in Sides)
        {
            m.Coat(Steel, .7f).Box(new(HingeReach + .22f, end * .8f, .1f), new(.6f, .56f, .3f), .04f);
            m.Coat(BrightSteel, .9f)
                .Rod(new(HingeReach, end * .8f - .36f, Proud - .16f), new(HingeReach, end * .8f + .36f, Proud - .16f), .13f, 20);
        }
    }

    private static SceneObject Part(SceneObject leaf, string name, Action<MeshBuilder> build)
    {
        // It fills the picture, so no quality gets less than all of it.
        var bounds = new Bounds(new(-R, -R, -.5f), new(HingeReach + .2f, R, .8f));
        Mesh mesh = Mesh.Deferred(name, bounds.Grown(.3f), () => MeshBuilder.Run(Detail.Full, build).Finish());
        return leaf.AddChild(name).Add(new MeshRenderer { Mesh = mesh }).Object;
    }

    private static SceneObject Signal(SceneObject leaf, string name, Colour colour)
    {
        SceneObject signal = Part(leaf, name, m => Lights(m, colour));
        signal.AddChild("Glow", new Vector3(0, R * .75f, .3f)).Add(new Glow { Radius = .55f, Colour = colour.WithAlpha(.4f) });
        return signal;
    }

    private static UISpotEffectOnCue Sound(SceneObject part, string name) => part.AddChild(name).AddCue(name);

    private static void Plate(MeshBuilder m)
    {
        m.Coat(PaleSteel, .8f).Disc(default, 64, (0, -.36f), (R * .93f, -.36f), (R * .93f, -.18f), (R * .99f, -.16f), (R * .99f, .02f));
        m.Coat(Steel, .72f)
            .Disc(default, 64, (R * .99f, .02f), (R * .99f, .16f), (R * .965f, .2f), (R * .87f, .21f), (R * .85f, .17f), (R * .66f, .17f));
        m.Coat("#34495E", .7f).Disc(default, 48, (R * .66f, .17f), (R * .64f, .24f), (R * .52f, .25f), (R * .26f, .21f));
        m.Coat(Brass, .95f).Disc(default, 64, (R * .87f, .2f), (R * .85f, .25f), (R * .83f, .17f));
        m.Disc(default, 48, (R * .675f, .17f), (R * .655f, .27f), (R * .635f, .24f));
        m.Coat("#6F8DA3", .85f).Disc(default, 40, (R * .3f, .21f), (R * .28f, .4f), (0, .4f));
        foreach (float turn in Around(10))
        {
            using var spoke = m.At(new(0, 0, .27f), roll: turn);
            m.Coat(DarkSteel, .6f).Box(new(R * .76f, 0, -.02f), new(.2f, .27f, .2f), .025f);
        }
        foreach (int end in Sides)
            m.Coat(Steel, .75f).Box(new(HingeReach - .4f, end * .8f, .26f), new(.8f, .3f, .14f), .04f);
        m.Coat(DarkSteel, .6f).Box(new(0, R * .75f, .2f), new(.62f, .2f, .08f), .03f);
        m.Coat("#E8485A", .6f).Prism(new(0, R * .275f, .46f), [new(-.06f, .06f), new(0, -.07f), new(.06f, .06f)], .12f, .01f);
    }

    private static void Lights(MeshBuilder m, Colour colour)
    {
        foreach (float x in Row(3, -.19f, .19f))
            m.Shine(colour, .2f).Ball(new(x, R * .75f, .24f), .058f, 10);
    }

    private static void Bolts(MeshBuilder m)
    {
        foreach (float turn in Around(10))
        {
            using var spoke = m.At(new(0, 0, .27f), roll: turn);
            m.Coat(BrightSteel, .95f).Rod(new(R * .36f, 0, 0), new(R * 1.1f, 0, 0), .07f, 12);
        }
    }

    private static void Wheel(MeshBuilder m)
    {
        m.Coat(WheelBrass, .98f).Tube(Trace(49, t => OnCircle(t * 360, R * .44f).WithZ(.56f)), .062f, 10, caps: false);
        foreach (float turn in Around(5, 126))
        {
            m.Rod(OnCircle(turn, R * .26f).WithZ(.36f), OnCircle(turn, R * .44f).WithZ(.56f), .05f, 10);
            m.Rod(OnCircle(turn, R * .44f).WithZ(.56f), OnCircle(turn, R * .56f).WithZ(.58f), .045f, 10);
            m.Ball(OnCircle(turn, R * .58f).WithZ(.58f), .095f, 14);
        }
    }

    private static void Dial(MeshBuilder m)
    {
        const float Rim = R * .24f;
        m.Coat(Brass, .95f).Disc(default, 40, (Rim, .38f), (Rim, .47f), (Rim * .92f, .49f));
        m.Coat("#1A2238", .5f).Disc(default, 40, (Rim * .92f, .48f), (0, .48f));
        m.Paint(Cream, .2f, emission: .5f);
        foreach ((int mark, float turn) in Around(40).Index())
        {
            float length = mark % 5 == 0 ? .13f : .065f;
            using var scale = m.At(default, roll: turn);
            m.Pane(new(Rim * .87f - length / 2, 0, .485f), length, mark % 5 == 0 ? .024f : .013f);
        }
        m.Coat(BrightSteel, .95f).Disc(default, 24, (Rim * .48f, .48f), (Rim * .42f, .64f), (Rim * .3f, .67f));
        m.Coat(Brass, .95f).Disc(default, 24, (Rim * .3f, .67f), (0, .7f));
        foreach (float turn in Around(12))
            m.Coat(PaleSteel, .9f).Rod(OnCircle(turn, Rim * .48f).WithZ(.49f), OnCircle(turn, Rim * .42f).WithZ(.63f), .018f);
    }

    private static StateMachine DialMotion()
    {
        PropertyClip spin = new PropertyClip("spin", .6f).Move(
            "",
            Property.Roll,
            Ease.InOutSine,
            (0, 0),
            (.25f, 200),
            (.45f, 70),
            (.6f, 135)
        );
        StateMachine machine = new StateMachine("Dial").Bool(VaultLock.SpinParam);
        machine.Base.Add("idle").To(machine.Base.Add("spin", spin)).When(VaultLock.SpinParam);
        return machine;
    }

    /// <summary>Timed to the sound of the opening: three knocks of the bolts, then the groan.</summary>
    private static StateMachine DoorMotion()
    {
        static Vector3 Drawn(float share) => new(share, share, 1);

        AnimClip unlock = new PropertyClip("unlock", .65f)
            .Move("Wheel", Property.Roll, 0, 144, Ease.InOutCubic)
            .Move("Locked", Property.Active, Ease.Linear, (.24f, 1), (.25f, 0))
            .Move("Free", Property.Active, Ease.Linear, (.24f, 0), (.25f, 1))
            .Calls(.1f, nameof(VaultDoor.OnDoorOpenSFX))
            .Calls(.65f, nameof(VaultDoor.OnDoorUnlockedEvent));
        AnimClip open = new PropertyClip("open", 2)
            .Move("Bolts", Property.Scale, Ease.InCubic, (0, Drawn(1)), (.09f, Drawn(.95f)), (.26f, Drawn(.9f)), (.43f, Drawn(.85f)))
            .Move("Hinge", Property.Angles, Ease.InOutSine, (.5f, Vector3.Zero), (1.9f, new Vector3(0, 100, 0)))
            .Calls(.85f, nameof(VaultDoor.OnDoorOpenVFX))
            .Calls(1.35f, nameof(VaultDoor.OnDoorOpenedEvent));

        StateMachine machine = new StateMachine("Vault door").Bools(VaultDoor.UnlockParam, VaultDoor.OpenParam);
        MachineState closed = machine.Base.Add("closed");
        MachineState unlocking = machine.Base.Add("unlock", unlock);
        closed.To(unlocking).When(VaultDoor.UnlockParam);
        unlocking.To(machine.Base.Add("open", open)).When(VaultDoor.OpenParam);
        return machine;
    }
}
