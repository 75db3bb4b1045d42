using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;

namespace Content.Screens;

/// <summary>Campaigns to pick from, as both popup families draw them. The parts of a row are those of the pool's template.</summary>
internal sealed class SelectionLayout
{
    public SelectionLayout(SceneObject area, bool isPortrait)
    {
        Frame = area.AddPopupFrame(isPortrait ? new(PaneWidth, 600) : new(660, 450), "gift", Face.Buy);
        Row = NewRow("Campaign", 123);
        (SceneObject picture, RowWords) = Row.AddPictureAndWords();
        RowMedia = picture.AddMediaCard(Place.All);
        RowMedia.Object.GetInChildren<VantorVideo>(includeInactive: true)!._allocRenderTextureSize = (320, 180);
        RowName = RowWords.AddParagraph(Words.For("Campaign name"), default, Theme.Name.Left).Literal().Yielding();
        RowButton = Row.AsRowButton();

        (View, Pool, Reset) = Frame.Body.AddRows(Place.All, Row);
        View.AddNoRowsNotice("gift", "CAMPAIGNS_EMPTY", "CAMPAIGNS_EMPTY_HINT");

        // Half a row in view tells that there are more.
        Sizer = View.AddSizer(Row, isPortrait ? 4.5f : 3.5f);
    }

    public PopupFrame Frame { get; }
    public ScrollView View { get; }
    public VantorGameObjectPool Pool { get; }
    public VantorScrollRectReset Reset { get; }
    public VantorVerticalScrollRectItemSizer Sizer { get; }
    public SceneObject Row { get; }
    public SceneObject RowWords { get; }
    public VantorMediaView RowMedia { get; }
    public Label RowName { get; }
    public VantorButton RowButton { get; }
}
