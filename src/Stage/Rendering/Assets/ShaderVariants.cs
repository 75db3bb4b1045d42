namespace Stage;

/// <summary>Shaders that are compiled behind a loading screen, so that their first use does not stall a frame.</summary>
public sealed class ShaderVariants(params Shader[] shaders) : Asset
{
    public void WarmUp()
    {
        foreach (Shader shader in shaders)
            Graphics.Device?.Prepare(shader);
    }
}
