using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>One SQLite file. Statements are constants, prepared once; values reach them only as the parameters ?1, ?2 and so on.</summary>
internal sealed class Database : IDisposable
{
    private const int SecondsToWaitForLock = 2;

    private readonly Dictionary<string, SqliteCommand> prepared = [];
    private readonly SqliteConnection connection;

    /// <param name="durable">A commit returns only when it is on the disk.</param>
    public Database(string path, bool durable)
    {
        var address = new SqliteConnectionStringBuilder
        {
            DataSource = path,
            Pooling = false,
            DefaultTimeout = SecondsToWaitForLock,
        };
        connection = new SqliteConnection(address.ToString());
        try
        {
            connection.Open();
            RunScript(durable ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = OFF");
            // Folding the log into the file takes milliseconds, so it is done only every few hundred commits.
            RunScript("PRAGMA journal_mode = WAL; PRAGMA wal_autocheckpoint = 4000");
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    public bool IsInTransaction => SQLitePCL.raw.sqlite3_get_autocommit(connection.Handle) == 0;

    public bool IsReadOnly => SQLitePCL.raw.sqlite3_db_readonly(connection.Handle, "main") == 1;

    /// <summary>Whether the file's content is at fault, as opposed to the disk or the program.</summary>
    public static bool IsDamage(Exception e) =>
        e is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_CORRUPT or SQLitePCL.raw.SQLITE_NOTADB };

    /// <summary>
    /// Nothing can be saved for now: the disk is full or may no longer be written, or another program, such as one that copies files,
    /// holds the store.
    /// </summary>
    public static bool IsDiskShut(Exception e) =>
        e
            is SqliteException { SqliteErrorCode: SQLitePCL.raw.SQLITE_FULL or SQLitePCL.raw.SQLITE_READONLY or SQLitePCL.raw.SQLITE_BUSY }
                or SqliteException
                {
                    SqliteExtendedErrorCode: SQLitePCL.raw.SQLITE_IOERR_SHMSIZE
                        or SQLitePCL.raw.SQLITE_IOERR_WRITE
                        or SQLitePCL.raw.SQLITE_IOERR_FSYNC
                        or SQLitePCL.raw.SQLITE_IOERR_TRUNCATE
                };

    /// <summary>A column's bytes where the database holds them, without a copy; good until the next row is read.</summary>
    public static ReadOnlySpan<byte> Bytes(SqliteDataReader row, int column) => SQLitePCL.raw.sqlite3_column_blob(row.Handle, column);

    public void RunScript(string statements)
    {
        using SqliteCommand command = connection.CreateCommand();
        command.CommandText = statements;
        command.ExecuteNonQuery();
    }

    public void Run(string sql, params ReadOnlySpan<object> values) => Bind(sql, values).ExecuteNonQuery();

    public long? Number(string sql, params ReadOnlySpan<object> values) => Bind(sql, values).ExecuteScalar() as long?;

    public string? Text(string sql, params ReadOnlySpan<object> values) => Bind(sql, values).ExecuteScalar() as string;

    public List<T> Rows<T>(string sql, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        List<T> rows = [];
        using SqliteDataReader reader = Bind(sql, values).ExecuteReader();
        while (reader.Read())
            rows.Add(read(reader));
        return rows;
    }

    public void CopyTo(Database other) => connection.BackupDatabase(other.connection);

    public void Dispose()
    {
        foreach (SqliteCommand command in prepared.Values)
            command.Dispose();
        prepared.Clear();
        connection.Dispose();
    }

    private SqliteCommand Bind(string sql, ReadOnlySpan<object> values)
    {
        if (!prepared.TryGetValue(sql, out SqliteCommand? command))
        {
            prepared[sql] = command = connection.CreateCommand();
            command.CommandText = sql;
            for (int i = 1; i <= values.Length; i++)
                command.Parameters.Add(new SqliteParameter { ParameterName = $"?{i}" });
        }
        for (int i = 0; i < values.Length; i++)
            command.Parameters[i].Value = values[i];
        return command;
    }
}
