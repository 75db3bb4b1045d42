namespace FE;

// Ties the widgets to the players, once all of them are there.
public sealed partial class ThiefHUD
{
    private const float EXIT_MARKER_HEIGHT = 6;
    private const float LOW_BAR = 0.2f;
    private const int OWN_NAME = 3;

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

    private void WirePlayers(Shooter sniper)
    {
        int others = 0;
        foreach (var player in GamePlayer.players)
        {
            if (player.isSniper)
            {
                markers.SetThreeDeeObject(SNIPER_EMOTE_MARKER, sniper.observedTransform);
                sniperEmote.SetOwner(player);
                sniperFace.SetupFace(sniper, GameController.assets.maskSpriteBank);
            }
            else if (player.isYou)
            {
                WireThief(player, OWN_NAME, yourFace);
            }
            else if (others < thiefFace.Length)
            {
                WireThief(player, others, thiefFace[others++]);
            }
        }
    }

    private void WireThief(GamePlayer player, int place, ThiefFace face)
    {
        if (Thief.FindWithPawnID(player.pawnID).Live() is not { } thief)
            return;
        markers.SetThreeDeeObject(THIEF_NAME_MARKER0 + place, thief.headBone);
        thiefNames[place].Setup(thief);
        face.Setup(thief, GameController.assets.maskSpriteBank);
    }

    private void WireGadgets(ThiefPlayer? player)
    {
        for (int i = 0; i < simpleGadgets.Length; i++)
        {
            bool locked = HudRules.IsSlotLocked(Constants.GameGlobals.thiefGadgetLevelLocks, i);
            simpleGadgets[i].SetUpButton(player.Live()?.GetGadget(i), locked, i, GameController.assets.gadgetSpriteBank);
        }
    }

    private void WireExit(GameController round) =>
        markers.SetThreeDeeObject(EXIT_MARKER0, round.thiefGoalPoints[0].AddChild("EXIT_MARKER", Vector3.Up * EXIT_MARKER_HEIGHT));
}
