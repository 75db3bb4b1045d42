namespace Content.Characters;

/// <summary>The three exchangeable colours of a figure. One mesh serves all of them.</summary>
public readonly record struct Dyes(Colour Hood, Colour Jacket, Colour Accent)
{
    public static readonly Dyes Plain = new(Colour.Hex("#8793C2"), Colour.Hex("#46559A"), Colour.Hex("#C9D2F5"));

    public Material ToMaterial() => new Material(Shader.Figure).Set("_Hood", Hood).Set("_Jacket", Jacket).Set("_Accent", Accent);
}
