/*
 * Shows the countdowns, the outcome, a timed message and the tutorial's praise. ShowRoundState
 * picks what is visible from the round's state and is meant to be called repeatedly, since it
 * compares timers on each call. ShowMessage starts a timer that UpdateMessage runs down. The
 * epilogue object serves both the last seconds of play and the outcome.
 */
namespace Heist;

// Countdowns, the outcome, the message line and the tutorial's banners.
public sealed partial class SniperUI
{
    public const string TextBibleName = HudRules.CORE_TEXT;

    public SceneObject intro = null!;
    public SceneObject intro1 = null!;
    public SceneObject intro2 = null!;
    public SceneObject intro3 = null!;
    public SceneObject introGO = null!;
    public SceneObject epilogue = null!;
    public Label epilogueText = null!;
    public Label messageText = null!;
    public float messageDisplayTime = 3;
    public EncouragementBanner awesomeBanner = null!;
    public EncouragementBanner justOneMoreBanner = null!;

    private float messageTimer;
    /// <summary>
    /// False until ShowRoundState first meets Play, and true from then on.
    /// </summary>
    private bool _firstPlayFrame;

    public static string GetText(string key) => Texts.Get(TextBibleName, key);

    public void ShowMessage(string message)
    {
        messageTimer = messageDisplayTime;
        messageText.Text = message;
        messageText.Object.Active = true;
    }

    public void UpdateMessage()
    {
        // The time is subtracted inside the test, so CancelMessage runs once, in the step that
        // reaches 0, and not again until a new message sets the timer.
        if (messageTimer > 0 && (messageTimer -= Clock.Delta) <= 0)
            CancelMessage();
    }

    public void CancelMessage() => messageText.Object.Active = false;

    public void OnThiefKilled(Thief thief)
    {
        if (!TutorialManager.inTutorial)
            return;
        // The victim is left out by hand, so the count does not depend on whether he is still
        // marked as in the game.
        int others = Thief.thieves.Count(other => other != thief && other.inGame);
        // The key's number is how many other thieves were already out: of 4 thieves with 2 others
        // still in, 4 - 1 - 2 gives encourage_awesome_1.
        awesomeBanner.Encourage(GetText($"encourage_awesome_{Thief.thieves.Count - 1 - others}"));
        if (others == 1)
            justOneMoreBanner.Encourage();
    }

    /// <summary>
    /// The order of the arms matters. With a nominal count above 2, two dead and none escaped gives
    /// the no-escape text, while two dead and one escaped gives the two-killed text. One dead and
    /// one escaped falls through to the last arm.
    /// </summary>
    internal static string OutcomeKey(int died, int escaped) =>
        (died, escaped) switch
        {
            (GameController.kNominalThiefCount, _) => "snipeout_all_thieves_killed",
            (_, 0) => "snipeout_no_thieves_escaped",
            (>= 2, _) => "snipeout_two_thieves_killed",
            (_, >= GameController.kNominalThiefCount) => "snipeout_oh_well",
            _ => "snipeout_not_all_thieves_escaped",
        };

    private static string OutcomeText(GameController round) => GetText(OutcomeKey(round.thievesDied, round.thievesEscaped));

    private void ShowRoundState(GameController round)
    {
        switch (round.state)
        {
            case GameState.Over:
                CancelMessage();
                _optionsOverlay.Live()?.Active = false;
                epilogueText.Text = OutcomeText(round);
                // The outcome is written at once but appears only after the margin has passed.
                epilogue.Active = round.gameOverTimer >= HudRules.OUTCOME_MARGIN;
                break;
            case GameState.Play:
                int secondsLeft = HudRules.WholeSecondsLeft(round);
                // While jammed at 0 seconds the round goes on, so the countdown stays instead of
                // an outcome.
                epilogueText.Text = secondsLeft == 0 && !round.isJammed ? OutcomeText(round) : HudRules.CountdownText(secondsLeft);
                // Keeps the camera off for the first call in Play and turns it on from the second.
                sniperUICam.Enabled = _firstPlayFrame;
                _firstPlayFrame = true;
                intro.Active = false;
                epilogue.Active = secondsLeft <= HudRules.LAST_SECONDS;
                break;
            // During the intro a negative index matches no case, so everything stays as it is
            // until the countdown begins.
            case GameState.Intro when round.countdownIndex >= 0:
                HudRules.ShowFrame(round.countdownIndex, intro3, intro2, intro1, introGO);
                intro.Active = !TutorialRules.BeforeFirstSniperMatch;
                break;
            case not GameState.Intro:
                epilogue.Active = false;
                break;
        }
    }
}
