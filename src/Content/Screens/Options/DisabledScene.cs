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
        box.AddButton(Text["PRIVACY_POLICY"], Face.Plain, "globe").OnClick(screen.OnClickPrivacy);
        screen._supportButton = box.AddButton(Text["SUPPORT_READ"], Face.Quiet).OnClick(screen.GetHelp);
        screen._supportButton.Object.Hidden();
        screen._animator = root.AddMotion();
    }
}
