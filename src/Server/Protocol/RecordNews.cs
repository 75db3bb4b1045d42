using Vq8;

namespace Server;

/// <summary>
/// The one rule of the dataset protocol: every reply and push carries all of its record that is newer than what the connection has
/// seen, and the whole record when it has seen nothing.
/// </summary>
internal sealed class RecordNews
{
    private static readonly string[] LeadingSections = ["profile", "clan"];

    /// <summary>Values that the client wrote, and that go back to it even when they are not new: refused ones, above all.</summary>
    public HashSet<(string Section, string Key)> Returned { get; } = [];

    /// <summary>Values that the client wrote and need not hear of again, unless the command changed them.</summary>
    public Dictionary<(string Section, string Key), string> Known { get; } = [];

    /// <summary>Writes the members of a payload, and counts the record as seen.</summary>
    public void Write(Json json, Record record, Peer peer)
    {
        json.Name("uid").Value(record.Key.Uid);
        if (!peer.Seen.TryGetValue(record.Key, out long seen))
        {
            seen = -1;
            json.Name("fullSync")
                .Value(1)
                .Name("created")
                .Value(record.Created)
                .Name("reset")
                .Value(0)
                .Name("resetCount")
                .Value(0)
                .Name("dev")
                .Value(0);
        }
        peer.Seen[record.Key] = record.Revision;

        Section[] leading = [.. LeadingSections.Select(record.Find).OfType<Section>()];
        Array.ForEach(leading, WriteAnew);
        // Who goes makes room for who comes.
        foreach ((string name, long revision) in record.Tombstones)
        {
            if (seen >= 0 && revision > seen && record.Find(name) is null)
                WriteDeletion(json, name);
        }
        foreach (Section section in record.Sections.Except(leading))
            WriteAnew(section);

        void WriteAnew(Section section)
        {
            // A section that was deleted and made again must not keep its old keys in the mirror.
            if (seen >= 0 && record.Tombstones.GetValueOrDefault(section.Name) > seen)
                WriteDeletion(json, section.Name);
            WriteSection(json, section, seen);
        }
    }

    private void WriteSection(Json json, Section section, long seen)
    {
        if (section.LastChange <= seen && !Returned.Any(place => place.Section == section.Name))
            return;
        var news = section.Fields.Where(field => IsNews((section.Name, field.Key), field.Value, seen)).ToList();
        if (news.Count == 0 && section.Revision <= seen)
            return;
        json.Key(section.Name).BeginObject();
        foreach ((string key, Section.Field field) in news)
            json.Key(key).Verbatim(field.Json);
        json.EndObject();
    }

    private bool IsNews((string, string) place, Section.Field field, long seen) =>
        seen < 0 || Returned.Contains(place) || (field.Revision > seen && Known.GetValueOrDefault(place) != field.Json);

    private static void WriteDeletion(Json json, string name) => json.Key(name).BeginObject().Name("$delete").Value(1).EndObject();
}
