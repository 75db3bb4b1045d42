/*
 * Creates and destroys render textures, and logs either step when LogFlags asks for it. No list of
 * them is kept here, so whoever creates one must hand it to DestroyRenderTexture.
 */
namespace CorvaneVantorSDK;

public static class VantorRenderTextures
{
    private const string LOG_TAG = "VantorRenderTextures";

    /// <summary>
    /// LogFlags is static and would otherwise keep its value past the shutdown of the world.
    /// </summary>
    static VantorRenderTextures() => World.ShuttingDown += () => LogFlags = default;

    public static VantorRenderTexturesLogFlags LogFlags { get; set; }

    public static RenderTexture CreateRenderTexture(int width, int height, int depth = 0)
    {
        var created = new RenderTexture(width, height, depth) { Wrap = TextureWrap.Clamp, Filter = TextureFilter.Smooth };
        created.Create();
        LogUtils.ConditionalLog(LogFlags, VantorRenderTexturesLogFlags.Create, "#00FF00", LOG_TAG, $"Created {Describe(created)}.");
        return created;
    }

    public static void DestroyRenderTexture(RenderTexture renderTexture)
    {
        ArgumentNullException.ThrowIfNull(renderTexture);
        // Comes before the release, so the size is read while the texture still exists.
        LogUtils.ConditionalLog(
            LogFlags,
            VantorRenderTexturesLogFlags.Destroy,
            "#FF0000",
            LOG_TAG,
            $"Destroying {Describe(renderTexture)}."
        );
        renderTexture.Release();
        renderTexture.Destroy();
    }

    private static string Describe(RenderTexture texture) => $"{nameof(RenderTexture)} {texture.Width}x{texture.Height}";
}
