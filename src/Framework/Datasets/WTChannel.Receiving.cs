/*
 * Turns changes of the mirrored record into the channel's events, and reads its state from the
 * "config" section. Chunks lie in "p" sections: messageData gathers them while a batch comes in,
 * and Finish delivers them in number order. Handshake texts lie in "s" sections and are delivered
 * as soon as their section is reported. Both end in Deliver, which in binary mode also decodes the
 * text into incomingStream.
 */
namespace Vq8;

public sealed partial class WTChannel
{
    /// <summary>
    /// The marks travel as the text of ordinary chunks. Base64 lengths are multiples of four, so
    /// binary data cannot be mistaken for these 7 and 5 letters.
    /// </summary>
    private const string BEGIN_MARK = "trbegin";
    private const string END_MARK = "trend";

    private readonly SortedDictionary<int, string> messageData = [];

    private DataSection? Handshake => GetLong("session") is not 0 and long session ? dset.GetSection($"s_{session}") : null;

    /// <summary>
    /// Also true while no session exists, since both texts are null then.
    /// </summary>
    public bool IsHandshaking() => string.IsNullOrEmpty(TextOf(Handshake, "uid1")) || string.IsNullOrEmpty(TextOf(Handshake, "uid2"));

    public bool ShouldAcceptSession() => TextOf(Handshake, "uid1") is { } proposer && proposer != myUid && TextOf(Handshake, "uid2") == "";

    public bool IsInTransmission() => GetLong("open") != 0;

    public bool IsReceiving() => IsInTransmission() && GetTo() == myUid;

    public bool IsLastTransmissionFromUs() => GetFrom() == myUid;

    public string? GetFrom() => GetStr("from");

    public string? GetTo() => GetStr("to");

    public string? GetStr(string key) => TextOf(dset.GetSection("config"), key);

    public long GetLong(string key) => dset.GetSection("config") is { } config && config.Get(key, out long value) ? value : 0;

    /// <summary>The chunks in their order, without the marks; null when there is none.</summary>
    public string[]? GetData()
    {
        // Read afresh from the sections, because messageData is emptied at each delivery.
        var orderedData = new SortedDictionary<int, string>();
        dset.EnumSections("p", section => FileChunk(section, orderedData));
        string[] chunks = [.. orderedData.Values.Where(text => text is not (BEGIN_MARK or END_MARK))];
        return chunks.Length > 0 ? chunks : null;
    }

    public void ReplayData() => dset.Replay(OnSectionChange);

    private void OnSectionChange(SectionChange change, DataSection section)
    {
        if (change == SectionChange.Finish)
        {
            DeliverChunks();
        }
        else if (change == SectionChange.Modified && section.type == "p")
        {
            FileChunk(section, messageData);
        }
        else if (change == SectionChange.Modified && section.type == "s")
        {
            DeliverSessionData(section, "uid1", "data1");
            DeliverSessionData(section, "uid2", "data2");
        }
    }

    private void DeliverSessionData(DataSection section, string uidKey, string dataKey)
    {
        if (TextOf(section, uidKey) is { Length: > 0 } uid)
            Deliver(uid == myUid, TextOf(section, dataKey) ?? "", onSessionData.Invoke);
    }

    private void DeliverChunks()
    {
        bool ours = IsLastTransmissionFromUs();
        // Copied and cleared before any listener runs, so a listener may call ReplayData, which
        // refills messageData, without disturbing this loop.
        string[] chunks = [.. messageData.Values];
        messageData.Clear();
        foreach (string text in chunks)
        {
            if (text == BEGIN_MARK)
                onTransmissionStarted(ours);
            else if (text == END_MARK)
                onTransmissionEnded(ours);
            else
                Deliver(ours, text, onTransmissionData.Invoke);
        }
    }

    private void Deliver(bool ours, string data, Action<bool, string> listeners)
    {
        // One stream serves every delivery, so listeners must read or copy the bytes during the
        // call. In text mode it is null and the data is not decoded at all.
        incomingStream?.SetLength(0);
        incomingStream?.Write(Convert.FromBase64String(data));
        incomingStream?.Position = 0;
        listeners(ours, data);
        incomingStream?.Position = 0;
    }

    private static void FileChunk(DataSection section, SortedDictionary<int, string> chunks)
    {
        // The id gives the place: "p_10" comes after "p_9" because numbers are compared, not
        // texts. Sections without a numeric id are passed over.
        if (int.TryParse(section.id, CultureInfo.InvariantCulture, out int number) && TextOf(section, "data") is { } text)
            chunks[number] = text;
    }

    private static string? TextOf(DataSection? section, string key) =>
        section != null && section.Get(key, out string? text, "") ? text : null;
}
