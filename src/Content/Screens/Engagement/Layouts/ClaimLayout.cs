using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;

namespace Content.Screens;

/// <summary>A prize that has been won, as both popup families draw it; the way to redeem it is each family's own.</summary>
internal sealed class ClaimLayout
{
    public ClaimLayout(SceneObject area, bool isPortrait)
    {
        Frame = area.AddPrizeFrame(default);
        Frame.Title.Translated("CLAIM_TITLE");
        (Prize, Redemption) = Frame.AddPanes(isPortrait, isPortrait ? 396 : 416, 372);
        Media = Prize.AddCard("Media", Place.Row(0, CardHeight));
        Message = Prize.AddLongText("Message", Place.Inset(new Edges(0, CardHeight + 14, 0, 52)), Theme.Value.Sized(18));
        Terms = Prize.AddTermsButton(Place.BottomRight(0, 4, 130, 40));
    }

    public PopupFrame Frame { get; }
    public SceneObject Prize { get; }
    public SceneObject Redemption { get; }

    /// <summary>The empty window of the card.</summary>
    public SceneObject Media { get; }
    public Label Message { get; }
    public VantorButton Terms { get; }
}
