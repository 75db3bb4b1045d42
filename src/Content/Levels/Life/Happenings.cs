using static Content.Levels.Joinery;
using static Content.Levels.Palette;

namespace Content.Levels;

/// <summary>The scripted things that more than one level has.</summary>
internal static class Happenings
{
    /// <summary>Opens the doors while a thief is near, and closes them a little after the last one has gone.</summary>
    public static string DoorScript(int doors, string opening, string closing)
    {
        string Tell(string message) =>
            string.Join("  ", Enumerable.Range(0, doors).Select(door => $"SendMessage (Link {door}) \"{message}\" none"));
        return $$"""
            isOpen: no
            OnAction: {
                If (Not isOpen) { isOpen: yes  {{Tell("Open")}}  Cue "{{opening}}" }
                StopCoroutine closer
                closer: StartCoroutine { WaitForSeconds 2.5  isOpen: no  {{Tell("Close")}}  Cue "{{closing}}" }
            }
            """;
    }

    /// <summary>The door rolls aside for a thief; one who takes the place before it sets off the alarm, in a shower of coins.</summary>
    public static void GuardVault(SceneObject vault, SceneObject door, float radius, CoverPlan cover)
    {
        var alarm = vault.AddChild(new SceneObject("Alarm") { Active = false, LocalPosition = new(0, radius * 1.3f + 0.2f, -0.7f) });
        alarm.AddChild(SetPieces.Make("Beacon", Beacon)).Add(new Clockwork { Period = 1.1f, Pose = Clockwork.Spin });
        alarm
            .AddChild("Coins", Up(-radius * 1.3f))
            .Add(
                new Particles
                {
                    Shape = SpriteShape.Coin,
                    Burst = 40,
                    Lifetime = (0.7f, 1.2f),
                    Speed = (2, 5),
                    Size = 0.2f,
                    Gravity = 7,
                    Spin = (-400, 400),
                    Colour = Colour.Hex(Gold),
                }
            );

        const string Alarm = """

            CoverReached: {
                If (Not ringing) {
                    ringing: yes
                    StartCoroutine {
                        SetActive (Link 1) yes  Cue "coins"
                        WaitForSeconds 4
                        SetActive (Link 1) no  ringing: no
                    }
                }
            }
            ringing: no
            """;
        var script = vault.AddScript(
            DoorScript(1, "vault-wheel", "vault-bolt") + Alarm,
            ["vault-wheel", "vault-bolt", "coins"],
            door,
            alarm
        );
        alarm.Add(new SpotEffect { foley = Foley.Named("alarm") });
        cover.Scripted = script.NoticeThieves(radius: 6).Object;
        cover.Scripted.Add<RoomView>();
    }

    /// <summary>A floodlight that switches itself on over whoever passes beneath.</summary>
    public static void MotionLight(LevelKit kit, Vector3 foot, float height)
    {
        var head = foot + Up(height);
        kit.Mesh.Coat(Iron, 0.5f).Post(foot, height + 0.3f);
        kit.Mesh.Coat(Chrome, 0.6f).Lathe(head, 12, (0, 0.04f), (0.34f, 0), (0.3f, 0.12f), (0.08f, 0.3f));
        kit.Later(plan =>
        {
            var light = plan.Root.AddChild(SetPieces.Make("Motion light", m =>
                {
                    m.Shine(Headlamp, 0.4f).Ball(default, 0.16f, 8);
                    m.Lamp(Up(-0.2f), new(10, 6, 2.4f), 8, cone: 0.5f);
                    m.Glow(default, 1.4f, PaleGlow, 0.6f);
                    m.Beam(default, Up(-height), 0.2f, 2.4f, PaleGlow, 0.14f);
                }));
            (light.LocalPosition, light.Active) = (head, false);
            plan.Root.AddChild("Motion sensor", foot)
                .AddScript(
                    """
                    isOn: no
                    OnAction: {
                        If (Not isOn) { isOn: yes  SetActive (Link 0) yes  Cue "switch" }
                        StopCoroutine timer
                        timer: StartCoroutine { WaitForSeconds 2  SetActive (Link 0) no  isOn: no }
                    }
                    """,
                    ["switch"],
                    light
                )
                .NoticeThieves(radius: 3.6f);
        });
    }

    private static void Beacon(MeshBuilder m)
    {
        m.Shine(RedGlow, 0.4f).Ball(default, 0.18f, 8);
        m.Glow(default, 1.2f, RedGlow, 0.5f);
        m.Lamp(new(0, 0, 0.8f), new(3.4f, 0.25f, 0.2f), 6);
        foreach (int side in Sides)
            m.Beam(default, new(side * 5, -0.8f, 0), 0.1f, 0.8f, RedGlow, 0.2f);
    }
}
