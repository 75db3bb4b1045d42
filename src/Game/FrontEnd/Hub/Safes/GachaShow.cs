namespace FE;

/// <summary>What the opening of a safe shows.</summary>
public struct GachaShow
{
    public Constants.CommodityQuality _quality;
    public GachaFlavour _flavour;
    public int _goldAwarded;
    public int _cashAwarded;

    /// <summary>In the server's order.</summary>
    public Dictionary<Constants.Commodity, int>? _itemsAwarded;
}
