/*
 * Makes a GameObjectPool usable from a scene by handing it the parents, template and capacity set
 * there. OnCreate initialises the pool, so objects are to be taken after it has run; the other
 * methods pass straight through.
 */
namespace CorvaneVantorSDK;

/// <summary>A pool in a scene. A parent that is not given is the pool's own object.</summary>
public class VantorGameObjectPool : Component
{
    public SceneObject? _availableParent;
    public SceneObject? _inUseParent;
    public SceneObject _template = null!;
    /// <summary>
    /// How many copies OnCreate makes ahead, not a limit.
    /// </summary>
    public int _initialCapacity = 16;

    private readonly GameObjectPool _pool = new();

    public virtual SceneObject GetObject() => _pool.GetObject();

    public virtual void ReleaseObject(SceneObject obj) => _pool.ReleaseObject(obj);

    public virtual T? GetObjectComponent<T>()
        where T : Component => _pool.GetObjectComponent<T>();

    public virtual void ReleaseObjectComponent<T>(T component)
        where T : Component => _pool.ReleaseObjectComponent(component);

    protected override void OnCreate() =>
        _pool.Init(_availableParent.Live() ?? Object, _inUseParent.Live() ?? Object, _template, _initialCapacity);
}
