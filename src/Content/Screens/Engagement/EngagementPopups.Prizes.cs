using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;
using static CorvaneVantorSDK.VantorPopupViewAnimationStyle;

namespace Content.Screens;

public static partial class EngagementPopups
{
    private static VantorCampaignClaimPopupView ClaimView(bool isPortrait)
    {
        var (canvas, area) = NewView(isPortrait, Layer.Claim, Scale, "claim");
        PopupFrame frame = area.AddPrizeFrame(default);
        frame.Title.Translated("CLAIM_TITLE");
        var (prize, redemption) = frame.AddPanes(isPortrait, isPortrait ? 396 : 416, 372);
        var content = new VantorCampaignClaimPopupContent
        {
            _mediaView = prize.AddMediaCard(Place.Row(0, CardHeight)),
            _winningMessageText = prize.AddLongText("Message", Place.Inset(new Edges(0, CardHeight + 14, 0, 52)), Theme.Value.Sized(18)),
            _inGameRewardView = prize.AddBonus(Place.BottomLeft(0, 0, 0, 42)),
            _termsAndConditionsButton = prize.AddTermsButton(Place.BottomRight(0, 4, 130, 40)),
            _redemptionLayout = redemption.AddRedemption(Place.All),
        };
        return canvas.Add(new VantorCampaignClaimPopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }

    private static VantorQrCodePopupView QrCodeView(bool isPortrait)
    {
        const float Side = 340;
        var (canvas, area) = NewView(isPortrait, Layer.QrCode, Scale);
        PopupFrame frame = area.AddPopupFrame(isPortrait ? new(PaneWidth, 620) : new(760, Side), "camera", Face.Go);
        frame.Title.Translated("QR_TITLE");
        SceneObject words = frame.Body.AddNode(
            "Words",
            Place.Inset(isPortrait ? new Edges(0, Side + 20, 0, 0) : new Edges(Side + 24, 0, 0, 0))
        );
        var content = new VantorQrCodePopupContent
        {
            _qrCodeView = frame.Body.AddQrCard(isPortrait ? Place.Top(0, 0, Side, Side) : Place.Left(0, 0, Side, Side)),
            _redemptionStepsText = words
                .AddWell("Well", Place.Inset(new Edges(0, 0, 0, 80)))
                .AddLongText("Steps", Place.Inset(Theme.PanelPadding), Theme.Body.Left.In(Theme.Text)),
            _doneButton = words
                .AddSdkButton("DONE_BUTTON", Place.BottomRow(6, 56), Face.Go, "check", isMain: true)
                .OnKey(Key.Enter)
                .Reported(),
        };
        return canvas.Add(new VantorQrCodePopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }

    private static VantorInGameRewardPopupView InGameRewardView(bool isPortrait)
    {
        var (canvas, area) = NewView(isPortrait, Layer.InGameReward, Scale, "claim");
        PopupFrame frame = area.AddPrizeFrame(new Vector2(isPortrait ? PaneWidth : 400, 268));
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
        content._message.AlignY = Align.Middle;
        return canvas.Add(new VantorInGameRewardPopupView { _content = body.Add(content), _closeButton = frame.Close });
    }

    private static VantorTermsAndConditionsPopupView TermsView(bool isPortrait)
    {
        var (canvas, area) = NewView(isPortrait, Layer.Terms, Slide);
        PopupFrame frame = area.AddPopupFrame(isPortrait ? new(PaneWidth, 560) : new(640, 380), "book", Face.Plain);
        frame.Title.Translated("TERMS_TITLE");
        var content = new VantorTermsAndConditionsPopupContent { _termsAndConditionsText = frame.Body.AddTermsSheet(Place.All) };
        return canvas.Add(new VantorTermsAndConditionsPopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }
}
