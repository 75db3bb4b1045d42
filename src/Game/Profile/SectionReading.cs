using System.Diagnostics.CodeAnalysis;

namespace Heist;

/// <summary>A section's values as expressions. The second argument is the answer for a key that is not there.</summary>
public static class SectionReading
{
    extension(DataSection section)
    {
        public int Int(string key, int absent = 0) => section.Get(key, out int value) ? value : absent;

        public long Long(string key, long absent = 0) => section.Get(key, out long value) ? value : absent;

        public float Float(string key, float absent = 0) => section.Get(key, out float value) ? value : absent;

        public bool Flag(string key, bool absent = false) => section.Get(key, out bool value) ? value : absent;

        [return: NotNullIfNotNull(nameof(absent))]
        public string? Text(string key, string? absent = null) => section.Get(key, out string? value) ? value ?? absent : absent;

        /// <summary>Of milliseconds since 1970, in UTC.</summary>
        public DateTime Time(string key, DateTime absent) =>
            section.Get(key, out long value) ? TimeHelper.MillisecondsSinceEpochToUTCTime(value) : absent;
    }
}
