namespace Server;

/// <summary>A player, a clan, the tuning: named sections that clients mirror, and a part that only the server sees.</summary>
public sealed class Record(RecordKey key, long created)
{
    private readonly OrderedDictionary<string, Section> sections = [];

    public RecordKey Key { get; } = key;

    public long Created { get; } = created;

    public IEnumerable<Section> Sections => sections.Values;

    /// <summary>Rises with every change that clients must hear of.</summary>
    internal long Revision { get; set; }

    /// <summary>Differs from its file.</summary>
    internal bool IsChanged { get; set; }

    internal Dictionary<string, long> Tombstones { get; private init; } = [];

    internal Dictionary<string, string> Notes { get; init; } = [];

    internal List<Receipt> Receipts { get; init; } = [];

    /// <summary>The section of this name, which is made when there is none.</summary>
    public Section this[string name] => Find(name) ?? (sections[name] = new Section(this, name, MarkChanged(), []));

    public Section? Find(string name) => sections.GetValueOrDefault(name);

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
        Notes[name] = text;
    }

    internal long MarkChanged()
    {
        IsChanged = true;
        return ++Revision;
    }

    internal Receipt? FindReceipt(Session session, int index) =>
        Receipts.Find(receipt => receipt.Index == index && receipt.Session == session.Key.Uid);

    internal void Remember(Receipt receipt)
    {
        Receipts.RemoveAll(old => old.Time < receipt.Time - Limits.SessionLife);
        if (Receipts.Count(old => old.Session == receipt.Session) >= Limits.ReceiptsPerSession)
            Receipts.RemoveAt(Receipts.FindIndex(old => old.Session == receipt.Session));
        else if (Receipts.Count >= Limits.ReceiptsPerRecord)
            Receipts.RemoveAt(0);
        Receipts.Add(receipt);
    }

    internal Record Copy()
    {
        var copy = new Record(Key, Created)
        {
            Revision = Revision,
            IsChanged = IsChanged,
            Tombstones = new(Tombstones),
            Notes = new(Notes),
            Receipts = [.. Receipts],
        };
        foreach (Section section in Sections)
            copy.sections[section.Name] = new Section(copy, section.Name, section.Revision, section.Fields);
        return copy;
    }
}
