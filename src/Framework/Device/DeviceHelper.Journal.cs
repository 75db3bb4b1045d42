namespace Vq8;

// The journal: a few lines that outlive a run which ends badly.
public static partial class DeviceHelper
{
    private const int JOURNAL_CAPACITY = 256;

    /// <summary>The last journal closed in this run.</summary>
    private static byte[]? journal;

    public delegate void JournalCallback(TextReader reader);

    private static string journalPath => Folders.Cache + "/txjrnl.bin";

    public static StreamWriter OpenJournal() => new(new MemoryStream(JOURNAL_CAPACITY), new UTF8Encoding(false)) { AutoFlush = true };

    /// <summary>Stores what the writer holds and leaves it open. Without a writer, the last journal is stored again.</summary>
    public static void CloseJournal(ref StreamWriter? writer)
    {
        try
        {
            writer?.Flush();
            journal = ((MemoryStream?)writer?.BaseStream)?.ToArray() ?? journal ?? [];
            AtomicFile.Write(journalPath, journal);
        }
        catch (Exception e)
        {
            Debug.LogException(e);
        }
    }

    /// <summary>Hands over this run's journal, or else that of an earlier run, which is gone once it has been read.</summary>
    public static void CheckJournal(JournalCallback callback)
    {
        if (journal == null && !File.Exists(journalPath))
            return;
        bool fromEarlierRun = journal == null;
        using var reader = new StreamReader(new MemoryStream(journal ?? File.ReadAllBytes(journalPath)));
        callback(reader);
        if (fromEarlierRun)
            File.Delete(journalPath);
    }
}
