namespace FE;

/// <summary>Something in the menus' 3D world that can be touched. Points are in world space.</summary>
public abstract class Touchable : Component
{
    public virtual void OnTouchUp(Vector3 at) { }

    public virtual void OnTouchDown(Vector3 at) { }

    public virtual void OnDrag(Vector3 start, Vector3 end) { }
}
