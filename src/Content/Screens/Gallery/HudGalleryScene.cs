/*
 * Builds a scene of six shelves, each holding one widget of the round's displays that can be tried
 * without a round. Build first lays down a ground with the components that belong to no shelf,
 * then calls one Add method per shelf. The methods share nothing but the canvas; within each,
 * callbacks tie the widget to a label or picture that shows its response.
 */
namespace Content.Screens;

/// <summary>The widgets of the round's displays for which the displays themselves have no place, each working.</summary>
internal static class HudGalleryScene
{
    [Scene("hud_gallery")]
    private static void Build(Scene scene)
    {
        GameData.StartOffline();
        SceneObject canvas = scene.AddCanvas("Display widgets");
        SceneObject ground = canvas.AddShape("Ground", Place.Sized(0, 0), Shapes.Backdrop).Object;
        // MatchCanvas is given this scene's canvas and is added before the shelves are filled, so
        // it is in place for widgets created after it.
        ground.Add(new MatchCanvas { theCanvas = canvas.Get<Canvas>()! });
        ground.Add<TintBooster>();
        ground.AddNode("Speed", Place.All).Add<DebugThiefSpeed>();

        AddHoldButton(Shelf(canvas, 0, "Hold"));
        AddFan(Shelf(canvas, 1, "Hold for a fan"));
        AddTapToHide(Shelf(canvas, 2, "Tap to hide"));
        AddSheen(Shelf(canvas, 3, "Press the picture"));
        AddAttention(Shelf(canvas, 4, "Attention"));
        AddMessage(Shelf(canvas, 5, "Message"));
    }

    /// <summary>
    /// Lays the shelves out in two rows of three: the remainder picks the column and the quotient
    /// the row. Index 4 gives (4 % 3 - 1) * 400 = 0 across and -170 up, the middle of the lower
    /// row. A seventh shelf would land on top of the fourth.
    /// </summary>
    private static SceneObject Shelf(SceneObject canvas, int index, string title) =>
        canvas.AddPanel(title, Place.Middle((index % 3 - 1) * 400, index < 3 ? 170 : -170, 384, 320), title);

    private static void AddHoldButton(SceneObject shelf)
    {
        Label state = shelf.AddLabel("Let go", Place.Bottom(0, 30, 200, 24), Theme.Name);
        SceneObject button = shelf.AddShape("Hold me", Place.Square(96), Shapes.Chip(Face.Go)).Catching().Object;
        // The callback gets true for a press and false for a release, so the label follows the
        // button in both directions.
        button.Add<HoldButton>().buttonAction.Add(held => state.Text = held ? "Held" : "Let go");
    }

    private static void AddFan(SceneObject shelf)
    {
        Label state = shelf.AddLabel("Nothing chosen", Place.Bottom(0, 30, 200, 24), Theme.Name);
        SceneObject hub = shelf.AddShape("Fan", Place.Square(80, 0, -24), Shapes.Chip(Face.Crew)).Catching().Object;
        // The fan has to exist before its choices are made, since each Choice stores it as
        // toggleButton; only then can the finished choices be handed back as subButtons.
        SubButtonToggleBtn fan = hub.Add(new SubButtonToggleBtn { useEventAlphaThreshold = false });
        fan.subButtons = [Choice("smoke", -70), Choice("decoy", 70)];

        // Makes one choice beside the hub and returns its node. The shape is named after the icon,
        // and FanChoice later reads that name, so renaming the node changes the text on the label.
        SceneObject Choice(string icon, float across)
        {
            Image face = shelf.AddShape(icon, Place.Square(56, across, 46), Shapes.Chip(Face.Plain)).Catching();
            face.Object.AddIcon(icon, Place.Square(36));
            return face
                .Object.Add(
                    new FanChoice(state)
                    {
                        toggleButton = fan,
                        image = face,
                        useEventAlphaThreshold = false,
                    }
                )
                .Object;
        }
    }

    private static void AddTapToHide(SceneObject shelf)
    {
        SceneObject note = shelf.AddShape("Note", Place.Sized(220, 90), Shapes.Chip(Face.Buy)).Catching().Object;
        // The note is both the thing tapped and the thing hidden.
        note.Add(new TapToHide { whatToHide = note });
    }

    private static void AddSheen(SceneObject shelf)
    {
        Image band = shelf.AddShape("Sheen", Place.Middle(70, 0, 120, 120), Shapes.Chip(Face.Buy));
        // The band gets a material of its own, so whatever the sheen does to it leaves other
        // shapes alone.
        band.Material = new Material(Shader.Blended);
        OverlayValueAnimator sheen = band.Object.Add(new OverlayValueAnimator { overlayAlpha = 0 });
        ClickableRawImage picture = shelf
            .AddShape("Frame", Place.Middle(-70, 0, 120, 120), Shapes.Chip(Face.Plain))
            .Object.AddNode("Picture", Place.All)
            .Add(new ClickableRawImage { Colour = Theme.Blue, CatchesPointer = true });
        (picture.OnClickDown = new()).Add(_ => sheen.overlayAlpha = 1);
        (picture.OnClickUp = new()).Add(_ => sheen.overlayAlpha = 0);
    }

    private static void AddAttention(SceneObject shelf)
    {
        SceneObject spot = shelf.AddNode("Spot", Place.Square(96));
        ThiefAttentionUI reticle = spot.Add(
            new ThiefAttentionUI
            {
                reticle = spot.AddIcon("target", Place.All, Theme.Gold).Named(HudMotion.Shown),
                callout = spot.AddIcon("warn", Place.Square(32, 0, 72), Theme.Gold),
                animator = HudMotion.Reticle(spot),
                looping = true,
            }
        );
        // Targeting starts after a short delay and not during the build, so the reticle is fully
        // put together by then. Spot is passed along as the object the delay belongs to.
        Tweens.After(Theme.Slow, reticle.StartTargeting, spot);
    }

    private static void AddMessage(SceneObject shelf)
    {
        SceneObject spot = shelf.AddNode("Spot", Place.Square(96));
        SceneObject message = spot.AddNode("Message", Place.Square(0, 0, 70));
        // The message node is turned by a quarter, and the label added to it turns with it.
        message.LocalRotation = Rotations.Euler(0, 0, 90);
        spot.Add(
            new ThiefCommMarkerUI
            {
                reticle = spot.AddIcon("target", Place.All, Theme.Mint).Named(HudMotion.Shown),
                commMessage = message,
                commMessageText = message.AddLabel("Over here", Place.Sized(140, 24), Theme.Name),
                animator = HudMotion.Reticle(spot),
            }
        );
    }

    /// <summary>
    /// Writes the name of its own node to the shared label, which makes the latest choice visible:
    /// "smoke" or "decoy".
    /// </summary>
    private sealed class FanChoice(Label state) : SubButton
    {
        public override void OnClick() => state.Text = Object.Name;
    }
}
