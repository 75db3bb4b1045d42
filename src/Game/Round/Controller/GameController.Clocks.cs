namespace Heist;

public sealed partial class GameController
{
    private const float GAME_OVER_SIGNAL_TIME = 15;
    private const float EPILOGUE_TIME = 21.5f;
    private const float PING_INTERVAL = 3;
    private const float PING_TIMEOUT = 5;

    private static bool tutorialHoldsClock =>
        TutorialManager.instance != null
        && !TutorialManager.IsGateCleared(TutorialGate.FirstThiefMatchComplete)
        && TutorialManager.IsGateCleared(TutorialGate.FirstSniperMatchComplete);

    public void JamTimer(bool on)
    {
        if (!IsAlive)
            return;
        gameJamCount += on ? 1 : -1;
        if (gameJamCount >= 0)
            return;
        Debug.LogError("TOO MUCH JAMMIN!");
        gameJamCount = 0;
    }

    private void StepRoundClock()
    {
        gameCorrTimer += Clock.Delta;
        gameTimer = Maths.Lerp(gameTimer + Clock.Delta, gameCorrTimer, Maths.Clamp01(2 * Clock.Delta));
    }

    private void StepPlayClock()
    {
        bool jammed = gameJamCount > 0;
        if (!jammed && !tutorialHoldsClock && !pauseTimers)
            gamePlayTimer = Math.Min(gamePlayTimer + Clock.Delta, parameters.duration);
        gameOverSignal.Live()?.timeScale = jammed ? 0 : 1;

        float remaining = parameters.duration - gamePlayTimer;
        if (remaining <= GAME_OVER_SIGNAL_TIME && gameOverSignal == null)
            gameOverSignal = assets.gameOverSignalTemplate.Clone().Get<Scriptable>();
        if (remaining <= EPILOGUE_TIME && outroState == 0)
        {
            outroState = 1;
            audio.PlayMusic(MusicTag.Epilogue, MusicCue.Intro);
        }
        gameIntroTimerIndex = (int)gamePlayTimer;
    }

    private void StepPings()
    {
        gamePingTimer -= Clock.Delta;
        if (gamePingTimer <= 0)
        {
            gamePingTimer += PING_INTERVAL;
            CheckPings();
            SendPing();
        }
        else if (pingIndex > 0)
        {
            SendPing();
        }
    }

    private void SendPing()
    {
        var others = RealtimeNetwork.OtherPlayers;
        if (pingIndex >= others.Count)
        {
            pingIndex = 0;
            return;
        }

        int actor = others[pingIndex].ActorNumber;
        if (!pings.TryGetValue(actor, out var ping))
            pings[actor] = ping = new GamePing(actor, gameTimer);
        RaiseEvent(GameEvent.Ping, gameTimer + ping.time * 0.5f, reliable: false, ping.options);
        pingIndex = (pingIndex + 1) % others.Count;
    }

    private void CheckPings()
    {
        var others = RealtimeNetwork.OtherPlayers;
        for (int i = 0; i < others.Count; i++)
        {
            if (pings.TryGetValue(others[i].ActorNumber, out var ping) && gameTimer - ping.send >= PING_TIMEOUT)
            {
                RealtimeNetwork.CloseConnection(others[i]);
                pings.Remove(others[i].ActorNumber);
            }
        }
    }

    private void OnPing(float masterClock, int sender)
    {
        if (!IsMaster(sender))
            return;
        gameCorrTimer = masterClock;
        RaiseEvent(GameEvent.Pong, masterClock, reliable: false, NetworkController.MASTERCLIENT);
    }

    private void OnPong(float echo, int sender)
    {
        if (!pings.TryGetValue(sender, out var ping))
            return;
        ping.send = gameTimer;
        float roundTrip = ping.send + ping.time * 0.5f - echo;
        ping.time = (ping.time + roundTrip * 0.5f) * 0.5f;
    }
}
