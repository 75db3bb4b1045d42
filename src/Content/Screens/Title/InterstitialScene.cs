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
        var (root, canvas) = scene.AddScreen("Interstitial");
        var screen = root.Add<InterstitialUiScreen>();
        canvas.Get<Canvas>()!.SortingOrder = SortingOrders.Overlays;
        canvas.AddVeil("Veil", 0.9f);
        screen.debugTitle = canvas.AddLabel(Text["INTERSTITIAL"], Place.Sized(800, 48), Theme.Title).Object;
        screen._animator = root.AddMotion();
    }
}
