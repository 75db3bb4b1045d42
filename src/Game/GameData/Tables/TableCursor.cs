namespace Heist;

/// <summary>The cell that is being read, so that a data error can say where it stands.</summary>
internal static class TableCursor
{
    public static string? Table { get; private set; }
    public static int Record { get; private set; }
    public static string? Column { get; set; }

    public static void Enter(string? table)
    {
        Table = table;
        Record = 0;
        Column = null;
    }

    public static void NextRecord() => (Record, Column) = (Record + 1, null);

    /// <summary>Goes back to a record of a table that has been read, for errors that show only afterwards.</summary>
    public static void Revisit(string table, int record, string column)
    {
        Table = table;
        Record = record;
        Column = column;
    }

    /// <summary>Reports bad data. The cell keeps its default or the row is dropped; the load always goes on.</summary>
    public static void DataError(string problem) =>
        Debug.LogErrorf("Data error in '{0}', record {1}, column '{2}': {3}", Table, Record, Column, problem);

    public static bool IsBadData(Exception e) => e is FormatException or OverflowException or InvalidDataException;
}
