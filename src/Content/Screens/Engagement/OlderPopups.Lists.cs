/*
 * Makes the older popups that show lists: two kinds of selection, the prize history and the
 * showcase. Each method creates a popup and passes it to the shared Add with a fill function,
 * which runs once for the lying view and once for the upright one. A fill builds a layout, puts
 * the SDK's components on its parts, stores them in the popup's fields for that orientation and
 * answers the frame, whose close button Add binds to Hide.
 */
using CorvaneVantorSDK;
using static Content.Screens.EngagementPopups;
using static CorvaneVantorSDK.VantorPopup.Style;

namespace Content.Screens;

internal static partial class OlderPopups
{
    public static VantorPromoSelectionPopup AddPromoSelection(SceneObject parent) =>
        AddSelection<VantorPromoSelectionPopup, VantorPromoSelectionItem, VantorPromoSelectionItemData>(
            parent,
            "PROMO_SELECTION_TITLE",
            () => new VantorPromoSelectionPopupContent { _itemContainer = new VantorPromoSelectionItemContainer() }
        );

    public static VantorClaimSelectionPopup AddClaimSelection(SceneObject parent) =>
        AddSelection<VantorClaimSelectionPopup, VantorClaimSelectionItem, VantorClaimSelectionItemData>(
            parent,
            "CLAIM_SELECTION_TITLE",
            () => new VantorClaimSelectionPopupContent { _itemContainer = new VantorClaimSelectionItemContainer() }
        );

    public static VantorHistoryPopup AddHistory(SceneObject parent)
    {
        // The spinner's look is set here because this popup does not go through FillMedia, which
        // sets the same values for the media popups.
        var popup = new VantorHistoryPopup
        {
            style = SLIDE_IN,
            spinnerGradient = SpinnerColours,
            spinRate = SpinRate,
            colourChangeRate = ColourChangeRate,
        };
        // The lambda carries the popup along, since both runs of the fill write to fields of the
        // same one.
        return Add(parent, popup, Layer.History, (canvas, isPortrait) => FillHistory(popup, canvas, isPortrait));
    }

    public static VantorShowcasePopup AddShowcase(SceneObject parent)
    {
        var popup = new VantorShowcasePopup { style = SCALE_UP };
        return Add(parent, popup, Layer.Showcase, (canvas, isPortrait) => FillShowcase(popup, canvas, isPortrait));
    }

    /// <summary>
    /// The selection popups differ only in their type arguments, title key and content, so a
    /// further kind needs just another call. The constraints tie popup, row and data together, so a
    /// row type that does not match its popup fails to compile.
    /// </summary>
    private static TPopup AddSelection<TPopup, TItem, TData>(
        SceneObject parent,
        string titleKey,
        Func<VantorSelectionPopupContent<TItem, TData>> newContent
    )
        where TPopup : VantorSelectionPopup<TItem, TData>, new()
        where TItem : VantorSelectionItem<TData>, new()
        where TData : IVantorSelectionItemData
    {
        var popup = new TPopup { style = SLIDE_IN };
        return Add(parent, popup, Layer.Selection, Fill);

        PopupFrame Fill(SceneObject canvas, bool isPortrait)
        {
            var layout = new SelectionLayout(canvas, isPortrait);
            layout.Frame.Title.Translated(titleKey);
            layout.Row.Add(
                new TItem
                {
                    _mediaView = layout.RowMedia,
                    _campaignNameText = layout.RowName,
                    _button = layout.RowButton,
                }
            );

            // The factory is called for each view, so the two orientations never share a content
            // or its container.
            VantorSelectionPopupContent<TItem, TData> content = layout.Frame.Body.Add(newContent());
            // The container was created along with the content but belongs on the scrolling view's
            // object, so it is added there and then given that view's pool and reset.
            VantorSelectionItemContainer<TItem, TData> list = layout.View.Object.Add(content._itemContainer);
            list._itemPool = layout.Pool;
            list._scrollRectReset = layout.Reset;
            // Row sizes are refreshed each time the list is configured.
            list._onConfigure.Bind(layout.Sizer.RefreshSizes);
            (isPortrait ? ref popup._portraitContent : ref popup._landscapeContent) = content;
            return layout.Frame;
        }
    }

    private static PopupFrame FillHistory(VantorHistoryPopup popup, SceneObject canvas, bool isPortrait)
    {
        var layout = new HistoryLayout(canvas, isPortrait);
        // The notice asks the popup itself whether the history is empty, unlike the selection and
        // showcase notices, which are given no such test.
        layout.View.AddNoRowsNotice("gift", "HISTORY_EMPTY", "HISTORY_EMPTY_HINT", () => popup.IsHistoryEmpty);
        // Upright there are no labels for expiry and code, so expiration, yourCodeLabel and
        // yourCode are null there and the description has to carry that text. The logo's parent is
        // its card, which lets the whole card be handled as the root.
        VantorHistoryItem row = layout.Row.Add(
            new VantorHistoryItem
            {
                logoRoot = layout.Logo.Parent!,
                smallLogo = layout.Logo.AddIcon(null, Place.All),
                title = layout.Campaign,
                description = layout.Prize,
                expiration = layout.Expiry,
                yourCodeLabel = layout.Code.Live()?.Object.Parent,
                yourCode = layout.Code,
            }
        );
        layout.Redeem.Label.Translated("HISTORY_ITEM_REDEEM_BUTTON");
        // The handlers belong to this template row's own component, so they act on the row and not
        // on the popup.
        layout.Redeem.Reported().onClick.Bind(row.OnRedeem);
        layout.Terms.onClick.Bind(row.OnShowTerms);

        (isPortrait ? ref popup.portraitHistoryItemTemplate : ref popup.landscapeHistoryItemTemplate) = row;
        (isPortrait ? ref popup.portraitHistoryScroll : ref popup.landscapeHistoryScroll) = layout.View;
        (isPortrait ? ref popup.portraitHistoryContent : ref popup.landscapeHistoryContent) = layout.View.Content;
        (isPortrait ? ref popup.portraitSpinner : ref popup.landscapeSpinner) = layout.Frame.Body.AddSpinnerArc(Place.Square(70));
        return layout.Frame;
    }

    private static PopupFrame FillShowcase(VantorShowcasePopup popup, SceneObject canvas, bool isPortrait)
    {
        var layout = new ShowcaseLayout(canvas, isPortrait);
        VantorImage image = layout.CardPicture.AddImage("gift", iconColour: null);
        // The fitter is looked up on the object of the inner image, so this relies on AddImage
        // having put one there.
        layout.Card.Add(
            new VantorShowcaseItem
            {
                _campaignImage = image,
                _campaignImageAspectRatioFitter = image._image!.Object.Get<AspectFitter>()!,
                _campaignNameText = layout.CardName,
            }
        );
        // Accepting does nothing here beyond closing the popup.
        layout.AddAcceptButton().onClick.Bind(popup.Hide);

        // This content does not say when it has been filled.
        canvas.Every(layout.Fit);
        (isPortrait ? ref popup._portraitContent : ref popup._landscapeContent) = layout.Frame.Body.Add(
            new VantorShowcasePopupContent { _itemPool = layout.Pool }
        );
        return layout.Frame;
    }
}
