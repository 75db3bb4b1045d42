/*
 * Takes the round from start-up through waiting and intro into play. The master client moves the
 * peers on by broadcasting Intro and Play once introBarrier lets it, while OnStep runs the step
 * method of the state that this peer is in. SpawnPlayers runs in each of these steps, so a seat
 * that loses its pawn on the way can be filled again. GameOver is called when time or thieves run
 * out, on maintenance or changed tuning, or after a long pause.
 */
namespace Heist;

public sealed partial class GameController
{
    private const float MIN_WAIT_TIME = 1.5f;
    private const float BURGLAR_ALARM_HEIGHT = 20;
    private const float GAME_OVER_DELAY = 4;
    private const float LONGEST_PAUSE = 3;

    /// <summary>
    /// The sum holds registered pawns against seats, as 1 + 4 for five players. StepWait asks this
    /// on the master client, so the last term speaks for that peer's own display and character.
    /// </summary>
    private bool everybodyIsReady =>
        (sniper != null ? 1 : 0) + thieves.Count == GamePlayer.players.Count
        && Scenes.LoadingPriority != LoadingPriority.High
        && localPlayerIsReady;

    // A peer without a seat only watches: it has neither a display nor a character to wait for.
    private bool localPlayerIsReady =>
        GamePlayer.FindLocalPlayer() == null
        || (
            (FE.ThiefHUD.instance != null || SniperUI.instance != null)
            && (localSniper != null || (localThief != null && !localThief.isLoading))
        );

    public void IntroDone()
    {
        MetaAnalytics.OnIntroEnd();
        Broadcast(GameEvent.IntroOver);
    }

    private IEnumerator StartUp()
    {
        gameCamera.screenFader.InstantFade(0);
        HideDestinationMarker();
        shaderVariants.Live()?.WarmUp();
        assets.globalShaderVariants.Live()?.WarmUp();
        parameters.Init();
        // Init leaves the duration alone, as it depends on the map.
        parameters.duration = Constants.GetDurationForMap(NetworkController.loadedLevelName);

        while (network.connectionState != NetworkConnectionState.ConnectedAndReady)
            yield return null;

        if (!inPlay)
            yield break;
        waitBarrier.SetFence();
        if (GamePlayer.players.Count > 0)
            Broadcast(GameEvent.Wait);
        Meta.Instance.Live()?.Object.Get<MeasureFPS>().Live()?.Clear();
    }

    private void StepWait()
    {
        if (!network.inRoom)
        {
            OnLeftRoom();
            return;
        }

        SpawnPlayers();
        // The timestamp gives online peers a common start for the scenery clock. Offline none is
        // sent, and sceneryTime follows the level's own time.
        if (RealtimeNetwork.IsMasterClient && introBarrier.ActivateIf(everybodyIsReady))
            Broadcast(GameEvent.Intro, playsOnline ? RealtimeNetwork.ServerTimestamp : null);
        // Counts from the first step of Wait and not from cueIntro, so a late cue starts the intro
        // at once.
        introStartDelay += Clock.Delta;
        if (introStartDelay >= MIN_WAIT_TIME && cueIntro)
            StartIntro();
    }

    private void StartIntro()
    {
        if (GamePlayer.FindLocalPlayer() is { } seat && PlayerProfile.instance != null)
            PlayerProfile.instance.CheckOutGadgets(gameID, seat);
        MetaAnalytics.OnIntroStart();
        network.ClearLoadingSplash();

        gameCamera.Object.Active = true;
        TransformAux.SnapToParent(audio.Object, gameCamera.mainCamera.Object);
        if (ambience != null)
            audio.PlayAmbience(ambience);
        assets.burglarAlarmTemplate.Clone(thiefSpawnPoints[0].Position + Vector3.UnitY * BURGLAR_ALARM_HEIGHT, Quaternion.Identity);
        foreach (var scripted in scriptedObjects)
        {
            if (scripted != null && scripted.autoActivate)
                scripted.Object.Active = true;
        }

        state = GameState.Intro;
        // The same barrier is used a second time: StepIntro waits on it before Play is broadcast.
        introBarrier.SetFence();
        vanTinter.Live()?.ApplyTint(GamePlayer.players);
        // Without an introCam there is nothing to wait for, so the end of the intro is announced
        // in the same step.
        if (introCam != null)
        {
            introCam.Object.Active = true;
            return;
        }
        StartThiefIntro();
        IntroDone();
    }

    private void StepIntro()
    {
        if (!pauseTimers)
            gameIntroTimer += Clock.Delta;
        // Fires when the whole second changes: going from 1.98 to 2.01 raises one event, and so
        // does a jump from 1.9 to 4.1.
        if ((int)gameIntroTimer != gameIntroTimerIndex)
        {
            gameIntroTimerIndex = (int)gameIntroTimer;
            TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.INTRO_TIME);
        }

        SpawnPlayers();
        StepIntroExplosion();
        if (RealtimeNetwork.IsMasterClient && introBarrier.SynchronizeIf(true))
            Broadcast(GameEvent.Play);
    }

    private void PlayGame()
    {
        if (!introMusicCoda)
        {
            introMusicCoda = true;
            audio.PlayMusic(audio.currentRequest.tag, MusicCue.Outro);
            audio.UpdateMusic();
        }
        state = GameState.Play;
        MetaAnalytics.OnRoundStarted(GamePlayer.players);
        TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.START_PLAYING);
    }

    private void StepPlay()
    {
        StepRoundClock();
        SpawnPlayers();
        ObjectPoolAux.UpdatePool(this);
        StepPlayClock();
        if (RealtimeNetwork.IsMasterClient)
        {
            StepPings();
            // The count starts at kNominalThiefCount, so three escaped and one dead give 0 and end
            // the round.
            if (gamePlayTimer >= parameters.duration || inGameThiefCount <= 0)
                GameOver(GAME_OVER_DELAY);
        }

        if (
            Meta.Instance != null
            && (Meta.Instance.SyncDirtyTuning(false) || (Meta.Instance.Messenger.maintenance && !userEjectedFromRoom))
        )
        {
            userEjectedFromRoom = true;
            GameOver(0);
        }
    }

    private void ComeBackFromPause()
    {
        network.RecoverOfflinePlay();
        // Measured in real time: after a pause at 100, a return at 102.9 plays on, and one at 103
        // ends the round as the player's own quit.
        if (!TutorialManager.inTutorial && Clock.RealTime - pauseTime >= LONGEST_PAUSE && !Matchmaking.soloMode)
        {
            userQuit = true;
            userEjectedFromRoom = false;
            GameOver(0);
        }
        // OnAppPause takes only a value above 0 for a pause, so a second resume does nothing.
        pauseTime = 0;
    }
}
