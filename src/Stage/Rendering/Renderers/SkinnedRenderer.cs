namespace Stage;

/// <summary>The parts of a body that the x, y and z of "_ConcealmentMask" hide.</summary>
public enum BodyPart : byte
{
    None,
    Lower,
    Upper,
    Head,
}

/// <summary>The bones that bend a skinned mesh.</summary>
public interface ISkin
{
    /// <summary>The part that each bone belongs to; may be empty.</summary>
    ReadOnlySpan<BodyPart> BoneParts { get; }

    /// <summary>The middle of the body in the world. It is asked without a window too, and should be cheap.</summary>
    Vector3 Centre { get; }

    /// <summary>For each bone, from the mesh at rest to the world. Asked only when a picture is drawn, but several times for one.</summary>
    ReadOnlySpan<Matrix4x4> BoneMatrices();
}

/// <summary>Shows a mesh bent by bones. Renderers with the same skin are one figure: they share light, detail and shadow.</summary>
public sealed class SkinnedRenderer : MeshRenderer
{
    public const int MostBones = 32;

    /// <summary>Without one the mesh stands at rest at its object's pose.</summary>
    public ISkin? Skin { get; set; }

    /// <summary>How far from the skin's centre the body reaches in any pose, at scale 1.</summary>
    public float Reach { get; set; } = 1.1f;

    public override Bounds Bounds =>
        Skin is { } skin ? new Bounds(skin.Centre, skin.Centre).Grown(Reach * MathF.Abs(Object.WorldScale.Y)) : base.Bounds;

    internal override Material MaterialOf(int part) => Material != null ? base.MaterialOf(part) : Material.Figure;
}
