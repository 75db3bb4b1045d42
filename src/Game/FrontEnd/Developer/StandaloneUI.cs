/*
 * Drives the overlay from OnStep, which polls the keys and, while display is permitted, shows
 * queued messages and opens the cheat and level panels once their conditions hold. The panels are
 * opened from there and closed together by HidePanels, so blocking the display takes both the flag
 * and the hiding. Changes of pace go through SetTimeScale, which keeps the label in step with the
 * clock. Taking a picture blocks the display for its duration and then reports the path through
 * the message queue.
 */
namespace FE;

/// <summary>A developer's overlay: messages, pictures of the screen, the pace of time, the sniper bot's switch and a level loader.</summary>
public sealed class StandaloneUI : Component
{
    private const float _messageDisplayTime = 2;
    private const string _fileExtension = "png";
    /// <summary>
    /// The floor lies above zero because doubling could never bring a pace of 0 back up.
    /// </summary>
    private const float SLOWEST = 0.000001f;
    private const float FASTEST = 64;

    internal SceneObject _uiRoot = null!;
    internal SceneObject _cheatRoot = null!;
    internal SceneObject _levelRoot = null!;
    internal Label _messageContent = null!;
    internal Label _timeScaleValue = null!;
    internal Label _levelTitle = null!;
    internal Toggle _sniperBotAI = null!;
    internal DropDown _levelDropDown = null!;

    private readonly Queue<string> _messages = new(8);
    /// <summary>
    /// Runs below zero while nothing is shown, so a message that arrives after a quiet spell
    /// appears in the next permitted step.
    /// </summary>
    private float _messageTimer;
    private int _scale = 1;
    private bool _displayPermitted = true;
    private bool _capturingScreen;
    private SniperBot? _sniperBot;
    private List<string>? _mapOptions;
    private Constants.MapInfo? _selectedMap;

    /// <summary>Loads nothing in this build: the overlay is there only when a developer has switched it on.</summary>
    public static void Load() { }

    public void DisplayMessage(string text) => _messages.Enqueue(text);

    public void BlockDisplay()
    {
        _displayPermitted = false;
        HidePanels();
    }

    public void EnableDisplay() => _displayPermitted = true;

    public void OnClickDecreaseTimeScale() => SetTimeScale(MathF.Max(Clock.Scale / 2, SLOWEST));

    public void OnClickIncreaseTimeScale() => SetTimeScale(MathF.Min(Clock.Scale * 2, FASTEST));

    public void OnClickRestoreTimeScale() => SetTimeScale(1);

    public void OnScaleToggleChanged(int scale) => _scale = scale;

    public void OnSniperBotAIToggled(bool on) => _sniperBot.Live()?.Enabled = on;

    public void OnMapOptionChanged(int index)
    {
        // The options were built from the same list in the same order, so the drop-down's index
        // fits it directly.
        _selectedMap = Constants.availableMaps[index];
        UpdateLevelDisplay();
    }

    /// <summary>A level on its own holds no round, so the role chooser comes with it.</summary>
    public void OnClickLoadLevel()
    {
        if (_selectedMap == null)
            return;
        Scenes.Load(_selectedMap.SceneFile);
        if (Scenes.Find<PIERole>() is { } waiting)
            waiting._level = _selectedMap.SceneFile;
        else
            PIERole.Open(_selectedMap.SceneFile);
    }

    public void UpdateLevelDisplay()
    {
        if (_selectedMap != null)
            _levelTitle.Text = $"Map: {_selectedMap.DisplayName}";
    }

    public void UpdateTimeScaleValue() => _timeScaleValue.Text = $"Time scale: {Clock.Scale}";

    protected override void OnCreate()
    {
        HidePanels();
        _messageContent.Text = $"Save dir: {Folders.Persistent}";
    }

    protected override void OnStart() => PopulateLevelDropDown();

    /// <summary>
    /// A blocked display holds back messages, panels and the toggle key, but the keys for pictures
    /// and for the pace of time still work.
    /// </summary>
    protected override void OnStep()
    {
        if (_displayPermitted)
        {
            ShowNextMessage();
            ActivateCheatDisplay();
            ActivateLevelDisplay();
            if (Input.Pressed(Key.Slash) || Input.Pressed(Key.KeypadDivide))
                _uiRoot.Active = !_uiRoot.Active;
        }
        // The flag keeps a second press from starting another capture, whose end would permit the
        // display while the first still needs it blocked.
        if (!_capturingScreen && (Input.Pressed(Key.Equal) || Input.Pressed(Key.KeypadMultiply)))
            StartRoutine(CaptureScreen());
        if (Input.Pressed(Key.LeftBracket))
            OnClickDecreaseTimeScale();
        if (Input.Pressed(Key.RightBracket))
            OnClickIncreaseTimeScale();
    }

    private void HidePanels() => _uiRoot.Active = _cheatRoot.Active = _levelRoot.Active = false;

    private void SetTimeScale(float scale)
    {
        Clock.Scale = scale;
        UpdateTimeScaleValue();
    }

    private void ShowNextMessage()
    {
        _messageTimer -= Clock.Delta;
        if (_messageTimer > 0 || !_messages.TryDequeue(out string? message))
            return;
        // A message opens the overlay even when it has been closed with the key.
        _uiRoot.Active = true;
        _messageContent.Text = message;
        _messageTimer = _messageDisplayTime;
    }

    private void PopulateLevelDropDown()
    {
        // Called at the start and again from each step until the level panel is open, because the
        // constants may not be loaded yet; the list, once built, is kept.
        if (_mapOptions != null || !Constants.loaded)
            return;
        _mapOptions = [.. Constants.availableMaps.Select(map => map.DisplayName)];
        _selectedMap = Constants.availableMaps.ElementAtOrDefault(0);
        _levelDropDown.ClearOptions();
        _levelDropDown.AddOptions(_mapOptions);
        UpdateLevelDisplay();
    }

    private void ActivateCheatDisplay()
    {
        // The bot is looked up only when the panel opens. After HidePanels the next permitted step
        // comes through here again and so refreshes the bot, its switch and the pace shown.
        if (_cheatRoot.Active || GameController.instance == null)
            return;
        _sniperBot = Scenes.Find<SniperBot>();
        _sniperBotAI.Object.Active = _sniperBot != null;
        _sniperBotAI.SetSilently(_sniperBot != null && _sniperBot.Enabled);
        UpdateTimeScaleValue();
        _cheatRoot.Active = true;
    }

    private void ActivateLevelDisplay()
    {
        if (_levelRoot.Active)
            return;
        PopulateLevelDropDown();
        // The loader is offered only while no round exists; a round that begins later does not
        // close a panel already open.
        if (_mapOptions == null || GameController.instance != null)
            return;
        UpdateLevelDisplay();
        _levelRoot.Active = true;
    }

    private IEnumerator CaptureScreen()
    {
        _capturingScreen = true;
        // Blocked as well as hidden, or the next step would open the panels again before the
        // picture is taken.
        BlockDisplay();
        yield return null;

        string path = Path.Combine(Folders.Persistent, CreateDefaultFilename());
        World.Host.SaveNextFrame(path, _scale);

        // It is the next frame that is saved, and the overlay must stay out of that too.
        yield return null;
        // Queued while the display is still blocked, so it cannot get into the picture; showing it
        // later also brings back the root panel, which EnableDisplay alone does not do.
        DisplayMessage($"Created: {path}");
        Debug.ILog(path);
        EnableDisplay();
        _capturingScreen = false;
    }

    /// <summary>
    /// The size named is that of the screen times the chosen scale: 1920 by 1080 at scale 2 gives
    /// "3840x2160". The time to the second tells pictures of one scene apart.
    /// </summary>
    private string CreateDefaultFilename() =>
        $"{Scenes.Active.Name}_{Screen.Width * _scale}x{Screen.Height * _scale}_{Clock.LocalNow:yyyy-MM-dd_HH-mm-ss}.{_fileExtension}";
}
