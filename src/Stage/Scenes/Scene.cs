namespace Stage;

/// <summary>A set of objects that are loaded and unloaded together.</summary>
public sealed class Scene
{
    private readonly List<SceneObject> sleepers = [];
    private readonly Queue<Action> pieces = [];

    internal Scene(string name) => Name = name;

    public string Name { get; }

    /// <summary>From just before its objects are created until it is unloaded.</summary>
    public bool IsLoaded { get; internal set; }

    public ListView<SceneObject> Roots => new(RootList);

    internal List<SceneObject> RootList { get; } = [];

    internal bool HasPieces => pieces.Count > 0;

    /// <summary>Makes a root object. Inside the scene's recipe it sleeps until the whole scene enters.</summary>
    public SceneObject Add(string name) => Add(new SceneObject(name));

    /// <inheritdoc cref="Add(string)"/>
    public SceneObject Add(SceneObject root)
    {
        if (IsLoaded)
            return root.Enter(this);
        sleepers.Add(root);
        return root;
    }

    /// <summary>
    /// Inside the recipe of a large scene: a piece that is built after the recipe, in the order of these calls. Where somebody watches
    /// the clock, a scene that is added to others takes as many frames for its pieces as they need.
    /// </summary>
    public void AddPiece(Action build) => pieces.Enqueue(build);

    internal void BuildPiece() => pieces.Dequeue()();

    /// <summary>The roots that the recipe has made; the scene holds them no longer.</summary>
    internal List<SceneObject> TakeSleepers()
    {
        List<SceneObject> roots = [.. sleepers.Where(root => root != null && root.Parent == null && root.Scene is null)];
        sleepers.Clear();
        return roots;
    }

    internal void Open()
    {
        IsLoaded = true;
        List<SceneObject> roots = TakeSleepers();
        foreach (SceneObject root in roots)
            root.Attach(null, this);
        SceneObject.RefreshTogether(roots);
    }

    internal void DestroyRoots()
    {
        foreach (SceneObject root in RootList.ToArray())
            root.Destroy();
    }

    public override string ToString() => Name;
}
