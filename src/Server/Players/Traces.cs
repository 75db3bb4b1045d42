namespace Server;

/// <summary>
/// Records that cost a client nothing and only name accounts: his sessions, the identities he has proved, the devices he has played on. An account
/// stands in the latest few of each kind, and one that names nobody any more is deleted, so they cannot fill the store.
/// </summary>
internal static class Traces
{
    private const int KeptPerAccount = 10;

    /// <summary>The account has just been written into the trace.</summary>
    /// <param name="erase">Takes the account with this id out of a trace.</param>
    public static void Leave(Transaction records, Record trace, Record account, Action<Record, string> erase)
    {
        string model = trace.Key.Model;
        string[] known = [.. account.NotedWords(model).Except([trace.Key.Uid]), trace.Key.Uid];
        account.NoteWords(model, known.TakeLast(KeptPerAccount));
        foreach (RecordKey key in known.SkipLast(KeptPerAccount).Select(uid => new RecordKey(model, uid)))
        {
            if (records.Find(key) is not { } old)
                continue;
            erase(old, account.Key.Uid);
            if (old.Notes.Count == 0)
                records.Delete(key);
        }
    }
}
