/*
 * Builds the views for a prize that was won (claim, QR code and in-game reward) and the view for
 * the terms. Each method starts from NewView, places its parts in a frame, hands them to an SDK
 * content component on the frame's body, and answers the view component on the canvas. The claim
 * view takes its redemption part whole from AddRedemption, while the QR code view borrows only the
 * well and heading.
 */
using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;
using static CorvaneVantorSDK.VantorPopupViewAnimationStyle;

namespace Content.Screens;

public static partial class EngagementPopups
{
    private static VantorCampaignClaimPopupView ClaimView(bool isPortrait)
    {
        (SceneObject canvas, SceneObject area) = NewView(isPortrait, Layer.Claim, Scale, "claim");
        var layout = new ClaimLayout(area, isPortrait);
        var content = new VantorCampaignClaimPopupContent
        {
            _mediaView = layout.Media.AsMediaView(),
            _winningMessageText = layout.Message,
            _inGameRewardView = layout.Prize.AddBonus(Place.BottomLeft(0, 0, 0, 42)),
            _termsAndConditionsButton = layout.Terms,
            _redemptionLayout = layout.Redemption.AddRedemption(Place.All),
        };
        return canvas.Add(
            new VantorCampaignClaimPopupView { _content = layout.Frame.Body.Add(content), _closeButton = layout.Frame.Close }
        );
    }

    private static VantorQrCodePopupView QrCodeView(bool isPortrait)
    {
        // The card's side, from which the rest is measured. Upright, the words start at 360 of 620
        // and have 260 in height; level, the card fills the height of 340 and the words start at
        // 364 of 760, which leaves 396 in width.
        const float Side = 340;
        (SceneObject canvas, SceneObject area) = NewView(isPortrait, Layer.QrCode, Scale);
        PopupFrame frame = area.AddPopupFrame(isPortrait ? new(PaneWidth, 620) : new(760, Side), "qr", Face.Go);
        frame.Title.Translated("QR_TITLE");
        SceneObject words = frame.Body.AddNode(
            "Words",
            Place.Inset(isPortrait ? new Edges(0, Side + 20, 0, 0) : new Edges(Side + 24, 0, 0, 0))
        );
        // The well stops 80 above the foot. The button takes 6 to 62 there, so 18 stay free
        // between them. The steps go straight into the room under the heading, not into a column,
        // since their scroller needs a place of a given height.
        var content = new VantorQrCodePopupContent
        {
            _qrCodeView = frame.Body.AddQrCard(isPortrait ? Place.Top(0, 0, Side, Side) : Place.Left(0, 0, Side, Side)),
            _redemptionStepsText = words
                .AddHowToCollect(Place.Inset(new Edges(0, 0, 0, 80)))
                .AddLongText("Steps", Place.Inset(new Edges(0, 10, 0, 0)), Theme.Body.Left.In(Theme.Text).Sized(22)),
            _doneButton = words
                .AddSdkButton("DONE_BUTTON", Place.BottomRow(6, 56), Face.Go, "check", isMain: true)
                .OnKey(Key.Enter)
                .Reported(),
        };
        return canvas.Add(new VantorQrCodePopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }

    private static VantorInGameRewardPopupView InGameRewardView(bool isPortrait)
    {
        (SceneObject canvas, SceneObject area) = NewView(isPortrait, Layer.InGameReward, Scale, "claim");
        // One size serves both orientations. Of its 268 in height the message takes 0 to 68, the
        // well 76 to 188 and the button 206 to 262, so a taller part needs a taller frame.
        PopupFrame frame = area.AddPrizeFrame(new Vector2(PaneWidth, 268));
        frame.Title.Translated("IN_GAME_REWARD_TITLE");
        SceneObject body = frame.Body;
        var content = new VantorInGameRewardPopupContent
        {
            _message = body.AddParagraph(Words.For("Message"), Place.Row(0, 68), Theme.Body).Literal(),
            _rewardView = body.AddWell("Well", Place.Row(76, 112))
                .AddRow("Reward", Place.All)
                .AsRewardView(80, Theme.Headline.In(Theme.Gold)),
            _okButton = body.AddSdkButton("OK_BUTTON", Place.Bottom(0, 6, 240, 56), Face.Go, isMain: true).OnKey(Key.Enter).Reported(),
        };
        // Keeps a short message in the middle of its 68 high row.
        content._message.AlignY = Align.Middle;
        return canvas.Add(new VantorInGameRewardPopupView { _content = body.Add(content), _closeButton = frame.Close });
    }

    private static VantorTermsAndConditionsPopupView TermsView(bool isPortrait)
    {
        (SceneObject canvas, SceneObject area) = NewView(isPortrait, Layer.Terms, Slide);
        (PopupFrame frame, Label terms) = area.AddTermsFrame(isPortrait);
        // Only the label is handed over. Its scroller, made in AddLongText, watches the text and
        // returns to the start when it changes.
        var content = new VantorTermsAndConditionsPopupContent { _termsAndConditionsText = terms };
        return canvas.Add(new VantorTermsAndConditionsPopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }
}
