/*
 * Shows one bag or rifle as a row of its store's list. The two typed Configure overloads look up
 * the player's own entry and pass it with the tier and number of mod places to the shared one,
 * which sets up the base row first and then the marks for mods, ownership, rank and tier.
 */
using static Heist.Constants;

namespace Heist;

/// <summary>The row of one bag or rifle in its store.</summary>
public sealed class GearCell : FE.Cell
{
    public SceneObject equipped = null!;
    public SceneObject owned = null!;
    public Sprite emptyMod = null!;
    public Sprite fullMod = null!;
    public Image[] mods = [];
    public Badge gearLock = null!;
    public Image background = null!;
    public Image iconTier = null!;
    public Sprite[] tierBackground = [];
    public Sprite[] tierIcon = [];

    public ProductBundle? productBundle { get; set; }

    public void Configure(UpgradableRifle rifle, ProductBundle bundle, bool isEquipped) =>
        Configure(rifle, bundle, isEquipped, rifle.maxNumMods, PlayerProfile.instance.GetOwnedRifle(rifle)?.inventoryItem, rifle.tier);

    public void Configure(UpgradableBag bag, ProductBundle bundle, bool isEquipped) =>
        Configure(bag, bundle, isEquipped, bag.maxNumMods, PlayerProfile.instance.GetOwnedBag(bag)?.inventoryItem, bag.tier);

    public void Configure(Commodity commodity, ProductBundle bundle, bool isEquipped, int maxMods, InventoryItem? item, int tier)
    {
        Configure(commodity);
        (productBundle, equipped.Active) = (bundle, isEquipped);
        foreach ((int i, Image place) in mods.Index())
        {
            // With a maximum of 3, places 0 to 2 show and later ones are hidden. Gear the player
            // lacks has no item, so its places look empty.
            place.Object.Active = i < maxMods;
            place.Sprite = item?.GetMod<Commodity>(i) != null ? fullMod : emptyMod;
        }

        owned.Active = PlayerProfile.instance.GetAvailableItems(commodity) > 0;
        // Gear already held is not locked, whatever its rank. A minimum rank of 10 locks at level
        // 9 but not at 10.
        if (!owned.Active && commodity.minRank > PlayerProfile.instance.Level)
            gearLock.Show(Dice.Range(0, 2));
        else
            gearLock.Hide(quick: true);
        // A tier past the end falls back to entry 0, so both arrays need at least one sprite.
        background.Sprite = tierBackground[tier < tierBackground.Length ? tier : 0];
        iconTier.Sprite = tierIcon[tier < tierIcon.Length ? tier : 0];
    }
}
