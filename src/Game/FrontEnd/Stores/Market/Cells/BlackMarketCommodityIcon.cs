/*
 * Shows a commodity in one of three ways: a token for a gadget, a SafePicture for a safe, or a
 * plain image with its shadow. SetIcon switches the parts, and for all but safes loads a sprite
 * that OnSpriteLoaded puts in place before it calls onLoaded.
 */
using static Heist.Constants;

namespace FE;

/// <summary>The picture of some goods: a gadget's token, a safe, or the thing itself.</summary>
public sealed class BlackMarketCommodityIcon : Component
{
    public Image tokenIcon = null!;
    public Image tokenBackground = null!;
    public Image normalIcon = null!;
    public Image normalIconShadow = null!;
    public SceneObject tokenContainer = null!;
    public Sprite[] rarityTokenSprites = [];
    public SafePicture lootCase = null!;

    private Action? onLoaded;

    public Commodity? commodity { get; private set; }

    public void SetIcon(Commodity commodity, Action? onLoaded)
    {
        (this.commodity, this.onLoaded) = (commodity, onLoaded);
        tokenContainer.Active = commodity is GadgetData;
        lootCase.Object.Active = commodity is SafeProduct;
        normalIcon.Object.Active = normalIconShadow.Object.Active = commodity is not (GadgetData or SafeProduct);
        // Needs a sprite for each rarity that a gadget can have.
        if (commodity is GadgetData)
            tokenBackground.Sprite = rarityTokenSprites[(int)commodity.rarity];
        if (commodity is SafeProduct safe)
            lootCase.Show(safe);
        else
            Core.instance.LoadSprite(commodity.icon, OnSpriteLoaded);
    }

    private void OnSpriteLoaded(string name, Sprite? sprite)
    {
        // Other goods may have been set while the sprite was loading. A late sprite is dropped,
        // and does not set off the newer onLoaded.
        if (name != commodity?.icon)
            return;
        if (commodity is GadgetData)
            tokenIcon.Sprite = sprite;
        else
            normalIcon.Sprite = normalIconShadow.Sprite = sprite;
        onLoaded?.Invoke();
    }
}
