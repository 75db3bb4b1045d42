/*
 * Builds the map select and the cell that its carousel repeats. Build puts a LevelSelect on the
 * root and fills in its members as the list, buttons and animator come into being. BuildCell makes
 * one postcard, whose LevelCell and click handler both lead back to that LevelSelect. The look of
 * a chosen or resting card comes from the small state machine in Choosing, driven by the triggers
 * "show" and "hide".
 */
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The map select: a row of postcards, of which the one in the middle is chosen.</summary>
internal static class LevelSelectScene
{
    private const string Name = "level_select";
    private const float CardWidth = 520;
    private const float PictureHeight = 279;
    private const float CardHeight = 380;
    private const float Resting = 0.84f;

    private static readonly TextTable Text = new("match_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Maps");
        LevelSelect screen = root.Add<LevelSelect>();
        canvas.AddVeil("Veil", 0.55f);
        canvas.AddTitle(Text["WHERE_TO"], "map");

        var row = new Place(new(0, 0.5f), new(1, 0.5f), new(0, 22), new(0, CardHeight + 60));
        // Cells are 520 wide and spaced by -16, so their middles lie 504 apart. Cards at rest are
        // drawn 436.8 wide, which still leaves about 67 between two of them.
        RecyclingList list = screen.itemScroll = canvas.AddCarousel("Row", row, BuildCell(screen), spacing: -16);
        list.Snaps = false;
        (screen.scrollList, screen.itemContainer) = (list.Object, list.Content.Object);
        canvas
            .AddRoundButton("Previous", Place.Bottom(-40, 62, 56, 56), "left")
            .OnKey(Key.Left)
            .OnClick(() => list.GlideTo(list.MiddleIndex - 1));
        canvas
            .AddRoundButton("Next", Place.Bottom(40, 62, 56, 56), "right")
            .OnKey(Key.Right)
            .OnClick(() => list.GlideTo(list.MiddleIndex + 1));
        screen.goButton = canvas
            .AddButton(Text["GO"], Grid.MainAction, Face.Buy, "van", isMain: true)
            .OnKey(Key.Enter)
            .OnClick(screen.OnGoClicked);
        screen.mainAnimator = root.AddMotion();
    }

    private static SceneObject BuildCell(LevelSelect screen)
    {
        // The root keeps its full size for the list to lay out, and only the "Card" inside is
        // scaled. Scaling the root instead would also shrink what the list measures and what takes
        // the click.
        SceneObject root = ScreenKit.NewNode("Cell", Place.Sized(CardWidth, CardHeight));
        SceneObject card = root.AddNode("Card", Place.All);
        card.AddShape("Chosen", Place.All, Shapes.Glow(Theme.PanelRadius, 22), Theme.Gold.WithAlpha(0.7f)).Object.Add<Group>();
        card.AddPanel("Ground", Place.All);
        var frame = Place.Top(0, 12, CardWidth - 24, PictureHeight);
        // This stands in the same frame as the icon made below, so the cell can show either the
        // mystery picture or a level's own.
        SceneObject random = card.AddShape("Random", frame, Shapes.Gradient(Colour.Hex("#3B3F8F"), Theme.Navy, 12)).Object;
        random.AddIcon("van", Place.Square(170, -30, -16), Theme.Mint);
        random.AddSign("Mystery", Place.Square(76, 92, 66), "question", Face.Buy);
        var cell = new LevelCell
        {
            levelSelect = screen,
            random = random,
            icon = card.AddIcon(null, frame),
            levelName = card.AddLabel(Words.For("Map"), Place.Row(PictureHeight + 22, 34, 20), Theme.Subtitle),
            animator = root.Add(new Animator { Machine = Choosing }),
        };
        // MapBlurb looks up the LevelCell on its own object, so both must be added to this root.
        root.Add(cell);
        Label about = card.AddLabel(Words.For("About"), Place.Row(PictureHeight + 58, 24, 20), Theme.Body);
        root.Add(new MapBlurb { Line = about });
        root.Add<ClickSound>();
        root.Add<Button>().OnClick(() => screen.OnCellClicked(cell));
        return root;
    }

    /// <summary>
    /// Makes a new machine at every read, so each cell built gets its own.
    /// </summary>
    private static StateMachine Choosing
    {
        get
        {
            // Either trigger cancels the other, so when a card is quickly chosen and passed over
            // again only the latest wish counts.
            StateMachine machine = new StateMachine("Cell").Trigger("show", cancels: "hide").Trigger("hide", cancels: "show");
            foreach ((string trigger, float scale, float glow) in new[] { ("hide", Resting, 0f), ("show", 1, 1) })
            {
                // The clips find their targets by the node names given in BuildCell: "hide" holds
                // the card at 0.84 with no glow, "show" at 1 with full glow. Renaming "Card" or
                // "Chosen" there means renaming it here.
                PropertyClip stance = new PropertyClip(trigger, 1).Hold("Card", Property.Scale, scale).Hold("Chosen", Property.Alpha, glow);
                machine.Base.FromAnyTo(machine.Base.Add(trigger, stance), Theme.Quick).When(trigger).Restarting();
            }
            return machine;
        }
    }
}
