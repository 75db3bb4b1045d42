using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;

namespace Content.Screens;

/// <summary>One campaign of a list, as both popup families draw it.</summary>
internal sealed class PromotionLayout
{
    public PromotionLayout(SceneObject area, bool isPortrait)
    {
        Frame = area.AddPopupFrame(default, "gift", Face.Buy);
        Frame.Title.Translated("PROMOTION_TITLE");
        (Picture, Words) = Frame.AddPanes(isPortrait, CardHeight + 26, isPortrait ? 280 : 292);

        Place card = Place.Row(0, CardHeight);
        Media = Picture.AddCard("Media", card);
        (Previous, Next, Swipes) = Picture.AddPaging(card);
        Dots = Picture.AddDots(Place.Row(CardHeight + 12, 14));

        Name = Words.AddPlayerText("Campaign", Place.Row(0, 34), Theme.Subtitle.Left.In(Theme.Gold)).Fitted(0.7f);
        Description = Words.AddLongText("Description", Place.Inset(new Edges(0, 42, 0, 132)), Theme.Body.Left.Sized(19));
        Terms = Words.AddTermsButton(Place.BottomLeft(0, 6, 146, 52));

        Place action = Place.BottomRight(0, 6, 290, 60);
        Accept = Words.AddSdkButton("ACCEPT_BUTTON", action, Face.Go, "check", isMain: true).OnKey(Key.Enter).Reported();
        FaceButton claim = Words.AddSdkButton("CLAIM_BUTTON", action, Face.Buy, "gift", isMain: true).OnKey(Key.Enter);
        claim.Reported();
        Claim = claim.AsRequestButton().Object.Add<VantorClaimButton>();
    }

    public PopupFrame Frame { get; }
    public SceneObject Picture { get; }
    public SceneObject Words { get; }

    /// <summary>The empty window of the card.</summary>
    public SceneObject Media { get; }
    public VantorButton Previous { get; }
    public VantorButton Next { get; }
    public VantorGestureDetector Swipes { get; }
    public VantorPositionIndicatorList Dots { get; }
    public Label Name { get; }
    public Label Description { get; }
    public VantorButton Terms { get; }
    public VantorButton Accept { get; }
    public VantorClaimButton Claim { get; }
}
