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

        // Who is not there when play begins may never come: the master client makes the thieves, and a person his own sniper.
        while (round.state < GameState.Play && (round.thieves.Count < GameController.kNominalThiefCount || round.sniper == null))
            yield return null;

        WirePlayers();
        health.Prepare(HUDAnimatedBarWiggle.Op.GreaterThan, LOW_BAR);
        stamina.Prepare(HUDAnimatedBarWiggle.Op.GreaterThan, LOW_BAR);
        adrenaline.Prepare(HUDAnimatedBarWiggle.Op.GreaterThanOrEqual, LOW_BAR);
        UpdateCashText(true);
        UpdateDistanceText(0, true);
        WireGadgets(round.localThief);
        WireExit(round);
        markers.camera = glintShiner.mainCamera = round.gameCamera.mainCamera;
        intro.Active = false;

        while (round.sniper == null)
            yield return null;
        markers.SetThreeDeeObject(SNIPER_EMOTE_MARKER, round.sniper.observedTransform);
    }
}
