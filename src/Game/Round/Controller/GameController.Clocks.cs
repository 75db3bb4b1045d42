namespace Heist;

public sealed partial class GameController
{
    private const float GAME_OVER_SIGNAL_TIME = 15;
    private const float EPILOGUE_TIME = 21.5f;

    /// <summary>A little more than all the jammers that a crew can carry. No round goes on for ever.</summary>
    private const float MOST_JAMMED_TIME = 150;

    /// <summary>Seconds. A master client's clock goes with everybody's, but for the time that he or this peer stood still.</summary>
    private const float MOST_AHEAD = 10;
    private const float MOST_BEHIND = 60;

    public int gameJamCount;
    public Scriptable? gameOverSignal;

    private float playStart;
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

    /// <summary>What the master client tells, within reason: whoever sets the clock could end the round, or have it never end.</summary>
    private void SetRoundClock(float told)
    {
        float sincePlay = Clock.RealTime - playStart;
        gameCorrTimer = Math.Clamp(told, sincePlay - MOST_BEHIND, sincePlay + MOST_AHEAD);
    }

    /// <summary>By how much the round has gone on. A peer that was held up catches up with the master client.</summary>
    private float StepRoundClock()
    {
        gameCorrTimer += Clock.Delta;
        gameTimer += Clock.Delta;
        float correction = (gameCorrTimer - gameTimer) * Maths.Clamp01(2 * Clock.Delta);
        gameTimer += correction;
        return Clock.Delta + correction;
    }

    private void StepPlayClock(float elapsed)
    {
        bool jammed = isJammed;
        jammedTime += jammed ? Clock.Delta : 0;
        if (!jammed && !tutorialHoldsClock && !pauseTimers)
        {
            // Set on while it is jammed, and back while it is not, the clock would never get to the end, and the other way round at once.
            float played = Clock.RealTime - playStart - jammedTime;
            (float least, float most) = playsOnline ? (played - MOST_BEHIND, played + MOST_AHEAD) : (0, parameters.duration);
            gamePlayTimer = Math.Min(Math.Clamp(gamePlayTimer + elapsed, least, most), parameters.duration);
        }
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
