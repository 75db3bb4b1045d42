/*
 * Builds scripted set pieces from scene objects and short texts in the game's script language. A
 * script reaches its objects as Link 0, Link 1 and so on, in the order in which they are handed to
 * AddScript, so the texts and those calls must change together. GuardVault joins the door script,
 * an alarm, a gleam and a camera cut round one vault. MotionLight splits its work: the mast goes
 * into the kit at once, while lamp and sensor wait for the plan.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Levels;

/// <summary>The scripted things that more than one level has.</summary>
internal static class Happenings
{
    /// <summary>
    /// Each new notice stops the running timer and starts another, so the light goes out 2 seconds
    /// after the last one. The check of isOn keeps the switch from sounding again meanwhile.
    /// </summary>
    private const string MotionLightScript = """
        isOn: no
        OnAction: {
            If (Not isOn) { isOn: yes  SetActive (Link 0) yes  Cue "switch" }
            StopCoroutine timer
            timer: StartCoroutine { WaitForSeconds 2  SetActive (Link 0) no  isOn: no }
        }
        """;

    /// <summary>Opens the doors while a thief is near, and closes them a little after the last one has gone.</summary>
    public static string DoorScript(int doors, string opening, string closing)
    {
        // Writes one message for each door; for two doors it names Link 0 and Link 1. The doors
        // must therefore come first among the linked objects.
        string Tell(string message) =>
            string.Join("  ", Enumerable.Range(0, doors).Select(door => $"SendMessage (Link {door}) \"{message}\" none"));
        // Two dollar signs let single braces stand for the script's own blocks, and only double
        // ones are filled in. A thief who returns within 2.5 seconds just renews the closer:
        // isOpen is still yes, so no second "Open" is sent.
        return $$"""
            isOpen: no
            OnAction: {
                If (Not isOpen) { isOpen: yes  {{Tell("Open")}}  Cue "{{opening}}" }
                StopCoroutine closer
                closer: StartCoroutine { WaitForSeconds 2.5  isOpen: no  {{Tell("Close")}}  Cue "{{closing}}" }
            }
            """;
    }

    /// <summary>The door rolls aside for a thief; one who takes the place before it sets off the alarm.</summary>
    public static void GuardVault(SceneObject vault, SceneObject door, float radius, CoverPlan cover)
    {
        // Starts inactive, and the script wakes it for 4 seconds. It hangs in the same line as the
        // "Visited" sign but 0.55 lower, so that they do not overlap.
        SceneObject alarm = vault.AddChild(
            new SceneObject("Alarm") { Active = false, LocalPosition = new(0, radius * 1.3f + 0.2f, -0.7f) }
        );
        alarm.AddChild(SetPieces.Make("Beacon", Beacon)).Add(new Clockwork { Period = 1.1f, Pose = Clockwork.Spin });

        // The empty first line puts the alarm on a new line after the door script. While ringing
        // is yes, further arrivals do not lengthen the alarm. The messages to Link 2 are not taken
        // back afterwards, so the vault stays marked as visited.
        const string Alarm = """

            CoverReached: {
                If (Not ringing) {
                    ringing: yes
                    StartCoroutine {
                        SetActive (Link 1) yes
                        SendMessage (Link 2) "ThiefSetOff" none  SendMessage (Link 2) "SniperSetOn" none
                        WaitForSeconds 4
                        SetActive (Link 1) no  ringing: no
                    }
                }
            }
            ringing: no
            """;
        // Link 0 is the door, as DoorScript(1) expects; Link 1 is the alarm and Link 2 the
        // switches that AddGleam returns.
        Scriptable script = vault.AddScript(
            DoorScript(1, "vault-wheel", "vault-bolt") + Alarm,
            ["vault-wheel", "vault-bolt"],
            door,
            alarm,
            AddGleam(vault, radius)
        );
        alarm.Add(new SpotEffect { foley = Foley.Named("alarm") });
        AddCut(vault, cover);
        // One object answers both to thieves within 6, for the door, and to CoverReached, for the
        // alarm; that is why the cover is given the door's script.
        cover.Scripted = script.NoticeThieves(radius: 6).Object;
        cover.Scripted.Add<RoomView>();
    }

    /// <summary>A floodlight that switches itself on over whoever passes beneath.</summary>
    public static void MotionLight(LevelKit kit, Vector3 foot, float height)
    {
        // Call this with no frame open: a frame would move the mast, but not the lamp and sensor,
        // which are placed from the same foot on the plan's root.
        Vector3 head = foot + Up(height);
        kit.Mesh.Coat(Iron, 0.5f).Post(foot, height + 0.3f);
        kit.Mesh.Coat(Chrome, 0.6f).Lathe(head, 12, (0, 0.04f), (0.34f, 0), (0.3f, 0.12f), (0.08f, 0.3f));
        kit.Later(plan =>
        {
            SceneObject light = plan.Root.AddChild(SetPieces.Make("Motion light", m =>
                {
                    m.Shine(Headlamp, 0.4f).Ball(default, 0.16f, 8);
                    m.Lamp(Up(-0.2f), new(10, 6, 2.4f), 8, cone: 0.5f);
                    m.Glow(default, 1.4f, PaleGlow, 0.6f);
                    m.Beam(default, Up(-height), 0.2f, 2.4f, PaleGlow, 0.14f);
                }));
            (light.LocalPosition, light.Active) = (head, false);
            // The sensor lies at the foot, where thieves pass, and not up at the lamp. It starts
            // with an empty text, which the next line replaces by the one that the motion lights
            // share.
            Scriptable sensor = plan.Root.AddChild("Motion sensor", foot).AddScript("", ["switch"], light);
            sensor.NoticeThieves(radius: 3.6f).text = Resources.Load<ScriptText>(nameof(MotionLightScript));
        });
    }

    /// <summary>A sign over a flock: a thief's click sends it up, and the sign comes back when the birds have.</summary>
    public static void Lure(SceneObject flock)
    {
        SceneObject lure = flock.AddChild("Lure");
        SceneObject sign = lure.AddChild("Sign");
        // The same sign is in both lists, so "SetOn" shows it and "SetOff" hides it. This sits on
        // the parent, which stays active and can still be reached while the sign is off.
        lure.Add(new OffOn { ToTurnOn = [sign], ToTurnOff = [sign] });
        // "PlayEffect" is sent by name and must match Flock.PlayEffect. The sign returns after 20
        // seconds, well after the flight of some 8 has ended.
        Scriptable script = lure.AddScript(
            """
            OnAction: {
                SendMessage (Link 0) "PlayEffect" none  SendMessage (Link 1) "SetOff" none  Cue "pigeons"
                StartCoroutine { WaitForSeconds 20  SendMessage (Link 1) "SetOn" none }
            }
            """,
            ["pigeons"],
            flock,
            lure
        );
        script.Object.Add<RoomView>();
        sign.Add<ThiefAttention>();
        sign.Add(
            new ScriptTriggerMarker
            {
                scripted = script,
                eventName = Scriptable.OnAction,
                bobbleOffset = 1.4f,
                icon = Gadgets.TrapMarkers.HandSign(sign, "#BFD4FF"),
            }
        );
    }

    /// <summary>
    /// The box is centred at the height of the plot and 16 tall, so it reaches 8 above the ground
    /// and catches a thief in mid-jump too.
    /// </summary>
    public static void FixedView(LevelPlan plan, Plot plot, LevelView view)
    {
        SceneObject volume = plan.Root.AddChild(
            new SceneObject("World camera") { Layer = Layers.CameraTweaks, LocalPosition = plot.Centre }
        );
        volume.Add(new BoxCollider { IsTrigger = true, Size = new(plot.Width, 16, plot.Depth) });
        volume.Add(
            new WorldCamera
            {
                cameraPosition = view.Position,
                cameraRotation = view.Rotation,
                cameraFOV = view.FieldOfView,
                LEFT_TIME = 1,
            }
        );
    }

    /// <summary>
    /// Registered under the same name by which MotionLight loads it; the two must stay alike.
    /// </summary>
    [Resource(nameof(MotionLightScript))]
    private static ScriptText SharedByMotionLights() => new(MotionLightScript);

    /// <summary>A vault that nobody has been to twinkles from afar; afterwards a red sign tells the sniper so. Answers their switch.</summary>
    private static SceneObject AddGleam(SceneObject vault, float radius)
    {
        SceneObject gleam = vault.AddChild("Gleam", new(radius * 0.5f, radius * 0.6f, -0.7f));
        Particles twinkle = gleam.Add(
            new Particles
            {
                Shape = SpriteShape.Star,
                Loops = true,
                Rate = 1.2f,
                Lifetime = 0.6f,
                Speed = 0,
                Size = 0.35f,
                Spin = (-50, 50),
                FadeIn = 0.4f,
            }
        );
        gleam.Add(new SelfGlimmer { glimmer = twinkle });

        SceneObject sign = vault.AddChild(
            new SceneObject("Visited") { Active = false, LocalPosition = new(0, radius * 1.3f + 0.75f, -0.7f) }
        );
        sign.Add<Heist.Billboard>();
        sign.Add(
            new MeshRenderer
            {
                Mesh = MeshBuilder.Mesh("warning", Warning),
                CastsShadow = false,
                // It is sized for the nest, and hangs where the camera of a thief passes.
                Enabled = GamePlayer.FindLocalPlayer()?.isThief != true,
            }
        );

        // The switches have an object of their own, since the gleam and the sign are themselves
        // turned on and off.
        SceneObject switches = vault.AddChild("Switches");
        switches.Add(new ThiefOnOff { ToTurnOff = [gleam] });
        switches.Add(new SniperOnOff { ToTurnOn = [sign] });
        return switches;
    }

    private static void AddCut(SceneObject vault, CoverPlan cover)
    {
        // The eye stands 3 back from the cover, 35 degrees off its facing and 1.5 up. For a facing
        // of 0 that is 1.72 to the left and 2.46 behind. It looks at a point 0.6 of the way from
        // the thief's body to the vault, so that both are in the picture.
        Vector3 eye = cover.Position - Heading(cover.Facing + 35) * 3 + Up(1.5f);
        SceneObject cut = vault.AddChild("Cut");
        cut.SetPose(eye, Rotations.Look(Vector3.Lerp(cover.Position + Up(0.7f), vault.Position, 0.6f) - eye));
        // Disabled, so that it does not draw over the player's own view before the cut is played.
        cut.Add(new Camera { FieldOfView = 55, Enabled = false });
        SceneObject threshold = vault.AddChild("Threshold");
        threshold.Position = cover.Position;
        threshold.Add(
            new ThiefTrigger { triggerRadius = 0.6f, triggerActions = [threshold.Add(new VaultCut(cut.Add<SnatchGameCamera>()))] }
        );
    }

    private static void Warning(MeshBuilder m)
    {
        // The plate is a triangle 0.68 wide and 0.6 tall. The bar and the dot on it are set 0.03
        // forward, so that they stand out from its face.
        m.Shine(RedGlow, 0.2f).Prism(default, [new(-0.34f, -0.24f), new(0.34f, -0.24f), new(0, 0.36f)], 0.04f, 0.01f);
        m.Shine(Cream, 0).Box(new(0, 0.04f, 0.03f), new(0.06f, 0.24f, 0.02f), 0);
        m.Ball(new(0, -0.15f, 0.03f), 0.04f, 6);
    }

    private static void Beacon(MeshBuilder m)
    {
        m.Shine(RedGlow, 0.4f).Ball(default, 0.18f, 8);
        m.Glow(default, 1.2f, RedGlow, 0.5f);
        // The lamp sits off the axis, so its light sweeps round as Clockwork.Spin turns the
        // beacon. With two opposite beams and a turn of 1.1 seconds, one passes every 0.55.
        m.Lamp(new(0, 0, 0.8f), new(3.4f, 0.25f, 0.2f), 6);
        foreach (int side in Sides)
            m.Beam(default, new(side * 5, -0.8f, 0), 0.1f, 0.8f, RedGlow, 0.2f);
    }
}
