/*
 * Registers the state of the developer screen and builds its scene. Build puts a DevOptions
 * component on the root first, because the buttons and switches made afterwards call its methods
 * and its fields receive the parts it works with. Then come the status row, the four columns of
 * the menu and the panels. The small helpers at the end set the size and look of a row, and the
 * panels use them too. Some tools bypass DevOptions and go straight to Core, PlayerProfile or the
 * overlays.
 */
using FE;

namespace Content.Screens;

/// <summary>Four columns of tools, and the panels that take their place. It speaks to developers, so its words are in no table.</summary>
internal static partial class DeveloperScene
{
    /// <summary>
    /// Names the resource, the scene and the state's _uiScreen alike; sharing one constant keeps
    /// them in step.
    /// </summary>
    private const string Name = "dev_options";
    private const float Top = 136;
    /// <summary>
    /// The fixed heights of the panels are reckoned with this, so raising it makes their rows
    /// outgrow their boxes.
    /// </summary>
    private const float ButtonHeight = 40;
    private const float MaintenanceSeconds = 4;

    [Resource(Name)]
    private static FlowState State() =>
        new()
        {
            _panelType = NarrativePanel.PanelType.DevOptions,
            _uiScreen = Name,
            _navBarAction = FlowState.NavBarAction.Show,
            _requireBlur = true,
            _musicTag = Heist.MusicTag.Menus,
        };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Developer options");
        DevOptions screen = root.Add<DevOptions>();
        canvas.AddTitle("Developer", "hammer");

        // Holds the menu and the panels as siblings, so _debugRoot switches them together. The
        // title and the map list hang from the canvas and are not affected.
        SceneObject pages = screen._debugRoot = canvas.AddNode("Pages", Place.All);
        SceneObject menu = pages.AddNode("Menu", Place.All);
        screen._menuTransform = menu.Get<Element>()!;
        AddStatus(screen, menu.AddRow("Status", Place.Middle(0, 250, Grid.Span(12), 32), 28));
        AddSwitches(screen, AddColumn(menu, 0, "SWITCHES", "gear"));
        AddGrants(screen, AddColumn(menu, 1, "GRANTS", "gift"));
        AddCommands(screen, AddColumn(menu, 2, "COMMANDS", "bolt"));
        AddDoors(screen, AddColumn(menu, 3, "PANELS", "book"));

        AddMatch(screen, pages);
        AddNetwork(screen, pages);
        AddLanguage(screen, pages);
        AddKeychain(screen, pages);
        AddEngagement(screen, pages);
        AddSafes(screen, pages);
        AddMasks(screen, pages);
        AddMapList(screen, canvas);
        screen._animator = root.AddMotion();
    }

    private static void AddStatus(DevOptions screen, SceneObject row)
    {
        screen._playerId = row.AddLabel(Words.For("Player id"), default, Theme.OnScene).Literal();
        screen._mmMode = row.AddLabel(Words.For("Version"), default, Theme.OnScene);
        screen._userLang = row.AddLabel(Words.For("User language"), default, Theme.OnScene);
        // The initializer makes the badge and the number before the component is added, so both
        // are set when OnStart runs.
        row.Add(
            new RankCopy
            {
                Badge = row.AddRankBadge("Rank badge", Place.Square(32)),
                Number = row.AddLabel(Words.For("Rank copy"), default, Theme.OnScene),
            }
        );
    }

    private static void AddSwitches(DevOptions screen, SceneObject rows)
    {
        // Has no handler; the choice stays in the toggle, which the screen reaches through this
        // field.
        screen._useSniperBotToggle = AddSwitch(rows, "Sniper bot", null);
        screen._showBotDefsToggle = AddSwitch(rows, "Bot names as titles", screen.OnChangeShowBotDefs);
        screen._testBible = AddSwitch(rows, "Test texts", screen.OnChangeTestBible);
        screen._noTimeLimit = AddSwitch(rows, "No time limit", screen.OnChangeNoTimeLimit);
        screen._newSpeedCalc = AddSwitch(rows, "New speed rule", screen.OnChangeNewSpeedCalc);
        screen._hideFPS = AddSwitch(rows, "Hide frame rate", screen.OnChangeHideFPS);
        screen._forceDailyRewardUI = AddSwitch(rows, "Force daily reward", screen.OnChangeForceDailyRewardsUI);
        screen._showBuckets = AddSwitch(rows, "Show level buckets", screen.OnChangeShowBuckets);
        Toggle signIn = AddSwitch(rows, "Sign in by itself", screen.OnChangeUseAutoSignIn);
        // Refreshed again and again, since the profile may not be there yet when the scene is
        // built; until then the switch shows off, and the check of initialized keeps instance from
        // being touched. The profile stores the opposite: disableAutoSignIn true shows as off.
        // Setting it silently keeps a refresh from counting as a press.
        rows.Every(() => signIn.SetSilently(PlayerProfile.initialized && !PlayerProfile.instance.disableAutoSignIn));
    }

    private static void AddGrants(DevOptions screen, SceneObject rows)
    {
        FaceButton gold = AddButton(rows, "Grant gold", screen.OnGrantGold, Face.Buy, "money_gold");
        FaceButton cash = AddButton(rows, "Grant cash", screen.OnGrantCash, Face.Buy, "money_cash");
        // Rank is counted in customers, which is why the handler and the fields below carry that
        // word.
        FaceButton rank = AddTwoLineButton(rows, "Grant rank", screen.OnGrantCustomers, Face.Buy);
        (screen._grantGoldButton, screen._grantGoldLabel) = (gold.Object, gold.Label);
        (screen._grantCashButton, screen._grantCashLabel) = (cash.Object, cash.Label);
        (screen._grantCustomersButton, screen._grantCustomersLabel) = (rank.Object, rank.Label);
        screen._grantLevelButton = AddButton(rows, "A level", screen.OnGrantLevel, Face.Go).Object;

        SceneObject pair = AddShared(rows);
        // The string tells OnGrantGear which kind to grant; rifles and masks go through the same
        // method.
        screen._grantBagsButton = AddButton(pair, "Bags", () => screen.OnGrantGear("bags"), Face.Go).Object;
        screen._grantRiflesButton = AddButton(pair, "Rifles", () => screen.OnGrantGear("rifles"), Face.Go).Object;
        screen._grantModsButton = AddButton(rows, "Mods", screen.OnGrantMods, Face.Go).Object;
        AddButton(rows, "Thief gadgets", () => screen.OnOpenGrantGadgets("thief"), Face.Go);
        AddButton(rows, "Sniper gadgets", () => screen.OnOpenGrantGadgets("sniper"), Face.Go);

        pair = AddShared(rows);
        screen._grantMasksButton = AddButton(pair, "Masks", () => screen.OnGrantGear(DevOptions.MASK_TABLE), Face.Plain, "mask").Object;
        AddButton(pair, "Safes", screen.OnOpenGrantSafes, Face.Plain, "safe");
    }

    private static void AddCommands(DevOptions screen, SceneObject rows)
    {
        AddButton(rows, "Test notification", screen.OnTestLocalNotification);
        AddButton(rows, "Skip tutorials", screen.OnSkipTutor);
        AddButton(rows, "Clear review", screen.OnClearReview);
        AddButton(rows, "Maintenance", () => ShowMaintenance(screen), Face.Stop);
        AddButton(rows, "Force upgrade", screen.OnClickForceUpgrade, Face.Stop);
        screen._resetUserButton = AddButton(rows, "Reset user", screen.OnResetUser, Face.Stop).Object;

        AddHeading(rows, "NOTICES");
        SceneObject three = AddShared(rows);
        AddButton(three, "Sale", static () => Core.instance.ShowGoldSalePopup("Gold is going cheap", "Nobody asks where it came from."));
        AddButton(three, "Live", static () => Core.instance.ShowTwitchPopup("A heist is on the air", "Watch somebody else get caught."));
        AddButton(three, "Crew", static () => Core.instance.ShowFacebookPopup("Bring your friends", "The van has four seats."));
        SceneObject pair = AddShared(rows);
        AddButton(pair, "Assertion", static () => Core.instance.ShowServerAssert("A developer has pressed the button."));
        AddButton(pair, "Log lines", SwitchMessageList);
    }

    /// <summary>
    /// Opens the panels whose way back is the OnReturn handler given to AddPage. The safes open
    /// from the grants column instead.
    /// </summary>
    private static void AddDoors(DevOptions screen, SceneObject rows)
    {
        AddButton(rows, "Match", screen.OnClickMatchSettings, Face.Plain, "map");
        AddButton(rows, "Network", screen.OnClickNetwork, Face.Plain, "wifi");
        AddButton(rows, "Language", screen.OnClickLanguage, Face.Plain, "globe");
        AddButton(rows, "Keychain", screen.OnClickKeychainSettings, Face.Plain, "key");
        AddButton(rows, "Engagement", screen.OnClickVantor, Face.Plain, "ticket");

        SceneObject pair = AddShared(rows);
        // Reads eventListener at the press and not while the scene is being built.
        AddButton(pair, "Roles", () => screen.eventListener.OnEvent(Noteable.PressedPlay));
        AddButton(pair, "Interlude", () => Director.instance!.OnClickNav(NavBars.ButtonDir.NorthWest, screen.definitions._adMob));

        AddHeading(rows, "OVERLAYS");
        // A second listener beside the one from AddOverlaySwitch: this overlay's state goes to the
        // profile as well.
        AddOverlaySwitch(rows, DeveloperOverlays.StatusLine).Changed.Add(static on => PlayerProfile.instance.SetShowDebugUI(on));
        AddOverlaySwitch(rows, DeveloperOverlays.Tools);
    }

    /// <summary>The notice has no button and covers the one that would take it down, so that is pressed a second time by itself.</summary>
    private static void ShowMaintenance(DevOptions screen)
    {
        screen.OnClickServerMaintenance();
        // The call is sent by name to the screen's object, so nameof keeps it right through a
        // rename. Pressed at 0 seconds, the notice is switched again at 4.
        screen.Object.SendAfter(MaintenanceSeconds, nameof(screen.OnClickServerMaintenance));
    }

    private static void SwitchMessageList()
    {
        DevMessages list = Core.instance._devMessages!;
        list.visible = !list.visible;
        // Tested after the flip, so a line is written on opening and not on closing.
        if (list.visible)
            list.AddMessage($"Opened in frame {Clock.Frame}");
    }

    private static Toggle AddOverlaySwitch(SceneObject rows, string overlay)
    {
        Toggle toggle = AddSwitch(rows, overlay, on => KeptOverlay.Switch(overlay, on));
        // The switch must start from the kept state. Its listener is already attached, so an
        // ordinary change here would call KeptOverlay.Switch for something nobody pressed.
        toggle.SetSilently(KeptOverlay.IsOn(overlay));
        return toggle;
    }

    /// <summary>
    /// Places 0 to 3 land at x = -468, -156, 156 and 468, evenly about the middle, and y is 12 - 68
    /// = -56. A fifth column would need a new centre in place of 1.5.
    /// </summary>
    private static SceneObject AddColumn(SceneObject menu, int place, string heading, string icon) =>
        menu.AddPanel(heading, Grid.Middle(3, Top) with { Position = new Vector2((place - 1.5f) * 312, 12 - Top / 2) }, heading, icon: icon)
            .AddColumn("Rows", Place.Inset(new Edges(20, 52, 20, 16)), 13);

    /// <summary>
    /// The label takes the lower 20 of 30, so 10 stay free above it and set the group apart.
    /// </summary>
    private static void AddHeading(SceneObject rows, string heading) =>
        rows.AddNode("Heading", Place.Sized(0, 30)).AddLabel(heading, Place.BottomRow(0, 20), Theme.Heading.Left);

    /// <summary>A row whose buttons share its width.</summary>
    private static SceneObject AddShared(SceneObject rows) => rows.AddRow("Shared", Place.Sized(0, ButtonHeight), 10);

    private static FaceButton AddButton(SceneObject rows, string name, Action press, Face? face = null, string? icon = null)
    {
        FaceButton button = rows.AddButton(name, Place.Sized(0, ButtonHeight), face ?? Face.Quiet, icon).OnClick(press);
        // Only in a horizontal row. With a preferred width of 1 and equal flexibility, captions
        // have no say in the width: two buttons in a row 210 wide with a gap of 10 get 100 each.
        // In a column, or without a StackLayout, the button keeps its place.
        if (rows.Get<StackLayout>() is { Vertical: false })
            button.Object.Add(new LayoutSize { Flexible = 1, Preferred = new Vector2(1, ButtonHeight) });
        return button;
    }

    /// <summary>
    /// Higher and in smaller type, to fit a second line. It skips the sharing of width that
    /// AddButton does, so it belongs in a column.
    /// </summary>
    private static FaceButton AddTwoLineButton(SceneObject rows, string name, Action press, Face face)
    {
        FaceButton button = rows.AddButton(name, Place.Sized(0, 56), face).OnClick(press);
        button.Label.Size = 17;
        return button;
    }

    /// <summary>
    /// Null is for callers that attach their own listener afterwards or only keep the toggle. The
    /// switch takes 56 of the 64 kept free, which leaves 8 beside the name.
    /// </summary>
    private static Toggle AddSwitch(SceneObject rows, string name, Action<bool>? change)
    {
        Toggle toggle = AddLabelled(rows, name, 64).AddSwitch(name, Place.Right(0, 0, 56, 28));
        if (change != null)
            toggle.Changed.Add(change);
        return toggle;
    }

    /// <summary>A row with its name on the left and so much room on the right.</summary>
    private static SceneObject AddLabelled(SceneObject rows, string name, float room)
    {
        SceneObject row = rows.AddNode($"{name} row", Place.Sized(0, ButtonHeight));
        // The label ends where the room begins, so a control wider than the room would cover the
        // name.
        row.AddLabel(name, Place.All.Indented(0, room), Theme.Body.Left.In(Theme.Text));
        return row;
    }

    /// <summary>Lends the bars a place for their second copy of the rank, which they fill once the seasons have been explained.</summary>
    private sealed class RankCopy : Component
    {
        public RankSeasonBadge Badge { get; init; } = null!;

        public Label Number { get; init; } = null!;

        protected override void OnStart()
        {
            // Waits for the start because it needs the navigation bars from Core. The bars must
            // have the new pair before UpdateRank is called, or the current count would not reach
            // it.
            NavBars bars = Core.instance.navBars;
            (bars._tutorialBadge, bars._tutorialRank) = (Badge, Number);
            bars.UpdateRank(PlayerProfile.instance.customers);
        }
    }
}
