namespace Content.Screens;

/// <summary>The parts that the displays of both roles are built from.</summary>
internal static partial class HudParts
{
    /// <summary>The displays keep closer to the window's edge than menus do.</summary>
    public const float Margin = 18;

    public const string TextVolume = "hud_text";

    /// <summary>After the three cameras of the game's rig.</summary>
    private const float CameraDepth = 10;

    private static readonly Vector3 FarBelowTheLevel = new(0, -2000, 0);

    public static GameController? Controller => GameController.instance;

    public static string Text(string key) => Texts.Get(TextVolume, key);

    /// <summary>The scene's one root, which the round switches on and off, with a camera and the canvas before it.</summary>
    public static (SceneObject Root, Camera Camera, Canvas Canvas) AddRig(Scene scene)
    {
        SceneObject root = scene.Add(new SceneObject("Hud") { Layer = Layers.Interface, LocalPosition = FarBelowTheLevel });
        Camera camera = root.AddChild("Camera")
            .Add(
                new Camera
                {
                    Depth = CameraDepth,
                    Clear = CameraClear.Depth,
                    CullingMask = LayerMask.Of(Layers.Interface),
                    ParallelSize = 360,
                    Near = 1,
                    Far = 20,
                }
            );
        Canvas canvas = root.AddChild(ScreenKit.NewCanvas("Canvas")).Get<Canvas>()!;
        canvas.Camera = camera;
        return (root, camera, canvas);
    }

    public static SceneObject Fading(this SceneObject item) => item.GetOrAdd<Group>().Object;

    /// <summary>The group of the countdown before play, with its frames 3, 2, 1 and go.</summary>
    public static (SceneObject Group, SceneObject Three, SceneObject Two, SceneObject One, SceneObject Go) AddCountdown(
        this SceneObject parent,
        Face face
    )
    {
        SceneObject group = parent.AddNode("Countdown", Place.Top(0, 120, 400, 140));
        SceneObject Frame(string text, Colour colour, string sound)
        {
            SceneObject frame = group
                .AddLabel(text, Place.All, Theme.Display.Sized(132).In(colour) with { Outline = 11, Shadow = 7 })
                .Object.Hidden();
            frame.Sounding(sound);
            return frame.Entering(new PanelLook(Scale: 1.9f, Ease: Ease.OutBack), Theme.Slow);
        }

        return (
            group,
            Frame("3", Theme.Text, "beep-tick"),
            Frame("2", Theme.Text, "beep-tick"),
            Frame("1", Theme.Text, "beep-tick"),
            Frame(Text("go"), face.Top, "beep-zero")
        );
    }

    /// <summary>The line of the last seconds and the outcome. Answers its label, whose parent is what comes and goes.</summary>
    public static Label AddEpilogue(this SceneObject parent)
    {
        SceneObject line = parent
            .AddNode("Epilogue", Place.Top(0, 128, 1100, 90))
            .Entering(new PanelLook(Scale: 1.6f, Ease: Ease.OutBack), Theme.Slow);
        return line.AddLabel("", Place.All, Theme.Display.In(Theme.Gold)).Fitted(0.5f);
    }

    public static SceneObject AddEndFade(this SceneObject parent) =>
        parent.AddShape("Fade", Place.All, Shape.Plain, Colour.Black).Catching().Object.Hidden().Entering(PanelLook.Fade);

    public static void AddDamagePopups(this SceneObject parent, Canvas canvas, SceneObject? scopePicture)
    {
        SceneObject holder = parent.AddNode("Damage", Place.All);
        DamagePopup template = Resources.Load<DamagePopup>(nameof(DamagePopup))!;
        holder.Add(
            new DamagePopups
            {
                uiCanvas = canvas,
                uiCamera = canvas.Camera,
                damagePopups = holder,
                damagePopupTemplate = template,
                renderMesh = scopePicture,
            }
        );
    }

    /// <summary>What a sign over the own thief means, for somebody in the tutorial.</summary>
    private static SceneObject AddLesson(SceneObject popup, DamagePopup.SpriteType type) =>
        popup.AddSign($"lesson_{type}", Place.Bottom(0, -14, 0, 0), Theme.Gold);

    [Template(nameof(DamagePopup))]
    private static SceneObject BuildDamagePopup()
    {
        string[] signs = ["skull", "close", "cuffs", "exit", "drop", "snow", "antidote", "thumper", "dizzy", "bomb", "bomb", "shield"];
        SceneObject popup = ScreenKit.NewNode(nameof(DamagePopup), Place.Square(52));
        return popup
            .Add(
                new DamagePopup
                {
                    group = popup.Add<Group>(),
                    rectTransform = popup.Get<Element>()!,
                    text = popup.AddLabel("", Place.Square(0), Theme.Title with { Outline = 3.5f, OutlineColour = Theme.Ink }),
                    image = popup.AddIcon(null, Place.All),
                    sprites = Icons.GetAll(signs),
                    banners = [.. Enum.GetValues<DamagePopup.SpriteType>().Select(type => AddLesson(popup, type))],
                    driftSpeed = 5,
                }
            )
            .Object;
    }
}
