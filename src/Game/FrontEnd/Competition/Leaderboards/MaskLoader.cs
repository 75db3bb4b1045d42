using FE;

namespace Heist;

/// <summary>Puts the portrait of a player's mask into an image.</summary>
public sealed class MaskLoader : Component
{
    public Image Target = null!;
    public Image? TargetShadow;
    public Action? OnLoaded;

    /// <summary>The one that was last asked for.</summary>
    public Constants.ThiefMask? mask { get; private set; }

    public void Init(string? spriteName) => InitialisePortrait(spriteName);

    /// <param name="maskID">Empty for the player's own mask. A mask that is not known is replaced by any.</param>
    public void InitialisePortrait(string? maskID)
    {
        TargetShadow.Live()?.Enabled = false;
        int seed = (int)Clock.Time;
        mask = string.IsNullOrEmpty(maskID) ? PlayerProfile.instance.Live()?.WornMask : Constants.FindMask(maskID);
        mask ??= Constants.ChooseRandomMask(ref seed);
        Target.ShowSprite(mask?.icon, OnShown);
    }

    private void OnShown(Sprite portrait)
    {
        if (TargetShadow != null)
            (TargetShadow.Sprite, TargetShadow.Enabled) = (portrait, true);
        OnLoaded?.Invoke();
    }
}
