namespace Content.Screens;

/// <summary>
/// On the display's camera: fills the screen around the scope with a dim blur of the scope's own picture, which costs no second view of the level.
/// </summary>
internal sealed class ScopeSurround : Component, IBeforeCamera
{
    private static readonly Color Dusk = Color.Hex("#4A5594");

    /// <summary>Halved down to the smallest and enlarged once more, so that neither flicker nor blocks are left.</summary>
    private readonly RenderTexture[] steps = [.. ((int[])[160, 80, 40, 20, 40, 80]).Select(side => new RenderTexture(side, side) { Name = "surround" })];

    public MeshRenderer Picture { get; set; } = null!;

    public MeshRenderer Sheet { get; set; } = null!;

    public Canvas Canvas { get; set; } = null!;

    public void OnBeforeCamera()
    {
        if (!Sheet.IsRunning || !Graphics.DrawsFrame)
            return;

        // A little larger than the screen, which may be shaken.
        var size = Canvas.Element.Size * 1.06f;
        Sheet.Object.LocalScale = new Vector3(MathF.Max(size.X, size.Y), 1, MathF.Max(size.X, size.Y));
        for (int i = 0; i < steps.Length; i++)
            Graphics.Copy(i == 0 ? Picture.Material.Live()?.MainTexture : steps[i - 1], steps[i]);
    }

    protected override void OnCreate() => Sheet.Material = new Material(Shader.Unlit) { MainTexture = steps[^1] }.Set("_Color", Dusk);

    protected override void OnDestroy() => Array.ForEach(steps, step => step.Destroy());
}
