/*
 * Builds the role screen around two components on one root: ProfileScreen, which takes the button
 * presses, and RoleSheet, which is filled whenever the screen reports a refresh. Build creates
 * both first, and the Add methods then make the panels and store the parts in whichever of the two
 * uses them. Thief and sniper versions are both built up front, and the figures, lights and rifle
 * panel start hidden. The lead line has to exist before the gear panel, which sets where it
 * starts.
 */
using Content.Characters;
using FE;
using Heist;

namespace Content.Screens;

/// <summary>The role screen: the figure at a third of the width, its gear to the left, and the night's prospects to the right.</summary>
internal static class RoleScene
{
    private const string Name = "role_profile";
    private const float RowHeight = 35;

    /// <summary>So far to the left of the window's middle stands the figure.</summary>
    private const float FigureShift = -222;

    private static readonly TextTable Text = new("match_text");

    [Resource(Name)]
    private static FlowState State() => States.UnderBars(Name);

    /// <summary>
    /// Eye and target share the same X, so the camera looks straight ahead and only slightly down,
    /// by 0.45 over 4.4. That X also decides how far left the figure appears, so FigureShift has to
    /// be adjusted along with it.
    /// </summary>
    [BankPiece]
    private static void AddPose(Bank bank) =>
        bank.Director._camDataProfile = bank.AddPose("Role", bank.HallSet, new(1.02f, 1.4f, -4.4f), new(1.02f, 0.95f, 0), 41).Nearby();

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        Posters.Prefetch();
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Role");
        ProfileScreen screen = root.Add<ProfileScreen>();
        RoleSheet sheet = root.Add<RoleSheet>();
        // The sheet's parts are assigned further down, so Refreshed must not be raised before
        // Build is done.
        screen.Refreshed.Bind(sheet.Fill);
        screen.title = canvas.AddTitle(Words.For("Mode"));
        AddFigures(screen, sheet);
        // Goes in before the panels for two reasons: it then lies beneath them, and AddGear sets
        // its From.
        sheet.Lead = LeadLine.AddTo(canvas);
        AddGear(screen, sheet, canvas);
        AddGadgets(screen, sheet, canvas);
        AddStats(screen, sheet, canvas);
        AddRifleStats(sheet, canvas);
        AddJob(screen, sheet, canvas);
        AddNamePlate(screen, sheet, canvas);

        sheet.Go = canvas
            .AddButton(Text["GO_THIEF"], Grid.Right(6, 590, 684), Face.Buy, "van", isMain: true)
            .Named("Go")
            .OnKey(Key.Enter)
            .OnClick(screen.OnPressedGo);
        // The sheet holds the button itself and the screen holds its object, so both act on the
        // same thing.
        screen.goButton = sheet.Go.Object;
        MenuLessons.AddRole(root);
        screen._animator = root.AddMotion();
    }

    /// <summary>
    /// Makes a stand and a light for each role, all hidden, and gives them to the screen as two
    /// matching pairs.
    /// </summary>
    private static void AddFigures(ProfileScreen screen, RoleSheet sheet)
    {
        SceneObject root = screen.Object;
        sheet.Thief = Figures.Unmasked("Thief", Clips.Repeating("hero"), bag: "sack");
        TossedCoin.GiveTo(sheet.Thief);
        screen.threeDThief = Stand(sheet.Thief, 1.3f, 150);
        sheet.Sniper = Figures.Sniper(machine: Clips.Repeating("stand-guard"));
        screen.threeDSniper = Stand(sheet.Sniper, 1, 168);
        screen.thiefRig = Rig("Thief's light", new(1.3f, 1.05f, 0.75f));
        screen.sniperRig = Rig("Sniper's light", new(1.9f, 1.1f, 1.05f));

        // The turn is on the stand and the size on the seat inside it, so the stand that carries
        // the HallFigure keeps a scale of its own. The thief is enlarged to 1.3, the sniper stays
        // at 1.
        SceneObject Stand(Figure figure, float size, float yaw)
        {
            SceneObject stand = root.AddChild($"{figure.Name}'s stand").Hidden();
            stand.LocalRotation = Rotations.Yaw(yaw);
            stand.Add<HallFigure>();
            SceneObject seat = stand.AddChild("Seat");
            seat.LocalScale = new Vector3(size);
            seat.AddChild(figure.Object);
            return stand;
        }

        // Both lights hang at the same spot, so showing the two at once would add them up on one
        // figure.
        SceneObject Rig(string name, Vector3 colour) =>
            root.AddChild(name, new(0.9f, 1.7f, -1.7f))
                .Add(
                    new Light
                    {
                        Colour = colour,
                        Range = 5,
                        ReachesScenery = false,
                    }
                )
                .Object.Hidden();
    }

    private static void AddGear(ProfileScreen screen, RoleSheet sheet, SceneObject canvas)
    {
        SceneObject panel = canvas.AddPanel("Gear", Grid.Left(2, bottom: 400), Text["YOU_CARRY"]);
        sheet.Gear = AddThing(panel, "Carried", Place.Top(0, 46, 172, 186), new Vector2(152, 128));
        // The line starts from the whole panel, at the middle of its right edge, and not from the
        // tile.
        sheet.Lead.From = panel.Get<Element>()!;
        FaceButton button = panel
            .AddButton(Words.For("Gear store"), Place.Bottom(0, 22, 152, 44), Face.Plain, "swap")
            .OnClick(screen.OnPressedGear);
        (screen.gearButton, screen.gearButtonLabel) = (button.Object, button.Label);
        screen.newGearBadge = button.Object.AddNewBadge("New gear", Place.TopRight(-8, -10, 21, 21), out _);
    }

    private static void AddGadgets(ProfileScreen screen, RoleSheet sheet, SceneObject canvas)
    {
        SceneObject panel = canvas.AddPanel("Gadgets", Grid.Right(6, bottom: 360), Text["GADGETS"], icon: "shield");
        // Places are counted from the middle: slots 0, 1 and 2 lie at -194, 0 and 194, and with a
        // width of 184 there is a gap of 10. The row is centred only for three slots.
        sheet.Gadgets =
        [
            .. Enumerable
                .Range(0, MatchPersona.GADGET_SLOTS)
                .Select(i => AddThing(panel, $"Gadget {i}", Place.Top((i - 1) * 194, 72, 184, 186), new Vector2(130))),
        ];
        screen.gadgetsButton = panel
            .AddButton(Text["STORE"], Place.TopRight(18, 12, 160, 40), Face.Plain, "shop")
            .OnClick(screen.OnPressedGadgets)
            .Object;
        // The pip is a child of the store button, so it moves and hides with it; the number is a
        // badge inside the pip.
        screen.gadgetPip = screen.gadgetsButton.AddNode("Pip", Place.TopRight(-8, -10, 21, 21));
        screen.gadgetUpdateNumber = screen.gadgetPip.AddBadge("", Place.Sized(0, 21));
    }

    /// <summary>
    /// Makes one slot for the gear or a gadget: a tile, a sign for an empty place, and two lines of
    /// text below. The lines are placed by the tile's height, so at 130 the name starts at 140 and
    /// the note ends at 180, within the 186 both callers give.
    /// </summary>
    private static RoleSheet.Thing AddThing(SceneObject panel, string name, Place place, Vector2 size)
    {
        SceneObject root = panel.AddNode(name, place);
        // Tile and free place share this frame, so they would cover each other if both were shown.
        var frame = Place.Top(0, 0, size.X, size.Y);
        return new RoleSheet.Thing(
            root.AddTile("Tile", frame),
            root.AddFreePlace("Free", frame),
            root.AddLabel(Words.For("Name"), Place.Row(size.Y + 10, 22), Theme.Value.Sized(16)),
            root.AddLabel(Words.For("Note"), Place.Row(size.Y + 32, 18), Theme.Note.In(Theme.Quiet))
        );
    }

    private static void AddStats(ProfileScreen screen, RoleSheet sheet, SceneObject canvas)
    {
        SceneObject panel = screen.statsFrame = canvas.AddPanel(
            "Stats",
            Grid.Right(3, 376, 570, skip: 3),
            Text["TONIGHT_YOU_HAVE"],
            icon: "pulse"
        );
        // Rows start at 52, 96 and 140; a step of 44 with a height of 35 leaves 9 between them.
        StatRow Row(int row, Words title, string icon) =>
            panel.AddStatRow(title, Place.Row(52 + row * 44, RowHeight, Theme.PanelPadding), icon);
        // The three lines below pick values by index, so the order here must stay health, stamina,
        // adrenaline.
        sheet.Stats = [Row(0, Text["HEALTH"], "heart"), Row(1, Text["STAMINA"], "boot"), Row(2, Text["ADRENALINE"], "bolt")];
        screen.healthAmount = sheet.Stats[0].Value;
        screen.staminaAmount = sheet.Stats[1].Value;
        screen.adrenalineAmount = sheet.Stats[2].Value;
    }

    private static void AddRifleStats(RoleSheet sheet, SceneObject canvas)
    {
        // Takes exactly the place of the stats panel, so it starts hidden and only one of the two
        // should be visible at a time.
        SceneObject panel = canvas.AddPanel("Rifle", Grid.Right(3, 376, 570, skip: 3), edge: Theme.Red).Hidden();
        SceneObject rows = panel.AddColumn("Rows", Place.Row(44, 4 * RowHeight, Theme.PanelPadding), 0);
        // Four rows fill the column's height of 4 x 35 = 140. The first one also serves as the
        // block's template row, so it is a real, visible row and not a spare.
        ProfileStatRow[] made = [.. Enumerable.Range(0, 4).Select(_ => AddRifleRow(rows))];
        sheet.RifleStats = panel.Add(
            new ProfileStatBlock
            {
                _heading = panel.AddLabel(
                    Words.For("Heading"),
                    Place.Row(14, 22, Theme.PanelPadding),
                    Theme.Heading.Left.In(Theme.Red.Lighter(0.25f))
                ),
                fields = rows,
                _templateRow = made[0],
            }
        );
    }

    private static ProfileStatRow AddRifleRow(SceneObject rows)
    {
        SceneObject row = rows.AddNode("Row", Place.Sized(0, RowHeight));
        Image reached = row.AddBar("Bar", Place.Row(23, 7), Face.Stop);
        // AddBar returns the part that fills up. Its parent is the whole bar, which carries the
        // ProgressBar and gets the remaining part as a second child.
        SceneObject bar = reached.Object.Parent!;
        return row.Add(
            new ProfileStatRow
            {
                _description = row.AddLabel(Words.For("Title"), Place.TopLeft(0, 0, 150, 20), Theme.Body.Left.Sized(16)),
                _rating = row.AddNumber("Value", Place.TopRight(0, 0, 100, 20), Theme.Value.Right),
                _bar = bar.Add(
                    new ProgressBar { _imageLeft = reached, _imageRight = bar.AddShape("Rest", Place.All, Shape.Plain, default(Colour)) }
                ),
            }
        );
    }

    private static void AddJob(ProfileScreen screen, RoleSheet sheet, SceneObject canvas)
    {
        SceneObject panel = canvas.AddPanel("Job", Grid.Right(3, 376, 570), Text["THE_JOB"], icon: "map");
        sheet.Job = panel.AddLabel(Words.For("Goal"), Place.Row(48, 26, Theme.PanelPadding), Theme.Name.Left);
        sheet.Terms = panel.AddParagraph(Words.For("Terms"), Place.Row(80, 66, Theme.PanelPadding), Theme.Body.Left.Sized(16));

        // Heading, icons and the "full" text sit in one row, so hiding the row takes them all
        // away; the "full" text is hidden separately as well.
        SceneObject crew = screen.createPartyIndicator = panel
            .AddRow("Crew", Place.Row(150, 30, Theme.PanelPadding), 6, Align.Start)
            .Hidden();
        crew.AddLabel(Text["CREW"], default, Theme.Caption.In(Theme.Violet));
        // There is one icon per nominal thief, so a change of that count changes the row without
        // further work here.
        screen.teamMembers =
        [
            .. Enumerable.Range(0, GameController.kNominalThiefCount).Select(_ => crew.AddIcon("user", Place.Square(28))),
        ];
        screen.fullText = crew.AddLabel(Text["CREW_FULL"], default, Theme.Caption.In(Theme.Mint)).Object.Hidden();
        (screen.partyFullColour, screen.partyEmptyColour) = (Theme.Violet, Theme.TrackLight);
    }

    private static void AddNamePlate(ProfileScreen screen, RoleSheet sheet, SceneObject canvas)
    {
        // Uses the same shift as the figure, so the plate stays centred beneath it.
        ButtonLook look = canvas.AddPressable("Character", Place.Middle(FigureShift, -296, 220, 56), Face.Quiet, 18);
        look.Object.Add<ClickSound>();
        // The look is made without a control, so the button added to its object has to be handed
        // back to it.
        look.Control = look.Object.Add<Button>().OnClick(screen.OnPressedCharacter);
        sheet.Rank = look.Content.AddRankBadge("Rank", Place.Left(10, 0, 42, 42));
        sheet.Player = look.Content.AddPlayerText("Player", Place.TopLeft(60, 6, 150, 24), Theme.Name.Left.Sized(18));
        sheet.Level = look.Content.AddLabel(
            Words.For("Level"),
            Place.TopLeft(60, 30, 150, 18),
            Theme.Caption.Left.In(Theme.Quiet.Lighter(0.3f))
        );
    }
}
