/*
 * Stores how a session's requests ended, so that a repeated one can be found by session and
 * number. Rows carry the uid of the session's key, which comes from a digest of its secret. Keep
 * trims the session's older receipts before adding one; the Forget methods delete by session or by
 * age.
 */
namespace Server;

/// <summary>The latest receipts of every session.</summary>
internal sealed class Receipts(Vault vault)
{
    /// <summary>
    /// Looks by number alone; the stored hash is handed back for the caller to compare.
    /// </summary>
    public Receipt? Find(Session session, int index) =>
        vault
            .Main.Rows(
                "SELECT hash, error, result, player FROM receipts WHERE session = ?1 AND number = ?2",
                row => new Receipt(
                    index,
                    row.GetString(0),
                    row[1] as string,
                    JsonNode.Parse(row.GetString(2))!.AsObject(),
                    row[3] as string
                ),
                session.Key.Uid,
                index
            )
            .FirstOrDefault();

    public void Keep(Session session, Receipt receipt, long now)
    {
        string result = Wire.Text(receipt.Result);
        // A result that is too long leaves no receipt, so Find gives null for it.
        if (result.Length > Limits.ReceiptLength)
            return;
        // With a limit of 3 and numbers 1 to 5, the subquery finds 2, and 1 and 2 go. With 3 rows
        // or fewer it finds nothing, and nothing is deleted.
        vault.Write(
            """
            DELETE FROM receipts WHERE session = ?1
            AND number <= (SELECT number FROM receipts WHERE session = ?1 ORDER BY number DESC LIMIT 1 OFFSET ?2)
            """,
            session.Key.Uid,
            Limits.ReceiptsPerSession
        );
        vault.Write(
            "INSERT INTO receipts VALUES (?1, ?2, ?3, ?4, ?5, ?6, ?7)",
            session.Key.Uid,
            receipt.Index,
            receipt.Hash,
            now,
            receipt.Error ?? (object)DBNull.Value,
            result,
            receipt.NewPlayer ?? (object)DBNull.Value
        );
    }

    public void Forget(RecordKey session) => vault.Write("DELETE FROM receipts WHERE session = ?1", session.Uid);

    public void ForgetOlder(long time)
    {
        // Looks first, so that no write happens when nothing is old enough.
        if (vault.Main.Number("SELECT 1 FROM receipts WHERE time < ?1 LIMIT 1", time) is not null)
            vault.Write("DELETE FROM receipts WHERE time < ?1", time);
    }
}
