namespace Server;

/// <summary>Counters, lists and small tables in the part of a record that is never sent.</summary>
public static class TypedNotes
{
    extension(Record record)
    {
        /// <summary>0 when there is no such note.</summary>
        public long NotedNumber(string name) =>
            long.TryParse(record.GetNote(name), CultureInfo.InvariantCulture, out long number) ? number : 0;

        public void NoteNumber(string name, long number) => record.SetNote(name, number.ToString(CultureInfo.InvariantCulture));

        /// <summary>Ids, or other texts without a blank; none when there is no such note.</summary>
        public string[] NotedWords(string name) => record.GetNote(name).Split(' ', StringSplitOptions.RemoveEmptyEntries);

        public void NoteWords(string name, IEnumerable<string> words) => record.SetNote(name, string.Join(' ', words));

        /// <summary>A copy; empty when there is no such note.</summary>
        public JsonObject NotedObject(string name) => record.GetNote(name) is { Length: > 0 } text ? JsonNode.Parse(text)!.AsObject() : [];

        public void NoteObject(string name, JsonObject members) => record.SetNote(name, members.ToJsonString());

        /// <summary>What <see cref="NoteForADay"/> has put there within a day, each behind its time.</summary>
        public string[] NotesOfADay(string name, long now) =>
            [
                .. record
                    .NotedWords(name)
                    .Where(note =>
                        Math.Abs(now - long.Parse(note.Split(':')[0], CultureInfo.InvariantCulture)) < TimeSpan.MillisecondsPerDay
                    ),
            ];

        public void NoteForADay(string name, long now, string what = "") =>
            record.NoteWords(name, record.NotesOfADay(name, now).Append($"{now}:{what}"));

        /// <summary>Gives 1 the first time.</summary>
        public long CountUp(string name)
        {
            long next = record.NotedNumber(name) + 1;
            record.NoteNumber(name, next);
            return next;
        }
    }
}
