namespace CorvaneVantorSDK;

/// <summary>Copies of a template: inactive under one parent while idle, active under another while in use.</summary>
public class GameObjectPool : ObjectPool<SceneObject>
{
    private SceneObject _availableParent = null!;
    private SceneObject _inUseParent = null!;
    private SceneObject _template = null!;

    public void Init(SceneObject availableParent, SceneObject inUseParent, SceneObject template, int initialCapacity)
    {
        _availableParent = availableParent;
        _inUseParent = inUseParent;
        _template = template;
        Init(initialCapacity);
    }

    public T? GetObjectComponent<T>()
        where T : Component
    {
        SceneObject obj = GetObject();
        T? component = obj.Get<T>();
        if (component != null)
            return component;
        Log.Error($"Object does not have component {typeof(T).FullName}.", obj);
        ReleaseObject(obj);
        return null;
    }

    public void ReleaseObjectComponent<T>(T component)
        where T : Component
    {
        ArgumentNullException.ThrowIfNull(component);
        ReleaseObject(component.Object);
    }

    protected override SceneObject CreateObject()
    {
        SceneObject clone = _template.CloneAsleep();
        clone.Active = false;
        return _availableParent.AddChild(clone);
    }

    protected override void OnGetObject(SceneObject obj)
    {
        obj.SetParent(_inUseParent, keepWorldPose: true);

        // Also where both parents are one, a layout must see the objects in the order in which they were taken.
        obj.MoveToLast();
        obj.Active = true;
    }

    protected override void OnReleaseObject(SceneObject obj)
    {
        if (obj == null || _availableParent == null)
            return;
        obj.SetParent(_availableParent, keepWorldPose: true);
        obj.Active = false;
    }
}
