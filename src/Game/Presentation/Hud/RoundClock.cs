/*
 * Works out the time left and writes it as minutes and seconds when the whole second changes. The
 * caller holds secondsShown, so each display remembers its own last value.
 */
namespace Heist;

/// <summary>Writes the round's clock and its two signs, for the sniper's portrait and the spectating panel.</summary>
internal static class RoundClock
{
    /// <summary>
    /// Runs one second ahead and stops at 0: with a duration of 120, a timer of 30.5 gives 88.5,
    /// and 119 already gives 0.
    /// </summary>
    public static float SecondsLeft(GameController round) => MathF.Max(GameController.parameters.duration - (round.gamePlayTimer + 1), 0);

    public static void Show(GameController round, Label timer, SceneObject jammed, SceneObject tutorial, ref int secondsShown)
    {
        bool suppressed = round.inPlay && TutorialRules.BeforeFirstThiefMatch && !TutorialRules.BeforeFirstSniperMatch;
        if (suppressed && !tutorial.Active)
        {
            tutorial.Active = true;
            timer.Text = "";
        }
        else
        {
            tutorial.Active = suppressed;
            jammed.Active = round.isJammed && round.state == GameState.Play;
        }

        int seconds = Maths.CeilingToInt(SecondsLeft(round));
        if (suppressed || seconds == secondsShown)
            return;
        secondsShown = seconds;
        // 88.5 seconds left are rounded up to 89 and passed as 1 and 29.
        timer.Text = Texts.Format(HudRules.CORE_TEXT, "timer_format", seconds / 60, seconds % 60);
    }
}
