/*
 * Builds affiliated events from a table in which several records can describe one event, each
 * adding a side. ReadRecord finds or creates the event by its id, then hands each further cell to
 * the reader of its column. Within a record the id must come first, and the fealty before any
 * filled gift or gear cell, because those cells are written to the side that the fealty opened.
 */
namespace Heist;

public static partial class Constants
{
    /// <summary>An event in which players declare for a side. The table has one record a side.</summary>
    [OtherColumns(null, "disabled", "rewards", "participation_table")]
    public sealed class AffiliatedEvent(string id)
    {
        /// <summary>
        /// The side that gift and gear cells of the current record go to; null between records.
        /// </summary>
        private Affiliation? sideInReading;

        public string ID { get; } = id;
        public DateTime PromoteFrom { get; private set; }
        public DateTime BeginsOn { get; private set; }

        /// <summary>The first moment that no longer belongs to the event.</summary>
        public DateTime EndsOn { get; private set; }

        [Column("score_table")]
        public string? ScoreTable { get; }
        public Dictionary<string, Affiliation> Affiliations { get; } = [];
        public string Title => Texts.Get("affiliated_events_titles_text", ID);

        private Affiliation Side => sideInReading ?? throw new InvalidDataException("no side has been named in this record");

        public void Dump() { }

        internal static void ReadRecord(ParseCsv csv, Dictionary<string, AffiliatedEvent> known)
        {
            AffiliatedEvent? current = null;
            csv.ReadAll(column =>
            {
                // Cells ahead of the id, or under an empty one, are skipped because there is no
                // event to hold them.
                if (column == "id")
                    current = ReadText(csv) is { Length: > 0 } id ? known.GetOrAdd(id, key => new AffiliatedEvent(key)) : null;
                else if (current == null)
                    csv.Skip();
                else
                    Columns.Of(typeof(AffiliatedEvent)).ReadCell(current, column, csv);
            });
            // Without this, a later record of the same event that names no side would write its
            // gift to the side of this one.
            current?.sideInReading = null;
        }

        /// <summary>
        /// An empty or unreadable date keeps the old value, so one record can carry the dates for
        /// all sides; where several do, the last readable one counts.
        /// </summary>
        private static DateTime ReadDate(ParseCsv csv, DateTime old) =>
            ReadText(csv) is { Length: > 0 } text && TryReadDate(text, out DateTime date) ? date : old;

        [Column("promote_from")]
        private void ReadPromoteFrom(ParseCsv csv) => PromoteFrom = ReadDate(csv, PromoteFrom);

        [Column("begins_on")]
        private void ReadBeginsOn(ParseCsv csv) => BeginsOn = ReadDate(csv, BeginsOn);

        [Column("ends_on")]
        private void ReadEndsOn(ParseCsv csv) => EndsOn = ReadDate(csv, EndsOn);

        [Column("fealty")]
        private void ReadSide(ParseCsv csv)
        {
            sideInReading = new Affiliation(ReadText(csv));
            if (!Affiliations.TryAdd(Side.Fealty, Side))
                TableCursor.DataError($"'{Side.Fealty}' is there twice");
        }

        [Column("gift_pid")]
        private void ReadGift(ParseCsv csv)
        {
            // Side is touched only for a filled cell, so an empty one does no harm in a record
            // without a fealty.
            if (ReadText(csv) is { Length: > 0 } bundle)
                Side.Gift = FetchBundle(bundle);
        }

        [Column("required_gear")]
        private void ReadRequiredGear(ParseCsv csv)
        {
            if (ReadText(csv) is { Length: > 0 } gear)
                Side.RequiredGear = FetchCommodity(gear);
        }
    }
}
