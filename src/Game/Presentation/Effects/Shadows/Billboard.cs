namespace Heist;

/// <summary>An object that is turned to face the viewer, together with all others of its kind.</summary>
public sealed class Billboard : Component
{
    public static readonly List<SceneObject> transforms = [];

    public static void BatchUpdateTransforms(Vector3 lookAtPos)
    {
        foreach (SceneObject transform in transforms)
            transform.LookAt(lookAtPos);
    }

    protected override void OnEnable() => transforms.Add(Object);

    protected override void OnDisable() => transforms.Remove(Object);
}
