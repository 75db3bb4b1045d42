namespace Content.Screens;

internal static partial class GalleryScene
{
    private const int LongList = 10_000;

    private static void Lists(SceneObject page)
    {
        var inside = Place.Inset(new Edges(16, 48, 12, 16));
        SceneObject row = ScreenKit.NewNode("Row", Place.Sized(0, 56));
        row.Add(new Image { Shape = Shapes.Gradient(Theme.TrackLight, Theme.Track, 14) });
        row.Add(
            new GalleryCell
            {
                Format = "Row {0:N0}",
                Picture = row.AddIcon(null, Place.Left(12, 0, 40, 40)),
                Caption = row.AddLabel("", Place.Inset(new Edges(64, 0)), Theme.Name.Left),
            }
        );
        SceneObject rows = Section(page, "10,000 ROWS", 0, 0, 604);
        RecyclingList list = rows.AddList("Rows", inside, row, LongList);
        rows.AddRoundButton("To the end", Place.TopRight(20, 8, 28, 28), "down").OnClick(list.ScrollToEnd);

        ScrollView outer = Section(page, "NESTED CLIPPING", 1, 0, 420).AddScrollView("Shelves", inside);
        for (int shelf = 0; shelf < 8; shelf++)
        {
            SceneObject well = outer.Content.Object.AddShape($"Shelf {shelf}", Place.Sized(0, 104), Shapes.Well).Object;
            well.AddCarousel("Things", Place.Inset(8), TileCell(shelf % Theme.Qualities.Count, 56, "{0}"), 4);
        }

        ScrollView notes = Section(page, "ROWS OF ANY HEIGHT", 2, 0, 420).AddScrollView("Notes", inside);
        for (int i = 1; i <= 8; i++)
        {
            SceneObject note = notes.Content.Object.AddShape("Note", default, Shapes.Well).Object;
            note.Add(
                new StackLayout
                {
                    Vertical = true,
                    Stretch = true,
                    Padding = 12,
                }
            );
            note.AddParagraph(string.Join(' ', Enumerable.Repeat("Quiet nights are good nights.", i)), default, Theme.Body.Left);
        }

        page.AddPanel("Endless", Place.BottomRight(0, 0, 816, 168), "ENDLESS")
            .AddCarousel("Carousel", Place.Inset(new Edges(16, 36, 16, 8)), TileCell(2, 84, "Thing {0}"));
    }

    private static SceneObject TileCell(int quality, float side, string format)
    {
        SceneObject cell = ScreenKit.NewNode("Cell", Place.Sized(side + 12, side + 32));
        Image picture = cell.AddTile("Tile", Place.Top(0, 4, side, side), quality, null).Picture;
        return cell.Add(
            new GalleryCell
            {
                Format = format,
                Picture = picture,
                Caption = cell.AddLabel("", Place.Bottom(0, 0, side, 18), Theme.Note),
            }
        ).Object;
    }

    private static void Motion(SceneObject page)
    {
        SceneObject eases = Section(page, "EASES", 0, 0, 604).AddColumn("Lanes", Place.Inset(new Edges(20, 48, 20, 20)), 22);
        foreach (Ease ease in Enum.GetValues<Ease>().Where(ease => (int)ease % 3 == 2))
        {
            SceneObject lane = eases.AddNode("Lane", Place.Sized(0, 32));
            lane.AddLabel(ease.ToString(), Place.All, Theme.Note.Left);
            lane.AddShape("Runner", Place.Left(100, 0, 22, 22), Shapes.Chip(Face.Go)).Object.Add(new GalleryRunner { Ease = ease });
        }

        SceneObject tweens = Section(page, "TWEENS", 1, 0, 604);
        Image gem = tweens.AddIcon("gem", Place.Top(0, 90, 120, 120), Theme.Blue);
        SceneObject moves = tweens.AddColumn("Moves", Place.Inset(new Edges(80, 270, 80, 20)), 24);
        void Move(string text, Func<Tween> start) => moves.AddButton(text, Place.Sized(0, 48), Face.Plain).OnClick(() => start());
        Move("Punch", () => gem.Object.PunchScale(new Vector3(0.4f), 0.6f));
        Move("Wobble", () => gem.Object.PunchRotation(new Vector3(0, 0, 30), 0.6f));
        Move("Shake", () => gem.Object.ShakePosition(0.5f, new Vector3(14), vibrato: 30));
        Move("Tint", () => gem.TintTo(gem.Colour == Theme.Blue ? Theme.Red : Theme.Blue, Theme.Slow));
        CardAndDrawer(Section(page, "PANELS", 2, 0, 604));
    }

    private static void CardAndDrawer(SceneObject section)
    {
        SceneObject prize = section.AddRibbon("PRIZE", Place.Top(0, 90, 220, 56), Face.Crew).Object.Parent!;
        Animator card = new Card { RestsShown = true }.AddTo(prize);
        SceneObject triggers = section.AddRow("Triggers", Place.Row(190, 42, 20));
        foreach (string trigger in (string[])["show", "celebrate", "break"])
            triggers.AddButton(trigger, Place.Sized(110, 42), Face.Quiet).OnClick(() => card.SetTrigger(trigger));

        SceneObject drawer = section.AddShape("Drawer", Place.Row(340, 120, 20), Shapes.Well).Object;
        drawer.AddLabel("The drawer is open", Place.All, Theme.Name);
        Animator slide = new Panel().AddTo(drawer);
        section.AddSwitch("Drawer switch", Place.Top(0, 284, 56, 28)).Changed.Add(isOn => slide.SetBool("show", isOn));

        DialogBox dialog = section.Parent!.Parent!.AddDialogBox(
            "Dialog",
            "Open it now?",
            "The gold safe opens by itself in 2 h 10 m.",
            "safe",
            Face.Buy
        );
        dialog.Body.AddRow("Safe", default).AddTile("Tile", Place.Square(104), 2, "safe_gold");
        Animator motion = null!;
        dialog.AddButton("Stay", Face.Quiet).OnKey(Key.Escape).OnClick(() => motion.SetBool("show", false));
        dialog.AddPriceButton("Open", "gold", "18").OnClick(() => motion.SetBool("show", false));
        dialog.Object.Add(new Canvas { SortingOrder = 1 });
        motion = dialog.Object.AddMotion();
        section.AddButton("Ask", Place.Bottom(0, 40, 200, 56), Face.Go).OnClick(() => motion.SetBool("show", true));
    }
}
