/*
 * Ends the round and hands over to the front end. GameOver and rpcGameOver lead through EndRound
 * to EndPlay, which settles the seats, stops thieves and pawns and sets the state to Over.
 * StepOver then counts gameOverTimer down and lets the display finish before GameActuallyOver sets
 * Raze, and StepRaze loads the front-end scene. The flags userQuit and userEjectedFromRoom steer
 * all of this, so they must be set before EndPlay runs.
 */
namespace Heist;

public sealed partial class GameController
{
    public const string FRONT_END_SCENE = "bank";

    private const float RAZE_TIME = 0.333f;

    public bool userQuit;

    /// <summary>The round ended for this peer through a lost room, a tuning change or maintenance.</summary>
    public bool userEjectedFromRoom;

    private bool gaveUp;
    private float gameRazeTimer;
    private bool gameOverFadeOut;
    private bool handedOver;

    /// <summary>The player was there when the round ended.</summary>
    private bool playedOut;

    public float gameOverTimer { get; private set; }

    /// <summary>A party takes one action at a time. The front end must be reached all the same.</summary>
    public static void LeaveParty()
    {
        if (PlayerProfile.instance.Live()?.Party is { inParty: true, pendingAction: Party.PendingAction.None } party)
            party.LeaveParty(_ => { });
    }

    /// <summary>The master client ends the round for everybody, any other peer only for itself.</summary>
    public void GameOver(float time)
    {
        if (network.inRoom && RealtimeNetwork.IsMasterClient)
            roomView.Call(nameof(rpcGameOver), RoomTargets.Others, time);
        EndRound(time);
    }

    /// <summary>Leaves the room; the round then ends as it does when the room is lost, but as a quit.</summary>
    public void QuitGame()
    {
        audio.PlayMusic(MusicTag.Start, MusicCue.Outro);
        audio.UpdateMusic();
        // Set before the room is left, because OnLeftRoom takes userEjectedFromRoom as the
        // opposite of this flag.
        userQuit = true;
        gameCamera.screenFader.InstantFade(0);
        network.LeaveRoom();
    }

    /// <summary>Leaves a round that does not begin. That is no quitting, for the player has had no round, and no lost line either.</summary>
    public void GiveUp()
    {
        // As userQuit stays false, OnLeftRoom marks the player as ejected. StepRaze tests gaveUp
        // first, so he is not told of a network error.
        gaveUp = true;
        network.LeaveRoom();
    }

    [RemoteCall]
    public void rpcGameOver(float time)
    {
        // Dropped unless isNearlyOver holds here, so the sender alone does not decide when this
        // peer's round ends.
        if (isNearlyOver)
            EndRound(time);
    }

    private static void StopPawns()
    {
        foreach (Pawn pawn in Pawn.all)
        {
            if (ReferenceEquals(pawn, null))
                Debug.LogError("Invalid pawn");
            else
                pawn.pawnFlags |= PawnFlags.Stasis;
        }
    }

    private void EndRound(float time)
    {
        if (!IsAlive)
            return;
        if (inPlay)
            EndPlay(time);
        network.ClearOfflinePlay();
    }

    private void EndPlay(float time)
    {
        // Plays only if the end leaves some time and a thief is still at large: with four thieves,
        // one dead and two escaped, 3 < 4 holds.
        if (time > 0 && thievesDied + thievesEscaped < thieves.Count)
            audio.PlayAt(audio.dubBus, assets.megaphoneFoley, audio.Object.Position, AudioController.FOLEY_PRIORITY, 1);
        audio.StopAmbience();
        // StartIntro hung the audio object under the main camera; from here on it no longer
        // follows the camera.
        audio.Object.SetParent(null, keepWorldPose: true);
        if (network.inRoom)
        {
            foreach (Scriptable scripted in LocalScripts())
                scripted.ScriptEvent("OnGameOver");
        }

        // The order matters: CloseSeats reads playedOut, and StopThieves reads the end states that
        // CloseSeats gives out.
        playedOut = !userQuit && !userEjectedFromRoom;
        CloseSeats();
        if (playedOut)
            NoteStanding();
        StopThieves();
        StopPawns();
        state = GameState.Over;
        // Set before ShowExitView, whose last fade takes its times from it.
        gameOverTimer = Math.Min(time, GAME_OVER_DELAY);
        if (localThief != null)
            ShowExitView();

        Debug.Info($"round over: {thievesEscaped} escaped, {thievesDied} died, {totalStolenMoney} stolen");
        MetaAnalytics.OnRoundEnd(GamePlayer.players, gameTimer);
        if (
            TutorialManager.instance != null
            && !userEjectedFromRoom
            && localSniper != null
            && !TutorialManager.IsGateCleared(TutorialGate.FirstSniperMatchComplete)
        )
        {
            TutorialManager.ClearGate(TutorialGate.FirstSniperMatchComplete, null);
        }
    }

    /// <summary>
    /// Fixes the result of each seat that has none yet. A thief with an end state keeps it along
    /// with his play time; a sniper's seat gets only the play time.
    /// </summary>
    private void CloseSeats()
    {
        if (GamePlayer.FindLocalPlayer() is { } own)
            own.didQuit = !IsDecidedFor(own);
        for (int i = 0; i < GamePlayer.players.Count; i++)
        {
            GamePlayer seat = GamePlayer.players[i];
            if (seat == null)
            {
                Debug.LogError("Player has become invalid");
                Debug.Info($"Invalid player at {i}");
                continue;
            }

            if (seat.isThief && seat.hasEndState)
                continue;
            seat.playTime = gameTimer;
            if (!seat.isThief)
                continue;
            seat.isFateUnknown = !playedOut;
            // If the sniper at this peer quits, the thieves still at large count as escaped, so
            // quitting brings no arrests. In any other case they are arrested.
            seat.endState = userQuit && localSniper != null ? GamePlayerEndState.Escaped : GamePlayerEndState.Arrested;
        }
    }

    private void StopThieves()
    {
        for (int i = 0; i < thieves.Count; i++)
        {
            Thief thief = thieves[i];
            if (thief == null)
            {
                Debug.LogError("Thief has become invalid");
                Debug.Info($"Invalid thief at {i}");
                continue;
            }

            // Only the dead give their money away, so the count is taken from those who are out of the game too.
            thief.gamePlayer?.cashGiftsMade = thief.cashGiftsMade;
            if (thief.isLocal && thief.inGame && thief.thiefController != null)
                thief.thiefController.OnGameOver(network.inRoom);
            // Those who escaped through the sniper's quitting are credited with what they carry.
            // The maximum keeps a larger sum that the seat already holds.
            if (localSniper != null && userQuit && thief.gamePlayer is { endState: GamePlayerEndState.Escaped } seat)
                seat.cash = Math.Max(seat.cash, thief.stolenMoney);
            thief.gadgetWheel?.WarmDown();
        }
    }

    private void StepOver()
    {
        ObjectPoolAux.ClearPool(this);
        gamePlayTimer = parameters.duration;
        if (gameOverFadeOut)
            return;

        gameOverTimer -= Clock.Delta;
        // Looks one frame ahead. With 0.030 left and frames of 0.016, the timer falls to 0.014,
        // the next frame would pass zero, and the end begins now rather than a frame late.
        if (gameOverTimer - Clock.Delta > 0)
            return;

        // Keeps PerformEOR from being started again on later steps, while the display works
        // towards its callback. A player who quit or was ejected gets no such display.
        gameOverFadeOut = true;
        bool stays = !userEjectedFromRoom && !userQuit;
        if (stays && localThief != null && FE.ThiefHUD.instance != null)
            FE.ThiefHUD.instance.PerformEOR(GameActuallyOver);
        else if (stays && localThief == null && SniperUI.instance != null)
            SniperUI.instance.PerformEOR(GameActuallyOver);
        else
            GameActuallyOver();
    }

    private void GameActuallyOver()
    {
        // The counterpart of CheckOutGadgets in StartIntro, under the same gameID.
        if (PlayerProfile.instance != null)
            PlayerProfile.instance.CheckInGadgets(gameID, consumedGadgets);
        network.HangUp();
        state = GameState.Raze;
        gameRazeTimer = RAZE_TIME;
    }

    private void StepRaze()
    {
        gameRazeTimer -= Clock.Delta;
        // The state stays at Raze while the scene loads, so handedOver keeps the steps below from
        // running twice.
        if (gameRazeTimer > 0 || handedOver)
            return;

        handedOver = true;
        audio.StopAll();
        LeaveParty();
        var seat = GamePlayer.FindLocalPlayer();
        // The first match wins. An ejected player without a seat, or whose didQuit is true, gets
        // the network error; one whose seat has didQuit false gets the normal screen for his role.
        FE.Director.entryEvent =
            gaveUp ? FE.Noteable.EjectedFromRound
            : userEjectedFromRoom && seat is not { didQuit: false } ? FE.Noteable.RoundNetworkError
            : seat == null ? FE.Noteable.Nothing
            : seat.isSniper ? FE.Noteable.PlayedSniperRound
            : FE.Noteable.PlayedThiefRound;
        FE.Core.showLoadingSpinner = true;
        LoadingBar.Show(LoadingBar.Mode.FAKE_LOADING_META);
        network.LoadSingleLevel(FRONT_END_SCENE);
    }
}
