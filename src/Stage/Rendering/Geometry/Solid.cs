namespace Stage;

/// <summary>What a solid does beyond darkening the creases around it.</summary>
[Flags]
public enum SolidTraits
{
    None = 0,
    BlocksLamps = 1,

    /// <summary>Really fills its box, so that faces inside it can be dropped.</summary>
    Filled = 2,
}

/// <summary>A turned box that stands for a piece when light is baked; <paramref name="Pose"/> leads from its centre to the model.</summary>
public readonly record struct Solid(Matrix4x4 Pose, Vector3 HalfSize, SolidTraits Traits, int Piece);
