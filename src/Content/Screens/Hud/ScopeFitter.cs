/*
 * Stretches the scope's mesh over the canvas in each late step and matches its render texture to
 * the window's pixels. The texture is resized only when the wanted size differs from the present
 * one.
 */
namespace Content.Screens;

/// <summary>Keeps the scope's picture as large as the window, whose size may change at any time, with a pixel for each of the window's.</summary>
[Order(Readout.AfterTheGame)]
internal sealed class ScopeFitter : Component
{
    private const int HighestPicture = 1440;
    private const int PixelatedHeight = 288;

    private static readonly PropertyId Span = "_Span";

    public SniperUI Hud { get; set; } = null!;

    public Canvas Canvas { get; set; } = null!;

    public float GlassRadius { get; set; }

    protected override void OnLateStep()
    {
        Vector2 size = Canvas.Element.Size;
        Hud.renderMesh.LocalScale = new Vector3(size.X, 1, size.Y);
        if (Hud.sniperScopeRender.Material.Live() is not { } shown || shown.MainTexture.Live() is not RenderTexture picture)
            return;

        // Tells the shader how many glass radii the canvas spans: 1280 units at a radius of 320
        // give 4.
        shown.Set(Span, new Vector4(size / GlassRadius, 0, 0));
        int height = Math.Clamp(Screen.Height, 1, shown.Shader == Shader.Scope ? HighestPicture : PixelatedHeight);
        // Keeps the window's proportions after the height is capped: 1920 by 1080 at a height of
        // 288 gives 512. The lower bounds of 1 cover a window without height or width.
        int width = Math.Max(1, Screen.Width * height / Math.Max(1, Screen.Height));
        if (picture.Width != width || picture.Height != height)
            Resize(picture, width, height);
    }

    private static void Resize(RenderTexture picture, int width, int height)
    {
        picture.Resize(width, height);
        // A camera that draws into this very texture is handed it again after the resize; one with
        // another target is left alone.
        if (HudParts.Controller.Live()?.gameCamera is var camera && camera != null && camera.screenFader.TargetTexture == picture)
            camera.ChangeRenderTarget(picture);
    }
}
