namespace Server;

/// <summary>The tables of the store.</summary>
internal static class Schema
{
    /// <summary>The counter of what has been committed, which tells the newer of two files.</summary>
    public const string Commits = "commits";

    private const int Version = 1;
    private const string Identity = "identity";

    private const string Tables = """
        CREATE TABLE records (model TEXT, uid TEXT, created INTEGER, body BLOB, checksum INTEGER, UNIQUE (model, uid));
        CREATE TABLE counters (name TEXT PRIMARY KEY, value INTEGER) WITHOUT ROWID;
        CREATE TABLE scores (board TEXT, id TEXT, score INTEGER, PRIMARY KEY (board, id)) WITHOUT ROWID;
        CREATE INDEX scores_in_order ON scores (board, score DESC, id);
        CREATE TABLE names (kind TEXT, name TEXT, owner TEXT, alias TEXT, shelf TEXT, UNIQUE (kind, name), UNIQUE (kind, owner));
        CREATE TABLE receipts (
            session TEXT, number INTEGER, hash TEXT, time INTEGER, error TEXT, result TEXT, player TEXT, PRIMARY KEY (session, number)
        ) WITHOUT ROWID;
        PRAGMA user_version = 1;
        """;

    /// <summary>False for a file that is new, or has been emptied.</summary>
    /// <exception cref="NewerStoreException">The file is from a later server.</exception>
    public static bool IsIn(Database file) =>
        file.Number("PRAGMA user_version") switch
        {
            0 => false,
            Version => true,
            _ => throw new NewerStoreException(),
        };

    /// <summary>The file counts as sound from the end of the caller's transaction.</summary>
    public static void Create(Database file) => file.RunScript(Tables);

    /// <summary>A number that a store shares with its backup alone; null in one that is older than that.</summary>
    public static long? IdentityOf(Database file) => file.Number("SELECT value FROM counters WHERE name = ?1", Identity);

    /// <summary>Only a file that has none takes the number.</summary>
    public static void Identify(Database file, long number) => file.Run("INSERT OR IGNORE INTO counters VALUES (?1, ?2)", Identity, number);

    /// <summary>Adds what is derived from the records, and may be missing in any file.</summary>
    public static void Complete(Database file) =>
        file.RunScript(
            "CREATE TABLE IF NOT EXISTS summaries (model TEXT, uid TEXT, body BLOB, checksum INTEGER, PRIMARY KEY (model, uid)) WITHOUT ROWID"
        );
}
