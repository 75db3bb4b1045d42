/*
 * Begin borrows the game camera, hides one layer from its collector and fades in, while OnStep
 * waits for the fader to be set. From then on the controller's timers drive everything:
 * gameIntroTimerIndex picks the view, and countdownIndex starts the fade out. OnFadedOut undoes
 * the layer change, returns the camera, reports the intro done and switches the object off.
 */
namespace Heist;

/// <summary>Shows the level in three views of a second each, sets the thieves off, and fades into the player's own view.</summary>
public sealed class IntroCam : GameAgent
{
    public const string HiddenLayerName = "Pawn";
    private const int VIEW_COUNT = 3;
    private const int THIEVES_START_VIEW = 2;

    public SceneObject? _glimmerFocus;
    public Particles? _glimmerEffect;
    public float shineDotMin = 0.93f;
    public float shineDotMax = 1;
    public float minDist = 15;
    public float maxDist = 200;
    public float minScale = 6;
    public float maxScale = 25;
    public float startFadeLevel;
    public float endFadeLevel = 1;
    public float fadeHoldDuration = 0.2f;
    public float fadeRiseTime = 0.5f;
    public IntroCamView[] views = [];

    private int _viewIndex = -1;
    private GameCamera _gameCamera = null!;
    private ScreenFader? _fader;
    private bool _exiting;
    private int _hiddenLayer;

    protected override void OnStart() => StartRoutine(Begin());

    protected override void OnStep()
    {
        int second = gameController.gameIntroTimerIndex;
        // A negative second means that no view is due, and the fader is null until Begin has the
        // camera.
        if (second < 0 || _fader == null)
            return;

        if (second < VIEW_COUNT && second != _viewIndex)
        {
            ShowView(second);
        }
        else if (gameController.countdownIndex >= VIEW_COUNT && !_exiting)
        {
            // Set before the fade starts, since this branch is reached again on later steps and
            // must not start a second one.
            _exiting = true;
            _fader.Fade(endFadeLevel, startFadeLevel, fadeHoldDuration, fadeRiseTime, OnFadedOut);
        }

        // Scaled by the step time, so a parallax of 0.4 drifts 0.4 m in a second at any frame
        // rate. Paused timers hold the picture still as well.
        if (_viewIndex >= 0 && _viewIndex < views.Length && gameController.state == GameState.Intro && !gameController.pauseTimers)
            Object.Position += Object.Right * (views[_viewIndex].parallax * Clock.Delta);
    }

    protected override void OnDisable()
    {
        // Begin switched the focus on for everyone; after the intro it stays on only where there
        // is no local sniper.
        if (gameController != null)
            _glimmerFocus.Live()?.Active = gameController.localSniper == null;
    }

    /// <summary>
    /// Stands in for an empty views list: all three look out from the average of the sniper's
    /// spawn, the first thief spawn and the first goal.
    /// </summary>
    private static IntroCamView[] DefaultViews()
    {
        Vector3 sniper = gameController.sniperSpawnPoint.Position;
        Vector3 start = gameController.thiefSpawnPoints[0].Position;
        Vector3 goal = gameController.thiefGoalPoints[0].Position;
        Vector3 middle = (sniper + start + goal) / 3;
        return [Towards("One", start), Towards("Two", goal), Towards("Three", sniper)];

        IntroCamView Towards(string name, Vector3 target) =>
            new()
            {
                Name = name,
                position = middle,
                rotation = Rotations.Look(target - middle),
                parallax = 0.4f,
            };
    }

    private IEnumerator Begin()
    {
        _hiddenLayer = Layers.Named(HiddenLayerName);
        _gameCamera = gameController.TakeGameCamera(Object);
        while (!_gameCamera.Object.ActiveInWorld)
            yield return null;

        // Nothing yields from here to the end, so OnStep cannot find the fader set while the views
        // are still empty.
        _gameCamera.RemoveCollectorLayer(_hiddenLayer);
        _fader = _gameCamera.screenFader;
        _fader.Fade(startFadeLevel, endFadeLevel, fadeHoldDuration, fadeRiseTime, null);
        _glimmerFocus.Live()?.Active = true;
        Object.Get<Animator>()?.Enabled = false;
        _viewIndex = -1;
        if (views.Length == 0)
            views = DefaultViews();
    }

    private void ShowView(int index)
    {
        _viewIndex = gameController.introCount = index;
        if (index == THIEVES_START_VIEW)
            gameController.StartThiefIntro();
        if (index == 0)
            gameController.ArmIntroExplosion();

        // With fewer than three views the last one is repeated: of two views, index 2 shows the
        // second. It then does not drift, because OnStep checks _viewIndex against the length.
        IntroCamView view = views[Math.Min(index, views.Length - 1)];
        Object.Position = view.position;
        Object.Rotation = view.rotation;
        _gameCamera.SetFieldOfView(view.fieldOfView);
    }

    private void OnFadedOut()
    {
        // The layer is given back while the camera is still held, so the next user gets the
        // collector with it.
        _gameCamera.AddCollectorLayer(_hiddenLayer);
        gameController.ReleaseGameCamera();
        gameController.IntroDone();
        Object.Active = false;
    }
}
