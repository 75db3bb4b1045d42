namespace Heist;

public static partial class Constants
{
    /// <summary>The level of the series that the player has reached; the gadget itself when he does not own it.</summary>
    public static GadgetData? GetPlayerLevelGadget(GadgetData? referenceGadget) =>
        referenceGadget?.GetPlayerInventoryItem() is { } item
            ? GetGadgetSeries(referenceGadget)?.GetLevelData(item.totalConsumed)
            : referenceGadget;

    /// <summary>Whether the player holds the tokens for the next step of the series. Its price in cash is not looked at.</summary>
    public static bool CanUpgradeGadget(GadgetData? gadget) =>
        gadget?.GetPlayerInventoryItem() is { } item && GetGadgetSeries(gadget) is { } series && HoldsTokensForNextStep(series, item);

    /// <summary>How many series of a product type the player can unlock or upgrade now.</summary>
    public static int GetGadgetCount(Dictionary<string, GadgetSeries> store, ProductType type) =>
        store.Values.Count(series =>
            series.TryGetGadget(0, out GadgetData? basic)
            && basic.available
            && basic.productType == type
            && basic.GetPlayerInventoryItem() is { unlockSignal: InventoryItem.READY_TO_UNLOCK or InventoryItem.UNLOCKED } item
            && HoldsTokensForNextStep(series, item)
        );

    private static bool HoldsTokensForNextStep(GadgetSeries series, InventoryItem item)
    {
        int? target = item.unlockSignal == InventoryItem.UNLOCKED ? series.GetLevelData(item.totalConsumed)?.level + 1 : 0;
        return target is { } level && series.TryGetGadget(level, out GadgetData? next) && item.amount >= next.tokens;
    }
}
