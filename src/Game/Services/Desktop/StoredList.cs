using System.Text;

namespace Heist;

/// <summary>A short list of records in a file of the data folder. A file that cannot be read counts as empty.</summary>
public sealed class StoredList<T>(string fileName)
{
    private string FilePath => Path.Combine(Folders.Persistent, "platform", fileName);

    public List<T> Read() =>
        AtomicFile.Read(FilePath, bytes => JsonRecords.Read<List<T>>(Encoding.UTF8.GetString(bytes)), text => Debug.LogWarning(text)) ?? [];

    /// <summary>Answers whether it was stored.</summary>
    public bool Write(IEnumerable<T> records)
    {
        try
        {
            AtomicFile.Write(FilePath, Encoding.UTF8.GetBytes(JsonRecords.Write(records.ToList())));
            return true;
        }
        catch (Exception e) when (AtomicFile.IsStorageFailure(e))
        {
            Debug.LogWarning($"{fileName} could not be written: {e.Message}");
            return false;
        }
    }
}
