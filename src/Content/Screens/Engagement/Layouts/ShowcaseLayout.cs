/*
 * Builds a popup with a grid of campaign cards and sizes its box to their number. The constructor
 * makes the frame, the card template, the pooled view and an empty row for buttons. One popup
 * family then calls AddContent, which runs Fit whenever the list is configured; the other wires
 * the parts itself and calls Fit repeatedly. Fit reads the number of cards from the view's
 * content, so it has to run again after that changes.
 */
using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;

namespace Content.Screens;

/// <summary>A grid of campaigns, as both popup families draw it. The parts of a card are those of the pool's template.</summary>
internal sealed class ShowcaseLayout
{
    private const float Gap = 16;
    private const float NameHeight = 40;
    private const float LineHeight = 56;
    private const float FootHeight = 88;

    private readonly GridLayout grid;
    private readonly bool isPortrait;

    /// <param name="title">None: the SDK's own.</param>
    /// <param name="line">None: the SDK's own.</param>
    public ShowcaseLayout(SceneObject area, bool isPortrait, Words? title = null, Words? line = null)
    {
        this.isPortrait = isPortrait;
        Frame = area.AddPopupFrame(new Vector2(PaneWidth, 420), "gift", Face.Buy, title ?? default);
        Label above = Frame.Body.AddParagraph(line ?? default, Place.Row(-6, LineHeight - 8), Theme.Body).Fitted(0.8f);
        if (title == null)
            Frame.Title.Translated("SHOWCASE_TITLE");
        if (line == null)
            above.Translated("SHOWCASE_INFO");

        Card = ScreenKit.NewNode("Campaign", Place.Sized(PaneWidth, CardHeight + NameHeight));
        CardPicture = Card.AddCard("Card", Place.Inset(new Edges(2, 2, 2, NameHeight)));
        CardName = Card.AddPlayerText("Campaign name", Place.BottomRow(4, 28), Theme.Name).Fitted(0.7f);

        (View, Pool, _) = Frame.Body.AddRows(Place.Inset(new Edges(0, LineHeight, 0, FootHeight)), Card);
        View.AddNoRowsNotice("gift", "CAMPAIGNS_EMPTY", "CAMPAIGNS_EMPTY_HINT");
        grid = View.AsGrid(Gap);
        Foot = Frame.Body.AddRow("Buttons", Place.BottomRow(6, 60));
    }

    public PopupFrame Frame { get; }
    public ScrollView View { get; }
    public VantorGameObjectPool Pool { get; }
    public SceneObject Foot { get; }
    public SceneObject Card { get; }

    /// <summary>An empty window.</summary>
    public SceneObject CardPicture { get; }
    public Label CardName { get; }

    public VantorButton AddAcceptButton() =>
        Foot.AddSdkButton("SHOWCASE_BUTTON", Place.Sized(280, 60), Face.Go, isMain: true).OnKey(Key.Enter).Reported();

    /// <summary>The newer family's content, without its button.</summary>
    public VantorCampaignShowcasePopupContent AddContent()
    {
        // The component goes on the template card, which is the one the view was given for its
        // rows.
        Card.Add(new VantorCampaignShowcaseItem { _imageView = CardPicture.AddImageView("gift"), _campaignNameText = CardName });
        VantorCampaignShowcaseList list = View.Object.Add(new VantorCampaignShowcaseList { _itemPool = Pool });
        list._onConfigure.Bind(Fit);
        list._onConfigure.Bind(View.ScrollToStart);
        return Frame.Body.Add(new VantorCampaignShowcasePopupContent { _list = list });
    }

    /// <summary>Few campaigns get large cards and many get small ones; the box is as large as they need, and beyond that they scroll.</summary>
    public void Fit()
    {
        // An empty list counts as one card, which keeps the columns above zero for the division
        // below and leaves the box room for the notice.
        int count = Math.Max(1, View.Content.Object.Children.Count);
        int columns = isPortrait ? (count > 2 ? 2 : 1) : Math.Min(count, 3);
        // Upright, two columns and the gap between them fill the pane's width exactly. Lying, one
        // or two cards get the full pane width each.
        float width =
            isPortrait ? (PaneWidth + Gap) / columns - Gap
            : columns < 3 ? PaneWidth
            : 340;
        // Rounds up: 7 cards in 3 columns give (7 + 2) / 3 = 3 rows.
        int rows = (count + columns - 1) / columns;
        grid.Columns = columns;
        // The picture's part of the height scales with the width, while the name keeps its fixed
        // 40.
        grid.CellSize = new Vector2(width, width * CardHeight / PaneWidth + NameHeight);
        // There is one gap fewer than there are cells: with a spacing of 16, three columns need 3
        // * 356 - 16 = 1052.
        Vector2 needed = (grid.CellSize + grid.Spacing) * new Vector2(columns, rows) - grid.Spacing;
        // Only the grid's height is capped; the line and the foot add 144, so the body reaches at
        // most 764 upright and 524 lying.
        Frame.Resize(needed with { Y = MathF.Min(needed.Y, isPortrait ? 620 : 380) + LineHeight + FootHeight });
    }
}
