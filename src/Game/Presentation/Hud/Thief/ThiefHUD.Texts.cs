/*
 * Shows the opening count, the last seconds of play and the thief's outcome, choosing by the state
 * of the round. Countdown and outcome share one label, so each case sets its colour as well as its
 * text.
 */
namespace FE;

// The countdowns and the outcome.
public sealed partial class ThiefHUD
{
    public SceneObject intro = null!;
    public SceneObject intro1 = null!;
    public SceneObject intro2 = null!;
    public SceneObject intro3 = null!;
    public SceneObject introGO = null!;
    public SceneObject epilogue = null!;
    public Label epilogueText = null!;
    public Colour epilogueCountdownColour = Colour.FromBytes(255, 235, 4);
    public Colour epilogueNegativeColour = Colour.Red;
    public Colour epiloguePositiveColour = Colour.Green;

    /// <summary>
    /// False until the first step of play has passed, then true for good; it holds the camera off
    /// for that one step.
    /// </summary>
    private bool _firstPlayFrame;

    public static string GetText(string key) => Texts.Get(HudRules.CORE_TEXT, key);

    private void ShowRoundState(GameController round, Thief thief)
    {
        switch (round.state)
        {
            // Before the count starts the index is negative and no case applies, so nothing is
            // touched.
            case GameState.Intro when round.countdownIndex >= 0:
                HudRules.ShowFrame(round.countdownIndex, intro3, intro2, intro1, introGO);
                intro.Active = !TutorialRules.BeforeFirstThiefMatch;
                break;
            case GameState.Play:
                int secondsLeft = HudRules.WholeSecondsLeft(round);
                epilogueText.Colour = epilogueCountdownColour;
                epilogueText.Text = HudRules.CountdownText(secondsLeft);
                camera.Enabled = _firstPlayFrame;
                _firstPlayFrame = true;
                intro.Active = false;
                // The text is written throughout play, but is seen only once the seconds left are
                // down to the limit.
                epilogue.Active = secondsLeft <= HudRules.LAST_SECONDS;
                break;
            // Without a thief or his player there is no outcome to read, and the label stays as it
            // was.
            case GameState.Over when thief != null && thief.gamePlayer != null:
                bool escaped = thief.gamePlayer.endState == GamePlayerEndState.Escaped;
                epilogueText.Colour = escaped ? epiloguePositiveColour : epilogueNegativeColour;
                epilogueText.Text = GetText(escaped ? "thiefout_escaped" : "thiefout_arrested");
                epilogue.Active = round.gameOverTimer >= HudRules.OUTCOME_MARGIN;
                break;
            // Intro and Over are left out so that their unmatched moments do not hide the panel.
            case not (GameState.Intro or GameState.Over):
                epilogue.Active = false;
                break;
        }
    }
}
