namespace Stage;

/// <summary>Told when the renderer on its object comes into the view of any camera, and when it has left them all. Needs no window.</summary>
public interface IVisibilityListener
{
    void OnVisibilityChanged(bool seen);
}

/// <summary>Told in every frame about each camera that has the renderer on its object in view. Needs no window.</summary>
public interface IDrawnListener
{
    void OnDrawnBy(Camera camera);
}

/// <summary>Something that cameras show.</summary>
public abstract class Renderer : Component
{
    internal static readonly List<Renderer> Running = [];

    private int slot;

    /// <summary>In world space.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>Whether its bounds lie in the view of any camera.</summary>
    public bool IsSeen => IsRunning && Cameras.AnySees(this);

    internal abstract void AddTo(Picture picture);

    protected override void OnEnable()
    {
        slot = Running.Count;
        Running.Add(this);
        Sightings.Watch(this);
    }

    protected override void OnDisable()
    {
        Renderer last = Running[slot] = Running[^1];
        last.slot = slot;
        Running.RemoveAt(Running.Count - 1);
        Sightings.Forget(this);
    }
}
