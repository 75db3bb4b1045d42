namespace Content.Characters;

/// <summary>The three exchangeable colours of a figure. One mesh serves all of them.</summary>
public readonly record struct Dyes(Color Hood, Color Jacket, Color Accent)
{
    public static readonly Dyes Plain = new(Color.Hex("#8793C2"), Color.Hex("#46559A"), Color.Hex("#C9D2F5"));

    public Material ToMaterial() => new Material(Shader.Figure).Set("_Hood", Hood).Set("_Jacket", Jacket).Set("_Accent", Accent);
}
