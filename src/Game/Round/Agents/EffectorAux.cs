namespace Heist;

/// <summary>Finds the whole that a collider or an object is a part of.</summary>
public static class EffectorAux
{
    /// <summary>The object of the collider's root effector; without an effector that of its body, or its own.</summary>
    [ReturnsLive]
    public static SceneObject GetRootEffector(this Collider collider)
    {
        SceneObject holder = collider.Body.Live()?.Object.Live() ?? collider.Object;
        return holder.Get<Effector>() is { } effector ? effector.rootEffector.Object : holder;
    }

    [ReturnsLive]
    public static SceneObject? GetRootEffector(this SceneObject o) => o.GetInParents<Effector>()?.rootEffector.Object;

    [ReturnsLive]
    public static T? GetRootEffector<T>(this Collider collider)
        where T : class => GetRootEffector(collider).Get<T>();

    /// <summary>Adds the distinct wholes that reach into a ball to the list.</summary>
    public static void OverlapRoots(Vector3 centre, float radius, LayerMask layers, List<SceneObject> roots)
    {
        using var colliders = Scratch<Collider>.Borrow();
        Physics.OverlapSphere(centre, radius, colliders.List, layers);
        var seen = new HashCache(stackalloc int[roots.Count + colliders.List.Count]);
        foreach (SceneObject root in roots)
            seen.Add(root);
        foreach (Collider collider in colliders.List)
        {
            SceneObject root = GetRootEffector(collider);
            if (seen.Add(root))
                roots.Add(root);
        }
    }
}
