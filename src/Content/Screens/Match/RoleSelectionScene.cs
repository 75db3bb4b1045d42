using FE;

namespace Content.Screens;

/// <summary>The two roles side by side. The hub has its own buttons for them, so only an action leads here.</summary>
internal static class RoleSelectionScene
{
    private const string Name = "role_selection";

    private static readonly TextTable Text = new("match_text");

    [Resource(Name)]
    private static FlowState State() => new() { _uiScreen = Name, _navBarAction = FlowState.NavBarAction.Show };

    [Scene(Name), Screen]
    private static void Build(Scene scene)
    {
        var (root, canvas) = scene.AddScreen("Roles");
        var screen = root.Add<RoleSelection>();
        canvas.AddVeil("Veil", .55f);
        canvas.AddTitle(Text["WHICH_SIDE"], "swap");
        AddRole(-1, Text["SEAT_THIEF"], Text["JOB_THIEF"], "mask_fox", Face.Go).OnClick(screen.OnClickThief);
        AddRole(1, Text["SEAT_SNIPER"], Text["JOB_SNIPER"], HudParts.SniperHead, Face.Stop).OnClick(screen.OnClickSniper);
        screen._animator = root.AddMotion();

        FaceButton AddRole(int side, Words role, Words job, string head, Face face)
        {
            SceneObject panel = canvas.AddPanel($"{role.Key} panel", Place.Middle(side * 190, -20, 348, 420), edge: face.Top);
            panel.AddPortrait("Head", Place.Top(0, 50, 200, 200), face.Top, head);
            panel.AddLabel(job, Place.Row(276, 28, Theme.PanelPadding), Theme.Name);
            return panel.AddButton(role, Place.Bottom(0, 28, 292, 64), face);
        }
    }
}
