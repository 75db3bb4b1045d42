namespace Server;

/// <summary>The server's log file. When it is full it replaces the one before, so the two never outgrow a fixed size.</summary>
public sealed class ServerLog(ServerSettings settings)
{
    public const string FileName = "server.log";

    private const long LargestFile = 1 << 20;

    private readonly string path = Path.Combine(settings.Folder, FileName);

    public void Note(string text)
    {
        try
        {
            Directory.CreateDirectory(settings.Folder);
            if (new FileInfo(path) is { Exists: true, Length: >= LargestFile })
                File.Move(path, path + ".1", overwrite: true);
            // Much of it comes from clients, who must not be able to write lines of their own or steer a terminal.
            File.AppendAllText(path, $"{settings.Clock():u} {string.Concat(text.Select(c => IsPrintable(c) ? c : ' '))}\n");
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            // Not reported: the report of a client would come back here.
        }
    }

    public void Fault(string text)
    {
        Note(text);
        settings.Alarm?.Invoke(text);
    }

    private static bool IsPrintable(char c) =>
        char.GetUnicodeCategory(c)
            is not (
                UnicodeCategory.Control
                or UnicodeCategory.Format
                or UnicodeCategory.Surrogate
                or UnicodeCategory.LineSeparator
                or UnicodeCategory.ParagraphSeparator
            );
}
