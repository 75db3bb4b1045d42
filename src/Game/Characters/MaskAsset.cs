namespace Heist;

/// <summary>How a thief's mask looks, sounds and changes its wearer's moves.</summary>
public sealed class MaskAsset : Asset
{
    public Mesh mesh = null!;
    public Texture? texture;
    public Material baseMaterial = null!;
    public bool showHead = true;
    public FoleySound? foley;
    public AnimPair[] animOverrides = [];
}
