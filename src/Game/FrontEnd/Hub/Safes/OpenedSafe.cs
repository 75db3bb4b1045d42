namespace FE;

/// <summary>A safe that the server has opened for the player.</summary>
public static class OpenedSafe
{
    /// <summary>Shows what was in it. Without the show the prizes are the player's all the same.</summary>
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
