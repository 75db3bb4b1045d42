namespace Heist;

/// <summary>While enabled, a soft shadow lies on the floor under the target.</summary>
public sealed class BlobShadow : Component
{
    public BlobShadowType type;
    public SceneObject target = null!;

    protected override void OnEnable() => BlobShadowManager.Add(this);

    protected override void OnDisable() => BlobShadowManager.Remove(this);
}
