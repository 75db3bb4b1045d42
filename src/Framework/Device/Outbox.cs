namespace Vq8;

/// <summary>Mails are not sent but kept as drafts, which any mail program opens.</summary>
public static class Outbox
{
    // So many characters, of four bytes at most, fit into the 75 of one encoded word.
    private const int WORD_LENGTH = 11;

    public static string Folder => Path.Combine(Folders.Persistent, "outbox");

    /// <summary>Answers the file's path. No text can add a header: what is not plain is escaped or encoded.</summary>
    public static string Write(string to, string subject, string body)
    {
        string[] lines =
        [
            $"To: {EscapeRecipient(to)}",
            $"Subject: {EncodeHeader(subject)}",
            $"Date: {Clock.UtcNow:ddd, dd MMM yyyy HH:mm:ss} +0000",
            "X-Unsent: 1",
            "MIME-Version: 1.0",
            "Content-Type: text/plain; charset=utf-8",
            "Content-Transfer-Encoding: 8bit",
            "",
            body.ReplaceLineEndings("\r\n"),
            "",
        ];
        string path = Enumerable
            .Range(1, int.MaxValue)
            .Select(number => Path.Combine(Folder, $"{Clock.LocalNow:yyyy-MM-dd}-{number}.eml"))
            .First(candidate => !File.Exists(candidate));
        AtomicFile.Write(path, Encoding.UTF8.GetBytes(string.Join("\r\n", lines)), ownerOnly: true);
        return path;
    }

    // So that a recipient can add neither a header nor a second recipient.
    private static string EscapeRecipient(string to) => Uri.EscapeDataString(to).Replace("%40", "@");

    private static string EncodeHeader(string text) =>
        text.All(c => c is >= ' ' and <= '~') ? text : string.Join("\r\n ", text.EnumerateRunes().Chunk(WORD_LENGTH).Select(EncodeWord));

    private static string EncodeWord(Rune[] letters) =>
        $"=?utf-8?B?{Convert.ToBase64String(Encoding.UTF8.GetBytes(string.Concat(letters)))}?=";
}
