namespace Server;

/// <summary>Names of one kind, each with one owner; capitals do not tell two apart. Changes belong to the transaction that gave the register.</summary>
public sealed class Register
{
    private const string Matching = "FROM names WHERE kind = ?1 AND (instr(name, ?2) OR instr(alias, ?2)) AND ?3 IN ('', shelf)";

    private readonly Vault vault;
    private readonly string kind;

    internal Register(Vault vault, string kind) => (this.vault, this.kind) = (vault, kind);

    public string? OwnerOf(string name) => vault.Main.Text("SELECT owner FROM names WHERE kind = ?1 AND name = ?2", kind, Fold(name));

    /// <summary>Gives the owner this name in place of the one he had. False when it is another's.</summary>
    /// <param name="alias">A second text by which a search finds the owner; it need not be unique.</param>
    /// <param name="shelf">What a search can be narrowed to.</param>
    public bool Claim(string name, string owner, string alias = "", string shelf = "")
    {
        if ((OwnerOf(name) ?? owner) != owner)
            return false;
        vault.Write(
            "INSERT INTO names VALUES (?1, ?2, ?3, ?4, ?5) ON CONFLICT (kind, owner) DO UPDATE SET name = ?2, alias = ?4, shelf = ?5",
            kind,
            Fold(name),
            owner,
            Fold(alias),
            shelf
        );
        return true;
    }

    public void Release(string owner) => vault.Write("DELETE FROM names WHERE kind = ?1 AND owner = ?2", kind, owner);

    /// <summary>The owners whose name or alias holds the text, in the order in which they first claimed one.</summary>
    /// <param name="shelf">Empty for all.</param>
    public List<string> Search(string text, string shelf, int offset, int count, bool newestFirst = false) =>
        vault.Main.Rows(
            newestFirst
                ? "SELECT owner " + Matching + " ORDER BY rowid DESC LIMIT ?4 OFFSET ?5"
                : "SELECT owner " + Matching + " ORDER BY rowid LIMIT ?4 OFFSET ?5",
            row => row.GetString(0),
            kind,
            Fold(text),
            shelf,
            Math.Max(0, count),
            offset
        );

    public int Count(string text = "", string shelf = "") =>
        (int)vault.Main.Number("SELECT count(*) " + Matching, kind, Fold(text), shelf)!;

    private static string Fold(string name) => name.Trim().ToUpperInvariant();
}
