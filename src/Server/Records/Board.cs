/*
 * Reads and changes one named board in the scores table. It holds no scores itself: each call
 * queries the vault, and changes go through vault.Write. Place and Slice must keep to the same
 * order, or a slice around a player's place could miss him.
 */
namespace Server;

/// <summary>Scores in order: the highest first, and of equal ones the lower id. Changes belong to the transaction that gave the board.</summary>
public sealed class Board
{
    private readonly Vault vault;
    private readonly string name;

    internal Board(Vault vault, string name) => (this.vault, this.name) = (vault, name);

    public int Count => (int)vault.Main.Number("SELECT count(*) FROM scores WHERE board = ?1", name)!;

    /// <summary>
    /// Null means no row, which is not the same as a score of 0.
    /// </summary>
    public long? Score(string id) => vault.Main.Number("SELECT score FROM scores WHERE board = ?1 AND id = ?2", name, id);

    /// <summary>From 0; null for one who is not on the board.</summary>
    public int? Place(string id) =>
        Score(id) is { } score
            ? (int)
                vault.Main.Number(
                    """
                    SELECT (SELECT count(*) FROM scores WHERE board = ?1 AND score > ?2)
                         + (SELECT count(*) FROM scores WHERE board = ?1 AND score = ?2 AND id < ?3)
                    """,
                    name,
                    score,
                    id
                )!
            : null;

    /// <summary>
    /// Equal scores are not counted: with 9, 7 and 7, both sevens have 1 above them, while their
    /// places are 1 and 2.
    /// </summary>
    public int CountAbove(long score) =>
        (int)vault.Main.Number("SELECT count(*) FROM scores WHERE board = ?1 AND score > ?2", name, score)!;

    /// <summary>
    /// SQLite takes a negative limit as no limit, hence the floor of 0.
    /// </summary>
    public List<(string Id, long Score)> Slice(int offset, int count) =>
        vault.Main.Rows(
            "SELECT id, score FROM scores WHERE board = ?1 ORDER BY score DESC, id LIMIT ?2 OFFSET ?3",
            row => (row.GetString(0), row.GetInt64(1)),
            name,
            Math.Max(0, count),
            offset
        );

    public void Set(string id, long score)
    {
        // A missing id differs from any number, so even a score of 0 gets its row.
        if (Score(id) != score)
            vault.Write("INSERT INTO scores VALUES (?1, ?2, ?3) ON CONFLICT DO UPDATE SET score = ?3", name, id, score);
    }

    /// <summary>
    /// A missing id starts from 0. A sum beyond 64 bits throws instead of wrapping round to a
    /// negative score.
    /// </summary>
    public void Add(string id, long amount) => Set(id, checked((Score(id) ?? 0) + amount));

    public void Remove(string id)
    {
        if (Score(id) is not null)
            vault.Write("DELETE FROM scores WHERE board = ?1 AND id = ?2", name, id);
    }
}
