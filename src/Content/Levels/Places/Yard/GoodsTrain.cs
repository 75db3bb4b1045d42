/*
 * Runs a goods train through the yard on a fixed period, together with its warning signals, bells
 * and steam. SetGoing builds the engine and wagons under one parent, moves that parent by EngineX,
 * then attaches the script from Announce and a bell at each entry of Signals. SignalMasts draws
 * the masts separately into a level's mesh from the same array. AddSteam and AddValve also serve
 * an engine that stands still.
 */
using static Content.Levels.Joinery;
using static Content.Levels.Palette;
using static Stage.Maths;

namespace Content.Levels;

/// <summary>Every half minute it crosses the yard from tunnel to tunnel: it hides all behind it and knocks over whoever stands on its track.</summary>
internal static class GoodsTrain
{
    public const float TrackZ = 3.8f;
    public const float Period = 30;

    private const float Speed = 11;
    private const float FirstX = -52;
    /// <summary>
    /// At x = 80 the third wagon's centre is at 80 - 3 * 6.8 = 59.6, so the whole train is past the
    /// tunnel mouth at 47 before it jumps back to FirstX. More wagons need a larger value here.
    /// </summary>
    private const float LastX = 80;
    private const float SecondsInTunnel = 1.8f;
    private const int Wagons = 3;

    private static readonly Vector3[] Signals =
    [
        new(-26, 0, TrackZ + 2),
        new(1, 0, TrackZ + 2),
        new(13.5f, 0, TrackZ - 2),
        new(28, 0, TrackZ - 2),
    ];

    public static void SetGoing(LevelPlan plan)
    {
        var train = new SceneObject("Goods train") { Layer = Layers.Vehicle };
        SceneObject engine = train.AddChild(
            SetPieces.Make("Engine", m => RollingStock.Engine(m, "#4E5E8C", "#232842", 0.5f), Layers.Vehicle)
        );
        AddSteam(engine, new(2.3f, 3.5f, 0));
        for (int i = 1; i <= Wagons; i++)
        {
            (Piece wagon, int seed) = (i == 2 ? RollingStock.Flatcar : RollingStock.Boxcar, i);
            // The lambda captures wagon and seed, which are new in each pass. The loop variable i
            // is shared by all passes, so a lambda run later would see its final value.
            train.AddChild(SetPieces.Make(wagon.Name, m => wagon.Build(m, seed), Layers.Vehicle)).LocalPosition = new(
                -i * RollingStock.Pitch,
                0,
                0
            );
        }
        // The rear bound grows with Wagons: for three it is -24.48, a little behind the last
        // wagon's end at -23.5.
        SetPieces.MakeVehicle(train, new Bounds(new(-(Wagons + 0.6f) * RollingStock.Pitch, -1, -1.7f), new(15, 3, 1.7f)));
        // EngineX works in seconds, so the share is scaled by Period. It waits at -52 for 1.8
        // seconds, covers 132 units in 12 seconds and stays at 80 from 13.8 until the run starts
        // again.
        plan.Animate(train, Period, (piece, share) => piece.LocalPosition = new(EngineX(share * Period), 0, TrackZ), head: 0.6f);
        engine.Hum("train");
        Announce(plan, train, engine);
        foreach (Vector3 mast in Signals)
            AddBell(plan.Root.AddChild("Bell", mast + Up(2)), engine);
    }

    /// <summary>Short and quick: whoever has to let it pass stands in the open meanwhile.</summary>
    private static float EngineX(float seconds) => Clamp(FirstX + (seconds - SecondsInTunnel) * Speed, FirstX, LastX);

    /// <summary>Before the train comes, the rails sing and the signals on both sides of its track turn red.</summary>
    private static void Announce(LevelPlan plan, SceneObject train, SceneObject engine)
    {
        SceneObject Aspect(string name, Colour colour, float height) => plan.Root.AddChild(SetPieces.Make(name, m =>
                {
                    foreach (Vector3 mast in Signals)
                    {
                        var lamp = new Vector3(mast.X, height, -mast.Z);
                        m.Shine(colour, 0.5f).Ball(lamp, 0.19f, 10);
                        m.Glow(lamp, 1.2f, colour, 0.5f);
                    }
                }));

        SceneObject red = Aspect("Signals at stop", RedGlow, 3.1f);
        SceneObject green = Aspect("Signals at clear", Colour.Hex("#5CF2B0"), 2.65f);
        // Matches the state OnClear leaves behind, red off and green on. Otherwise both aspects
        // would show until the first event.
        red.Active = false;
        // Link 0, 1 and 2 in the script are the objects passed after the cue names, in that order:
        // red, green, engine. Reordering the arguments would switch the wrong objects, and each
        // Cue name must also stand in the list.
        Scriptable script = plan
            .Root.AddChild("Signal box", new(0, 2, TrackZ))
            .AddScript(
                """
                OnApproach: {
                    SetActive (Link 0) yes  SetActive (Link 1) no  Cue "rails-sing"
                    StartCoroutine { WaitForSeconds 3.5  Invoke (Link 2) "Whistle" }
                }
                OnClear: { SetActive (Link 0) no  SetActive (Link 1) yes  Cue "signal-bell" }
                """,
                ["rails-sing", "signal-bell"],
                red,
                green,
                engine.AddScript("""Whistle: { Cue "train-whistle" }""", ["train-whistle"]).Object
            );
        // The warning starts before the engine moves at 1.8 seconds. The whistle follows 3.5
        // seconds later, at 3.7, when EngineX gives about -31, just short of the first mast at
        // -26.
        script.OnBeat(train, 0.2f, "OnApproach");
        // At 12 seconds the engine is at 60.2 and the last wagon's centre at 39.8, so the whole
        // train has passed the furthest mast at x = 28.
        script.OnBeat(train, 12, "OnClear");
    }

    /// <summary>Each signal strikes its bell as the engine comes up to it.</summary>
    private static void AddBell(SceneObject bell, SceneObject engine)
    {
        bell.Add(
            new SoundSource
            {
                Volume = 0.5f,
                SpatialBlend = 1,
                NearDistance = 5,
                FarDistance = 40,
            }
        );
        // The sound action has to exist before the trigger that refers to it. The ! only quiets
        // the compiler and checks nothing, so the foley name must be a known one.
        GameAction strike = bell.Add(new PlaySound { foley = Foley.Named("signal-bell")! });
        bell.Add(
            new ObjectTrigger
            {
                triggerRadius = 9,
                triggerObjects = [engine],
                triggerActions = [strike],
            }
        );
    }

    public static void SignalMasts(MeshBuilder m)
    {
        foreach (Vector3 mast in Signals)
        {
            m.Coat("#465682", 0.35f).Post(mast, 3.3f, 0.06f);
            m.Coat("#181C2E", 0.3f).Box(mast + Up(2.88f), new(0.3f, 1, 0.3f), 0.06f);
            m.SnowCap(mast + Up(3.4f), 0.3f, 0.3f, 0.07f);
        }
    }

    /// <summary>The engine that waits lets off steam at whoever runs by.</summary>
    public static void AddValve(LevelPlan plan, Vector3 place)
    {
        SceneObject valve = plan.Root.AddChild("Valve", place);
        valve.LocalRotation = Rotations.Euler(-10, 180, 0);
        // Steam returns a new object on each call, so the changes below leave the plumes of the
        // funnels as they are.
        Particles steam = valve.Add(RollingStock.Steam());
        steam.Loops = false;
        // With looping and starting by itself both off, the steam waits for the stir added below
        // to play it.
        steam.PlayOnEnable = false;
        steam.Rate = 9;
        steam.Speed = (3, 5);
        steam.Drag = 1.4f;

        // It blows across a cover, whose thief must stay in sight.
        steam.Lifetime = (0.6f, 0.9f);
        steam.Growth = 2;
        steam.Colour = steam.Colour.WithAlpha(0.14f);
        valve.AddStir(radius: 3.6f, pause: 5, "steam", new Qwx.ParticleTriggeredEffect { particles = [steam] });
    }

    public static void AddSteam(SceneObject parent, Vector3 funnel)
    {
        SceneObject steam = parent.AddChild("Steam", funnel);
        // Tips the emitter to blow straight up; AddValve uses -10 for a nearly level jet.
        steam.LocalRotation = Rotations.Euler(-90, 0, 0);
        steam.Add(RollingStock.Steam());
    }
}
