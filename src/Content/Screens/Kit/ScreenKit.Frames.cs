namespace Content.Screens;

public static partial class ScreenKit
{
    public const float DialogWidth = 372;

    private static readonly Property EntranceProgress = Property.Of<Entrance>(
        entrance => entrance.Progress,
        (entrance, value) => entrance.Progress = value
    );

    /// <summary>A root for the screen's component and its motion, and under it the canvas for what is seen.</summary>
    public static (SceneObject Root, SceneObject Canvas) AddScreen(this Scene scene, string name, int sortingOrder = 0)
    {
        SceneObject root = scene.Add(new SceneObject(name) { Layer = Layers.Interface });
        return (root, root.AddChild(NewCanvas("Canvas", sortingOrder)));
    }

    /// <summary>Shows a venue behind the screen whose root this is.</summary>
    public static Backdrop AddBackdrop(this SceneObject root, Venue venue) =>
        root.Add(
            new Backdrop
            {
                Venue = venue,
                Floor = root.AddChild(new SceneObject("Floor") { LocalPosition = venue.Origin }).Hidden(),
                Eye = venue.Eye,
                Focus = venue.Focus,
            }
        );

    /// <summary>The screen's name in the top bar, to the right of the back button.</summary>
    public static Label AddTitle(this SceneObject canvas, Words title, string? icon = null, float width = 340)
    {
        SceneObject row = canvas.AddRow("Title", Place.TopLeft(88, 22, width, 44), 6, Align.Start);
        if (icon != null)
            row.AddIcon(icon, Place.Square(42), Theme.Gold);
        return row.AddLabel(title, default, Theme.Title.Left).Yielding();
    }

    /// <summary>Darkens the scene towards the upper and lower edge, so that what stands there can be read.</summary>
    public static void AddShade(this SceneObject canvas)
    {
        Colour clear = Theme.Ink.WithAlpha(0);
        SceneObject shade = canvas.AddNode("Shade", Place.All);
        shade.Add<Group>();
        shade.AddShape("Above", Place.Row(-2, 132, -2), Shapes.Gradient(Theme.Ink.WithAlpha(0.62f), clear));
        shade.AddShape("Below", Place.BottomRow(-2, 162, -2), Shapes.Gradient(clear, Theme.Ink.WithAlpha(0.7f)));
    }

    /// <summary>
    /// The common entry and exit; call it last. The animator follows the bool "show", at once while "quick" is true, and sends the
    /// two messages to the components of <paramref name="root"/> when it has come in and when it has gone.
    /// </summary>
    public static Animator AddMotion(this SceneObject root, string onShown = "OnShown", string onHidden = "OnHidden") =>
        root.AddMotion(new Panel { OnShown = onShown, OnHidden = onHidden });

    /// <summary>The same motion on a panel that says otherwise: by triggers, whenever it is activated, with further switches.</summary>
    public static Animator AddMotion(this SceneObject root, Panel panel)
    {
        Entrance entrance = root.Add(Entrance.Of(root));
        return (
            panel with
            {
                OnShown = panel.OnShown ?? "OnShown",
                OnHidden = panel.OnHidden ?? "OnHidden",
                Quick = panel.Quick ?? "quick",
                Looks = [],
                Progress = EntranceProgress,
                ShowSeconds = entrance.Seconds,
                HideSeconds = Theme.Quick,
            }
        ).AddTo(root);
    }

    /// <summary>A box over a veil that is as high as what is in it. Give its root, or an object above, the motion.</summary>
    public static DialogBox AddDialogBox(
        this SceneObject parent,
        string name,
        Words title,
        Words message,
        string icon,
        Face face,
        float width = DialogWidth
    )
    {
        SceneObject root = parent.AddNode(name, Place.All);
        SceneObject veil = root.AddVeil("Veil", 0.5f);
        SceneObject box = root.AddShape("Box", Place.Middle(0, -12, width, 0), Shapes.Dialog).Catching().Object;
        box.Add(
            new StackLayout
            {
                Vertical = true,
                Stretch = true,
                Spacing = 12,
                Padding = new Edges(23, 46, 23, 26),
            }
        );
        box.Add(new ContentFitter { Height = true });
        Image sign = box.AddShape("Sign", Place.Top(0, -33, 66, 66), Shapes.Chip(face));
        sign.Object.Add(new LayoutSize { Ignored = true });
        return root.Add(
            new DialogBox
            {
                Veil = veil,
                Box = box,
                Sign = sign,
                Icon = sign.Object.AddIcon(icon, Place.Square(44)),
                Title = box.AddLabel(title, default, Theme.Subtitle).Fitted(0.7f),
                Message = box.AddParagraph(message, Place.Sized(width - 46, 0), Theme.Body),
                Body = box.AddColumn("Body", Place.Sized(width - 46, 0)),
                Buttons = box.AddRow("Buttons", default, 14),
            }
        );
    }
}
