/*
 * Sets up the sniper's room: its light, its scenery, a monitor with a live view of the van, and
 * the sniper with his animated closing shot. Build places the set and gives the director its
 * camera pose, AddMonitor links a second camera to the screen through a texture, and AddSniper
 * puts figure, closing camera and cues under one root. The state machine on that root moves its
 * children by name and calls methods of SniperRoomCues and the sound cues at set times. The
 * closing camera starts from the same Eye and field of view as the menu's pose, so one can take
 * over from the other without a jump.
 */
using Content.Characters;
using Content.Levels;
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The attic in which the sniper waits, with the thieves' van on his monitor.</summary>
internal static class SniperRoom
{
    private const float FieldOfView = 36;
    /// <summary>
    /// These names are given to the children in AddSniper and used by the clips in Machine to find
    /// them.
    /// </summary>
    private const string View = "Closing view";
    private const string Turntable = "Stance";
    private const string Flash = "Flash";

    private static readonly Vector3 Eye = new(0, 1.5f, -4.9f);
    private static readonly Vector3 Focus = new(0, 1.12f, 1);
    private static readonly Vector3 Post = new(0.75f, 0, 0.45f);

    [BankPiece]
    private static void Build(Bank bank)
    {
        Vector3 origin = Bank.SniperRoomOrigin;
        SceneObject set = bank.AddSet("Sniper's room");
        set.Add(
            new Atmosphere
            {
                MoonDirection = new(0.4f, 0.5f, 0.8f),
                MoonLight = new(0.42f, 0.55f, 0.86f),
                MoonInSky = new(0.33f, 0.13f, 1),
                MoonGlowStrength = 0.55f,
                AmbientAbove = new(0.085f, 0.1f, 0.21f),
                AmbientBelow = new(0.07f, 0.05f, 0.08f),
                RimLight = new(0.6f, 0.8f, 1.4f),
                Fog = new Fog(0.02f, 0.1f, -6, 14),
                FogFromAfar = new Fog(0.02f, 0.1f, -6, 14),
                FogColour = new(0.06f, 0.1f, 0.27f),
                Vignette = 0.55f,
            }
        );
        set.Add(
            new Scenery
            {
                Build = detail => MeshBuilder.Run(detail, m => Attic.Build(m, origin)).Model,
                Field = new(origin + new Vector3(-7, -1, -5), origin + new Vector3(7, 5, 4)),
                CacheName = "attic",
            }
        );
        AddMonitor(set, origin + Attic.Screen);
        bank.Director._camDataSniperRoom = bank.AddPose("Sniper room", set, origin + Eye, origin + Focus, FieldOfView);
        // The root already stands at the origin, so what hangs below it, and the clips that move
        // it, use Eye and Post as they are. Under the set the origin is added to each position
        // instead.
        AddSniper(bank.World.AddChild("Menu sniper", origin));
    }

    private static void AddMonitor(SceneObject set, Vector3 place)
    {
        // The street camera draws into this texture and the glass shows it, so the van on the
        // monitor is the real one, live.
        var feed = new RenderTexture(400, 240, 24);
        SceneObject spy = set.AddChild("Street camera", Bank.VanOrigin + new Vector3(-0.4f, 1.75f, -7.4f));
        spy.LookAt(Bank.VanOrigin + new Vector3(-0.3f, 1.5f, 0));
        spy.Add(
            new Camera
            {
                Target = feed,
                Depth = -1,
                FieldOfView = 25,
                Far = 30,
                Clear = CameraClear.Colour,
                Background = Colour.Hex("#15235A"),
                CullingMask = LayerMask.All.Without(Layers.Interface),
            }
        );

        SceneObject screen = set.AddChild("Monitor", place);
        screen.LocalScale = new Vector3(Attic.ScreenSize, 1);
        Material glass = new Material(Shader.Unlit).Set(PropertyId.MainTexture, feed).Set("_Color", Colour.Hex("#C4FFEC"));
        screen.Add(
            new MeshRenderer
            {
                Mesh = Mesh.Quad(),
                Material = glass,
                CastsShadow = false,
            }
        );
    }

    private static void AddSniper(SceneObject root)
    {
        SceneObject stance = root.AddChild(Turntable, Post);
        Figure figure = Figures.Sniper();
        figure.Object.Add<CarriedGear.PlayersRifle>();
        stance.AddChild(figure.Object);
        // The flash hangs on the muzzle and so follows the rifle. It starts hidden, and the snipe
        // clip shows it for a moment.
        figure.Muzzle!.AddChild(Flash).Add(new Glow { Radius = 1.1f, Colour = Colour.Hex("#FFE2A8") }).Object.Hidden();
        SceneObject view = root.AddChild(View, Eye);
        root.Add(
            new SniperRoomCues
            {
                _figure = figure.Object.Get<Animator>()!,
                _closingView = view.Add(
                    new Camera
                    {
                        Enabled = false,
                        FieldOfView = FieldOfView,
                        Near = 0.1f,
                        Far = 300,
                    }
                ),
            }
        );
        // The snipe clip asks for these sounds by cue, "aim" and "fire", not by the names "reload"
        // and "shot".
        root.AddCue("reload", cue: "aim");
        root.AddCue("shot", cue: "fire");
        root.Add(new VaultSniper { _cameraBone = view, _animator = root.Add(new Animator { Machine = Machine() }) });
    }

    /// <summary>He turns to the window and the view goes over his shoulder, where he tries one shot at the moon.</summary>
    private static StateMachine Machine()
    {
        const float Shot = 2.6f;
        const float Black = 4;
        // The clips animate the field of view as the scale of the view object. Wide is the scale
        // that stands for 36 degrees, so half of it at the end stands for 18.
        const float Wide = FieldOfView / VaultSniper.FoVPerScale;
        // Only the pitch is kept, about 3.7 degrees down. That loses nothing while Eye and Focus
        // share the same x, since the yaw is then zero.
        var resting = new Vector3(Rotations.Look(Focus - Eye).EulerAngles.X, 0, 0);
        // Watch holds the same properties that snipe moves, at the values snipe starts from. Going
        // into snipe makes no jump, and coming back resets the turn, the view and the flash.
        PropertyClip watch = new PropertyClip("watch", 1)
            .Hold(Turntable, Property.Angles, new Vector3(0, 196, 0))
            .Hold(View, Property.Position, Eye)
            .Hold(View, Property.Angles, resting)
            .Hold(View, Property.Scale, Wide)
            .Hold(Flash, Property.Active, false);
        watch.Calls(0, nameof(SniperRoomCues.OnWatching));

        // He turns within 0.8 seconds, while the view glides until the shot at 2.6 to (1.25, 1.5,
        // -2.65), behind him and to one side. The zoom starts at 2 and runs on to the end at 4.
        PropertyClip snipe = new PropertyClip("snipe", Black)
            .Move(Turntable, Property.Angles, Ease.InOutSine, (0, new Vector3(0, 196, 0)), (0.8f, new Vector3(0, 24, 0)))
            .Move(View, Property.Position, Ease.InOutSine, (0.2f, Eye), (Shot, Post + new Vector3(0.5f, 1.5f, -3.1f)))
            .Move(View, Property.Angles, Ease.InOutSine, (0.2f, resting), (Shot, new Vector3(0, 5, 0)))
            .Move(View, Property.Scale, Ease.InQuad, (Shot - 0.6f, Wide), (Black, Wide * 0.5f))
            .Move(Flash, Property.Active, Ease.Linear, (Shot - 0.001f, false), (Shot, true), (Shot + 0.07f, true), (Shot + 0.071f, false));
        // The shot's cue, its sound and the flash share the constant Shot, so they stay together
        // when it is changed. OnBlackedOut falls on the clip's last moment.
        snipe
            .Calls(0, nameof(SniperRoomCues.OnTakingAim))
            .Calls(0.5f, nameof(UISpotEffectOnCue.CueWithName), "aim")
            .Calls(Shot, nameof(SniperRoomCues.OnFiring))
            .Calls(Shot, nameof(UISpotEffectOnCue.CueWithName), "fire")
            .Calls(Black, nameof(SniperRoomCues.OnBlackedOut));
        return new StateMachine("Menu sniper").Switch(VaultSniper.SnipeParam, watch, snipe, 0);
    }
}
