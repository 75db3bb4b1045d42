namespace Server;

/// <summary>A player, a clan, the tuning: named sections that clients mirror, and a part that only the server sees.</summary>
public sealed class Record(RecordKey key, long created)
{
    private readonly OrderedDictionary<string, Section> sections = [];
    private readonly Dictionary<string, Section> unwritten = [];

    public RecordKey Key { get; } = key;

    public long Created { get; } = created;

    public IEnumerable<Section> Sections => sections.Values;

    /// <summary>Rises with every change that clients must hear of.</summary>
    internal long Revision { get; set; }

    /// <summary>Differs from what is stored.</summary>
    internal bool IsChanged { get; set; }

    internal Dictionary<string, long> Tombstones { get; private init; } = [];

    internal Dictionary<string, string> Notes { get; init; } = [];

    /// <summary>The section of this name. One that the record lacks reads as empty, and is made when a value is put into it.</summary>
    public Section this[string name] => Find(name) ?? unwritten.GetValueOrDefault(name) ?? (unwritten[name] = new Section(this, name));

    public Section? Find(string name) => sections.GetValueOrDefault(name);

    /// <summary>Those of one kind, whose names begin alike.</summary>
    internal IEnumerable<Section> SectionsNamed(string prefix) =>
        Sections.Where(section => section.Name.StartsWith(prefix, StringComparison.Ordinal));

    /// <summary>Only for the kinds of section that are never deleted: their numbers run from 1 without a gap.</summary>
    internal Section Append(string prefix) => this[prefix + (SectionsNamed(prefix).Count() + 1)];

    public void Delete(string name)
    {
        if (sections.Remove(name))
            Tombstones[name] = MarkChanged();
    }

    /// <summary>A text of the part that is never sent; empty when there is none.</summary>
    public string GetNote(string name) => Notes.GetValueOrDefault(name, "");

    public void SetNote(string name, string text)
    {
        IsChanged |= GetNote(name) != text;
        if (text == "")
            Notes.Remove(name);
        else
            Notes[name] = text;
    }

    internal void Attach(Section section) => sections[section.Name] = section;

    /// <summary>Gives the revision of a value that is being written.</summary>
    internal long MarkChanged(Section section)
    {
        if (unwritten.Remove(section.Name))
        {
            section.Revision = MarkChanged();
            Attach(section);
        }
        return MarkChanged();
    }

    internal Record Copy()
    {
        var copy = new Record(Key, Created)
        {
            Revision = Revision,
            IsChanged = IsChanged,
            Tombstones = new(Tombstones),
            Notes = new(Notes),
        };
        foreach (Section section in Sections)
            copy.Attach(section.CopyFor(copy));
        return copy;
    }

    private long MarkChanged()
    {
        IsChanged = true;
        return ++Revision;
    }
}
