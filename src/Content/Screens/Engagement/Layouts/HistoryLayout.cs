/*
 * Builds the popup that lists a user's prizes: a frame, one row that serves as the template, and
 * the scrolling view that is given that row. The constructor does all the work in one pass, and
 * the properties then hand its parts to the code that wires them. The row is finished before it
 * goes to AddRows, and the view must exist before the frame can hug its rows.
 */
using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;

namespace Content.Screens;

/// <summary>A user's prizes, as both popup families draw them. The parts of a row are those of the pool's template.</summary>
internal sealed class HistoryLayout
{
    private const float LogoSide = 76;

    public HistoryLayout(SceneObject area, bool isPortrait)
    {
        Frame = area.AddPopupFrame(isPortrait ? new(PaneWidth, 700) : new(880, 460), "trophy", Face.Buy);
        Frame.Title.Translated("HISTORY_TITLE");

        // Upright, the 184 hold the line (8 + 112) and the buttons (44 + 16), with 4 left between
        // them.
        Row = NewRow("Prize", isPortrait ? 184 : 100);
        SceneObject line = Row.AddRow("Line", isPortrait ? Place.Row(8, 112, 16) : Place.Inset(new Edges(12, 0, 16, 0)), 14);
        Logo = line.AddCard("Logo", Place.Square(LogoSide));
        SceneObject words = line.AddColumn("Words", default, 2, Align.Middle);
        // The words take whatever width the line has left. Their height is read from the line's
        // rectangle here, once, so the line must already have its place in the row.
        words.Add(new LayoutSize { Flexible = 1, Preferred = new Vector2(0, line.Get<Element>()!.Rect.Height) });
        Campaign = words.AddPlayerText("Campaign", Place.Sized(0, 20), Theme.Caption.Left.In(Theme.Gold));
        if (isPortrait)
        {
            Prize = words.AddParagraph(Words.For("Description"), default, Theme.Body.Left.In(Theme.Text).Sized(16)).Literal();
            Prize.Fitted(0.8f).Yielding();
        }
        else
        {
            Prize = words.AddPlayerText("Prize name", Place.Sized(0, 28), Theme.Name.Left).Fitted(0.8f);
            SceneObject term = words.AddRow("Valid until", Place.Sized(0, 18), 5, Align.Start);
            term.AddLabel(default, default, Theme.Note).Translated("HISTORY_VALID_UNTIL");
            Expiry = term.AddLabel(Words.For("Expiry"), default, Theme.Note.In(Theme.Quiet)).Literal().Yielding();
            Code = line.AddCodeTicket(Place.Sized(176, 36));
        }

        // Lying, the buttons join the end of the line, after the code ticket, so the order of
        // adding matters there.
        SceneObject buttons = isPortrait ? Row.AddRow("Buttons", Place.BottomRow(16, 44, 16), 12, Align.End) : line;
        Terms = buttons.AddTermsButton(Place.Sized(116, 42));
        // The text is only a filler until the popup's own code translates the label.
        Redeem = buttons.AddButton(Words.For("Redeem"), Place.Sized(136, 42), Face.Go);
        (View, Pool, Reset) = Frame.Body.AddRows(Place.All, Row);
        Frame.HugRows(View);
    }

    public PopupFrame Frame { get; }
    public ScrollView View { get; }
    public VantorGameObjectPool Pool { get; }
    public VantorScrollRectReset Reset { get; }
    public SceneObject Row { get; }

    /// <summary>An empty window, whose parent is its card.</summary>
    public SceneObject Logo { get; }
    public Label Campaign { get; }

    /// <summary>Upright, it has room for expiry and code too, which then have no label of their own.</summary>
    public Label Prize { get; }
    /// <summary>
    /// Null when upright, as is Code; code that wires a row has to allow for both.
    /// </summary>
    public Label? Expiry { get; }
    public Label? Code { get; }
    public VantorButton Terms { get; }
    public FaceButton Redeem { get; }
}
