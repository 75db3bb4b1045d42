using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;
using static CorvaneVantorSDK.VantorPopupViewAnimationStyle;

namespace Content.Screens;

public static partial class EngagementPopups
{
    private const float LogoSide = 76;

    private static VantorCampaignHistoryPopupView HistoryView(bool isPortrait)
    {
        var (canvas, area) = NewView(isPortrait, Layer.History, Slide);
        PopupFrame frame = area.AddPopupFrame(isPortrait ? new(PaneWidth, 700) : new(880, 460), "trophy", Face.Buy);
        frame.Title.Translated("HISTORY_TITLE");
        var (view, pool, reset) = frame.Body.AddRows(Place.All, isPortrait ? UprightHistoryRow() : LevelHistoryRow());
        view.AddNoRowsNotice("gift", "HISTORY_EMPTY", "HISTORY_EMPTY_HINT");
        var content = new VantorCampaignHistoryPopupContent
        {
            _list = view.Object.Add(new VantorCampaignHistoryList { _itemPool = pool, _scrollReset = reset }),
        };
        return canvas.Add(new VantorCampaignHistoryPopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }

    private static SceneObject LevelHistoryRow()
    {
        SceneObject row = NewRow("Prize", 100);
        SceneObject line = row.AddRow("Line", Place.Inset(new Edges(12, 0, 16, 0)), 14);
        var common = row.Add<VantorCampaignHistoryItemCommon>();
        SceneObject words = AddLogoAndName(common, line);
        Label prize = words.AddPlayerText("Prize name", Place.Sized(0, 28), Theme.Name.Left).Fitted(0.8f);
        SceneObject term = words.AddRow("Valid until", Place.Sized(0, 18), 5, Align.Start);
        term.AddLabel(default, default, Theme.Note).Translated("HISTORY_VALID_UNTIL");
        Label code = line.AddCodeTicket(Place.Sized(176, 36));
        AddRowButtons(common, line);
        row.Add(
            new VantorCampaignHistoryItemLandscape
            {
                _common = common,
                _prizeNameText = prize,
                _expirationText = term.AddLabel(Words.For("Expiry"), default, Theme.Note.In(Theme.Quiet)).Literal().Yielding(),
                _redemptionCodeContainer = code.Object.Parent,
                _redemptionCodeText = code,
            }
        );
        return row;
    }

    private static SceneObject UprightHistoryRow()
    {
        SceneObject row = NewRow("Prize", 184);
        var common = row.Add<VantorCampaignHistoryItemCommon>();
        SceneObject words = AddLogoAndName(common, row.AddRow("Line", Place.Row(8, 112, 16), 14));
        Label description = words.AddParagraph(Words.For("Description"), default, Theme.Body.Left.In(Theme.Text).Sized(16)).Literal();
        description.Fitted(0.8f).Object.Add(new LayoutSize { Yields = true });
        AddRowButtons(common, row.AddRow("Buttons", Place.BottomRow(16, 44, 16), 12, Align.End));
        row.Add(new VantorCampaignHistoryItemPortrait { _common = common, _descriptionText = description });
        return row;
    }

    /// <summary>Answers the column of words, which takes what room the line has left.</summary>
    private static SceneObject AddLogoAndName(VantorCampaignHistoryItemCommon common, SceneObject line)
    {
        SceneObject logo = line.AddCard("Logo", Place.Square(LogoSide));
        common._logoContainer = logo.Parent;
        common._logoImageView = logo.AddImageView("shop");
        SceneObject words = line.AddColumn("Words", default, 2, Align.Middle);
        words.Add(new LayoutSize { Flexible = 1, Preferred = new Vector2(0, line.Get<Element>()!.Rect.Height) });
        common._campaignNameText = words.AddPlayerText("Campaign", Place.Sized(0, 20), Theme.Caption.Left.In(Theme.Gold));
        return words;
    }

    private static void AddRowButtons(VantorCampaignHistoryItemCommon common, SceneObject line)
    {
        common._termsAndConditionsButton = line.AddTermsButton(Place.Sized(116, 42));
        FaceButton redeem = line.AddButton(Words.For("Redeem"), Place.Sized(136, 42), Face.Go);
        common._redeemButton = redeem.Reported();
        common._redeemButtonText = redeem.Label;

        // The row tells that a prize is redeemed only through these words.
        string worded = "";
        redeem.Object.Every(() =>
        {
            if (redeem.Label.Text != worded)
                redeem.Wear(redeem.Label.Text == L10n.TextBible.GetTranslation("HISTORY_ITEM_REDEEM_BUTTON") ? Face.Go : Face.Quiet);
            worded = redeem.Label.Text;
        });
    }
}
