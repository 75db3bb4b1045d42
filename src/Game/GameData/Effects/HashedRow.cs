namespace Heist;

/// <summary>A row that peers know by the hash of its name.</summary>
public abstract class HashedRow : TableRow
{
    [Column("name")]
    public string name = null!;
    public int hash;

    public override void Load(ParseCsv csv)
    {
        base.Load(csv);
        TableCursor.Column = "name";
        hash = NameHash.Of(name ?? throw new InvalidDataException("the name is empty"));
    }
}
