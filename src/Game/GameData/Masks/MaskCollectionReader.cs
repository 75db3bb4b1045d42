/*
 * Builds mask collections from table records, where several records can add to one collection.
 * ReadRecord walks the columns of a record and Choose picks the collection, creating it in the
 * dictionary handed to the reader when its id is new. Later cells go either to the private column
 * methods here or straight to the collection's own columns. The current collection and the last
 * mask looked up are kept in fields, so a reader works on one record at a time.
 */
namespace Heist;

/// <summary>Reads the collections, one record a mask. The columns in front of "available" count for nothing.</summary>
internal sealed class MaskCollectionReader(Dictionary<string, Constants.MaskCollection> collections)
{
    private Constants.MaskCollection collection = null!;
    private Constants.ThiefMask? mask;

    public void ReadRecord(ParseCsv csv)
    {
        bool available = false;
        bool chosen = false;
        var own = Columns.Of(typeof(MaskCollectionReader));
        csv.ReadAll(column =>
        {
            // Column order matters: a cell counts only after available has been read as true and a
            // non-empty collection_id has followed it. If either fails, the remaining cells are
            // skipped.
            if (column == "available")
                available = Constants.ReadBool(csv);
            else if (available && column == "collection_id")
                chosen = Choose(Constants.ReadText(csv));
            else if (!available || !chosen || column is "disabled" or "index")
                csv.Skip();
            else if (own.Has(column))
                own.ReadCell(this, column, csv);
            else
                Columns.Of(typeof(Constants.MaskCollection)).ReadCell(collection, column, csv);
        });
    }

    private bool Choose(string id)
    {
        if (id.Length > 0)
            collection = collections.GetOrAdd(id, key => new Constants.MaskCollection(key));
        return id.Length > 0;
    }

    [Column("item_id")]
    private void ReadMask(ParseCsv csv)
    {
        string id = Constants.ReadText(csv);
        if (id.Length == 0)
            Debug.LogErrorf("Mask collection {0} contains an empty mask field", collection.id);
        else if ((mask = Constants.FindMask(id)) is { } found)
            collection.masks.Add(found);
        else
            Debug.LogErrorf("Failed to retrieve mask: '{0}'", id);
    }

    [Column("offset")]
    private void ReadOffset(ParseCsv csv)
    {
        string text = Constants.ReadText(csv);
        // An empty cell splits into one empty part, so it keeps the zero offset without a message.
        // "1,2,3" replaces the zero, while "1,2" keeps it and is logged.
        string[] parts = text.Split(',');

        // The offsets run parallel to the masks, so a bad one still takes its place.
        collection.offsets.Add(Vector3.Zero);
        if (parts.Length == 3)
            collection.offsets[^1] = new Vector3(Array.ConvertAll(parts, Cells.ToFloat));
        else if (text.Length > 0)
            Debug.LogErrorf("{0} ({1}) offset format error in '{2}'", collection.id, mask?.name ?? "NULL", text);
    }

    [Column("sequence")]
    private void ReadSequence(ParseCsv csv)
    {
        int sequence = Constants.ReadInt(csv);
        // A collection can span several records, so a value below 1 is reported only while no
        // earlier record has set the sequence.
        if (sequence >= 1)
            collection.sequence = sequence;
        else if (collection.sequence == 0)
            Debug.LogErrorf("Mask collection {0}: unexpected sequence value {1}", collection.id, sequence);
    }

    [Column("achievement_id")]
    private void ReadAchievement(ParseCsv csv)
    {
        string id = Constants.ReadText(csv);
        // Achievements must be loaded before this runs. An empty cell keeps the achievement found
        // so far, but an unknown id sets it to null.
        if (id.Length > 0 && (collection.achievement = Constants.FindAchievement(id)) == null)
            Debug.LogErrorf("Could not find mask collection achievement '{0}'", id);
    }

    [Column("spread")]
    private void ReadSpread(ParseCsv csv)
    {
        string spread = Constants.ReadText(csv);
        if (spread.Length > 0)
            collection.spreadType = Cells.ToEnum<Constants.SpreadType>(spread);
        else if (collection.spreadType == Constants.SpreadType.Unknown)
            Debug.LogErrorf("Mask collection {0} contains an empty spread field", collection.id);
    }
}
