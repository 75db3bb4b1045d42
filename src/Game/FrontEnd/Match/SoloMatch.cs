namespace Heist;

/// <summary>
/// Starts a round against bots and keeps its result. When the round is over, the scene
/// <see cref="GameController.FRONT_END_SCENE"/> is loaded.
/// </summary>
public static class SoloMatch
{
    private const float MUSIC_CHANGE_TIME = 0.8f;

    static SoloMatch() => World.ShuttingDown += () => (current, lastResult) = (null, null);

    /// <summary>The round that is being loaded or played.</summary>
    public static RoundOrder? current { get; private set; }

    public static RoundResult? lastResult { get; private set; }

    /// <summary>Does nothing while a round is under way.</summary>
    public static void Start(RoundOrder order)
    {
        if (current != null)
            return;

        GameData.StartOffline();
        int seed = order.seed ?? Dice.Range(0, int.MaxValue);
        Dice.Seed(seed);
        (Matchmaking.soloMode, Matchmaking.matchScene) = (true, order.level);
        var match = LineUp.Make(order, seed);
        if (!Seat(match, order.role))
            return;

        (current, lastResult) = (order, null);
        GameController.gameID = match.matchID;
        var network = NetworkController.FindOrCreate();
        network.StartRoutine(Run(network, order, match));
    }

    private static bool Seat(MatchResponse match, GameRole role)
    {
        if (role == GameRole.None)
            return GamePlayer.AssembleBots(match);
        RealtimeNetwork.LocalPlayer.CustomProperties["uid"] = LineUp.LOCAL_ID;
        RealtimeNetwork.LocalPlayer.CustomProperties["kuki"] = 0;
        return GamePlayer.AssemblePlayerList(match);
    }

    private static IEnumerator Run(NetworkController network, RoundOrder order, MatchResponse match)
    {
        LoadingBar.Show(LoadingBar.Mode.FAKE_LOADING_LEVEL);
        yield return GameController.PreloadGameAssets();
        foreach (var persona in match.personas)
            yield return GameController.PreloadGadgets(persona);

        // Waiting for the menu's music to reach its ending would take longer than loading the level.
        MusicTag prologue = order.role == GameRole.Sniper ? MusicTag.Prologue2 : MusicTag.Start;
        AudioController.FindOrLoad().PlayMusicFastTransition(MUSIC_CHANGE_TIME, prologue, MusicCue.Intro);
        network.Connect(offline: true);
        yield return Wait.Until(() => network.connectionState == NetworkConnectionState.ConnectedAndReady);
        network.CreateRoom(match.matchID, 1, true, null);
        network.LockRoom(order.level);

        string hud = order.role switch
        {
            GameRole.Sniper => SceneDesc.SNIPER_HUD,
            GameRole.Thief => SceneDesc.THIEF_HUD,
            _ => SceneDesc.WATCH_HUD,
        };
        network.LoadAdditiveScenes([new(SceneDesc.SPLASH, SceneType.Splash), new(hud, SceneType.HUD), new(order.level, SceneType.Main)]);
        yield return Wait.Until(() => GameController.instance != null);
        var round = GameController.instance;

        // However long the loading took and whatever was played before, the seed alone decides the round.
        Dice.Seed(round.gameSeed = FoleyAsset.seed = match.seed);
        if (order.seed != null)
            WeightedIdlePicker.Forget();
        yield return Wait.Until(() => round.state >= GameState.Raze);
        lastResult = RoundResult.Of(round, order, match.seed);

        // The front end may offer the next round as soon as it is there.
        yield return Wait.Until(() => network.thisLevel == GameController.FRONT_END_SCENE);
        current = null;
    }
}
