namespace Stage;

/// <summary>Finds and calls the components that handle a kind of pointer event.</summary>
internal static class Handlers
{
    /// <summary>The object itself or its nearest ancestor with a running handler of the kind.</summary>
    public static SceneObject? Nearest<T>(SceneObject? start)
        where T : class => Nearest<T, T>(start);

    public static SceneObject? Nearest<TOne, TOther>(SceneObject? start)
        where TOne : class
        where TOther : class
    {
        for (SceneObject? at = start; at != null; at = at.Parent)
        {
            if (First<TOne>(at) != null || First<TOther>(at) != null)
                return at;
        }

        return null;
    }

    public static T? First<T>(SceneObject item)
        where T : class
    {
        ListView<Component> components = item.Components;
        for (int i = 0; i < components.Count; i++)
        {
            if (components[i] != null && components[i].IsRunning && components[i] as T is { } handler)
                return handler;
        }

        return null;
    }

    /// <param name="item">Null or dead: nothing happens.</param>
    /// <param name="value">Passed on to the call.</param>
    /// <param name="call">Made on every handler of the kind.</param>
    /// <param name="evenIfOff">The end of something that has begun must arrive, also when its handler was switched off meanwhile.</param>
    public static void Send<T, TValue>(SceneObject? item, TValue value, Action<T, TValue> call, bool evenIfOff = false)
        where T : class
    {
        for (int i = 0; item != null && i < item.Components.Count; i++)
        {
            Component component = item.Components[i];
            if (component != null && (evenIfOff || component.IsRunning) && component as T is { } handler)
                World.Guard(call, handler, value);
        }
    }
}
