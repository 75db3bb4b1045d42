namespace Stage;

/// <summary>
/// A named place in a tree of places, carrying components. A new object sleeps: it is built in peace and then enters the world as a
/// whole, by <see cref="Enter"/> or by getting a parent that is in the world. A template is an object that never enters.
/// </summary>
public sealed partial class SceneObject(string name = "") : Mortal
{
    private readonly List<Component> components = [];
    private readonly List<SceneObject> children = [];
    private SceneObject? parent;
    private bool active = true;
    private bool awake;
    private bool dissolved;

    public override string Name { get; set; } = name;

    public string Tag { get; set; } = "";

    /// <summary>The name of the template that this object is, or is a copy of.</summary>
    public string? Template { get; internal set; }

    /// <summary>0 to 31, see <see cref="Layers"/>.</summary>
    public int Layer
    {
        get;
        set => field = value & 31;
    }

    /// <summary>A promise that the object will not move.</summary>
    public bool IsStatic { get; set; }

    /// <summary>The scene that owns the object; none while it sleeps.</summary>
    public Scene? Scene { get; private set; }

    /// <summary>The object's own flag. Setting it makes all lifecycle calls of the subtree before it returns.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || dissolved)
                return;
            active = value;
            ChildrenChanged(parent);
            Refresh();
        }
    }

    /// <summary>Alive, in the world, and active with all its ancestors.</summary>
    public bool ActiveInWorld => awake && !Doomed;

    /// <summary>How often it has become active in the world, for a disabled component, which is not told.</summary>
    internal int Awakenings { get; private set; }

    internal bool IsKept { get; private set; }

    /// <summary>Brings a sleeping root into the world, by default into the active scene.</summary>
    public SceneObject Enter(Scene? scene = null)
    {
        if (Scene is null && !Doomed)
        {
            Attach(null, scene ?? Scenes.Active);
            Refresh();
        }
        return this;
    }

    /// <summary>Lets this root outlive scene loads, even when it hangs under another object for a while.</summary>
    public void KeepAcrossScenes()
    {
        if (Doomed)
            return;
        if (parent != null)
        {
            Log.Warning($"Only a root object can be kept across scenes: {Path}", this);
            return;
        }
        IsKept = true;
        Attach(null, Scenes.Kept);
        Refresh();
    }

    /// <summary>The object equals null from now on; its components get their last calls at the end of the frame.</summary>
    public override void Destroy()
    {
        if (Doomed)
            return;
        Detach();
        Doom();
        Lifecycle.Bury(this);
    }

    public void DestroyChildren()
    {
        for (int i = children.Count - 1; i >= 0 && !Doomed; i--)
            children[i].Destroy();
    }

    /// <summary>Wakes sleeping trees together: every created call of all of them comes before the first enabled call.</summary>
    internal static void RefreshTogether(List<SceneObject> roots)
    {
        using var touched = Scratch<Component>.Borrow();
        foreach (SceneObject root in roots)
            root.Spread(touched.List);
        Settle(touched.List);
    }

    internal void Dissolve()
    {
        dissolved = true;
        awake = false;
        foreach (SceneObject child in children)
            child.Dissolve();
        children.Clear();
    }

    private void Doom()
    {
        for (int i = children.Count - 1; i >= 0; i--)
        {
            if (children[i].IsKept)
                children[i].Attach(null, Scenes.Kept);
        }
        Doomed = true;
        StopRoutines(null, null);
        foreach (Component component in components)
            component.Doom();
        foreach (SceneObject child in children)
            child.Doom();
    }

    private void Refresh()
    {
        using var touched = Scratch<Component>.Borrow();
        Spread(touched.List);
        Settle(touched.List);
    }

    private static void Settle(List<Component> touched)
    {
        foreach (Component component in touched)
            component.Create();
        foreach (Component component in touched)
            component.Settle();
    }

    private void Spread(List<Component> touched)
    {
        bool due = active && ((object?)parent is null ? Scene is not null : parent.awake);
        if (awake == due || Doomed)
            return;
        awake = due;
        if (awake)
            Awakenings++;
        else
            StopRoutines(null, null);
        touched.AddRange(components);
        foreach (SceneObject child in children)
            child.Spread(touched);
    }
}
