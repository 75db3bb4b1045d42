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

    public static void Forget(Renderer renderer)
    {
        for (int i = 0; i < All.Count; i++)
        {
            var watched = All[i];
            if (!ReferenceEquals(watched.Renderer, renderer))
                continue;

            All.RemoveAt(i);
            watched.Report(false);
            return;
        }
    }

    public static void ReportDrawn(Camera camera)
    {
        foreach (var watched in Snapshot())
        {
            if (watched.Drawn.Length == 0 || !watched.Renderer.IsRunning || !camera.Sees(watched.Renderer))
                continue;

            foreach (var listener in watched.Drawn)
                Cameras.Tell(listener, camera, static (listener, camera) => listener.OnDrawnBy(camera));
        }
    }

    public static void ReportChanges()
    {
        foreach (var watched in Snapshot())
            watched.Report(watched.Renderer.IsSeen);
    }

    /// <summary>Listeners may switch renderers on and off while they are told.</summary>
    private static List<Watched> Snapshot()
    {
        Round.Clear();
        Round.AddRange(All);
        return Round;
    }

    private sealed class Watched(Renderer renderer)
    {
        private readonly IVisibilityListener[] listeners = [.. renderer.Object.GetAll<IVisibilityListener>()];
        private bool wasSeen;

        public Renderer Renderer { get; } = renderer;
        public IDrawnListener[] Drawn { get; } = [.. renderer.Object.GetAll<IDrawnListener>()];

        public void Report(bool seen)
        {
            if (seen == wasSeen)
                return;

            wasSeen = seen;
            foreach (var listener in listeners)
                Cameras.Tell(listener, seen, static (listener, seen) => listener.OnVisibilityChanged(seen));
        }
    }
}
