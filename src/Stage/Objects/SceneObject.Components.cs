namespace Stage;

public sealed partial class SceneObject
{
    /// <summary>In the order in which they were added, which is the order of their lifecycle calls. May hold dying ones.</summary>
    public ListView<Component> Components => new(components);

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>On an active object the component's created and enabled calls run inside this call.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        if ((object?)component.Object is not null)
            throw new InvalidOperationException($"{component} already belongs to an object.");
        component.Object = this;
        if (Doomed)
        {
            component.Doom();
            return component;
        }
        components.Add(component);
        TreeVersion++;
        component.Create();
        component.Settle();
        if (ActiveInWorld && component.Live() is IDrawnListener or IVisibilityListener)
            Sightings.Welcome(this);
        return component;
    }

    /// <summary>The first component of a class, base class or interface.</summary>
    [ReturnsLive]
    public T? Get<T>()
        where T : class
    {
        foreach (Component component in components)
        {
            if (component.Live() is T match)
                return match;
        }
        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>Adds every component of the kind to the list, a new one by default, and answers it.</summary>
    public List<T> GetAll<T>(List<T>? into = null)
        where T : class
    {
        into ??= [];
        foreach (Component component in components)
        {
            if (component.Live() is T match)
                into.Add(match);
        }
        return into;
    }

    /// <summary>The first on this object or below it, depth first; branches that are switched off are left out unless asked for.</summary>
    [ReturnsLive]
    public T? GetInChildren<T>(bool includeInactive = false)
        where T : class
    {
        T? found = Get<T>();
        for (int i = 0; found is null && i < children.Count; i++)
        {
            if (includeInactive || children[i].active)
                found = children[i].GetInChildren<T>(includeInactive);
        }
        return found;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false, List<T>? into = null)
        where T : class
    {
        into = GetAll(into);
        foreach (SceneObject child in children)
        {
            if (includeInactive || child.active)
                child.GetAllInChildren(includeInactive, into);
        }
        return into;
    }

    /// <summary>The nearest on this object or above it.</summary>
    [ReturnsLive]
    public T? GetInParents<T>()
        where T : class => Get<T>() ?? parent.Live()?.GetInParents<T>();

    internal void CollectComponents(List<Component> into)
    {
        into.AddRange(components);
        foreach (SceneObject child in children)
            child.CollectComponents(into);
    }

    internal void Drop(Component component)
    {
        components.Remove(component);
        TreeVersion++;
    }
}
