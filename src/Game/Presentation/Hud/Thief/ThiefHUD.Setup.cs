namespace FE;

// Ties the widgets to the players, once all of them are there.
public sealed partial class ThiefHUD
{
    private const float LOW_BAR = 0.2f;

    private IEnumerator WireToRoster()
    {
        options.Get<HUDOptions>()!.Init(OnToggleOptions, OnQuit);
        if (Round.Live() is not { } round)
            yield break;
        while (round.thieves.Count < GameController.kNominalThiefCount || round.sniper == null)
            yield return null;

        WirePlayers(round.sniper);
        health.Prepare(HUDAnimatedBarWiggle.Op.GreaterThan, LOW_BAR);
        stamina.Prepare(HUDAnimatedBarWiggle.Op.GreaterThan, LOW_BAR);
        adrenaline.Prepare(HUDAnimatedBarWiggle.Op.GreaterThanOrEqual, LOW_BAR);
        UpdateCashText(true);
        UpdateDistanceText(0, true);
        WireGadgets(round.localThief);
        WireExit(round);
        markers.camera = glintShiner.mainCamera = round.gameCamera.mainCamera;
        intro.Active = false;
    }
}
