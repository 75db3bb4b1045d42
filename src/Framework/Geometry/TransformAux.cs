namespace Heist;

/// <summary>Reparenting of scene objects.</summary>
public static class TransformAux
{
    /// <summary>Puts the object under the parent, with no offset, turn or scale of its own.</summary>
    public static void SnapToParent(this SceneObject self, SceneObject? parent)
    {
        self.SetParent(parent);
        self.SetLocalPose(Vector3.Zero, Quaternion.Identity);
        self.LocalScale = Vector3.One;
    }
}
