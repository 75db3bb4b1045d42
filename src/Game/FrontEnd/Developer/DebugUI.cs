/*
 * Samples the frame rate on each step and has a coroutine turn the samples into one coloured line.
 * OnStep feeds the sum, the count and the extremes; WriteLines reads and clears them before it
 * waits, so a line covers only the time since the one before. The coroutine starts on enable and
 * stops on disable, while the round is looked up once, in OnStart.
 */
using Vq8;

namespace Heist;

/// <summary>One line on the frame rate, the links and the round, written twice a second.</summary>
public sealed class DebugUI : Component
{
    private static readonly Colour Fluent = new(0, 1, 0);
    private static readonly Colour Halting = new(1, 0.92156863f, 0.015686275f);
    private static readonly Colour Slow = new(1, 0, 0);

    public Label buildVersion = null!;
    public Label fpsText = null!;
    public float frequency = 0.5f;

    private float accum;
    private int frames;
    private float _minFps;
    private float _maxFps;
    private GameController? _gameController;

    /// <summary>Shows nothing in this build.</summary>
    public static void SetMessage(string text) { }

    /// <summary>
    /// The half is an integer division: with a target of 60, 60 is Fluent, 30 to 59 Halting and 29
    /// Slow.
    /// </summary>
    public static Colour ColourOf(int average, int target) =>
        average >= target ? Fluent
        : average >= target / 2 ? Halting
        : Slow;

    protected override void OnStart()
    {
        _gameController = GameController.instance;
        buildVersion.Text = BuildVersion.gameVersion;
        if (PlayerProfile.instance != null && !PlayerProfile.instance.showDebugUI)
            Object.Active = false;
    }

    protected override void OnEnable() => StartRoutine(WriteLines());

    protected override void OnDisable() => StopAllRoutines();

    protected override void OnStep()
    {
        // A duration of zero would give an infinite sample and spoil both the sum and the maximum.
        if (Clock.PictureSeconds <= 0)
            return;
        float sample = 1 / Clock.PictureSeconds;
        _minFps = MathF.Min(_minFps, sample);
        _maxFps = MathF.Max(_maxFps, sample);
        accum += sample;
        frames++;
    }

    private static char Mark(bool isUp) => isUp ? 'O' : 'X';

    private static string Describe(GameController round, char server)
    {
        char state = round.state switch
        {
            GameState.Intro => '_',
            GameState.Play => 'O',
            _ => '?',
        };
        char room = Mark(round.network.connectionState == NetworkConnectionState.ConnectedAndReady);
        return $"^{round.gameCorrTimer - round.gameTimer:0.000} {round.thievesEscaped}:{round.thievesDied} [{state}{room}{server}]";
    }

    private IEnumerator WriteLines()
    {
        while (true)
        {
            // The mean of the single rates, not frames over time: steps of 0.01 and 0.04 seconds
            // give (100 + 25) / 2, cut to 62.
            int average = frames > 0 ? (int)(accum / frames) : 0;
            char server = Mark(Meta.Instance != null && Meta.Instance.Messenger.connected);
            string links = _gameController != null ? Describe(_gameController, server) : $"[__{server}]";
            fpsText.Text = $"{average:000}~{(int)_minFps:000}<{(int)_maxFps:000} {links}";
            fpsText.Colour = ColourOf(average, Clock.TargetFrameRate);
            accum = 0;
            frames = 0;
            // The extremes start reversed, so that the next sample replaces both.
            _minFps = float.MaxValue;
            _maxFps = float.MinValue;
            yield return Wait.Seconds(frequency);
        }
    }
}
