namespace Stage;

public enum Foot
{
    Left,
    Right,
}

/// <summary>Knows which objects below this one are which bones.</summary>
public sealed class Skeleton : Component
{
    /// <summary>In the order of the meshes' bone numbers.</summary>
    public SceneObject[] Bones { get; set; } = [];

    /// <summary>The role of each of <see cref="Bones"/>.</summary>
    public BoneRole[] Roles { get; set; } = [];

    public float SoleHeight { get; set; }

    public SceneObject? Find(BoneRole role)
    {
        for (int i = 0; i < Roles.Length && role != BoneRole.None; i++)
        {
            if (Roles[i] == role)
                return Bones[i];
        }
        return null;
    }

    public SceneObject? Find(string name) => Array.Find(Bones, bone => bone.Name == name);
}
