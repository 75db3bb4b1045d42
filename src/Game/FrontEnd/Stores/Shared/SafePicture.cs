using static Heist.Constants;

namespace FE;

/// <summary>A safe that is for sale: its two pictures and the effect of its kind.</summary>
public sealed class SafePicture : Component
{
    public SceneObject lootRoot = null!;
    public Image lootFront = null!;
    public Image lootBack = null!;

    /// <summary>Each is named like the effect that it is.</summary>
    public SceneObject[] lootEffects = [];

    private SafeProduct? _safe;

    public void Show(SafeProduct safe)
    {
        _safe = safe;
        lootRoot.Active = false;
        Core.instance.LoadSprite(safe.icon, OnSafeSpriteLoaded);
        if (safe.backIcon != null)
            Core.instance.LoadSprite(safe.backIcon, OnSafeSpriteLoaded);

        foreach (SceneObject effect in lootEffects)
            effect.Active = effect.Name == safe.vfxID;
        if (lootEffects.Count(effect => effect.Active) is not 1 and var matches)
            Debug.LogErrorf("Required vfx node '{0}', encountered {1}", safe.vfxID, matches);
    }

    private void OnSafeSpriteLoaded(string name, Sprite? sprite)
    {
        if (name == _safe?.backIcon)
            lootBack.Sprite = sprite;
        if (name == _safe?.icon)
            (lootFront.Sprite, lootRoot.Active) = (sprite, true);
    }
}
