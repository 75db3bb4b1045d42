/*
 * Describes a profile tag as a commodity, with its id, availability, quality, icon and tag filled
 * from a table record by Load, and the rest fixed.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A tag on the player's profile that can be bought.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
    public sealed partial class TagProduct : Commodity, ConstantsDef
    {
        /// <summary>
        /// Gold holds until a record sets another quality.
        /// </summary>
        [Column("quality")]
        public CommodityQuality dataQuality = CommodityQuality.Gold;

        [Column("pid")]
        public override string productID { get; } = null!;

        [Column("available")]
        public override bool available { get; }
        public override string name => "";
        /// <summary>
        /// The same kind as MiscProduct, so code that must tell the two apart has to test the class
        /// and not productType.
        /// </summary>
        public override ProductType productType => ProductType.Misc;
        public override CommodityQuality quality => dataQuality;
        public override int minRank => 0;

        [Column("icon_name")]
        public override string icon { get; } = null!;
        public override string description => "something";

        [Column("tag")]
        public string buyablePlayerTag { get; } = null!;

        public void Load(ParseCsv csv) => Columns.ReadRecord(this, csv);
    }
}
