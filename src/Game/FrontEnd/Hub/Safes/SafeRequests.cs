namespace FE;

/// <summary>What whoever has had the server open a safe does next.</summary>
public static class SafeRequests
{
    /// <summary>Without the show the prizes are the player's all the same.</summary>
    public static void Present(
        Constants.CommodityQuality quality,
        GachaFlavour flavour,
        int gold,
        int cash,
        Dictionary<Constants.Commodity, int> items
    ) =>
        Core
            .instance.Live()
            ?.GachaPresentation.Live()
            ?.OpenLootSafe(
                new GachaShow
                {
                    _quality = quality,
                    _flavour = flavour,
                    _goldAwarded = gold,
                    _cashAwarded = cash,
                    _itemsAwarded = items,
                }
            );
}
