using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>What can still be read of a store that may be damaged.</summary>
internal sealed class Salvage
{
    /// <summary>After so many numbers that lead nowhere, the rest of a table is given up.</summary>
    private const int WidestGap = 10_000;

    private readonly List<object[]> records = [];
    private readonly List<object[]> names = [];
    private readonly List<object[]> counters = [];
    private readonly List<object[]> scores = [];
    private readonly List<object[]> receipts = [];

    public Salvage(string path)
    {
        try
        {
            using var damaged = new Database(path, durable: false);
            ReadNumbered(damaged, "SELECT *, rowid FROM records WHERE rowid >= ?1 ORDER BY rowid", records);
            ReadNumbered(damaged, "SELECT *, rowid FROM names WHERE rowid >= ?1 ORDER BY rowid", names);
            ReadFromBothEnds(damaged, "SELECT * FROM counters ORDER BY name", "SELECT * FROM counters ORDER BY name DESC", counters);
            ReadFromBothEnds(
                damaged,
                "SELECT * FROM scores ORDER BY board, id",
                "SELECT * FROM scores ORDER BY board DESC, id DESC",
                scores
            );
            ReadFromBothEnds(
                damaged,
                "SELECT * FROM receipts ORDER BY session, number",
                "SELECT * FROM receipts ORDER BY session DESC, number DESC",
                receipts
            );
        }
        catch (SqliteException)
        {
            // It does not even open, and nothing has been read.
        }
        records.RemoveAll(row => !IsWhole(row));
    }

    /// <summary>How many commits the store has seen; null when that can no longer be read.</summary>
    public long? Commits => counters.Find(static row => row[0] is Schema.Commits)?[1] as long?;

    /// <summary>Gives a new store all that it does not have yet, and the number of records among it.</summary>
    public int Fill(Database store)
    {
        long before = store.Number("SELECT count(*) FROM records")!.Value;
        Write(store, "INSERT OR IGNORE INTO records VALUES (?1, ?2, ?3, ?4, ?5)", records);
        Write(store, "INSERT OR IGNORE INTO names VALUES (?1, ?2, ?3, ?4, ?5)", names);
        Write(store, "INSERT OR IGNORE INTO counters VALUES (?1, ?2)", counters);
        Write(store, "INSERT OR IGNORE INTO scores VALUES (?1, ?2, ?3)", scores);
        Write(store, "INSERT OR IGNORE INTO receipts VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7)", receipts);
        long after = store.Number("SELECT count(*) FROM records")!.Value;
        return (int)(after - before);
    }

    /// <summary>Puts whole records in place of the garbled ones of a store that is sound otherwise, and gives their number.</summary>
    public int Mend(Database store)
    {
        List<object[]> garbled = [];
        Read(store, "SELECT * FROM records", garbled);
        HashSet<(object, object)> wanted = [.. garbled.Where(row => !IsWhole(row)).Select(row => (row[0], row[1]))];
        List<object[]> found = records.FindAll(row => wanted.Contains((row[0], row[1])));
        Write(store, "INSERT OR REPLACE INTO records VALUES (?1, ?2, ?3, ?4, ?5)", found);
        return found.Count;
    }

    private static bool IsWhole(object[] record) =>
        record is [string, string, long, byte[] body, long checksum, ..] && RecordFormat.Checksum(body) == checksum;

    /// <summary>Each row can be reached by its number, whatever is lost before it.</summary>
    private static void ReadNumbered(Database damaged, string sql, List<object[]> rows)
    {
        long next = 0;
        for (int gap = 0; gap < WidestGap; gap++, next++)
        {
            int before = rows.Count;
            if (Read(damaged, sql, rows, next))
                return;
            if (rows.Count > before)
                (next, gap) = (Math.Max(next, (long)rows[^1][^1]), 0);
        }
    }

    private static void ReadFromBothEnds(Database damaged, string forwards, string backwards, List<object[]> rows)
    {
        if (!Read(damaged, forwards, rows))
            Read(damaged, backwards, rows);
    }

    /// <summary>False when it ended at a damaged place.</summary>
    private static bool Read(Database file, string sql, List<object[]> rows, params object[] values)
    {
        try
        {
            file.Rows(sql, Keep, values);
            return true;
        }
        catch (SqliteException)
        {
            return false;
        }

        bool Keep(SqliteDataReader row)
        {
            object[] cells = new object[row.FieldCount];
            row.GetValues(cells);
            rows.Add(cells);
            return true;
        }
    }

    private static void Write(Database store, string sql, List<object[]> rows)
    {
        foreach (object[] row in rows)
            store.Run(sql, row);
    }
}
