/*
 * Shows the engagement SDK's campaign showcase and error message in popups drawn in the game's own
 * style. Build makes the sample screen, gives the director both popups and a hidden busy sign, and
 * connects two buttons to it. AddShowcase and AddError each put the SDK's popup component on a new
 * canvas and fill in the elements that it needs. Accepting is left to the showcase popup, while
 * closing goes straight to Hide.
 */
using Content.Screens;
using CorvaneVantorSDK;
using FE;
using static Content.Samples.SampleScreen;

namespace Content.Samples;

/// <summary>The engagement SDK's showcase in a frame of the game's own.</summary>
internal static class CustomSampleScene
{
    /// <summary>
    /// One method serves both scenes. The popups take their shape from the screen's IsPortrait.
    /// </summary>
    [Scene("CustomSampleLandscape"), Scene("CustomSamplePortrait"), Screen]
    private static void Build(Scene scene)
    {
        var screen = new SampleScreen(scene);
        screen.Status.Text = Text["CUSTOM_STATUS"];
        SceneObject window = screen.Desk.AddPanel("Window", Place.Row(120, 364), Text["CUSTOM_HEADING"], icon: "shop");
        window.AddEmptyNotice(Place.Inset(new Edges(60, 40, 60, 80)), "star", Text["CUSTOM_NOTICE"], Text["CUSTOM_NOTICE_LINE"]);
        // The popups are built while this initialiser is worked out, so the director has them all
        // before it joins the screen.
        CustomSampleDirector director = screen.Root.Add(
            new CustomSampleDirector
            {
                _campaignShowcasePopup = AddShowcase(screen),
                _errorPopup = AddError(screen),
                _loadingIndicator = window.AddBusySign(Place.Bottom(0, 20, 70, 70)).Hidden(),
            }
        );
        screen.Desk.AddButton(Text["RESET_SEEN"], FirstAction, Face.Quiet, "eye").OnClick(director.OnResetSeenItems);
        screen.Desk.AddButton(Text["SHOWCASE"], SecondAction, Face.Crew, "star", isMain: true).OnClick(director.OnCampaignShowcase);
        screen.AddMotion();
    }

    private static CustomSampleCampaignShowcasePopup AddShowcase(SampleScreen screen)
    {
        SceneObject canvas = AddCanvas(screen, "Own showcase", "panel-open");
        canvas.AddVeil("Veil");
        var layout = new ShowcaseLayout(canvas, screen.IsPortrait, Text["CUSTOM_SHOWCASE"], Text["CUSTOM_SHOWCASE_LINE"]);
        CustomSampleCampaignShowcasePopup popup = canvas.Add(new CustomSampleCampaignShowcasePopup { _content = layout.AddContent() });
        // The accept button sits in the layout's foot, outside what AddContent returns, so it has
        // to be handed to the content separately.
        popup._content._acceptButton = layout
            .Foot.AddButton(Text["CUSTOM_ACCEPT"], Place.Sized(240, 60), Face.Crew, isMain: true)
            .OnKey(Key.Enter)
            .Reported();
        layout.Frame.Close.OnKey(Key.Escape).onClick.Bind(popup.Hide);
        // The whole canvas fades, but only the child called Box pops, so the veil does not grow
        // with it. The name must match a child of the canvas.
        new Panel
        {
            ShowsWhenActivated = true,
            ShowSeconds = Theme.Normal,
            Looks = [PanelLook.Fade, PanelLook.Pop with { Child = "Box" }],
        }.AddTo(canvas);
        return popup;
    }

    private static CustomSampleErrorPopup AddError(SampleScreen screen)
    {
        SceneObject canvas = AddCanvas(screen, "Own error", "error");
        DialogBox dialog = canvas.AddDialogBox("Dialog", Text["CUSTOM_ERROR"], default, "warn", Face.Stop);
        CustomSampleErrorPopup popup = canvas.Add(new CustomSampleErrorPopup { _errorText = dialog.Message });
        // Enter and Escape both close the message, since there is nothing to choose.
        dialog.AddButton(Text["CUSTOM_ACCEPT"], Face.Quiet).OnClick(popup.Hide).OnKey(Key.Enter).OnKey(Key.Escape);
        canvas.AddMotion(new Panel { ShowsWhenActivated = true });
        return popup;
    }

    /// <summary>
    /// Gives a popup a canvas of its own under the screen's popups, in the sorting order for popups
    /// and with the sound for its opening.
    /// </summary>
    private static SceneObject AddCanvas(SampleScreen screen, string name, string sound) =>
        screen.Popups.AddChild(EngagementKit.NewCanvas(name, screen.IsPortrait, SortingOrders.Popups)).Sounding(sound);
}
