/*
 * Holds the texts of one volume by key and reads them from a table. TextBible.Load makes a Bible
 * for each chapter and hands Initialize over as the reader; from then on lookups only read the
 * dictionary. Bad rows are logged and counted in errorCount, and the rows already stored stay
 * usable.
 */
namespace Heist;

public sealed partial class TextBible
{
    /// <summary>One volume of texts.</summary>
    public sealed class Bible(string name)
    {
        private readonly Dictionary<string, string> content = new(200);

        /// <summary>The bad rows of the last reading.</summary>
        public int errorCount { get; private set; }

        /// <summary>
        /// True also for a key whose text is empty, although GetText answers false and a marker for
        /// it.
        /// </summary>
        public bool HasText(string? key) => key != null && content.ContainsKey(key);

        public List<string> GetKeys() => [.. content.Keys];

        /// <summary>False, with a marker for a text, when the key is missing or its text is empty.</summary>
        public bool GetText(string? key, out string text)
        {
            // A null key would make the lookup throw, so it is replaced first and ends at the
            // missing marker, as Store keeps no null or empty key.
            string? stored = content.GetValueOrDefault(key ?? "");
            text = stored switch
            {
                null => $"@@@@ MISSING KEY - {name} - {key}",
                "" => $"**** EMPTY FIELD - {name} - {key}",
                _ => stored,
            };
            return !string.IsNullOrEmpty(stored);
        }

        /// <summary>
        /// Expects a new volume: the dictionary is not emptied here, so keys from an earlier
        /// reading would be rejected as duplicates.
        /// </summary>
        public void Initialize(ParseCsv csv)
        {
            errorCount = 0;
            // Declared outside the loop so that the catch can name the last key read. Bad data
            // ends the whole reading there, and the rows after it are not stored.
            string? key = null;
            try
            {
                do
                {
                    string? text = null;
                    foreach (string column in csv.header)
                    {
                        if (column == "key")
                            key = csv.ReadString();
                        else if (column == "text")
                            text = csv.ReadString();
                        else
                            csv.Skip();
                    }

                    // The row's columns have been read by now, so csv.done tells whether this was
                    // the last record.
                    Store(key, text ?? "", csv.done);
                } while (!csv.done);
            }
            catch (Exception e) when (TableCursor.IsBadData(e))
            {
                Reject("Parse error in {0}: last key = '{1}'", name, key);
            }
        }

        private void Store(string? key, string text, bool isLast)
        {
            if (string.IsNullOrEmpty(key))
            {
                // A last record without a key is dropped without an error; anywhere else it counts
                // as a bad row.
                if (!isLast)
                    Reject("'{0}' contains a null or empty key", name);
            }
            else if (!content.TryAdd(key, text.Replace("<br>", "\n").Replace("<quot>", "\"").Replace("\\n", "\n").Replace("\\\"", "\"")))
            {
                Reject("'{0}' contains a duplicate key {1}.\n value: '{2}', duplicate: '{3}", name, key, content[key], text);
            }
        }

        private void Reject(string format, params object?[] args)
        {
            Debug.LogErrorf(format, args);
            errorCount++;
        }
    }
}
