/*
 * Describes an avatar as a commodity filled from one table record. Load passes the object to
 * Columns.ReadRecord, which works from the Column attributes on the members. The other properties
 * are fixed or derived: the icon comes from iconName, the description repeats the name and the
 * minimum rank is 0.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>A body that a thief can appear in.</summary>
    [OtherColumns(OtherColumnsAttribute.Bare, "disabled")]
    public sealed class ThiefAvatar : Commodity, ConstantsDef
    {
        [Column("pid")]
        public override string productID { get; } = null!;

        [Column("available")]
        public override bool available { get; }

        [Column("display name")]
        public override string name { get; } = null!;
        public override ProductType productType => ProductType.Avatar;

        [Column("quality", Empty.Error)]
        public override CommodityQuality quality { get; }
        public override int minRank => 0;
        public override string icon => iconName;
        public override string description => name;

        [Column("prefab")]
        public string prefab { get; } = null!;

        [Column("icon_name")]
        public string iconName { get; } = null!;

        public void Load(ParseCsv csv) => Columns.ReadRecord(this, csv);
    }
}
