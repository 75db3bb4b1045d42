using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;
using static CorvaneVantorSDK.VantorPopupViewAnimationStyle;

namespace Content.Screens;

public static partial class EngagementPopups
{
    private const float ShowcaseGap = 16,
        ShowcaseNameHeight = 40,
        ShowcaseLineHeight = 56,
        ShowcaseFootHeight = 78;

    private static VantorCampaignPromotionPopupView PromotionView(bool isPortrait)
    {
        var (canvas, area) = NewView(isPortrait, Layer.Promotion, Scale);
        PopupFrame frame = area.AddPopupFrame(default, "gift", Face.Buy);
        frame.Title.Translated("PROMOTION_TITLE");
        var (picture, words) = frame.AddPanes(isPortrait, CardHeight + 26, isPortrait ? 320 : 292);

        Place card = Place.Row(0, CardHeight);
        VantorMediaView media = picture.AddMediaCard(card);
        var (previous, next, swipes) = picture.AddPaging(card);
        var browser = new VantorCampaignPromotionPopupBrowser
        {
            _previousButton = previous,
            _nextButton = next,
            _positionIndicatorList = picture.AddDots(Place.Row(CardHeight + 12, 14)),
            _swipeDetector = swipes,
        };

        Place action = Place.BottomRight(0, 6, 290, 60);
        FaceButton claim = words.AddSdkButton("CLAIM_BUTTON", action, Face.Buy, "gift", isMain: true).OnKey(Key.Enter);
        claim.Reported();
        claim.AsRequestButton();
        var content = new VantorCampaignPromotionPopupContent
        {
            _mediaView = media,
            _browser = picture.Add(browser),
            _campaignNameText = words.AddPlayerText("Campaign", Place.Row(0, 34), Theme.Subtitle.Left.In(Theme.Gold)).Fitted(0.7f),
            _campaignDescriptionText = words.AddLongText("Description", Place.Inset(new Edges(0, 42, 0, 132)), Theme.Body.Left),
            _inGameRewardView = words.AddBonus(Place.BottomLeft(0, 82, 0, 40)),
            _termsAndConditionsButton = words.AddTermsButton(Place.BottomLeft(0, 6, 146, 52)),
            _acceptButton = words.AddSdkButton("ACCEPT_BUTTON", action, Face.Go, "check", isMain: true).OnKey(Key.Enter).Reported(),
            _claimButton = claim.Object.Add<VantorClaimButton>(),
        };
        return canvas.Add(new VantorCampaignPromotionPopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }

    private static VantorCampaignSelectionPopupView SelectionView(bool isPortrait)
    {
        var (canvas, area) = NewView(isPortrait, Layer.Selection, Slide);
        PopupFrame frame = area.AddPopupFrame(isPortrait ? new(PaneWidth, 600) : new(660, 400), "gift", Face.Buy);
        SceneObject row = SelectionRow();
        var (view, pool, reset) = frame.Body.AddRows(Place.All, row);
        view.AddNoRowsNotice("gift", "CAMPAIGNS_EMPTY", "CAMPAIGNS_EMPTY_HINT");
        var list = view.Object.Add(new VantorCampaignSelectionList { _itemPool = pool, _scrollReset = reset });

        // Half a row in view tells that there are more.
        list._onConfigure.Bind(view.AddSizer(row, isPortrait ? 4.5f : 3.5f).RefreshSizes);
        var content = new VantorCampaignSelectionPopupContent { _titleText = frame.Title, _list = list };
        return canvas.Add(new VantorCampaignSelectionPopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }

    private static SceneObject SelectionRow()
    {
        SceneObject row = NewRow("Campaign", 123);
        var (picture, words) = row.AddPictureAndWords();
        Label name = words.AddParagraph(Words.For("Campaign name"), default, Theme.Name.Left).Literal().Yielding();
        row.Add(
            new VantorCampaignSelectionItem
            {
                _mediaView = picture.AddMediaCard(Place.All),
                _campaignNameText = name,
                _inGameRewardView = words.AddRow("Bonus line", default, align: Align.Start).AddBonus(Place.Sized(0, 32)),
                _selectButton = row.AsRowButton(),
            }
        );
        return row;
    }

    private static VantorCampaignShowcasePopupView ShowcaseView(bool isPortrait, Words? title, Words? line, Action<SceneObject>? addButtons)
    {
        var (canvas, area) = NewView(isPortrait, Layer.Showcase, Scale);
        PopupFrame frame = area.AddPopupFrame(new Vector2(PaneWidth, 420), "gift", Face.Buy, title ?? default);
        Label above = frame.Body.AddParagraph(line ?? default, Place.Row(-6, ShowcaseLineHeight - 8), Theme.Body).Fitted(0.8f);
        if (title == null)
            frame.Title.Translated("SHOWCASE_TITLE");
        if (line == null)
            above.Translated("SHOWCASE_INFO");

        var (view, pool, _) = frame.Body.AddRows(Place.Inset(new Edges(0, ShowcaseLineHeight, 0, ShowcaseFootHeight)), ShowcaseCard());
        view.AddNoRowsNotice("gift", "CAMPAIGNS_EMPTY", "CAMPAIGNS_EMPTY_HINT");
        GridLayout grid = view.AsGrid(ShowcaseGap);
        var list = view.Object.Add(new VantorCampaignShowcaseList { _itemPool = pool });
        list._onConfigure.Bind(() => FitShowcase(frame, grid, list.Items.Count, isPortrait));
        list._onConfigure.Bind(view.ScrollToStart);

        var content = new VantorCampaignShowcasePopupContent { _list = list };
        SceneObject foot = frame.Body.AddRow("Buttons", Place.BottomRow(6, 60));
        if (addButtons != null)
            addButtons(foot);
        else
            content._acceptButton = foot.AddSdkButton("SHOWCASE_BUTTON", Place.Sized(280, 60), Face.Go, isMain: true)
                .OnKey(Key.Enter)
                .Reported();
        return canvas.Add(new VantorCampaignShowcasePopupView { _content = frame.Body.Add(content), _closeButton = frame.Close });
    }

    private static SceneObject ShowcaseCard()
    {
        SceneObject card = ScreenKit.NewNode("Campaign", Place.Sized(PaneWidth, CardHeight + ShowcaseNameHeight));
        card.Add(
            new VantorCampaignShowcaseItem
            {
                _imageView = card.AddCard("Card", Place.Inset(new Edges(2, 2, 2, ShowcaseNameHeight))).AddImageView("gift"),
                _campaignNameText = card.AddPlayerText("Campaign name", Place.BottomRow(4, 28), Theme.Name).Fitted(0.7f),
            }
        );
        return card;
    }

    /// <summary>Few campaigns get large cards and many get small ones; the box is as large as they need, and beyond that they scroll.</summary>
    private static void FitShowcase(PopupFrame frame, GridLayout grid, int count, bool isPortrait)
    {
        count = Math.Max(1, count);
        int columns = isPortrait ? (count > 2 ? 2 : 1) : Math.Min(count, 3);
        float width =
            isPortrait ? (PaneWidth + ShowcaseGap) / columns - ShowcaseGap
            : columns < 3 ? PaneWidth
            : 340;
        int rows = (count + columns - 1) / columns;
        grid.Columns = columns;
        grid.CellSize = new Vector2(width, width * CardHeight / PaneWidth + ShowcaseNameHeight);
        Vector2 needed = (grid.CellSize + grid.Spacing) * new Vector2(columns, rows) - grid.Spacing;
        frame.Resize(needed with { Y = MathF.Min(needed.Y, isPortrait ? 620 : 380) + ShowcaseLineHeight + ShowcaseFootHeight });
    }
}
