namespace Heist;

public sealed partial class NetworkController
{
    private const float TEXTURE_PATIENCE = 10;

    /// <summary>So long a round may be late before the player can give it up; sooner, the key is pressed by mistake.</summary>
    private const float USUAL_DELAY = 10;

    private Routine? roundLoading;
    private float keptWaiting;

    /// <summary>Loads a round: the first scene replaces everything, the others are added. Room messages wait meanwhile.</summary>
    public void LoadAdditiveScenes(SceneDesc[] requested)
    {
        // Two at once would each add their level to the other's.
        StopRoutine(roundLoading);
        roundLoading = StartRoutine(LoadScenes(requested));
    }

    public void LoadSingleLevel(string name)
    {
        StopRoutine(roundLoading);
        RealtimeNetwork.IsDispatching = false;
        stopwatch.Restart();
        Scenes.Load(name, SceneMode.Single);
        thisLevel = name;
        nextLevel = null;
        splash = null;
    }

    public bool HasLoadingSplash() => splash != null;

    public void ClearLoadingSplash()
    {
        SwitchOff(splash);
        splash = null;
        keptWaiting = 0;
        AudioController.FindOrLoad().SetSfxFade(1, 1);
    }

    public bool IsSceneInSceneManager(string name) => name != Scenes.BootName && Scenes.IsShipped(name);

    /// <summary>Until a round gives the player a body, and an interface with a way out, Escape leaves it, whatever holds it up.</summary>
    private void StepWayOut()
    {
        GameController? round = GameController.instance.Live();
        bool isKeptWaiting =
            round != null
                ? round.inPlay && (splash != null || IsWaitingForPeers(round.state) || HasNoCharacter(round))
                : splash != null || nextLevel != null;
        keptWaiting = isKeptWaiting ? keptWaiting + Clock.UnscaledDelta : 0;
        if (keptWaiting < USUAL_DELAY || !Input.TakeBack())
            return;
        if (round != null)
        {
            round.GiveUp();
            return;
        }

        // Nobody else is there to hear that the room is left.
        LeaveRoom();
        HangUp();
        GameController.LeaveParty();
        FE.Director.entryEvent = FE.Noteable.EjectedFromRound;
        FE.Core.showLoadingSpinner = true;
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_LEVEL);
        LoadingBar.Show(LoadingBar.Mode.FAKE_LOADING_META);
        LoadSingleLevel(GameController.FRONT_END_SCENE);
    }

    /// <summary>The master client may have made his thief, and never given it to him. Whoever only watches waits for none.</summary>
    private static bool HasNoCharacter(GameController round) =>
        GamePlayer.FindLocalPlayer() != null && round.localThief == null && round.localSniper == null;

    /// <summary>The introduction ends when everybody has seen it, and has no interface.</summary>
    private static bool IsWaitingForPeers(GameState state) => state == GameState.Intro && RealtimeNetwork.IsOnlineInRoom;

    private static void SwitchOff(Scene? scene)
    {
        foreach (SceneObject root in scene?.Roots.ToArray() ?? [])
            root.Active = false;
    }

    private IEnumerator LoadScenes(SceneDesc[] requested)
    {
        int main = Array.FindIndex(requested, scene => scene.type == SceneType.Main);
        if (main < 0)
        {
            Debug.LogError("Could not locate main scene in load request");
            yield break;
        }

        AudioController.FindOrLoad().SetSfxFade(0, 0.1f);
        RealtimeNetwork.IsDispatching = false;
        stopwatch.Restart();
        nextLevel = requested[main].name;
        bool texturesDone = FE.Core.instance == null;
        FE.Core.instance.Live()?.VantorHandleTextureProcessing(nextLevel, _ => texturesDone = true);
        for (float waited = 0; !texturesDone && waited < TEXTURE_PATIENCE; waited += Clock.UnscaledDelta)
            yield return null;

        thisLevel = null;
        for (int i = 0; i < requested.Length; i++)
        {
            yield return Scenes.Load(requested[i].name, i == 0 ? SceneMode.Single : SceneMode.Additive);
            OnSceneLoaded(requested[i], Scenes.Named(requested[i].name));
        }

        stopwatch.Stop();
        LoadingBar.Hide(LoadingBar.Mode.FAKE_LOADING_LEVEL);
        MetaAnalytics.OnLevelLoaded((float)stopwatch.Elapsed.TotalSeconds);
        RealtimeNetwork.IsDispatching = true;
    }

    private void OnSceneLoaded(SceneDesc request, Scene? scene)
    {
        switch (request.type)
        {
            case SceneType.HUD:
                SwitchOff(scene);
                break;
            case SceneType.Splash:
                splash = scene;
                AudioController.FindOrLoad().SetSfxFade(0, 0.1f);
                break;
            case SceneType.Main:
                if (scene != null)
                    Scenes.Active = scene;
                nextLevel = null;
                thisLevel = request.name;
                break;
        }
    }
}
