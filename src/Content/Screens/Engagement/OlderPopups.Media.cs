/*
 * Makes the older popups for promotions, claims and terms. Each one goes through the shared Add,
 * which calls its fill once for each orientation; the fill builds a layout, binds the buttons and
 * stores the parts in the matching portrait or landscape fields. FillPromo and FillClaim both call
 * FillMedia for the picture, film and spinner. The claim popup also has an e-mail section, one
 * object for both views, that must exist before the views are filled.
 */
using CorvaneVantorSDK;
using static Content.Screens.EngagementPopups;
using static CorvaneVantorSDK.VantorPopup.Style;

namespace Content.Screens;

internal static partial class OlderPopups
{
    /// <summary>
    /// The spinner values are shared with the history popup, so a change here shows there too.
    /// </summary>
    private const float SpinRate = 300;
    private const float ColourChangeRate = 0.5f;

    private static readonly Gradient SpinnerColours = new(Theme.Mint, Theme.Blue);

    public static VantorPromoPopup AddPromo(SceneObject parent)
    {
        var popup = new VantorPromoPopup { style = SCALE_UP };
        return Add(parent, popup, Layer.Promotion, (canvas, isPortrait) => FillPromo(popup, canvas, isPortrait));
    }

    public static VantorClaimPopup AddClaim(SceneObject parent)
    {
        // Section and buttons are created before Add, because FillClaim reads them from the popup
        // while the views are being built.
        var email = new VantorRequestRedemptionEmailSection { _requestRedemptionEmailButtons = new VantorRequestRedemptionEmailButtons() };
        var popup = new VantorClaimPopup { style = SCALE_UP, requestRedemptionEmailSection = email };
        // This popup opens with a sound of its own in place of the default one.
        Add(parent, popup, Layer.Claim, (canvas, isPortrait) => FillClaim(popup, canvas, isPortrait), "claim");
        // The popup has an object only once Add has run, so the section and its buttons can join
        // it no sooner. By then both views have filled their fields.
        popup.Object.Add(email);
        popup.Object.Add(email._requestRedemptionEmailButtons);
        return popup;
    }

    public static VantorTermsPopup AddTerms(SceneObject parent)
    {
        var popup = new VantorTermsPopup { style = SLIDE_IN };
        return Add(parent, popup, Layer.Terms, Fill);

        PopupFrame Fill(SceneObject canvas, bool isPortrait)
        {
            (PopupFrame frame, Label terms) = canvas.AddTermsFrame(isPortrait);
            (isPortrait ? ref popup.portraitTermsText : ref popup.landscapeTermsText) = terms;
            return frame;
        }
    }

    private static PopupFrame FillPromo(VantorPromoPopup popup, SceneObject canvas, bool isPortrait)
    {
        var layout = new PromotionLayout(canvas, isPortrait);
        FillMedia(popup, canvas, layout.Media, isPortrait);
        // Each view gets its own browser on its own picture pane, with the swipes, buttons and
        // dots of that pane.
        VantorPromoPopupBrowser browser = layout.Picture.Add(
            new VantorPromoPopupBrowser
            {
                _gestureDetector = layout.Swipes,
                _browsingButtons = new(layout.Previous.Object, layout.Next.Object),
                _positionIndicatorList = layout.Dots,
            }
        );
        layout.Previous.onClick.Bind(browser.OnBrowseToPrevious);
        layout.Next.onClick.Bind(browser.OnBrowseToNext);
        layout.Terms.onClick.Bind(popup.OnShowTerms);
        // Accepting only hides the popup; claiming is left to the claim button handed over below.
        layout.Accept.onClick.Bind(popup.Hide);

        (isPortrait ? ref popup.portraitCampaignName : ref popup.landscapeCampaignName) = layout.Name;
        (isPortrait ? ref popup.portraitCampaignDescription : ref popup.landscapeCampaignDescription) = layout.Description;
        (isPortrait ? ref popup.portraitActionButtons : ref popup.landscapeActionButtons) = new(layout.Accept, layout.Claim);
        (isPortrait ? ref popup.portraitBrowser : ref popup.landscapeBrowser) = browser;
        return layout.Frame;
    }

    private static PopupFrame FillClaim(VantorClaimPopup popup, SceneObject canvas, bool isPortrait)
    {
        var layout = new ClaimLayout(canvas, isPortrait);
        FillMedia(popup, canvas, layout.Media, isPortrait);
        layout.Terms.onClick.Bind(popup.OnShowTerms);

        // The ways to redeem all go into this well: a code, a link and an e-mail form, with the
        // redeem button among them.
        SceneObject steps = layout.Redemption.AddRedemptionWell(Place.All);
        SceneObject byCode = AddWay("By code", "CLAIM_CODE_COPIED_TO_CLIP");
        Label code = byCode.AddCodeTicket(Place.Sized(0, 52));
        // Hidden at the start, while the code is in view. The popup gets the roots of both ways,
        // so it can show or hide each as a whole.
        SceneObject byLink = AddWay("By link", "CLAIM_URL_INFO").Hidden();
        steps.AddRedeemButton().Reported().onClick.Bind(popup.OnRedeemCampaign);
        SceneObject byEmail = steps.AddColumn("By e-mail", default, 10);
        byEmail.Get<StackLayout>()!.Padding = new Edges(0, 8, 0, 0);
        // The section is the same for both views; each run fills only the fields of its own
        // orientation.
        FillEmail(popup.requestRedemptionEmailSection, byEmail, isPortrait);

        (isPortrait ? ref popup.portraitWinningMessage : ref popup.landscapeWinningMessage) = layout.Message;
        (isPortrait ? ref popup.portraitRedemptionCode : ref popup.landscapeRedemptionCode) = code;
        (isPortrait ? ref popup.portraitCodeRoot : ref popup.landscapeCodeRoot) = byCode;
        (isPortrait ? ref popup.portraitURLRoot : ref popup.landscapeURLRoot) = byLink;
        return layout.Frame;

        // Builds the common part of a way, a padded column that opens with a translated line of
        // explanation. What follows that line, such as the code ticket, is added by the caller.
        SceneObject AddWay(string name, string infoKey)
        {
            SceneObject way = steps.AddColumn(name, default);
            way.Get<StackLayout>()!.Padding = new Edges(0, 0, 0, 4);
            way.AddParagraph(default, default, Theme.Body).Translated(infoKey);
            return way;
        }
    }

    /// <summary>
    /// Wires one view's e-mail form to the shared section. The section must already hold its
    /// buttons object, as the send button and its spinner are stored there and not in the section
    /// itself.
    /// </summary>
    private static void FillEmail(VantorRequestRedemptionEmailSection section, SceneObject column, bool isPortrait)
    {
        (Label or, TextInput field, FaceButton send, Label success, Label error) = column.AddEmailForm();
        error.Translated("EMAIL_NOT_SENT");
        send.Reported().onClick.Bind(section.OnRequestRedemptionEmail);

        VantorRequestButtons buttons = section._requestRedemptionEmailButtons;
        (isPortrait ? ref buttons._portraitButton : ref buttons._landscapeButton) = send;
        (isPortrait ? ref buttons._portraitSpinner : ref buttons._landscapeSpinner) = send.AddButtonSpinner();
        (isPortrait ? ref section._portraitOrText : ref section._landscapeOrText) = or.Object;
        (isPortrait ? ref section._portraitEmail : ref section._landscapeEmail) = field;
        (isPortrait ? ref section._portraitRequestRedemptionEmailSuccess : ref section._landscapeRequestRedemptionEmailSuccess) =
            success.Object;
        (isPortrait ? ref section._portraitRequestRedemptionEmailError : ref section._landscapeRequestRedemptionEmailError) = error.Object;
    }

    /// <summary>
    /// Puts a still picture, a film and a spinner into the given window and hands them to the popup
    /// as that view's media. It works only for popups derived from VantorMediaPopup.
    /// </summary>
    private static void FillMedia(VantorMediaPopup popup, SceneObject canvas, SceneObject window, bool isPortrait)
    {
        // The player draws into this texture and the raw image shows it, so both must be given the
        // same one. Each view has its own.
        var film = new RenderTexture(960, 540);
        // AddView put this component on the canvas before calling the fill, and it does so only
        // for media popups; on another canvas the lookup would find none.
        VantorMediaPopupView view = canvas.Get<VantorMediaPopupView>()!;
        view.mediaImage = window.AddIcon(null, Place.All);
        view.mediaImageRoot = view.mediaImage.Object;
        // The film's node starts hidden, so the still picture is what shows at first. It lets the
        // pointer through to what lies beneath.
        view.mediaVideoRenderImage = window
            .AddNode("Film", Place.All)
            .Hidden()
            .Add(new RawImage { Texture = film, CatchesPointer = false });
        view.mediaVideoRoot = view.mediaVideoRenderImage.Object;
        view.mediaVideoPlayer = view.mediaVideoRoot.Add(new VideoPlayer { Target = film });
        view.mediaSpinner = window.AddSpinnerArc(Place.Square(60));

        (isPortrait ? ref popup.portraitMedia : ref popup.landscapeMedia) = view;
        // These belong to the popup and not to the view, so the second run sets the same values
        // again.
        popup.spinnerGradient = SpinnerColours;
        popup.spinRate = SpinRate;
        popup.colourChangeRate = ColourChangeRate;
    }
}
