/*
 * Maps column names to the members of a row type and fills rows from them. Of builds the map by
 * reflection once for each type and keeps it. ReadRecord fills a whole row and ReadSettings the
 * static members of a class, and both end in ReadCell, which reads or skips the cell and reports
 * bad data without stopping the record.
 */
using System.Reflection;

namespace Heist;

/// <summary>The columns of one row type. Takes exactly one cell a column, which keeps reader and tuning overlay in step.</summary>
internal sealed class Columns
{
    public const BindingFlags Declared =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly Dictionary<Type, Columns> Known = [];

    private readonly Dictionary<string, Column> byName = [];
    private readonly OtherColumnsAttribute? others;

    private Columns(Type rowType)
    {
        others = rowType.GetCustomAttribute<OtherColumnsAttribute>();
        // Goes from the row type up to its bases, because a type's members do not include the
        // private fields of its bases. TryAdd lets the most derived binding of a name win.
        for (Type? type = rowType; type != null && type.Assembly == rowType.Assembly; type = type.BaseType)
        {
            foreach (MemberInfo member in type.GetMembers(Declared))
            {
                // An override is bound by an attribute of its own, not by one it would inherit.
                if (member.GetCustomAttribute<ColumnAttribute>(inherit: false) is { } rule)
                    byName.TryAdd(rule.Name, new Column(member, rule));
            }
        }
    }

    public IEnumerable<Column> All => byName.Values;

    public static Columns Of(Type rowType)
    {
        if (!Known.TryGetValue(rowType, out Columns? columns))
            Known[rowType] = columns = new Columns(rowType);
        return columns;
    }

    public static void ReadRecord(object row, ParseCsv csv)
    {
        // Uses the runtime type, and takes the row as an object so that a boxed struct is filled
        // in place.
        Columns columns = Of(row.GetType());
        csv.ReadAll(name => columns.ReadCell(row, name, csv));
    }

    /// <summary>Reads a table of settings into the static members of a class: key and value, after some ignored cells.</summary>
    public static void ReadSettings(Type settings, string table, int ignoredCells) => Constants.ReadTable(table, csv =>
        {
            for (int i = 0; i < ignoredCells; i++)
                csv.Skip();
            // The null row makes reflection write to static members, so the settings must be
            // static.
            Of(settings).ReadCell(null, csv.ReadString(null) ?? "", csv);
        });

    public void ReadCell(object? row, string? name, ParseCsv csv)
    {
        name ??= "";
        // Set before reading, so that an error report can name the column.
        TableCursor.Column = name;
        if (!byName.TryGetValue(name, out Column? column))
        {
            Skip(name, csv);
            return;
        }

        try
        {
            column.Read(row, csv);
        }
        catch (Exception e) when (TableCursor.IsBadData(e))
        {
            // Caught for each cell, so one bad cell leaves its member unset and the rest of the
            // record is still read. Other exceptions pass through.
            TableCursor.DataError(e.Message);
        }
    }

    public bool Has(string name) => byName.ContainsKey(name);

    private void Skip(string name, ParseCsv csv)
    {
        // Without an error text, unknown columns are passed over silently; with one, the ignored
        // names still are.
        if (others is { Error: { } error } && !others.Ignored.Contains(name))
            Debug.LogErrorf(error, name);
        // Needed even for an unknown column, or the next member would get this cell.
        csv.Skip();
    }
}
