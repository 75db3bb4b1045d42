namespace Heist;

/// <summary>What bags, rifles and their mods have in common. They are read in place, so inventories keep them across a reload.</summary>
public abstract class Gear : Constants.Commodity, Constants.ConstantsDef
{
    [Column("pid")]
    public override string productID { get; } = null!;

    [Column("available")]
    public override bool available { get; }

    [Column("icon")]
    public override string icon { get; } = null!;
    public override string name => Texts.Get("rifles_bags_mods_name_text", productID);
    public override string description => Texts.Get("rifles_bags_mods_description_text", productID);

    public virtual void Load(ParseCsv csv) => Columns.ReadRecord(this, csv);
}
