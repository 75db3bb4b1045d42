/*
 * Puts the picture of a rank's badge onto the 3D shield and fires the shield's animations. The
 * RankEvent methods each set a trigger, and swapping in also changes the picture through
 * ShowIconOf. OnCreate must have run before that, as it makes the material that the picture is
 * written to.
 */
namespace Heist;

// The rank's shield as a thing in the world. It wears the picture of the flat badge.
public sealed partial class RankingScreen
{
    public RankSeasonBadge rankBadge = null!;
    public Material icon3DMaterial = null!;
    public MeshRenderer[] icon3DRenderers = [];
    public Animator iconSwapAnimator = null!;
    public Animator iconGodRays = null!;

    private Material _icon3DMaterialInstance = null!;

    public void RankEventShowGodRays() => iconGodRays.SetTrigger("show");

    public void RankEventBreakIcon() => iconSwapAnimator.SetTrigger("break");

    public void RankEventSwapOutIcon() => iconSwapAnimator.SetTrigger("swap out");

    public void RankEventSwapInIcon()
    {
        ShowIconOf(NewRankIndex);
        iconSwapAnimator.SetTrigger("swap in");
    }

    /// <summary>
    /// The copy takes the changes of texture, so the material asset itself is left alone.
    /// </summary>
    protected override void OnCreate() => _icon3DMaterialInstance = icon3DMaterial.Copy();

    private void ShowIconOf(int rankIndex) =>
        ApplySpriteToIconTextures(Constants.PlayerRanks[rankIndex].iconBase, Constants.PlayerRanks[rankIndex].iconStars);

    private void ApplySpriteToIconTextures(string? stage, int stars)
    {
        // The badge must be configured first, because its sprite is read on the next line.
        rankBadge.Configure(stage, stars);
        Sprite sprite = rankBadge.sprite!;
        var whole = new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        _icon3DMaterialInstance.MainTexture = sprite.Texture;
        // The sprite may be one part of a larger texture. In a texture 512 wide, a sprite 128 wide
        // at x 256 gets offset 0.5 and scale 0.25.
        _icon3DMaterialInstance.MainTextureOffset = sprite.Rect.Min / whole;
        _icon3DMaterialInstance.MainTextureScale = sprite.Rect.Size / whole;
        foreach (MeshRenderer renderer in icon3DRenderers)
            renderer.Material = _icon3DMaterialInstance;
    }
}
