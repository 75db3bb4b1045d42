namespace CorvaneVantorSDK;

public static class GameObjectUtils
{
    public const string DefaultGameObjectPathSeparator = "/";

    /// <summary>The names from the root down to the object.</summary>
    public static string GetGameObjectPath(SceneObject? obj, string separator = DefaultGameObjectPathSeparator)
    {
        ArgumentNullException.ThrowIfNull(separator);
        if (obj == null)
            return "";
        return obj.Parent == null ? obj.Name : GetGameObjectPath(obj.Parent, separator) + separator + obj.Name;
    }

    public static T EnsureComponent<T>(SceneObject obj)
        where T : Component, new() => obj.GetOrAdd<T>();

    public static T EnsureComponent<T>(SceneObject obj, ref T? cache)
        where T : Component, new()
    {
        ArgumentNullException.ThrowIfNull(obj);
        return cache = cache.Live() ?? EnsureComponent<T>(obj);
    }

    public static void SetGameObjectsActive(IEnumerable<SceneObject?>? objects, bool active)
    {
        foreach (SceneObject? obj in objects ?? [])
            obj.Live()?.Active = active;
    }

    /// <summary>Switches an optional part's object on or off, and answers the part if it is on.</summary>
    public static T? ActiveIf<T>(T? part, bool active)
        where T : Component
    {
        part.Live()?.Object.Active = active;
        return active ? part : null;
    }

    /// <summary>The button reacts as to the player's own press, so not at all while it is off.</summary>
    public static void SimulateButtonPress(SceneObject buttonObject)
    {
        ArgumentNullException.ThrowIfNull(buttonObject);
        buttonObject.Get<Control>()?.Click();
    }
}
