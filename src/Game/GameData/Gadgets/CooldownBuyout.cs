namespace Heist;

public static partial class Constants
{
    /// <summary>The full price of skipping the equip cooldown of a gadget of one level.</summary>
    [OtherColumns("Unrecognised field {0}", "disabled")]
    public sealed class CooldownBuyout : TableRow
    {
        [Column("level")]
        public int Level;

        [Column("common_cost")]
        public int CommonCost;

        [Column("rare_cost")]
        public int RareCost;

        [Column("epic_cost")]
        public int EpicCost;
    }
}
