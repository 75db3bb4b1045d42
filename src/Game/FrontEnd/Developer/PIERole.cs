namespace Heist;

/// <summary>
/// Opens a level without the front end: brings up the services, lets the player choose a role, asks the server for bots, and
/// goes when the round is there. It is kept across scenes, since the level can only be built for a known match.
/// </summary>
public sealed class PIERole : Component
{
    public const string TEMPLATE = "PIERole";

    private const string ROOM_NAME = "PIE_ROOM";

    public SceneObject _sniperButton = null!;
    public SceneObject _thiefButton = null!;
    public SceneObject? _servicesPrefab;
    public SceneObject? _gameDataPrefab;
    public SceneObject? _textBiblePrefab;
    public string _level = "";

    /// <summary>The button that is pressed for the player as soon as it would appear.</summary>
    public GameRole _preselected;

    private NetworkController network = null!;
    private MatchResponse answer;
    private bool busy;

    public static PIERole Open(string level, GameRole preselected = GameRole.None)
    {
        SceneObject home = Resources.Load<SceneObject>(TEMPLATE)!.Clone();
        home.KeepAcrossScenes();
        PIERole chooser = home.Get<PIERole>()!;
        (chooser._level, chooser._preselected) = (level, preselected);
        if (TextBible.instance != null)
            chooser._textBiblePrefab = null;
        return chooser;
    }

    public void OnSelectSniper() => Select(GameRole.Sniper);

    public void OnSelectThief() => Select(GameRole.Thief);

    public void EnableControls(bool enable) => _sniperButton.Active = _thiefButton.Active = enable;

    protected override void OnStart() => StartRoutine(StartUp());

    private static void Keep(SceneObject? template) => template.Live()?.Clone().KeepAcrossScenes();

    private static string HudOf(GamePlayer? seat) =>
        seat switch
        {
            null => SceneDesc.WATCH_HUD,
            { isSniper: true } => SceneDesc.SNIPER_HUD,
            _ => SceneDesc.THIEF_HUD,
        };

    private IEnumerator StartUp()
    {
        EnableControls(false);
        Keep(_textBiblePrefab);
        if (Meta.Instance == null)
            Keep(_servicesPrefab);
        if (_gameDataPrefab != null && GameData.Instance == null)
            yield return LoadGameData();

        network = NetworkController.FindOrCreate();
        network.Connect(offline: true);
        yield return Wait.Until(() => network.connectionState == NetworkConnectionState.ConnectedAndReady);
        yield return WaitForMeta();
        if (_preselected != GameRole.None)
            Select(_preselected);
    }

    private IEnumerator LoadGameData()
    {
        yield return Wait.Until(() => Meta.Instance != null && Meta.Instance.Started && Meta.Instance.tuningData!.lastSync != 0);
        bool changed = Meta.Instance!.SyncDirtyTuning(clear: true);
        if (GameData.Instance == null)
        {
            Keep(_gameDataPrefab);
            if (!changed)
                yield return Wait.Until(() => Meta.Instance.SyncDirtyTuning(clear: true));
            changed = true;
        }
        GameData.Instance!.Initialise(force: changed);
        yield return Wait.Until(() => GameData.Instance.Ready);
    }

    private IEnumerator WaitForMeta()
    {
        EnableControls(false);
        yield return Wait.Until(() => PlayerProfile.initialized);
        EnableControls(true);
    }

    private void Select(GameRole role)
    {
        (Matchmaking.matchRole, Matchmaking.soloMode) = (role, true);
        StartRoutine(CreateMatch(MatchPersona.GetLocalPersona(role, 0)));
    }

    private IEnumerator CreateMatch(MatchPersona persona)
    {
        EnableControls(false);
        persona.cookie = Clock.Frame;
        Matchmaking.PresentTicket(persona);
        answer = default;
        busy = true;
        Matchmaking.CreateBotMatch(persona, (_, response) => (answer, busy) = (response, false));
        yield return Wait.While(() => busy);

        if (!Seat())
        {
            Debug.LogError("Failed to assemble player list for PIE");
            EnableControls(true);
            yield break;
        }

        // Under the server's name for it, the match can be settled like any other.
        GameController.gameID = answer.matchID!;
        network.CreateRoom(ROOM_NAME, GamePlayer.kNominalPlayerCount, true, null);
        AudioController.FindOrLoad().PlayMusic(MusicTag.Prologue, MusicCue.Intro);
        yield return LoadRound();
        Object.Destroy();
    }

    /// <summary>A line-up of five bots is a round to be watched.</summary>
    private bool Seat() =>
        answer.valid && (answer.personas.All(seat => seat.ai) ? GamePlayer.AssembleBots(answer) : GamePlayer.AssemblePlayerList(answer));

    /// <summary>The round's controller finds the roster complete, and so raises the first event itself.</summary>
    private IEnumerator LoadRound()
    {
        yield return GameController.PreloadGameAssets();
        foreach (MatchPersona seat in answer.personas)
            yield return GameController.PreloadGadgets(seat);

        LoadingPriority priority = Scenes.LoadingPriority;
        Scenes.LoadingPriority = LoadingPriority.High;
        Dice.Seed(answer.seed);
        Matchmaking.matchScene = _level;
        LoadingBar.Show(LoadingBar.Mode.FAKE_LOADING_LEVEL);
        network.LoadAdditiveScenes([
            new(SceneDesc.SPLASH, SceneType.Splash),
            new(HudOf(GamePlayer.FindLocalPlayer()), SceneType.HUD),
            new(_level, SceneType.Main),
        ]);
        yield return Wait.Until(() => network.thisLevel == _level && network.nextLevel == null);
        Scenes.LoadingPriority = priority;

        // However long the loading took and whatever was played before, the seed alone decides the round.
        Dice.Seed(GameController.instance.gameSeed = FoleyAsset.seed = answer.seed);
        WeightedIdlePicker.Forget();
    }
}
