namespace Stage;

public static class MortalExtensions
{
    /// <summary>Turns a dead reference into a real null, for <c>?.</c>, <c>??</c> and patterns.</summary>
    [ReturnsLive]
    public static T? Live<T>(this T? thing)
        where T : class => Mortal.Alive(thing) ? thing : null;

    /// <summary>Clones the component's object and answers the component's counterpart.</summary>
    [ReturnsLive]
    public static T Clone<T>(this T original, SceneObject? parent = null)
        where T : Component => Counterpart(original, original.Object.CloneAsleep(), copy => copy.EnterUnder(parent));

    /// <inheritdoc cref="Clone{T}(T, SceneObject?)"/>
    [ReturnsLive]
    public static T Clone<T>(this T original, Vector3 position, Quaternion rotation, SceneObject? parent = null)
        where T : Component => Counterpart(original, original.Object.CloneAsleep(), copy => copy.EnterAt(position, rotation, parent));

    private static T Counterpart<T>(T original, SceneObject copy, Action<SceneObject> enter)
        where T : Component
    {
        int place = original.Object.Components.TakeWhile(component => !ReferenceEquals(component, original)).Count(Mortal.Alive);
        var counterpart = (T)copy.Components[place];
        enter(copy);
        return counterpart;
    }
}
