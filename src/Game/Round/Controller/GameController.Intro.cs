/*
 * Takes the round from the loaded level to the start of play. StartUp prepares the round and, once
 * connected, announces this peer with Wait. StepWait spawns players until the master client
 * broadcasts Intro, and StartIntro then shows the level and sets the state to Intro. IntroDone
 * reports that this peer has finished, and StepIntro lets the master client broadcast Play, on
 * which OnRoomEvent starts the game.
 */
namespace Heist;

// From the loaded level until the thieves may run.
public sealed partial class GameController
{
    private const float INTRO_EXPLOSION_DELAY = 0.0125f;
    private const float MIN_WAIT_TIME = 1.5f;
    private const float BURGLAR_ALARM_HEIGHT = 20;

    /// <summary>A peer may report ready and then never bring his sniper.</summary>
    private const float PAWN_PATIENCE = 10;

    public IntroCam? introCam;
    public SceneObject? introExplosionOrigin;
    public Qwx.ClanTinter? vanTinter;
    public int introCount;

    private GameBarrier introBarrier;
    private float introExplosionTimer;
    private IntroExplosion introExplosionState;
    private bool introMusicCoda;
    private bool cueIntro;
    private bool haveThievesSetOut;
    private float introStartDelay;
    private GameBarrier waitBarrier;

    private enum IntroExplosion : byte
    {
        Idle,
        Armed,
        Done,
    }

    /// <summary>Who is given a thief from now on has to send him off himself.</summary>
    public bool thievesAreOff => haveThievesSetOut || state >= GameState.Play;

    public float gameIntroTimer { get; private set; }

    /// <summary>Whole seconds of the intro, and later of the play time.</summary>
    public int gameIntroTimerIndex { get; private set; } = -1;

    /// <summary>
    /// What the countdown shows. A person at the rifle sees the level for a second longer; thieves who did not count with him would wait for
    /// him in the dark.
    /// </summary>
    public int countdownIndex =>
        gameIntroTimerIndex - (GamePlayer.players.Exists(static seat => seat is { isSniper: true, isAI: false }) ? 1 : 0);

    /// <summary>
    /// One sniper and three thieves match four players. After PAWN_PATIENCE seconds a missing pawn
    /// is no longer waited for, but the loading priority and this peer's own readiness still count.
    /// </summary>
    private bool everybodyIsReady =>
        ((sniper != null ? 1 : 0) + thieves.Count == GamePlayer.players.Count || introStartDelay >= PAWN_PATIENCE)
        && Scenes.LoadingPriority != LoadingPriority.High
        && localPlayerIsReady;

    // A peer without a seat only watches: it has neither a display nor a character to wait for.
    private bool localPlayerIsReady =>
        GamePlayer.FindLocalPlayer() == null
        || (
            (FE.ThiefHUD.instance != null || SniperUI.instance != null)
            && (localSniper != null || (localThief != null && !localThief.isLoading))
        );

    public void StartThiefIntro()
    {
        haveThievesSetOut = true;
        foreach (Thief thief in Thief.thieves)
        {
            // A thief without a controller, or whose cover point leads nowhere, stays where he is;
            // the others go to the first destination.
            if (thief.thiefController != null && thief.coverPoint != null && thief.coverPoint.destinations.Length > 0)
                thief.thiefController.TravelTo(thief.coverPoint.destinations[0]);
        }
    }

    public void ArmIntroExplosion()
    {
        introExplosionTimer = INTRO_EXPLOSION_DELAY;
        introExplosionState = IntroExplosion.Armed;
    }

    public void IntroDone()
    {
        MetaAnalytics.OnIntroEnd();
        Broadcast(GameEvent.IntroOver);
    }

    private void StepIntroExplosion()
    {
        // The timer runs only while armed, because the subtraction stands in the second operand
        // and is skipped otherwise.
        if (introExplosionState != IntroExplosion.Armed || (introExplosionTimer -= Clock.Delta) > 0)
            return;

        // Without an origin the explosion goes to the mean of the thieves' spawn points: two
        // points at x = 0 and x = 4 give x = 2. That needs at least one spawn point.
        introExplosionState = IntroExplosion.Done;
        (Vector3 position, Quaternion rotation) =
            introExplosionOrigin != null
                ? (introExplosionOrigin.Position, introExplosionOrigin.Rotation)
                : (
                    thiefSpawnPoints.Aggregate(Vector3.Zero, (sum, point) => sum + point.Position) / thiefSpawnPoints.Length,
                    Quaternion.Identity
                );
        if (assets.introExplosionTemplate != null)
            ObjectPoolAux.InstantiatePooled(this, assets.introExplosionTemplate, position, rotation);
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
        // Hangs above the first spawn point, so the level must supply at least one.
        assets.burglarAlarmTemplate.Clone(thiefSpawnPoints[0].Position + Vector3.UnitY * BURGLAR_ALARM_HEIGHT, Quaternion.Identity);
        foreach (Scriptable scripted in scriptedObjects)
        {
            if (scripted != null && scripted.autoActivate)
                scripted.Object.Active = true;
        }

        state = GameState.Intro;
        introBarrier.SetFence();
        vanTinter.Live()?.ApplyTint(GamePlayer.players);
        // The return skips StartThiefIntro and IntroDone. With an intro camera both must be called
        // from elsewhere, or this peer never reports the end of its intro.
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
        // The index starts at -1, so second 0 counts as a change too. After that the event goes
        // out once when the whole second changes, for example from 2.99 to 3.01.
        if ((int)gameIntroTimer != gameIntroTimerIndex)
        {
            gameIntroTimerIndex = (int)gameIntroTimer;
            TutorialManager.instance.Live()?.OnTutorialEvent(TutorialEvent.INTRO_TIME);
        }

        // Still needed in the intro, which may have begun without all pawns once the patience ran
        // out.
        SpawnPlayers();
        StepIntroExplosion();
        if (RealtimeNetwork.IsMasterClient && introBarrier.SynchronizeIf(true))
            Broadcast(GameEvent.Play);
    }

    private void StepWait()
    {
        // Without a room the Intro event cannot arrive, so the wait ends as if the room had just
        // been left.
        if (!network.inRoom)
        {
            OnLeftRoom();
            return;
        }

        SpawnPlayers();
        // Online the server's timestamp travels along and becomes sceneryStart on each peer that
        // has none yet; otherwise null is sent and sets nothing.
        if (RealtimeNetwork.IsMasterClient && introBarrier.ActivateIf(everybodyIsReady))
            Broadcast(GameEvent.Intro, playsOnline ? RealtimeNetwork.ServerTimestamp : null);
        introStartDelay += Clock.Delta;
        // A cue that comes early is kept in cueIntro until MIN_WAIT_TIME has passed. The same
        // delay also measures PAWN_PATIENCE.
        if (introStartDelay >= MIN_WAIT_TIME && cueIntro)
            StartIntro();
    }

    private IEnumerator StartUp()
    {
        gameCamera.screenFader.InstantFade(0);
        HideDestinationMarker();
        shaderVariants.Live()?.WarmUp();
        assets.globalShaderVariants.Live()?.WarmUp();
        parameters.Init();
        // Set after Init, so that the duration for this map is the one that stands.
        parameters.duration = Constants.GetDurationForMap(NetworkController.loadedLevelName);

        while (network.connectionState != NetworkConnectionState.ConnectedAndReady)
            yield return null;

        // The round may have ended while this waited for the connection; then the peer must not
        // announce itself.
        if (!inPlay)
            yield break;
        waitBarrier.SetFence();
        if (GamePlayer.players.Count > 0)
            Broadcast(GameEvent.Wait);
        Meta.Instance.Live()?.Object.Get<MeasureFPS>()?.Clear();
    }
}
