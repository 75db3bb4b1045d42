using FE;

namespace Content.Screens;

internal static class DisabledScene
{
    private static readonly TextTable Text = new("options_text");

    [Resource("user_disabled")]
    private static FlowState State() =>
        new()
        {
            _uiScreen = "user_disabled",
            _navBarAction = FlowState.NavBarAction.Hide,
            _requireBlur = true,
        };

    [Scene("user_disabled"), Screen]
    private static void Build(Scene scene)
    {
        var (root, canvas) = scene.AddScreen("Account disabled", SortingOrders.Title);
        var screen = root.Add<UserDisabled>();
        DialogBox box = canvas.AddDialogBox("Notice", Text["DISABLED_TITLE"], Text["DISABLED_MESSAGE"], "cuffs", Face.Stop, 440);
        box.AddButton(Text["DISABLED_QUIT"], Face.Quiet).OnClick(UiScreen.QuitApplication);
        box.AddButton(Text["PRIVACY_POLICY"], Face.Plain).OnClick(screen.OnClickPrivacy);
        screen._animator = root.AddMotion();
    }
}
