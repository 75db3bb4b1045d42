namespace Heist;

/// <summary>An inventory entry seen as a rifle. Making one fits the entry's mods to the catalogue's rifle.</summary>
public sealed class OwnedRifle
{
    public readonly InventoryItem inventoryItem;

    public OwnedRifle(InventoryItem inv)
    {
        inventoryItem = inv;
        CleanRifle();
    }

    public UpgradableRifle? rifle => inventoryItem.commodity as UpgradableRifle;
    public int numMods => inventoryItem.maxMods;

    public RifleMod? GetMod(int index) => inventoryItem.GetMod<RifleMod>(index);

    public void CleanRifle()
    {
        if (rifle is not { } owned)
            return;
        owned.ClearMods();
        for (int slot = 0; slot < numMods; slot++)
        {
            if (GetMod(slot) is { } mod)
                owned.AddMod(mod);
        }

        owned.UpdateStats();
    }
}
