using System.Runtime.InteropServices;

namespace Vq8;

/// <summary>Parks scene objects instead of destroying them, and wakes them instead of making new ones.</summary>
public static class ObjectPoolAux
{
    public static void StartPool(this ObjectPool pool)
    {
        pool.lively = new Dictionary<Mortal, Mortal>(ReferenceEqualityComparer.Instance);
        pool.sleepers = new Dictionary<Mortal, Stack<Mortal>>(ReferenceEqualityComparer.Instance);
        pool.reapers = [];
    }

    /// <summary>Once a frame: counts the timed returns down in game time.</summary>
    public static void UpdatePool(this ObjectPool pool)
    {
        for (int i = pool.reapers.Count - 1; i >= 0; i = Math.Min(i, pool.reapers.Count) - 1)
        {
            ref ObjectReaper reaper = ref CollectionsMarshal.AsSpan(pool.reapers)[i];
            reaper.timer -= Clock.Delta;
            if (reaper.timer > 0 && reaper.instance != null)
                continue;
            Mortal? due = reaper.instance;
            pool.reapers.RemoveAt(i);
            pool.DestroyPooled(due);
        }
    }

    /// <summary>Carries out every timed return at once.</summary>
    public static void ClearPool(this ObjectPool pool)
    {
        for (int i = 0; i < pool.reapers.Count; i++)
            pool.DestroyPooled(pool.reapers[i].instance);
        pool.reapers.Clear();
    }

    /// <summary>Takes the last parked instance, if there is one and it is still alive.</summary>
    public static T? GetPoolObject<T>(this ObjectPool? pool, T? template)
        where T : Mortal
    {
        if (
            pool == null
            || template == null
            || !pool.sleepers.TryGetValue(template, out Stack<Mortal>? parked)
            || !parked.TryPop(out Mortal? sleeper)
        )
        {
            return null;
        }

        return sleeper.Live() as T;
    }

    public static SceneObject InstantiatePooled(this ObjectPool pool, SceneObject template, Vector3 position, Quaternion rotation)
    {
        // Placed before it wakes: trails must not start where it was parked, and it may move or attach itself as it is enabled.
        SceneObject? instance = pool.GetPoolObject(template);
        if (instance == null)
        {
            instance = template.CloneAsleep();
            instance.Active = false;
            instance.Enter().SetParent(pool.sleepersRoot.Live(), keepWorldPose: false);
        }
        instance.Position = position;
        instance.Rotation = rotation;
        instance.LocalScale = Vector3.One;
        pool.lively[instance] = template;
        instance.Active = true;
        return instance;
    }

    public static SceneObject InstantiatePooled(
        this ObjectPool pool,
        SceneObject template,
        Vector3 position,
        Quaternion rotation,
        float lifeTime
    )
    {
        SceneObject instance = pool.InstantiatePooled(template, position, rotation);
        pool.DestroyPooled(instance, lifeTime);
        return instance;
    }

    public static T InstantiatePooled<T>(this ObjectPool pool, T template)
        where T : Mortal
    {
        T instance = pool.GetPoolObject(template).Live() ?? (T)Copy(template);
        pool.lively[instance] = template;
        ObjectOf(instance).Active = true;
        ObjectOf(instance).SetParent(pool.sleepersRoot.Live(), keepWorldPose: false);
        return instance;
    }

    public static T InstantiatePooled<T>(this ObjectPool pool, T template, float lifeTime)
        where T : Mortal
    {
        T instance = pool.InstantiatePooled(template);
        pool.DestroyPooled(instance, lifeTime);
        return instance;
    }

    /// <summary>Parks an instance that is in use; anything else is destroyed.</summary>
    public static void DestroyPooled(this ObjectPool pool, Mortal? o)
    {
        if (o == null)
            return;
        if (!pool.lively.Remove(o, out Mortal? template))
        {
            o.Destroy();
            return;
        }

        // A return still pending belongs to this use of the instance and must not end the next.
        foreach (ref ObjectReaper reaper in CollectionsMarshal.AsSpan(pool.reapers))
        {
            if (ReferenceEquals(reaper.instance, o))
                reaper.instance = null;
        }

        ObjectOf(o).Active = false;
        ObjectOf(o).SetParent(pool.sleepersRoot.Live(), keepWorldPose: false);
        (CollectionsMarshal.GetValueRefOrAddDefault(pool.sleepers, template, out _) ??= new Stack<Mortal>()).Push(o);
    }

    public static void DestroyPooled(this ObjectPool pool, Mortal? o, float time)
    {
        if (o != null)
            pool.reapers.Add(new ObjectReaper { timer = time, instance = o });
    }

    /// <summary>Sees to it that at least <paramref name="count"/> instances are parked.</summary>
    public static void WarmPool<T>(this ObjectPool pool, T template, int count)
        where T : Mortal
    {
        T[] woken = [.. Enumerable.Range(0, count).Select(_ => pool.InstantiatePooled(template))];
        foreach (T instance in woken)
            pool.DestroyPooled(instance);
    }

    private static SceneObject ObjectOf(Mortal thing) => (object)thing is Component component ? component.Object : (SceneObject)thing;

    private static Mortal Copy(Mortal template) => (object)template is Component component ? component.Clone() : ObjectOf(template).Clone();
}
