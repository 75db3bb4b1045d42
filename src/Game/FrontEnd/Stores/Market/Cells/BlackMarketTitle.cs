using static Heist.Constants;

namespace FE;

/// <summary>The name of some goods; a safe's has the colour of its quality.</summary>
public sealed class BlackMarketTitle : Component
{
    public Label normal = null!;
    public Label lootCase = null!;

    public void Show(GreyMarketCellData cell, Colour[] safeColours)
    {
        bool isSafe = cell.commodity.productType == ProductType.LootSafe;
        (lootCase.Object.Active, normal.Object.Active) = (isSafe, !isSafe);
        (isSafe ? lootCase : normal).Text = cell.saleTitle;
        if (isSafe)
            lootCase.Colour = safeColours[(int)cell.commodity.quality];
    }
}
