namespace Heist;

public sealed partial class GameController
{
    private const float GAME_OVER_SIGNAL_TIME = 15;
    private const float EPILOGUE_TIME = 21.5f;

    /// <summary>A little more than all the jammers that a crew can carry. No round goes on for ever.</summary>
    private const float MOST_JAMMED_TIME = 150;

    public int gameJamCount;
    public Scriptable? gameOverSignal;

    private float lastPlayStep;
    private int outroState;
    private float jammedTime;

    /// <summary>The smoothed round clock, which all time stamps of the round use.</summary>
    public float gameTimer { get; private set; }

    /// <summary>The round clock as the master client last told it.</summary>
    public float gameCorrTimer { get; private set; }

    /// <summary>Play time towards the round's duration; it stands still under a jammer.</summary>
    public float gamePlayTimer { get; private set; }

    public bool isJammed => gameJamCount > 0 && jammedTime < MOST_JAMMED_TIME;

    public bool pauseTimers => TutorialScreen.IsRunningScreen();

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

    /// <summary>A peer that was held up catches up with the master client.</summary>
    private void StepRoundClock()
    {
        gameCorrTimer += Clock.Delta;
        gameTimer += Clock.Delta;
        gameTimer += (gameCorrTimer - gameTimer) * Maths.Clamp01(2 * Clock.Delta);
    }

    private void StepPlayClock()
    {
        // Among people it goes by the real time, which runs on while this peer stands still: whoever set it for all could end the round.
        float elapsed = playsOnline ? Clock.RealTime - lastPlayStep : Clock.Delta;
        lastPlayStep = Clock.RealTime;
        bool jammed = isJammed;
        if (jammed)
            jammedTime += elapsed;
        else if (!tutorialHoldsClock && !pauseTimers)
            gamePlayTimer = Math.Min(gamePlayTimer + elapsed, parameters.duration);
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
}
