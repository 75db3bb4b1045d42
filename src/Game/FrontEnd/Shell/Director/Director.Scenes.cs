/*
 * Loads the scenes that join the front end additively and hooks them up. LoadDependencies brings
 * in the core, the store and the safe's overlay, and hands the latter two to Core.
 * InitialisePreloading starts one Preload routine per remaining scene, each of which ends by
 * raising _numPreloaded, and IsPreloaded compares that with _totalPreload. LoadScreen does the
 * work for a single screen, for preloading and for screens loaded on demand alike.
 */
namespace FE;

// The scenes that are added to the front end's own.
public sealed partial class Director
{
    private const string _coreScene = "fecore";
    private const string STORE_SCENE = "iap_store";

    /// <summary>So many of <see cref="_preloadScenes"/>, from the first, are needed only after a round.</summary>
    private const int _numEORScenes = 2;

    /// <summary>
    /// The order matters: a boot skips the first _numEORScenes entries, so it preloads 3 - 2 = 1
    /// scene, and a return from a round all 3.
    /// </summary>
    private static readonly string[] _preloadScenes = ["end_of_round", "rank_season_eor", "enter_vault"];

    private int _numPreloaded;
    private int _totalPreload;
    private SceneObject? _gachaRoot;
    private IGachaPresentation? _gachaPresentation;

    /// <summary>The root that carries the scene's screen. Of several roots, those without a screen are destroyed.</summary>
    public static SceneObject? FindSceneRoot(string sceneName)
    {
        // Copied into an array, since the loop below destroys roots while it goes through them.
        SceneObject[] roots = Scenes.Named(sceneName) is { } scene ? [.. scene.Roots] : [];
        // A single root is returned even if it carries no screen, so callers still have to check
        // for one.
        if (roots.Length == 1)
            return roots[0];

        SceneObject? found = null;
        foreach (SceneObject root in roots)
        {
            if (root.Get<UiScreen>() != null)
            {
                found = root;
                continue;
            }
            Debug.LogError($"Deleting root object: {root.Name}");
            root.Destroy();
        }
        return found;
    }

    /// <summary>The first root of a loaded scene.</summary>
    public static SceneObject? FindMenuRoot(string sceneName) =>
        Scenes.Named(sceneName) is { Roots.Count: > 0 } scene ? scene.Roots[0] : null;

    private IEnumerator LoadDependencies()
    {
        // The loads are asked for together and then waited for one by one, so the wait is about
        // that of the slowest.
        SceneChange core = Scenes.Load(_coreScene, SceneMode.Additive);
        SceneChange store = Scenes.Load(STORE_SCENE, SceneMode.Additive);
        yield return Scenes.Load(GachaPresentationScene, SceneMode.Additive);
        yield return store;
        yield return core;
        _videoMain.HandOverFade();

        if (FindMenuRoot(STORE_SCENE).Live() is { } storeRoot)
        {
            Core.instance.IntegrateIAPStore(storeRoot.Get<IAPStore>()!, OnLeaveIAPStore);
            storeRoot.Active = false;
        }
        IntegrateGachaOverlay();
        StandaloneUI.Load();
    }

    private void IntegrateGachaOverlay()
    {
        _gachaRoot = FindMenuRoot(GachaPresentationScene);
        // Without a root _gachaPresentation stays null and Core is given no overlay.
        if (_gachaRoot == null)
            return;

        GachaOverlay overlay = _gachaRoot.Get<GachaOverlay>()!;
        overlay.gachaContainer = _gachaSelector;
        overlay.screenFader = this;
        overlay.definitions = _feDefinition;
        overlay.OnOverlayModeChange += OnGachaOverlayModeChange;
        // Hidden until OnGachaOverlayModeChange hears of Fading.
        _gachaRoot.Active = false;
        _gachaPresentation = overlay;
        Core.instance.IntegrateGachaOverlay(overlay);
    }

    private bool IsPreloaded() => _numPreloaded >= _totalPreload;

    private void InitialisePreloading(bool isBoot)
    {
        _numPreloaded = 0;
        _totalPreload = _preloadScenes.Length - (isBoot ? _numEORScenes : 0);
        PreloadAll(isBoot);
    }

    private void PreloadAll(bool isBoot)
    {
        foreach (string scene in _preloadScenes.Skip(isBoot ? _numEORScenes : 0))
            StartRoutine(Preload(scene));
    }

    private IEnumerator Preload(string scene)
    {
        // A scene that no state names gets a null state here; BringUpScreen sets the real one when
        // the screen is entered.
        yield return LoadScreen(scene, Array.Find(_feDefinition._states, state => state._uiScreen == scene));
        FindMenuRoot(scene).Live()?.Active = false;
        // Counted even if the scene had no screen, as LoadScreen then just ends; otherwise the
        // start-up would wait for it forever.
        _numPreloaded++;
    }

    /// <summary>Ends when the scene's screen has preloaded, or has turned out not to be there.</summary>
    private IEnumerator LoadScreen(string scene, FlowState? state)
    {
        yield return Scenes.Load(scene, SceneMode.Additive);
        UiScreen? screen = FindSceneRoot(scene).Live()?.Get<UiScreen>();
        if (screen == null)
            yield break;
        (screen.definitions, screen.state) = (_feDefinition, state!);
        screen.Preload(null);
        yield return Wait.Until(() => screen.preloaded);
    }
}
