using FE;

namespace Content.Screens;

/// <summary>Stands in: the widget and the popups of the prize campaigns have no look yet.</summary>
internal static class HubStandIns
{
    [HubPiece]
    private static void Build(HubScene hub)
    {
        hub.Screen.vantorProgressWidget = hub.Widgets.AddNode("Campaign", HubScene.Offer).Hidden().Add<VantorProgressWidget>();
        SceneObject popups = hub.Popups.AddNode("Campaign popups", Place.All).Hidden();
        hub.Screen.vantorProgressionPopup = popups.Add<VantorQWXProgressionPopup>();
        hub.Screen.vantorPromoPopup = popups.Add<VantorQWXPromoPopup>();
        hub.Screen.vantorCrossPromoPopup = popups.Add<VantorQWXCrossPromoPopup>();
    }
}
