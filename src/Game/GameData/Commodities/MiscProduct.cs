/*
 * Takes only the id and the availability of a product from its table and answers the rest of
 * Commodity with fixed values.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A product that is nothing but its id, such as a change of name.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
    public sealed class MiscProduct : Commodity, ConstantsDef
    {
        [Column("pid")]
        public override string productID { get; } = null!;

        [Column("available")]
        public override bool available { get; }
        public override string name => "";
        public override ProductType productType => ProductType.Misc;
        public override CommodityQuality quality => CommodityQuality.Bronze;
        /// <summary>
        /// FindUnlockCommodities wants a rank above the old level, so with levels from 0 up it does
        /// not list these products.
        /// </summary>
        public override int minRank => 0;
        public override string icon => "";
        public override string description => "";

        public void Load(ParseCsv csv) => Columns.ReadRecord(this, csv);
    }
}
