using System.Diagnostics;

namespace Stage;

/// <summary>Loads scenes by name and finds objects in them.</summary>
public static class Scenes
{
    /// <summary>The scene that <see cref="Shipped"/> names first.</summary>
    public const string BootName = "boot";

    private static readonly SortedDictionary<string, Action<Scene>> Recipes = new(StringComparer.Ordinal);
    private static readonly Dictionary<string, Action<Scene>> Substitutes = [];
    private static readonly List<Scene> OpenScenes = [Blank()];
    private static readonly Queue<SceneChange> Changes = [];
    private static long changesBegan;

    /// <summary>After a scene's created and enabled calls, before those who wait for it go on.</summary>
    public static event Action<Scene, SceneMode>? Loaded;

    /// <summary>Where new root objects go.</summary>
    public static Scene Active
    {
        get;
        set => field = OpenScenes.Contains(value) ? value : field;
    } = OpenScenes[0];

    /// <summary>In the order of loading; there is always at least one.</summary>
    public static ListView<Scene> Open => new(OpenScenes);

    public static LoadingPriority LoadingPriority { get; set; } = LoadingPriority.Normal;

    /// <summary>Builds what is shown in place of a scene that does not exist; the scene it gets has the missing name.</summary>
    public static Action<Scene>? StandIn { get; set; }

    public static IEnumerable<string> Shipped => Recipes.Keys.OrderBy(name => name != BootName);

    internal static Scene Kept { get; } = new("kept") { IsLoaded = true };

    public static void Register(string name, Action<Scene> recipe) => Recipes[name] = recipe;

    /// <summary>Builds the scene by another recipe until the world shuts down.</summary>
    public static void Substitute(string name, Action<Scene> recipe) => Substitutes[name] = recipe;

    /// <summary>What the scene's recipe builds, asleep and in no open scene, to be looked at.</summary>
    public static SceneObject[] Sketch(string name)
    {
        var scene = new Scene(name);
        Recipes[name](scene);
        while (scene.HasPieces)
            scene.BuildPiece();
        return [.. scene.TakeSleepers()];
    }

    public static bool IsShipped(string name) => Recipes.ContainsKey(name);

    /// <summary>The open scene of this name.</summary>
    public static Scene? Named(string name) => OpenScenes.Find(scene => scene.Name == name);

    public static SceneChange Load(string name, SceneMode mode = SceneMode.Single) => Ask(new SceneChange(name, mode));

    public static SceneChange Unload(string name) => Ask(new SceneChange(name, null));

    /// <summary>The first object of this name in scene order, kept ones last.</summary>
    [ReturnsLive]
    public static SceneObject? Find(string name, bool includeInactive = false) =>
        Everything(includeInactive).Find(each => each.Name == name);

    [ReturnsLive]
    public static SceneObject? FindTagged(string tag) => Everything(false).Find(each => each.Tag == tag);

    [ReturnsLive]
    public static T? Find<T>(bool includeInactive = false)
        where T : class => FindAll<T>(includeInactive).FirstOrDefault();

    public static List<T> FindAll<T>(bool includeInactive = false)
        where T : class
    {
        List<T> found = [];
        foreach (SceneObject each in Everything(includeInactive))
            each.GetAll(found);
        return found;
    }

    /// <summary>Every living object in the world, in scene order.</summary>
    public static List<SceneObject> Everything(bool includeInactive)
    {
        List<SceneObject> all = [];
        foreach (Scene scene in OpenScenes.Append(Kept))
        {
            foreach (SceneObject root in scene.Roots)
                root.CollectTree(all, includeInactive);
        }
        return all;
    }

    /// <summary>
    /// Carries out what was asked for before this call; what that asks for in turn waits a frame. So does what is still to be added to
    /// the open scenes when a watched frame has run out of time.
    /// </summary>
    internal static void ApplyChanges()
    {
        changesBegan = Stopwatch.GetTimestamp();
        for (int count = Changes.Count; count > 0; count--)
        {
            SceneChange change = Changes.Peek();
            if (change.Mode is null && Named(change.Name) is { } scene)
                Close([scene]);
            else if (change.Mode is not null && !Build(change))
                return;
            Changes.Dequeue().Finish();
        }
    }

    internal static void Reset()
    {
        do
        {
            foreach (SceneObject each in Everything(includeInactive: true))
                each.ReleaseKeep();
            Kept.DestroyRoots();
            Close([.. OpenScenes]);
        } while (Kept.Roots.Count > 0);
        Changes.Clear();
        Substitutes.Clear();
        Loaded = null;
        LoadingPriority = LoadingPriority.Normal;
    }

    private static Scene Blank() => new("") { IsLoaded = true };

    private static SceneChange Ask(SceneChange change)
    {
        Changes.Enqueue(change);
        return change;
    }

    private static bool MustWait(SceneChange change) =>
        change.Mode == SceneMode.Additive && World.Host.IsRealTime && Stopwatch.GetElapsedTime(changesBegan) > SpareTime.PerFrame;

    /// <summary>False when it goes on in the next frame.</summary>
    private static bool Build(SceneChange change)
    {
        if (change.Begun is null && MustWait(change))
            return false;
        if ((change.Begun ??= Begin(change)) is not { } scene)
            return true;

        while (scene.HasPieces && !MustWait(change))
            World.Guard(scene.BuildPiece);
        if (scene.HasPieces)
            return false;

        if (change.Mode == SceneMode.Additive)
            OpenScenes.Add(scene);
        scene.Open();
        World.Guard(Loaded, scene, change.Mode!.Value);
        return true;
    }

    private static Scene? Begin(SceneChange change)
    {
        if (!Substitutes.TryGetValue(change.Name, out Action<Scene>? recipe) && !Recipes.TryGetValue(change.Name, out recipe))
        {
            Log.Error($"There is no scene \"{change.Name}\"");
            (recipe, change.Mode) = (StandIn, SceneMode.Additive);
            if (recipe is null)
                return null;
        }

        var scene = new Scene(change.Name);
        if (change.Mode == SceneMode.Single)
        {
            Close([.. OpenScenes]);
            OpenScenes[0] = scene;
            Active = scene;
            Clock.RestartLevelTime();
            Physics.BeginLevel();
        }
        World.Guard(recipe, scene);
        return scene;
    }

    private static void Close(Scene[] scenes)
    {
        // Last calls may make new objects, such as a parting effect; those go with the scene.
        do
        {
            foreach (Scene scene in scenes)
                scene.DestroyRoots();
            Lifecycle.TearDownDoomed();
        } while (scenes.Any(scene => scene.Roots.Count > 0));

        foreach (Scene scene in scenes)
        {
            scene.IsLoaded = false;
            OpenScenes.Remove(scene);
        }
        if (OpenScenes.Count == 0)
            OpenScenes.Add(Blank());
        if (!Active.IsLoaded)
            Active = OpenScenes[0];
    }
}
