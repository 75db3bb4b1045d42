/*
 * Turns the state of the round and of the local thief into what he reads on screen: countdown,
 * outcome, cash, bars and distance to the exit. ShowRoundState picks texts and visibility by game
 * state, while ShowBars and UpdateDistanceText move timers forward by the frame's time. Those
 * timers and the last distance are fields of the class, so each of the two should run once a
 * frame.
 */
namespace FE;

// Countdowns, the outcome, bars, cash and the way to the exit.
public sealed partial class ThiefHUD
{
    private const float FULL_ADRENALINE_TIME = 1;
    private const float EXIT_PULSE_RATE = 4;
    private const int EXIT_GREEN_DISTANCE = 16,
        EXIT_YELLOW_DISTANCE = 64,
        EXIT_GONE_DISTANCE = 4,
        EXIT_CLEAR_DISTANCE = 12;

    public void UpdateCashText(bool force)
    {
        // Max keeps a debt from showing: -50 is written as 0.
        if (LocalThief != null)
            cash.ChangeTextAsCash(Math.Max(0, LocalThief.stolenMoney), force);
    }

    public void UpdateDistanceText(float dt, bool force)
    {
        if (LocalThief == null)
            return;
        int metres = Maths.FloorToInt(Vector3.Distance(Round!.thiefGoalPoints[0].Position, LocalThief.Object.Position));
        if (metres != _lastExitDist || force)
        {
            _lastExitDist = metres;
            exitText.Text = $"{metres}m";
        }

        // The phase advances by 4 radians a second and wraps at a full turn, so the sine continues
        // without a jump.
        _distAnimTime = (_distAnimTime + dt * EXIT_PULSE_RATE) % MathF.Tau;
        exitText.Colour = ExitColour(metres, _distAnimTime);
    }

    /// <summary>
    /// Alpha falls from 1 at 12 metres to 0 at 4, so the text vanishes at the exit. The sine dims
    /// it in the first half of a cycle only, as Max drops the negative half: at 8 metres alpha is
    /// 0.5 at phase 0, and 0 at a quarter turn.
    /// </summary>
    internal static Colour ExitColour(int metres, float phase) =>
        new(
            Maths.InverseLerp(EXIT_GREEN_DISTANCE, EXIT_YELLOW_DISTANCE, metres),
            1,
            0,
            Maths.InverseLerp(EXIT_GONE_DISTANCE, EXIT_CLEAR_DISTANCE, metres) * (1 - MathF.Max(0, MathF.Sin(phase)))
        );

    private void ShowRoundState(GameController round, Thief thief)
    {
        switch (round.state)
        {
            // An index below 0 matches no case, which leaves the display as it was.
            case GameState.Intro when round.gameIntroTimerIndex >= 0:
                HudRules.ShowFrame(round.gameIntroTimerIndex, intro3, intro2, intro1, introGO);
                intro.Active = !TutorialRules.BeforeFirstThiefMatch;
                break;
            case GameState.Play:
                int secondsLeft = HudRules.WholeSecondsLeft(round);
                epilogueText.Colour = epilogueCountdownColour;
                epilogueText.Text = HudRules.CountdownText(secondsLeft);
                // The flag is still false on the first step of play, so the camera is off for that
                // one and on from the next.
                camera.Enabled = _firstPlayFrame;
                _firstPlayFrame = true;
                intro.Active = false;
                epilogue.Active = secondsLeft <= HudRules.LAST_SECONDS;
                break;
            case GameState.Over when thief != null && thief.gamePlayer != null:
                bool escaped = thief.gamePlayer.endState == GamePlayerEndState.Escaped;
                epilogueText.Colour = escaped ? epiloguePositiveColour : epilogueNegativeColour;
                epilogueText.Text = GetText(escaped ? "thiefout_escaped" : "thiefout_arrested");
                // The outcome is written at once but appears only when the timer has reached the
                // margin.
                epilogue.Active = round.gameOverTimer >= HudRules.OUTCOME_MARGIN;
                break;
            case not (GameState.Intro or GameState.Over):
                epilogue.Active = false;
                break;
        }
    }

    private void ShowBars(Thief thief, bool inPlay)
    {
        // The bar flashes when it would not pay for one more jump.
        stamina.flash.comparand = thief.jumpingDrain * (thief.maskInfo?.dodgeStaminaMult ?? 1) / thief.maxStamina;
        if (!inPlay)
            return;

        // The frame's time moves both the opening adrenaline show and the smoothing of the bars'
        // weights.
        float dt = Clock.Delta;
        bool mayMove = !TutorialRules.IsAhead(TutorialGate.ThiefPrimedAndReadyToMove) || TutorialManager.AreAllGatesCleared();
        if (mayMove && (_introAdrenalineTimer += dt) >= FULL_ADRENALINE_TIME)
            _introAdrenalineValue = MathF.Max(0, _introAdrenalineValue - dt);

        float mx = thief.inGame ? 1 : 0;
        // Shake and flash weights reach the animators only after the opening show has drained to
        // 0.
        bool setWeights = _introAdrenalineValue <= 0;
        health.Update((float)thief.health / thief.maxHealth, mx, dt, setWeights);
        stamina.Update(thief.stamina / thief.maxStamina, mx, dt, setWeights);
        // The larger value wins, so the opening show hides the real adrenaline until it has sunk
        // below it.
        adrenaline.Update(MathF.Max(_introAdrenalineValue, thief.adrenaline / thief.maxAdrenaline), mx, dt, setWeights);
    }
}
