/*
 * Builds the popup for browsing campaigns, with a picture pane and a text pane. The paging
 * controls are made first, because both the picture page and the text page are tied to the same
 * two buttons and so turn together. The popup's code binds those buttons, fills the labels and
 * puts media into the empty page.
 */
using CorvaneVantorSDK;
using static Content.Screens.EngagementKit;

namespace Content.Screens;

/// <summary>One campaign of a list, as both popup families draw it.</summary>
internal sealed class PromotionLayout
{
    public PromotionLayout(SceneObject area, bool isPortrait)
    {
        // No size is given because AddPanes sets it from the two panes.
        Frame = area.AddPopupFrame(default, "gift", Face.Buy);
        Frame.Title.Translated("PROMOTION_TITLE");
        (Picture, SceneObject pane) = Frame.AddPanes(isPortrait, CardHeight + 26, isPortrait ? 280 : 292);

        var card = Place.Row(0, CardHeight);
        SceneObject window = Picture.AddCard("Media", card);
        window.Add<Clip>();
        (Previous, Next, Swipes) = Picture.AddPaging(card);
        Media = window.AddPage(Previous, Next);
        // The gap of 12 and the height of 14 make up the 26 that the pane has beyond the card.
        Dots = Picture.AddDots(Place.Row(CardHeight + 12, 14));

        Words = pane.AddPage(Previous, Next);
        Name = Words.AddPlayerText("Campaign", Place.Row(0, 34), Theme.Subtitle.Left.In(Theme.Gold)).Fitted(0.7f);
        // The 42 at the top clear the name's 34 and leave 8 between.
        Description = Words.AddLongText("Description", Place.Inset(new Edges(0, 42, 0, 132)), Theme.Body.Left.Sized(19));
        Terms = pane.AddTermsButton(Place.BottomLeft(0, 6, 146, 52));

        // Accept and claim share this place and the Enter key, so they are meant to be shown one
        // at a time.
        var action = Place.BottomRight(0, 6, 290, 60);
        Accept = pane.AddSdkButton("ACCEPT_BUTTON", action, Face.Go, "check", isMain: true).OnKey(Key.Enter).Reported();
        FaceButton claim = pane.AddSdkButton("CLAIM_BUTTON", action, Face.Buy, "gift", isMain: true).OnKey(Key.Enter);
        claim.Reported();
        Claim = claim.AsRequestButton().Object.Add<VantorClaimButton>();
    }

    public PopupFrame Frame { get; }
    public SceneObject Picture { get; }

    /// <summary>The page of the texts; the buttons stand beside it and keep still.</summary>
    public SceneObject Words { get; }

    /// <summary>The empty page in the card's window.</summary>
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
