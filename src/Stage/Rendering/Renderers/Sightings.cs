/*
 * Keeps a list of watched renderers together with the listeners found on their objects. Renderer
 * enters itself through Watch when enabled and leaves through Forget when disabled, while Welcome
 * refreshes or adds entries for listeners that come later. ReportDrawn tells of one camera at a
 * time; ReportChanges speaks only when the view has changed since the last report. Both walk the
 * shared Round list, so neither may be called from inside a listener.
 */
namespace Stage;

/// <summary>Reports to listeners which cameras see their renderer. Renderers that nobody listens to cost nothing here.</summary>
internal static class Sightings
{
    private static readonly List<Watched> All = [];
    private static readonly List<Watched> Round = [];

    public static void Watch(Renderer renderer)
    {
        if (renderer.Object.Get<IVisibilityListener>() != null || renderer.Object.Get<IDrawnListener>() != null)
            All.Add(new Watched(renderer));
    }

    /// <summary>For a listener that joins an object whose renderer is already running.</summary>
    public static void Welcome(SceneObject item)
    {
        foreach (Renderer renderer in item.GetAll<Renderer>().Where(renderer => renderer.IsRunning))
        {
            // A known entry keeps its wasSeen, so a visibility listener that joins others while
            // the renderer is in view first hears of the next change.
            if (All.Find(watched => ReferenceEquals(watched.Renderer, renderer)) is { } known)
                known.FindListeners();
            else
                Watch(renderer);
        }
    }

    public static void Forget(Renderer renderer)
    {
        for (int i = 0; i < All.Count; i++)
        {
            Watched watched = All[i];
            if (!ReferenceEquals(watched.Renderer, renderer))
                continue;

            // Removed before the farewell, so that listeners who switch renderers meanwhile find
            // the list already settled. Report stays silent if the renderer was out of view.
            All.RemoveAt(i);
            watched.Report(false);
            return;
        }
    }

    public static void ReportDrawn(Camera camera)
    {
        foreach (Watched watched in Snapshot())
        {
            // An earlier listener in this round may have switched the renderer off.
            if (watched.Drawn.Length == 0 || !watched.Renderer.IsRunning || !camera.Sees(watched.Renderer))
                continue;

            foreach (IDrawnListener listener in watched.Drawn)
            {
                if (Mortal.Alive(listener))
                    World.Guard(static (listener, camera) => listener.OnDrawnBy(camera), listener, camera);
            }
        }
    }

    public static void ReportChanges()
    {
        foreach (Watched watched in Snapshot())
        {
            // Entries with only drawn listeners skip the view test.
            if (watched.Listeners.Length > 0)
                watched.Report(watched.Renderer.IsSeen);
        }
    }

    /// <summary>Listeners may switch renderers on and off while they are told.</summary>
    private static List<Watched> Snapshot()
    {
        Round.Clear();
        Round.AddRange(All);
        return Round;
    }

    private sealed class Watched
    {
        private bool wasSeen;

        public Watched(Renderer renderer)
        {
            Renderer = renderer;
            FindListeners();
        }

        public Renderer Renderer { get; }
        public IVisibilityListener[] Listeners { get; private set; } = [];
        public IDrawnListener[] Drawn { get; private set; } = [];

        public void FindListeners()
        {
            Listeners = [.. Renderer.Object.GetAll<IVisibilityListener>()];
            Drawn = [.. Renderer.Object.GetAll<IDrawnListener>()];
        }

        public void Report(bool seen)
        {
            if (seen == wasSeen)
                return;

            // Stored before anyone is told: if a listener answers true by disabling the renderer,
            // Forget calls Report(false), which must differ from wasSeen to get through.
            wasSeen = seen;
            foreach (IVisibilityListener listener in Listeners)
            {
                if (Mortal.Alive(listener))
                    World.Guard(static (listener, seen) => listener.OnVisibilityChanged(seen), listener, seen);
            }
        }
    }
}
