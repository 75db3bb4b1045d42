namespace Stage;

public sealed partial class SceneObject
{
    /// <summary>Setting it keeps the local values.</summary>
    public SceneObject? Parent
    {
        get => parent;
        set => SetParent(value);
    }

    public SceneObject Root => (object?)parent is null ? this : parent.Root;

    /// <summary>In layout and drawing order. A destroyed child leaves the list at once.</summary>
    public ListView<SceneObject> Children => new(children);

    /// <summary>Changes whenever a child comes, goes, moves in the order or is switched on or off.</summary>
    public int ChildrenVersion { get; private set; }

    /// <summary>Changes whenever that happens to any object, or a component is added or removed.</summary>
    public static int TreeVersion { get; private set; }

    /// <summary>The names from the root down, joined by "/".</summary>
    public string Path => (object?)parent is null ? Name : $"{parent.Path}/{Name}";

    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Doomed || Siblings is not { } siblings)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            ChildrenChanged(parent);
        }
    }

    private List<SceneObject>? Siblings => (object?)parent is null ? Scene?.RootList : parent.children;

    public void MoveToFirst() => SiblingIndex = 0;

    public void MoveToLast() => SiblingIndex = int.MaxValue;

    /// <summary>Makes an empty child on this object's layer.</summary>
    public SceneObject AddChild(string name, Vector3 localPosition = default) =>
        AddChild(new SceneObject(name) { Layer = Layer, LocalPosition = localPosition });

    /// <summary>Hangs an object under this one, keeping its local values, and answers it.</summary>
    public SceneObject AddChild(SceneObject child)
    {
        child.SetParent(this);
        return child;
    }

    public void SetParent(SceneObject? newParent, bool keepWorldPose = false)
    {
        newParent = newParent.Live();
        if (Doomed || ReferenceEquals(newParent, parent))
            return;
        if (newParent != null && newParent.IsWithin(this))
        {
            Log.Error($"{Path} cannot become a child of {newParent.Path}", this);
            return;
        }

        (Vector3 position, Quaternion rotation, Vector3 scale) = keepWorldPose ? (Position, Rotation, WorldScale) : default;
        Attach(
            newParent,
            newParent != null ? newParent.Scene
                : IsKept ? Scenes.Kept
                : Scene
        );
        if (keepWorldPose)
        {
            SetPose(position, rotation);
            LocalScale = newParent != null ? Unscale(scale, newParent.WorldScale) : scale;
        }
        Refresh();
    }

    /// <summary>Makes every child a root, where it stands.</summary>
    public void DetachChildren()
    {
        while (children.Count > 0 && !Doomed)
            children[0].SetParent(null, keepWorldPose: true);
    }

    /// <summary>True for the object itself and everything below it.</summary>
    public bool IsWithin(SceneObject? ancestor) =>
        ReferenceEquals(this, ancestor) || ((object?)parent is not null && parent.IsWithin(ancestor));

    /// <summary>The first descendant with this name, depth first, active or not.</summary>
    [ReturnsLive]
    public SceneObject? Find(string name)
    {
        foreach (SceneObject child in children)
        {
            if ((child.Name == name ? child.Live() : child.Find(name)) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Puts the object and everything below it on one layer.</summary>
    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        foreach (SceneObject child in children)
            child.SetLayerOfTree(layer);
    }

    /// <summary>Adds this object and all below it to the list, depth first.</summary>
    public void CollectTree(List<SceneObject> into, bool includeInactive = true)
    {
        if (Doomed || !(active || includeInactive))
            return;
        into.Add(this);
        foreach (SceneObject child in children)
            child.CollectTree(into, includeInactive);
    }

    /// <summary>Moves the object in the lists and makes no lifecycle call.</summary>
    internal void Attach(SceneObject? newParent, Scene? scene)
    {
        Detach();
        parent = newParent;
        MoveToScene(scene);
        Siblings?.Add(this);
        ChildrenChanged(parent);
        MarkMoved();
    }

    internal void ReleaseKeep() => IsKept = false;

    private void Detach()
    {
        // Searched from the end: lists of rows are emptied last to first.
        if (Siblings is { } siblings && siblings.LastIndexOf(this) is >= 0 and int index)
            siblings.RemoveAt(index);
        ChildrenChanged(parent);
    }

    private void MoveToScene(Scene? scene)
    {
        if (Scene == scene)
            return;
        Scene = scene;
        foreach (SceneObject child in children)
            child.MoveToScene(scene);
    }

    private static void ChildrenChanged(SceneObject? of)
    {
        TreeVersion++;
        if (of != null)
            of.ChildrenVersion++;
    }
}
