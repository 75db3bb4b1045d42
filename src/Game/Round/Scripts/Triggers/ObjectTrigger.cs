namespace Heist;

/// <summary>Fires once each time one of its objects comes near.</summary>
public sealed class ObjectTrigger : GameTrigger<SceneObject>
{
    public SceneObject[] triggerObjects = [];

    protected override IReadOnlyList<SceneObject> watched => triggerObjects;

    protected override bool repeats => false;

    protected override Vector3 PositionOf(SceneObject what) => what.Position;

    protected override bool CanFire(SceneObject what) => what.ActiveInWorld;
}
