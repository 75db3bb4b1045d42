namespace Vq8;

/// <summary>How a field ended.</summary>
public enum ParseCsvResult
{
    EndOfFile,

    /// <summary>With a comma: the record has more fields.</summary>
    Record,
    EndOfRecord,
}
