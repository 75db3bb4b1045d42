namespace Content.Screens;

internal static partial class GalleryScene
{
    private static void Kit(SceneObject page)
    {
        KitButtons(page.AddNode("Buttons", Place.TopLeft(0, 0, 388, 604)));
        KitTiles(page.AddNode("Tiles", Place.TopRight(0, 0, 400, 604)));
        KitMeasures(page.AddNode("Measures", Place.Top(-6, 0, 388, 604)));
    }

    private static void KitButtons(SceneObject column)
    {
        SceneObject faces = column.AddNode("Faces", Place.Row(0, 112));
        faces.Add(new GridLayout { CellSize = new Vector2(88, 44), Spacing = new Vector2(12, 20) });
        foreach (
            (string text, Face face) in ((string, Face)[])
                [("Go", Face.Go), ("Buy", Face.Buy), ("Stop", Face.Stop), ("Plain", Face.Plain), ("Crew", Face.Crew), ("Quiet", Face.Quiet)]
        )
        {
            faces.AddButton(text, Place.Sized(88, 42), face);
        }

        faces.AddButton("Off", Place.Sized(88, 42), Face.Go).Interactable = false;
        faces.AddButton("Main", Place.Sized(88, 42), Face.Go, isMain: true);

        column.AddPriceButton("Upgrade", Place.TopLeft(0, 132, 186, 70), "cash", "1,200", Face.Go);
        Label old = column.AddPriceButton("Offer", Place.TopRight(0, 132, 186, 70), "gold", "240").OldPrice;
        (old.Text, old.Object.Active) = ("400", true);
        column.AddPriceButton("Cheap", Place.TopLeft(0, 224, 186, 42), "cash", "900");
        column.AddPriceButton("Dear", Place.TopRight(0, 224, 186, 42), "cash", "6,000").IsTooDear = true;

        SceneObject marks = column.AddRow("Marks", Place.Row(296, 24), 14, Align.Start);
        marks.AddBadge("14", default);
        marks.AddTag("NEW", default, Theme.Gold);
        marks.AddTag("MOST CASH", default, Theme.Mint);
        marks.AddSign("Tick", Place.Square(24), "check", Face.Go);
        marks.AddKeyCap("Esc", default);
        SceneObject ranks = column.AddRow("Ranks", Place.Row(342, 42), 8, Align.Start);
        for (int quality = 0; quality < 5; quality++)
            ranks.AddShape("Rank", Place.Square(42), Shapes.Rank(quality, quality % 3 + 1));
        ranks.AddIcon("rank_gold", Place.Square(48));
        ranks.AddBusySign(Place.Square(42));
        column.AddRibbon("WON", Place.TopLeft(30, 416, 132, 42), Face.Buy);
        column.AddOfferStar("−40%", Place.TopLeft(206, 396, 86, 86));
        column.AddCrest("Crest", Place.TopLeft(310, 408, 60, 60), Face.Crew.Top, Face.Crew.Bottom, "star");
        column.AddEmptyNotice(Place.BottomRow(-10, 130), "mail", "No post today.", "Quiet nights are good nights.");
    }

    private static void KitMeasures(SceneObject column)
    {
        column.AddTabs("Clan", Place.Row(0, 46), Face.Crew, ["Chat", "Crew", "Board"], icons: ["chat", "crew", "trophy"])[1].Dot.Active =
            true;
        column.AddTabs("Kinds", Place.Row(60, 40), Face.Plain, ["Everything", "Hide", "Lure", "Run"], chosen: 2);
        Meter state = column.AddMeter("State", Place.Row(122, 17), Face.Buy);
        state.Show(0.71f);
        state.Caption.Text = "284 / 400";
        column.AddMeter("Gained", Place.Row(154, 13), Face.Buy).Show(0.45f, 0.65f);
        column.AddMeter("Lost", Place.Row(182, 13), Face.Buy, steps: 5).Show(0.6f, 0.45f);

        SceneObject stats = column
            .AddPanel("Stats", Place.Row(214, 200), "STATS", icon: "pulse")
            .AddColumn("Rows", Place.Inset(new Edges(20, 44, 20, 12)), 0);
        Stat("Damage", "burst", "64", 0.64f, 0.64f, "");
        Stat("Accuracy", "target", "92", 0.8f, 0.92f, "+12");
        Stat("Reload", "reload", "2.8 s", 0.62f, 0.52f, "−0.4", lessIsBetter: true);
        Stat("Fire rate", "rate", "38", 0.45f, 0.38f, "−7");

        MoneyCounter cash = column.AddMoney("cash", Place.TopLeft(8, 432, 176, 42), "18,420", hasPlus: true);
        MoneyCounter gold = column.AddMoney("gold", Place.TopRight(0, 432, 176, 42), "365", hasPlus: true);
        column.AddToast("Saved", Place.TopLeft(70, 496, 0, 48), "check", Face.Go);
        column.AddToast("Slow line", Place.TopRight(90, 496, 0, 48), "wifi", Face.Stop);
        Sparks coins = column.AddSparks("money_gold");
        int amount = 365;
        cash.Plus!.OnClick(() => coins.Burst(cash.Icon.Element, 20));
        gold.Plus!.OnClick(() => coins.Fly(stats.Get<Element>()!, gold.Icon.Element, 8, Count));

        void Count()
        {
            gold.Amount.Text = $"{++amount}";
            gold.Swell();
        }

        void Stat(string title, string icon, string value, float now, float after, string difference, bool lessIsBetter = false)
        {
            StatRow row = stats.AddStatRow(title, Place.Sized(0, 36), icon);
            row.Value.Text = value;
            row.Compare(now, after, difference, lessIsBetter);
        }
    }

    private static void KitTiles(SceneObject column)
    {
        SceneObject grid = column.AddNode("Grid", Place.Row(0, 270));
        grid.Add(new GridLayout { CellSize = new Vector2(70), Spacing = new Vector2(12, 28) });
        string[] things =
        [
            "smoke",
            "decoy",
            "jammer",
            "rocket",
            "chute",
            "antidote",
            "can",
            "mine",
            "ammoice",
            "ammoblast",
            "smoke",
            "token",
            "scope",
        ];
        Tile[] tiles = [.. things.Select((thing, index) => grid.AddTile(thing, Place.Square(70), index % 5, Things.SpriteOf(thing)))];
        tiles[5].Worn.Active = tiles[6].Improvable.Active = tiles[7].New.Active = tiles[8].Lock.Active = true;
        tiles[9].IsGreyed = tiles[10].Chosen.Active = true;
        tiles[5].Level.Text = "6";
        tiles[6].Level.Text = "5";
        tiles[11].Count.Text = "12";
        grid.AddFreePlace("Free", Place.Square(70));
        grid.AddFreePlace("Closed", Place.Square(70), "lock");

        SceneObject rows = column.AddColumn("Rows", Place.Row(300, 300), 10);
        Row("Tin Lizard", "Night Shift", "mask_owl", "8,120");
        Row("Nightjar", "you", "mask_fox", "8,914").IsOwn = true;
        Row("Old Marrow of the Seven Marshes", "away 2 h", "mask_frog", "7,940").IsAway = true;
        rows.AddLoadingRows(default, rows: 1);

        PlayerRow Row(string name, string line, string head, string value)
        {
            PlayerRow row = rows.AddPlayerRow(name, Place.Sized(0, 58));
            row.Title.Text = name;
            row.Line.Text = line;
            row.Value.Text = value;
            (row.Head.Sprite, row.Rank.Shape) = (Icons.Get(head), Shapes.Rank(3, 2));
            return row;
        }
    }
}
