using FE;
using Heist;

namespace Content.Screens;

// Further widgets that no screen of the game has a place for.
internal static partial class GalleryScene
{
    private static void Panels(SceneObject page)
    {
        Titles(Section(page, "TITLES", 0, 0, 340));
        MaskTiles(Section(page, "MASK TILES", 0, 356, 248));
        Bubble(Section(page, "BUBBLE", 1, 0, 340));
        Spline(Section(page, "SPLINE", 1, 356, 248));
        Settings(Section(page, "SETTINGS AND ENTRIES", 2, 0, 340));
        Notices(Section(page, "NOTICES", 2, 356, 248), page);
    }

    private static void Titles(SceneObject section)
    {
        Label said = section.AddParagraph("A click on a title tells what it is for.", Place.BottomRow(20, 64, 20), Theme.Body);
        List<ProfileTitle> tiles = [];
        void Choose(ProfileTitle chosen)
        {
            said.Text = chosen.GetDescription();
            foreach (ProfileTitle tile in tiles)
            {
                tile.SetSelected(tile == chosen);
                tile.SetActive(tile == chosen && tile.earned);
            }
        }

        for (int row = 0; row < 3; row++)
            tiles.Add(TitleTile(section.AddNode($"Title {row}", Place.Row(52 + row * 62, 52, 20))));
        OnceLoaded(section, () =>
        {
            foreach ((ProfileTitle tile, Constants.TitleDef def) in tiles.Zip(Constants.KnownTitles.Values))
            {
                if (tile == tiles[^1])
                    tile.Initialise(def, def.variety, def.quality, Choose);
                else
                    tile.Initialise(new Constants.Title { id = def.productID, def = def }, def.variety, def.quality, Choose);
                tile.SetActive(false);
            }
        });
    }

    private static ProfileTitle TitleTile(SceneObject row)
    {
        row.AddShape("Ground", Place.All, Shapes.Row).Catching();
        row.Add<ClickableDuration>();
        return row.Add(
            new ProfileTitle
            {
                _selected = row.AddShape("Selected", Place.All, Shapes.Chip(Face.Quiet)).Object.Hidden(),
                _background = row.AddIcon(null, Place.Right(52, 0, 26, 26), Theme.Quiet),
                _variety = row.AddIcon(null, Place.Left(10, 0, 36, 36)),
                _active = row.AddIcon(null, Place.Right(14, 0, 26, 26), Theme.Mint),
                _styling = row.AddLabel("", Place.Left(56, 0, 210, 26), Theme.Name.Left),
                _titleActive = Icons.Get("check"),
                _titleInactive = Icons.Get("plus"),
                _backgroundEarned = Icons.Get("star"),
                _backgroundUnearned = Icons.Get("lock"),
            }
        );
    }

    private static void MaskTiles(SceneObject section)
    {
        ProfileMask[] tiles =
        [
            .. Enumerable.Range(0, 3).Select(i => MaskTile(section.AddNode($"Mask {i}", Place.Top((i - 1) * 120, 68, 108, 108)))),
        ];
        OnceLoaded(section, () =>
        {
            foreach ((ProfileMask tile, Constants.ThiefMask mask) in tiles.Zip(Constants.ThiefMaskList))
            {
                tile.Initialise(mask, Icons.Get(mask.icon), null, available: tile != tiles[^1], Wear);
                tile.SetID(mask.productID);
            }
            tiles[1].SetHighlight(true);
        });

        void Wear(ProfileMask chosen)
        {
            foreach (ProfileMask tile in tiles)
            {
                tile.SetHighlight(false);
                tile.SetEquipped(tile == chosen);
            }
        }
    }

    private static ProfileMask MaskTile(SceneObject root)
    {
        SceneObject Ground(string name, Face face) => root.AddShape(name, Place.All, Shapes.Panel(16, face.Top)).Object;
        var tile = new ProfileMask
        {
            _unlockedBackground = Ground("Owned", Face.Plain),
            _lockedBackground = Ground("Missing", Face.Off),
            _highlight = Ground("Highlight", Face.Buy),
            _equipped = Ground("Worn", Face.Go),
            _displayed = root.AddIcon(null, Place.Inset(10)).Catching(),
            _locked = root.AddIcon(null, Place.Inset(10), Theme.Ink),
            _idLabel = root.AddLabel("", Place.BottomRow(-28, 20), Theme.Note),
        };
        tile._displayed.Object.Add<ClickableDuration>();
        return root.Add(tile);
    }

    private static void Bubble(SceneObject section)
    {
        string[] facts = ["Nightjar", "Level 12", "31 escapes", "9 arrests", "4 safes", "Last seen on the roofs"];
        SceneObject well = section.AddWell("Bubble", Place.Row(48, 206, 20));
        SceneObject Divider(float top) => well.AddShape("Divider", Place.Row(top, 2, 24), Shape.Plain, Theme.TrackLight).Object;
        InfoBubble bubble = well.Add(
            new InfoBubble
            {
                _rows = [.. facts.Select((_, i) => well.AddLabel("", Place.Row(10 + i * 32, 26, 16), i == 0 ? Theme.Name : Theme.Body))],
                divider1 = Divider(38),
                divider2 = Divider(166),
            }
        );
        int shown = facts.Length;
        bubble.Initialise(facts);
        section
            .AddButton("One row less", Place.Bottom(0, 24, 200, 44), Face.Plain)
            .OnClick(() => bubble.Initialise(facts[..(shown = shown > 1 ? shown - 1 : facts.Length)]));
    }

    private static void Spline(SceneObject section)
    {
        Vector3[] way = [new(-160, -70, 0), new(-70, 50, 0), new(30, -60, 0), new(100, 20, 0), new(160, -20, 0)];
        var spline = new CubicSpline { _controlPoints = [.. way.Select((at, i) => new ControlPoint { _abcissa = i, _ordinate = at })] };
        spline.UpdateDerivatives();
        foreach (Vector3 at in way)
            section.AddShape("Point", Place.Square(10, at.X, at.Y), Shapes.Flat(Shapes.Round), Theme.Quiet);
        Element coin = section.AddIcon("coin", Place.Square(34), Theme.Gold).Object.Get<Element>()!;
        section.Every(() =>
        {
            spline.Evaluate(Clock.Time % spline.endsAt, out Vector3 at, out _);
            coin.AnchoredPosition = at.AsVector2();
        });
    }

    private static void Settings(SceneObject section)
    {
        // They read their values when they are enabled, and the values come from the catalogue.
        SceneObject settings = section.AddNode("Settings", Place.All).Hidden();
        OnceLoaded(section, () =>
        {
            GameController.parameters.Init();
            settings.Active = true;
        });
        Place Control(int row, string parameter, float width)
        {
            settings.AddLabel(parameter, Place.TopLeft(20, 54 + row * 42, 220, 24), Theme.Body.Left);
            return Place.TopRight(20, 48 + row * 42, width, 34);
        }

        void Number<T>(int row, string parameter, Action<T> write)
            where T : NumberSetting, new()
        {
            TextInput field = settings.AddField($"{parameter} value", Control(row, parameter, 130));
            T setting = field.Object.Add(new T { parameter = parameter, inputField = field });
            field.Changed.Add(_ => write(setting));
        }

        Number<IntSetting>(0, "knockout_panic_time", setting => setting.OnIntSet());
        Number<FloatSetting>(1, "walk_speed", setting => setting.OnFloatSet());
        Number<ByteSetting>(2, "knockout_time", setting => setting.OnByteSet());
        Toggle leak = settings.AddSwitch("Leak", Control(3, "bag_shot_leak", 62));
        BoolSetting leaking = leak.Object.Add(new BoolSetting { parameter = "bag_shot_leak", toggle = leak });
        leak.Changed.Add(_ => leaking.OnBoolSet());
        ListEntries(section);
    }

    private static void ListEntries(SceneObject section)
    {
        Label said = section.AddLabel("", Place.BottomLeft(20, 24, 170, 24), Theme.Body.Left);
        FaceButton Entry(string name, float x, float width) => section.AddButton(name, Place.TopLeft(x, 226, width, 40), Face.Quiet);

        FaceButton button = Entry("Map entry", 20, 84);
        SelectMapButton map = button.Object.Add(new SelectMapButton { label = button.Label });
        button.OnClick(map.OnClick).Object.Add(new ButtonKey { inputName = "Map", inGame = false });
        map.Initialise(2, "Yard", index => said.Text = $"Map {index} it is");

        button = Entry("Bot entry", 112, 84);
        DebugBotSelectBtn bot = button.Object.Add(new DebugBotSelectBtn { botName = button.Label });
        button.OnClick(bot.OnClick);
        bot.SetupButton("Moss", name => said.Text = $"{name} it is");

        button = Entry("Title entry", 204, 176);
        SelectTitleButton title = button.Object.Add(new SelectTitleButton { _description = button.Label });
        button.OnClick(title.OnClick);
        title.Setup(0, new Constants.Title { style = "Owl", quality = Constants.CommodityQuality.Gold }, slot =>
            said.Text = $"Slot {slot} it is"
        );

        Toggle tick = section.AddSwitch("Map tick", Place.BottomRight(20, 20, 62, 34));
        SelectMapToggle ticked = tick.Object.Add(
            new SelectMapToggle { toggle = tick, label = section.AddLabel("", Place.BottomRight(92, 24, 90, 24), Theme.Body.Right) }
        );
        ticked.Initialise(3, "Roofs", check: false, (index, on) => said.Text = $"Map {index} is {(on ? "in" : "out")}");
        tick.Changed.Add(_ => ticked.OnMapSelection());
    }

    private static void Notices(SceneObject section, SceneObject page)
    {
        SceneObject card = ScreenKit.NewNode("Notification", Place.Row(52, 92, 20));
        card.AddShape("Ground", Place.All, Shapes.Row);
        NotificationPanel template = card.Add(
            new NotificationPanel
            {
                Icon = card.AddIcon(null, Place.Left(16, 0, 56, 56), Theme.Gold),
                Title = card.AddLabel("", Place.TopLeft(88, 18, 250, 26), Theme.Name.Left),
                Message = card.AddLabel("", Place.TopLeft(88, 48, 250, 24), Theme.Body.Left),
            }
        );
        Notifications notifications = section.Add(new Notifications { AchievementUnlockedPrefab = template });
        NotificationPanel? shown = null;
        section.Every(() =>
        {
            if (shown != null && shown.TimeShown >= shown.TimeToShowSeconds)
                shown.Hide();
        });
        section
            .AddButton("Notify", Place.Bottom(-92, 28, 172, 48), Face.Go)
            .OnClick(() =>
            {
                shown.Live()?.Hide();
                shown = notifications.GetPrefab(NotificationTypes.AchievementUnlocked)!.Clone(section);
                shown.OnHidden += notifications.OnNotificationHidden;
                shown.Init(
                    new()
                    {
                        Title = "Light fingers",
                        Message = "Ten bags in the van.",
                        Icon = Icons.Get("crown"),
                        TimeToShowSeconds = 2,
                    }
                );
            });

        LootSafeWaitingInstruction waiting = page.AddDialogBox(
                "Safe waiting",
                CoreScene.Text["SAFE_WAITING_TITLE"],
                CoreScene.Text["SAFE_WAITING"],
                "safe",
                Face.Plain
            )
            .AsInstruction<LootSafeWaitingInstruction>();
        section
            .AddButton("Second safe", Place.Bottom(92, 28, 172, 48), Face.Plain)
            .OnClick(() => waiting.Initialise(null, shown => waiting.Object.Active = shown));
    }

    private static void OnceLoaded(SceneObject section, Action fill)
    {
        bool isFilled = false;
        section.Every(() =>
        {
            if (isFilled || !PlayerProfile.initialized)
                return;
            isFilled = true;
            fill();
        });
    }
}
