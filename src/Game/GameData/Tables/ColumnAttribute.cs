namespace Heist;

/// <summary>What an empty cell does to its member.</summary>
internal enum Empty
{
    Keeps,
    Zero,
    One,
    Blank,
    Error,
}

/// <summary>How a cell is read into a switch.</summary>
internal enum Switch
{
    WordOrNumber,
    Number,
    ExactlyOne,
}

/// <summary>
/// Binds a field or property to a column of a table, or to a key of a settings table.
/// A method that takes the reader may carry it too: it must read exactly one cell.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method)]
internal sealed class ColumnAttribute(string name, Empty empty = Empty.Keeps) : Attribute
{
    public string Name => name;
    public Empty Empty => empty;
    public Switch Switch { get; init; }
}
