using FE;

namespace Content.Screens;

/// <summary>What lies behind an interstitial. The bars are its way out.</summary>
internal static class InterstitialScene
{
    private const string Name = "interstitial";

    private static readonly TextTable Text = new("title_screen_text");

    [Resource(Name)]
    private static FlowState State() =>
        new()
        {
            _uiScreen = Name,
            _overlayUI = true,
            _navBarAction = FlowState.NavBarAction.Show,
        };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Interstitial");
        InterstitialUiScreen screen = root.Add<InterstitialUiScreen>();
        canvas.Get<Canvas>()!.SortingOrder = SortingOrders.Overlays;
        canvas.AddVeil("Veil", 0.9f);
        screen.debugTitle = canvas.AddNode("Announcement", Place.Sized(800, 260));
        screen.debugTitle.AddShape("Light", Place.Square(150, 0, 44), Shapes.Glow(Shapes.Round, 60), Theme.Violet.WithAlpha(0.35f));
        screen.debugTitle.AddSign("Film", Place.Square(132, 0, 44), "video", Face.Crew);
        screen.debugTitle.AddLabel(Text["INTERSTITIAL"], Place.BottomRow(10, 48), Theme.Title);
        screen._animator = root.AddMotion();
    }
}
