using System.Reflection;
using FE;
using Heist;

namespace Content.Screens;

/// <summary>
/// The vault hub: what is free or ripening on the left, offers and the play buttons on the right, the doors below, and the two
/// figures between. Other subjects add to it by a <see cref="HubPieceAttribute"/>.
/// </summary>
/// <param name="Screen">Its fields want filling.</param>
/// <param name="Widgets">What stands beside the figures; <see cref="Scoreboard"/> is free in it.</param>
/// <param name="Ticker">The room for the chat's line, 44 high and clipped. It shows once the screen has a ticker.</param>
/// <param name="Popups">Over all that. Everything in it starts inactive.</param>
internal sealed record HubScene(EnterVault Screen, SceneObject Widgets, SceneObject Ticker, SceneObject Popups)
{
    public const float ColumnWidth = 272;

    private const string Name = "enter_vault";
    private const float CaseHeight = 84;

    public static readonly TextTable Text = new("hub_text");

    public static Place Scoreboard => Place.TopLeft(Theme.Margin, 304, ColumnWidth, 164);

    /// <summary>The house advert and the sponsor's widget take turns here.</summary>
    public static Place Offer => Place.TopRight(Theme.Margin, 108, Grid.Span(3), 116);

    [Resource(Name)]
    private static FlowState State() =>
        new()
        {
            _uiScreen = Name,
            _navBarAction = FlowState.NavBarAction.ShowMoveEnd,
            _navBarActionDelay = 0.2f,
            _invokeUiPostMove = true,
            _musicTag = MusicTag.Menus,
        };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Vault");
        EnterVault screen = root.Add<EnterVault>();
        SceneObject main = screen.mainContainer = canvas.AddNode("Main", Place.All);
        screen.lootCases = main.AddLootSafeSlots(
            Place.BottomLeft(Theme.Margin, HubDock.Height + 16, SafeParts.SlotsWidth, SafeParts.SlotHeight)
        );
        screen.dailyCaseWidget = main.AddDailyCase(Place.TopLeft(Theme.Margin, 108, ColumnWidth, CaseHeight));
        screen.progressionSafeWidget = main.AddProgressionSafe(Place.TopLeft(Theme.Margin, 204, ColumnWidth, CaseHeight));
        screen.thiefHouseAd = main.AddHouseAd(Offer);
        screen.videoAd = main.AddVideoAd(Place.TopRight(Theme.Margin, 244, Grid.Span(3), 72));
        SceneObject widgets = main.AddNode("Widgets", Place.All);
        SceneObject ticker = HubDock.Build(screen, main);
        HubPlayButtons.Build(screen, main);
        AddDeveloperControls(screen, main);
        SceneObject popups = root.AddChild(ScreenKit.NewCanvas("Popups", SortingOrders.Popups - 1));
        var hub = new HubScene(screen, widgets, ticker, popups);
        hub.AddPopups();
        foreach ((MethodInfo piece, _) in Recipes.Marked<HubPieceAttribute>().OrderBy(piece => piece.Method.Name))
            piece.CreateDelegate<Action<HubScene>>()(hub);
        screen._chatButton.Object.Active = screen._chatTicker != null;

        Animator animator = AddMotion(root);
        root.Add(
            new HubStage
            {
                Animator = animator,
                Entrance = root.Get<Entrance>()!,
                Interface = main.GetOrAdd<Group>(),
                Stands = HubFigures.Build(screen),
                Host = screen.thief3DAnimator,
            }
        );
    }

    /// <summary>They are there for a developer to switch on; the game never does.</summary>
    private static void AddDeveloperControls(EnterVault screen, SceneObject main)
    {
        SceneObject Add(string name, string icon, int place, Action press) =>
            main.AddRoundButton(name, Place.TopLeft(ColumnWidth + 40, 108 + place * 56, 46, 46), icon).OnClick(press).Object.Hidden();

        screen._devButton = Add("Developer options", "gear", 0, screen.OnPressDevButton);
        screen._devPlayerId = screen._devButton.AddNumber("Player id", Place.Left(56, 0, 140, 22), Theme.Note.Left);
        screen._devAddProgressButtons =
        [
            Add("Show some progress", "plus", 1, () => screen.OnPressDevProgressButton(3)),
            Add("Show all progress", "up", 2, () => screen.OnPressDevProgressButton(10)),
        ];
    }

    private static Animator AddMotion(SceneObject root)
    {
        Animator animator = root.AddMotion(
            new Panel
            {
                ShowingState = EnterVault._animIdMainShow,
                ShownState = EnterVault._animIdMainIdle,
                HidingState = EnterVault._animIdMainHide,
            }
        );
        MachineLayer layer = animator.Machine!.Bools(EnterVault._animIdFirstTime, EnterVault._animIdShowLootSafe).Base;
        foreach (string state in (string[])[EnterVault._animIdMainIdle, EnterVault._animIdMainHide])
            layer.Find(state)!.With(() => new AnimStateEntry());
        layer.Find(EnterVault._animIdMainShow)!.Clips[0].Calls(0, nameof(EnterVault.FadeInBackground));
        return animator;
    }

    private void AddPopups()
    {
        Screen.lootSafePopup = Popups.AddLootSafePopup(Screen.lootCases);
        Screen.bonusSafePopup = Screen.dailyCaseWidget.popup = Screen.progressionSafeWidget.popup = Popups.AddCasePopup();
        Screen.clanUpsellPopup = Popups.AddClanUpsell();
    }
}
