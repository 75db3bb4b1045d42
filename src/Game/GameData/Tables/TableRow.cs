namespace Heist;

/// <summary>A row whose members say by their attributes which columns they take.</summary>
public abstract class TableRow : Constants.ConstantsDef
{
    public virtual void Load(ParseCsv csv) => Columns.ReadRecord(this, csv);
}
