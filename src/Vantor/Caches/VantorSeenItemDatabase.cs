/*
 * Holds marks as a JSON object of objects, such as {"type": {"item": true}}. The constructor reads
 * the file once; after that questions and changes touch only the tree in memory. Saving writes the
 * whole tree, so marks set without saving are lost unless SaveToDisk follows.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace CorvaneVantorSDK;

/// <summary>A file of marks by type and item. A disk that refuses is logged and costs only the marks.</summary>
public sealed class VantorSeenItemDatabase
{
    private readonly string _filePath;
    /// <summary>
    /// Stays an empty object when the file is missing or cannot be read, so the other methods need
    /// no check for null.
    /// </summary>
    private JsonObject _root = [];

    public VantorSeenItemDatabase(string filePath)
    {
        _filePath = filePath;
        if (File.Exists(filePath))
            IOUtils.Attempt(() => _root = Parse(File.ReadAllText(filePath)));
    }

    public bool HasBeenSeen(string type, string item) => GetTypeContainer(type).Member(item).AsBool();

    /// <summary>
    /// Null for a type without marks, and also when the file holds something other than an object
    /// under that name; the next mark then replaces it.
    /// </summary>
    public JsonObject? GetTypeContainer(string type) => _root[type] as JsonObject;

    /// <summary>
    /// The first mark of a type creates its object. "Not seen" is stored as false rather than by
    /// removing the item.
    /// </summary>
    public void SetSeenWithoutSavingToDisk(string type, string item, bool seen = true) =>
        (GetTypeContainer(type) ?? (_root[type] = new JsonObject()))[item] = seen;

    public void SetSeenAndSaveToDisk(string type, string item, bool seen = true)
    {
        SetSeenWithoutSavingToDisk(type, item, seen);
        SaveToDisk();
    }

    public void SaveToDisk() => IOUtils.Attempt(() => AtomicFile.Write(_filePath, Encoding.UTF8.GetBytes(_root.ToJsonString())));

    /// <summary>
    /// The file keeps the old marks until the next save.
    /// </summary>
    public void ClearWithoutSavingToDisk() => _root = [];

    public void ClearAndSaveToDisk()
    {
        ClearWithoutSavingToDisk();
        SaveToDisk();
    }

    /// <summary>
    /// A type that was never marked gives false even for an empty list; once it has an object, an
    /// empty list gives true.
    /// </summary>
    public bool HaveAllBeenSeen<T>(string type, IEnumerable<T> items, Func<T, string> getItemKey) =>
        GetTypeContainer(type) != null && items.All(item => HasBeenSeen(type, getItemKey(item)));

    private static JsonObject Parse(string text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return [];
        try
        {
            // Valid JSON that is no object, such as [1], also starts an empty tree, but without a
            // line in the log.
            return JsonTree.ParseWhole(text) as JsonObject ?? [];
        }
        catch (JsonException e)
        {
            Log.Error($"JSON corrupted: {e.Message} - Defaulting to empty.");
            return [];
        }
    }
}
