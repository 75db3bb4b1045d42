/*
 * Puts the general chat's ticker into the hub and hands it to the screen.
 */
namespace Content.Screens;

internal static class HubTicker
{
    [HubPiece]
    private static void Build(HubScene hub) => hub.Screen._chatTicker = hub.Ticker.AddTicker("General chat", Place.All);
}
