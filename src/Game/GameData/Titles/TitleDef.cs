/*
 * Describes one row of the titles table that is also a commodity. Columns.ReadRecord fills the
 * members that carry a Column attribute, the others are fixed or derived, and LoadKnownTitles then
 * indexes the rows by productID.
 */
namespace Heist;

public static partial class Constants
{
    public enum TitleVariety
    {
        GenericChallenge,
        ThiefChallenge,
        SniperChallenge,
        MetaChallenge,
        Community,
    }

    /// <summary>A title that the catalogue knows.</summary>
    [OtherColumns(OtherColumnsAttribute.Quoted, "disabled", "minbotlevel")]
    public sealed class TitleDef : Commodity, ConstantsDef
    {
        [Column("pid")]
        public override string productID { get; } = "";
        public override bool available => true;
        public override string name => style;
        public override ProductType productType => ProductType.Title;

        [Column("quality")]
        public override CommodityQuality quality { get; }
        public override int minRank => -1;
        public override string icon => "";
        public override string description => Texts.Get("titles_descriptions_text", productID);

        [Column("variety")]
        public TitleVariety variety { get; }
        /// <summary>
        /// Looked up by id on each read, not stored, so a row may be loaded before the texts are.
        /// </summary>
        public string style => Texts.Get("titles_stylings_text", productID);

        /// <summary>
        /// Commodity already takes the place of the base class, so this repeats what TableRow would
        /// have supplied.
        /// </summary>
        public void Load(ParseCsv csv) => Columns.ReadRecord(this, csv);
    }
}
