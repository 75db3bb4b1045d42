namespace Stage;

/// <summary>Templates, sprites, sounds and data assets by their exact name. Each is made when first asked for, and then shared.</summary>
public static class Resources
{
    private static readonly Dictionary<string, List<Entry>> Entries = [];
    private static readonly Dictionary<Type, Entry> StandIns = [];
    private static readonly HashSet<string> Reported = [];

    public static void Register<T>(string name, Func<T> maker)
        where T : class => Register(name, typeof(T), maker);

    /// <summary>What <see cref="LoadOrStandIn"/> shows for a missing resource of this kind.</summary>
    public static void RegisterStandIn<T>(Func<T> maker)
        where T : class => StandIns[typeof(T)] = new Entry("stand-in", typeof(T), maker);

    /// <summary>
    /// The resource, or none with one warning in the log. A component type finds that component on the template of the name.
    /// A path falls back to its last part.
    /// </summary>
    [ReturnsLive]
    public static T? Load<T>(string? name)
        where T : class
    {
        T? found = TryLoad<T>(name);
        if (found is null && !string.IsNullOrEmpty(name) && Reported.Add($"{typeof(T).Name} {name}"))
            Log.Warning($"There is no {typeof(T).Name} \"{name}\"");
        return found;
    }

    /// <summary>As <see cref="Load"/>, but silent.</summary>
    [ReturnsLive]
    public static T? TryLoad<T>(string? name)
        where T : class =>
        Lookup(name, typeof(T))?.Get() as T ?? (typeof(T).IsAssignableTo(typeof(Component)) ? TryLoad<SceneObject>(name)?.Get<T>() : null);

    /// <summary>No name asks for nothing, and gets it.</summary>
    [ReturnsLive]
    public static T? LoadOrStandIn<T>(string? name)
        where T : class => string.IsNullOrEmpty(name) ? null : Load<T>(name) ?? StandIn<T>();

    [ReturnsLive]
    public static T? StandIn<T>()
        where T : class => StandIns.GetValueOrDefault(typeof(T))?.Get() as T;

    /// <summary>Loads at the start of the next frame.</summary>
    public static ResourceRequest<T> LoadLater<T>(string name)
        where T : class => new(name);

    /// <summary>Whether it could be loaded, without making it.</summary>
    public static bool Has<T>(string? name)
        where T : class => Lookup(name, typeof(T)) is not null;

    public static IEnumerable<string> Names<T>()
        where T : class => Entries.Keys.Where(Has<T>).Order(StringComparer.Ordinal);

    internal static void Register(string name, Type type, Func<object?> maker)
    {
        if (!Entries.TryGetValue(name, out List<Entry>? entries))
            Entries[name] = entries = [];
        entries.RemoveAll(entry => entry.Type == type);
        entries.Add(new Entry(name, type, maker));
    }

    internal static void Reset()
    {
        Reported.Clear();
        foreach (Entry entry in Entries.Values.SelectMany(entries => entries).Concat(StandIns.Values))
            entry.Made = null;
    }

    private static Entry? Lookup(string? name, Type wanted)
    {
        if (name is null)
            return null;
        if (Entries.TryGetValue(name, out List<Entry>? entries))
        {
            foreach (Entry entry in entries)
            {
                if (entry.Type.IsAssignableTo(wanted))
                    return entry;
            }
        }
        return name.Contains('/') ? Lookup(name[(name.LastIndexOf('/') + 1)..], wanted) : null;
    }

    private sealed class Entry(string name, Type type, Func<object?> maker)
    {
        private bool making;

        public Type Type { get; } = type;

        public object? Made { get; set; }

        public object? Get()
        {
            if (Mortal.Alive(Made))
                return Made;
            if (making)
                throw new InvalidOperationException($"The recipe of \"{name}\" needs its own result.");
            try
            {
                making = true;
                Made = maker();
                if (Made is Mortal { Name: "" } unnamed)
                    unnamed.Name = name;
                (Made as SceneObject).Live()?.Template = name;
            }
            catch (Exception exception)
            {
                Log.Exception(exception, name);
            }
            making = false;
            return Made.Live();
        }
    }
}
