namespace Vq8;

/// <summary>A named table of values in a dataset. What is set here travels to the server with the dataset's next command.</summary>
public sealed partial class DataSection(Dataset dataset)
{
    private const double SAME_NUMBER = 1e-10;

    public string name = "";

    /// <summary>The name after its first underscore, or the whole name.</summary>
    public string id = "";

    /// <summary>The name before its first underscore; sections of one type form a group.</summary>
    public string? type;
    public bool deleted;
    public bool modified;
    public readonly Dataset dataset = dataset;
    public readonly OrderedDictionary<string, DataValue> values = [];
    public int ts;

    public DataValue? Get(string key) => values.TryGetValue(key, out DataValue? value) ? value : null;

    public DataValue GetOrCreate(string key) => Get(key) ?? (values[key] = new DataValue(this));

    public bool IsEmpty(string key) => Get(key)?.value == null;

    /// <summary>Removes the key from the mirror only; the server is not told.</summary>
    public void Delete(string key) => values.Remove(key);

    public void Set(string key, string? value)
    {
        if (Get(key)?.value is not string current || current != value)
            Store(key, DataType.Str, value);
    }

    public void Set(string key, long value)
    {
        bool same = Get(key)?.value switch
        {
            long current => current == value,
            double current => current == value,
            _ => false,
        };
        if (!same)
            Store(key, DataType.Int, value);
    }

    public void Set(string key, double value)
    {
        if (!(Get(key, out double current, 0) && Math.Abs(current - value) <= SAME_NUMBER))
            Store(key, DataType.Float, value);
    }

    public void Set(string key, bool value) => Set(key, value ? 1L : 0L);

    /// <summary>Lists and maps are kept by reference and always count as changed.</summary>
    public void Set(string key, List<int> value) => Store(key, DataType.List, value);

    public void Set(string key, List<string> value) => Store(key, DataType.List, value);

    public void Set(string key, Dictionary<string, int> value) => Store(key, DataType.Dictionary, value);

    public void Set(string key, Dictionary<string, string> value) => Store(key, DataType.Dictionary, value);

    /// <summary>Writes the changed values into the open object of a payload and forgets that they were changed.</summary>
    public void Save(Json json)
    {
        foreach ((string key, DataValue value) in values)
        {
            if (!value.modified)
                continue;
            value.modified = false;
            json.Name(key);
            if (value.type == DataType.Dictionary)
                SaveMap(json, value.value);
            else if (value.type == DataType.List)
                json.ArrayValue(ElementsOf(value.value));
            else
                json.Value(value.value);
        }
        modified = false;
    }

    private void Store(string key, DataType kind, object? value) => GetOrCreate(key).Set(kind, value, modify: true);

    private static void SaveMap(Json json, object? map)
    {
        json.BeginObject();
        if (map is Dictionary<string, int> or Dictionary<string, string>)
        {
            foreach (DictionaryEntry pair in (IDictionary)map)
                json.Name((string)pair.Key).Value(pair.Value ?? "");
        }
        json.EndObject();
    }

    private static IEnumerable ElementsOf(object? list) =>
        list switch
        {
            List<int> numbers => numbers,
            List<string> texts => texts.Select(text => text ?? ""),
            List<ParseNode> nodes => WithoutCommas(nodes).Select(node => node.value),
            _ => Array.Empty<object>(),
        };

    private static IEnumerable<ParseNode> WithoutCommas(List<ParseNode> nodes) => nodes.Where(node => node.token != ParseToken.Comma);
}
