namespace Heist;

/// <summary>While enabled, has an icon float over a point of the level.</summary>
public sealed class ThreeDeeMarker : Component
{
    public ThreeDeeMarkerType type;
    public SceneObject? target;

    public void ChangeType(ThreeDeeMarkerType newType)
    {
        if (newType == type)
            return;
        if (IsRunning)
            ThreeDeeMarkerManager.Remove(this);
        type = newType;
        if (IsRunning)
            ThreeDeeMarkerManager.Add(this);
    }

    protected override void OnEnable() => ThreeDeeMarkerManager.Add(this);

    /// <summary>While others of its kind still fade there may be no room, so it goes on asking.</summary>
    protected override void OnLateStep()
    {
        if (target != null)
            ThreeDeeMarkerManager.Add(this);
    }

    protected override void OnDisable() => ThreeDeeMarkerManager.Remove(this);
}
