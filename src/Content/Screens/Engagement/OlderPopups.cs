using CorvaneVantorSDK;
using static Content.Screens.EngagementPopups;

namespace Content.Screens;

/// <summary>The layouts of the engagement SDK's older popups.</summary>
internal static partial class OlderPopups
{
    private static readonly PanelLook Veil = new("Veil");

    private static readonly Panel Sliding = Moving(new PanelLook("Box", Offset: new Vector2(0, -120)));
    private static readonly Panel Scaling = Moving(PanelLook.Pop with { Child = "Box" });

    /// <summary>
    /// Gives the popup its two views, each a canvas with a veil. <paramref name="fill"/> is told whether it is the upright one, and
    /// puts what is to move into a child named "Box".
    /// </summary>
    public static T AddOlderViews<T>(this T popup, int sortingOrder, Action<SceneObject, bool> fill)
        where T : VantorPopup
    {
        popup.landscapeView = AddView(popup, sortingOrder, isPortrait: false, fill);
        popup.portraitView = AddView(popup, sortingOrder, isPortrait: true, fill);
        popup.landscapeAnimator = popup.landscapeView.viewAnimator;
        popup.portraitAnimator = popup.portraitView.viewAnimator;
        popup.landscapeAnimators = popup.portraitAnimators = [Sliding.Build(), Scaling.Build()];
        return popup;
    }

    /// <summary>A popup on an object of its own. <paramref name="fill"/> draws each view and answers its frame.</summary>
    private static T Add<T>(SceneObject parent, T popup, Layer layer, Func<SceneObject, bool, PopupFrame> fill, string sound = "panel-open")
        where T : VantorPopup
    {
        new SceneObject(typeof(T).Name)
            .Add(popup)
            .AddOlderViews((int)layer, (canvas, isPortrait) => fill(canvas.Sounding(sound), isPortrait).Close.onClick.Bind(popup.Hide));
        parent.AddChild(popup.Object);
        return popup;
    }

    private static Panel Moving(PanelLook box) =>
        new()
        {
            Looks = [Veil, box],
            OnHidden = nameof(VantorPopupView.OnHidden),
            Quick = "quick",
            ShowSeconds = 0.25f,
            HideSeconds = Theme.Quick,
        };

    private static VantorPopupView AddView(VantorPopup popup, int sortingOrder, bool isPortrait, Action<SceneObject, bool> fill)
    {
        SceneObject canvas = popup.Object.AddChild(EngagementKit.NewPopupCanvas(isPortrait, sortingOrder));
        VantorPopupView view = popup.Live() is VantorMediaPopup ? canvas.Add<VantorMediaPopupView>() : canvas.Add<VantorPopupView>();
        fill(canvas, isPortrait);
        view.viewAnimator = Scaling.AddTo(canvas);
        view.onHidden.Bind(popup.OnHidden);
        return view;
    }
}
