/*
 * Creates the engagement popups and stores each in the field its owner reads: five on the core,
 * and the promotion and cross-promotion on the hub's screen. The two showcases take a callback
 * that receives their button row, which AddMainButton fills.
 */
using CorvaneVantorSDK;
using FE;
using static Content.Screens.PrizeParts;

namespace Content.Screens;

/// <summary>Where the game keeps the engagement SDK's popups.</summary>
internal static class PrizePopups
{
    [CorePiece]
    private static void AddToCore(CoreScene hub)
    {
        Core core = hub.Core;
        core.vantorCampaignClaimPopup = EngagementPopups.AddClaim(core.Object);
        core.vantorHistoryPopup = EngagementPopups.AddHistory(core.Object);
        core.vantorTermsAndConditionsPopup = EngagementPopups.AddTerms(core.Object);
        core.vantorQrCodePopup = EngagementPopups.AddQrCode(core.Object);
        core.vantorCampaignPromoPopup = EngagementPopups.AddPromotion(core.Object);
    }

    [HubPiece]
    private static void AddToHub(HubScene hub)
    {
        EnterVault screen = hub.Screen;
        // Made before its showcase, which becomes its child and whose button is bound to its
        // OnAcceptAction.
        VantorQWXPromoPopup promotion = screen.vantorPromoPopup = screen.Object.AddChild("Promotion").Add<VantorQWXPromoPopup>();
        promotion.campaignShowCasePopup = EngagementPopups.AddShowcase<VantorCampaignShowcasePopup>(
            promotion.Object,
            Text["PRIZE_OFFER_TITLE"],
            Text["PRIZE_OFFER"],
            row => AddMainButton(row, Text["PRIZE_ACCEPT"], Face.Go, "check", promotion.OnAcceptAction)
        );
        // The press handler is a lambda so that the field is read when the button is pressed. It
        // is assigned only once AddShowcase returns, so a method group taken while the row is
        // being filled would find it unset.
        screen.vantorCrossPromoPopup = EngagementPopups.AddShowcase<VantorQWXCrossPromoPopup>(
            screen.Object,
            Text["CROSS_PROMO_TITLE"],
            Text["CROSS_PROMO"],
            row =>
                AddMainButton(row, Text["CROSS_PROMO_GO"], Face.Plain, "globe", () => screen.vantorCrossPromoPopup.OnRedirectButtonClick())
        );
    }

    private static void AddMainButton(SceneObject row, Words text, Face face, string icon, Action press) =>
        row.AddButton(text, Place.Sized(280, 60), face, icon, isMain: true).OnClick(press).OnKey(Key.Enter);
}
