using CorvaneVantorSDK;
using FE;
using static CorvaneVantorSDK.VantorConnect;
using static CorvaneVantorSDK.VantorPopupViewAnimationStyle;

namespace Content.Screens;

/// <summary>
/// The engagement SDK's newer popups. Adding one costs an empty object: a view is built when it is first shown. Each view is a
/// canvas of its own, so the parent must not lie in one.
/// </summary>
public static partial class EngagementPopups
{
    private const string StyleSetName = "popup styles";

    /// <summary>Whatever can open over another comes after it.</summary>
    internal enum Layer
    {
        Showcase = SortingOrders.Popups + 2,
        Selection,
        Promotion,
        History,
        Claim,
        InGameReward,
        QrCode,
        Terms,
    }

    public static VantorCampaignClaimPopup AddClaim(SceneObject parent) =>
        parent.AddPopup("Claim popup", root => new VantorCampaignClaimPopup { ViewRecipe = root.Building(ClaimView) });

    public static VantorCampaignHistoryPopup AddHistory(SceneObject parent) =>
        parent.AddPopup("History popup", root => new VantorCampaignHistoryPopup { ViewRecipe = root.Building(HistoryView) });

    public static VantorCampaignPromotionPopup AddPromotion(SceneObject parent) =>
        parent.AddPopup("Promotion popup", root => new VantorCampaignPromotionPopup { ViewRecipe = root.Building(PromotionView) });

    public static VantorCampaignSelectionPopup AddSelection(SceneObject parent) =>
        parent.AddPopup("Selection popup", root => new VantorCampaignSelectionPopup { ViewRecipe = root.Building(SelectionView) });

    public static VantorInGameRewardPopup AddInGameReward(SceneObject parent) =>
        parent.AddPopup("Reward popup", root => new VantorInGameRewardPopup { ViewRecipe = root.Building(InGameRewardView) });

    public static VantorQrCodePopup AddQrCode(SceneObject parent) =>
        parent.AddPopup("QR code popup", root => new VantorQrCodePopup { ViewRecipe = root.Building(QrCodeView) });

    public static VantorTermsAndConditionsPopup AddTerms(SceneObject parent) =>
        parent.AddPopup("Terms popup", root => new VantorTermsAndConditionsPopup { ViewRecipe = root.Building(TermsView) });

    public static VantorCampaignShowcasePopup AddShowcase(SceneObject parent) => AddShowcase<VantorCampaignShowcasePopup>(parent);

    /// <param name="title">None: the SDK's own.</param>
    /// <param name="line">Stands above the pictures. None: the SDK's own.</param>
    /// <param name="addButtons">Fills the row at the foot, 60 high, in the place of the SDK's accept button.</param>
    public static T AddShowcase<T>(SceneObject parent, Words? title = null, Words? line = null, Action<SceneObject>? addButtons = null)
        where T : VantorCampaignShowcasePopup, new() =>
        parent.AddPopup("Showcase popup", root => new T
        {
            ViewRecipe = root.Building(isPortrait => ShowcaseView(isPortrait, title, line, addButtons)),
        });

    /// <summary>Every view in both orientations, asleep, so that the check of the screens sees what is otherwise built on demand.</summary>
    [Scene("engagement-layouts"), Screen]
    private static void BuildAll(Scene scene)
    {
        Func<bool, Component>[] views =
        [
            ClaimView,
            HistoryView,
            PromotionView,
            SelectionView,
            isPortrait => ShowcaseView(isPortrait, null, null, null),
            InGameRewardView,
            QrCodeView,
            TermsView,
        ];
        foreach (Func<bool, Component> view in views)
        {
            scene.Add(view(false).Object);
            scene.Add(view(true).Object);
        }
    }

    [Resource(StyleSetName)]
    private static VantorPopupViewAnimationStyleSet BuildStyles()
    {
        return new VantorPopupViewAnimationStyleSet
        {
            _styleConfigs =
            [
                new(Slide, Moving(new PanelLook("Box", Offset: new Vector2(0, -120)))),
                new(Scale, Moving(new PanelLook("Box", Scale: 0.88f, Ease: Ease.OutBack))),
            ],
        };

        static StateMachine Moving(PanelLook box) =>
            new Panel
            {
                Show = "Show",
                Quick = "quick",
                Looks = [new PanelLook("Veil"), box],
                OnShown = nameof(VantorPopupViewAnimator.Anim_OnShown),
                OnHidden = nameof(VantorPopupViewAnimator.Anim_OnHidden),
                ShowSeconds = 0.25f,
                HideSeconds = Theme.Quick,
            }.Build();
    }

    private static T AddPopup<T>(this SceneObject parent, string name, Func<SceneObject, T> make)
        where T : Component
    {
        SceneObject root = parent.AddChild(name);
        return root.Add(make(root));
    }

    private static Func<VantorPresentationOrientation, TView> Building<TView>(this SceneObject root, Func<bool, TView> build)
        where TView : Component =>
        orientation =>
        {
            TView view = build(orientation == VantorPresentationOrientation.Portrait);
            root.AddChild(view.Object);
            return view;
        };

    /// <summary>An inactive canvas with a veil and its motion, and in it the area that the box is to stand in.</summary>
    private static (SceneObject Canvas, SceneObject Area) NewView(
        bool isPortrait,
        Layer layer,
        VantorPopupViewAnimationStyle style,
        string sound = "panel-open"
    )
    {
        SceneObject canvas = EngagementKit.NewPopupCanvas(isPortrait, (int)layer).Sounding(sound);
        canvas.Add<Animator>();
        canvas.Add(
            new VantorPopupViewAnimator { _styleConfig = new(Resources.Load<VantorPopupViewAnimationStyleSet>(StyleSetName), style) }
        );
        return (canvas, canvas.AddNode("Safe area", Place.All).Add<VantorSafeArea>().Object);
    }
}
