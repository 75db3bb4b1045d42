/*
 * Shows a player that the account is disabled, as a tilted paper file with photo, message and
 * stamp, over a backdrop with a sulking fox. State opens the screen by the name that Build
 * registers and hides the navigation bar. The buttons call the UserDisabled component, which has
 * to be added before they are bound.
 */
using FE;

namespace Content.Screens;

internal static class DisabledScene
{
    private static readonly TextTable Text = new("options_text");

    [Resource("user_disabled")]
    private static FlowState State() => new() { _uiScreen = "user_disabled", _navBarAction = FlowState.NavBarAction.Hide };

    [Scene("user_disabled"), Screen]
    private static void Build(Scene scene)
    {
        (SceneObject root, SceneObject canvas) = scene.AddScreen("Account disabled", SortingOrders.Title);
        UserDisabled screen = root.Add<UserDisabled>();
        root.AddBackdrop(Venue.Booking).AddThief("fox", null, "sulk", new(-0.2f, 0, -0.2f), yaw: 6);

        SceneObject file = canvas.AddSheet("File", Place.Middle(230, 4, 560, 420));
        file.LocalRotation = Rotations.Euler(0, 0, -1.5f);
        TextStyle ink = Theme.Name.In(Theme.PaperInk).Left;
        file.AddLabel(Text["DISABLED_TITLE"], Place.Row(40, 40, 32), ink.Sized(30));
        file.AddShape("Rule", Place.Row(90, 2, 32), Shape.Plain, Theme.PaperQuiet);
        file.AddPhoto(Place.TopLeft(32, 112, 140, 152)).Sprite = Icons.Get("mask_fox");
        // The photo ends at 172 and the text, with 164 added to its margin of 32, starts at 196,
        // which leaves a gap of 24.
        file.AddParagraph(Text["DISABLED_MESSAGE"], Place.Row(112, 140, 32).Indented(164), ink.Sized(18));
        file.AddStamp("Stamp", Text["DISABLED_STAMP"], Place.BottomRight(30, 84, 190, 68));
        file.AddButton(Text["PRIVACY_POLICY"], Place.BottomLeft(32, 34, 240, 52), Face.Plain, "globe").OnClick(screen.OnClickPrivacy);
        screen._supportButton = file.AddButton(Text["SUPPORT_READ"], Place.BottomRight(32, 34, 200, 52), Face.Quiet)
            .OnClick(screen.GetHelp);
        // Built and wired but hidden; it can be shown later through the _supportButton field.
        screen._supportButton.Object.Hidden();
        screen._animator = root.AddMotion();
    }
}
