/*
 * Reads typed values out of the section by key. Numbers are stored as long or double, and the
 * narrower overloads convert what the wide ones find; if there is no number, they give the default
 * and return false. Lists and maps come in two shapes: the collection that a Set method stored,
 * which is copied, or parsed nodes, which ReadList and ReadMap convert one by one with ToInt,
 * ToLong or the node's text. Both fill a collection that belongs to the caller.
 */
using System.Diagnostics.CodeAnalysis;

namespace Vq8;

public sealed partial class DataSection
{
    public bool Get(string key, out long value, long def = 0)
    {
        object? stored = Get(key)?.value;
        // A fraction is cut towards zero, so 2.9 gives 2 and -2.9 gives -2. Text is not parsed and
        // counts as not found.
        value = stored switch
        {
            long whole => whole,
            double real => (long)real,
            _ => def,
        };
        return stored is long or double;
    }

    public bool Get(string key, out int value, int def = 0)
    {
        bool found = Get(key, out long wide, def);
        value = (int)wide;
        return found;
    }

    public bool Get(string key, out bool value, bool def = false)
    {
        // Goes through the whole number, so 0.5 is cut to 0 and reads as false. The 0 passed here
        // is never seen, as the caller's default is put in below.
        bool found = Get(key, out int number, 0);
        value = found ? number != 0 : def;
        return found;
    }

    public bool Get(string key, out double value, double def = 0)
    {
        object? stored = Get(key)?.value;
        value = stored switch
        {
            long whole => whole,
            double real => real,
            _ => def,
        };
        return stored is long or double;
    }

    public bool Get(string key, out float value, float def = 0)
    {
        bool found = Get(key, out double wide, def);
        value = (float)wide;
        return found;
    }

    /// <summary>A number is read as its text only when the default is not null. A key that holds nothing reads as null.</summary>
    public bool Get(string key, [NotNullIfNotNull(nameof(def))] out string? value, string? def = "")
    {
        value = def;
        // Lists and maps are turned away here, which leaves the default in place.
        if (Get(key) is not { type: DataType.Int or DataType.Float or DataType.Str } stored)
            return false;

        // For a key that holds the number 5, a default of "" gives "5", while a null default
        // leaves null; both return true.
        if (stored.type == DataType.Str || stored.value == null)
            value = stored.s!;
        else if (def != null)
            value = Convert.ToString(stored.value, CultureInfo.InvariantCulture)!;
        return true;
    }

    /// <summary>Appends to the caller's list. A text that is no integer throws.</summary>
    public bool Get(string key, List<int> list) => ReadList(key, list, ToInt);

    /// <summary>Appends to the caller's list.</summary>
    public bool Get(string key, List<string> list) => ReadList(key, list, node => node.Text);

    /// <summary>Adds to the caller's map; a key it already holds throws.</summary>
    public bool Get(string key, IDictionary<string, int> map) => ReadMap(key, map, node => node.Text, ToInt);

    public bool Get(string key, IDictionary<string, long> map) => ReadMap(key, map, node => node.Text, ToLong);

    public bool Get(string key, IDictionary<int, string> map) => ReadMap(key, map, ToInt, node => node.Text);

    /// <summary>
    /// Takes its pairs from ParseNode.Members and not from ReadMap, so the check for an even count
    /// does not apply.
    /// </summary>
    public bool Get(string key, IDictionary<string, string> map)
    {
        if (Get(key)?.value is not List<ParseNode> nodes)
            return CopyMap(key, map);
        foreach ((string member, ParseNode node) in ParseNode.Members(nodes))
            map.Add(member, node.Text);
        return true;
    }

    private bool ReadList<T>(string key, List<T> list, Func<ParseNode, T> convert)
    {
        // A list of the wanted type was set in this program and needs no conversion. Anything else
        // that is not parsed nodes adds nothing and returns false, while an empty list returns
        // true.
        IEnumerable<T>? elements = Get(key)?.value switch
        {
            List<T> own => own,
            List<ParseNode> nodes => WithoutCommas(nodes).Select(convert),
            _ => null,
        };
        list.AddRange(elements ?? []);
        return elements != null;
    }

    private bool ReadMap<TKey, TValue>(
        string key,
        IDictionary<TKey, TValue> map,
        Func<ParseNode, TKey> toKey,
        Func<ParseNode, TValue> toValue
    )
    {
        if (Get(key)?.value is not List<ParseNode> nodes)
            return CopyMap(key, map);

        // The commas must go first, since keys and values are told apart by position alone: a 1 b
        // 2 gives a with 1 and b with 2.
        ParseNode.RemoveCommas(nodes);
        // An odd count leaves a key without a value, so nothing is added at all.
        if (nodes.Count % 2 != 0)
        {
            Debug.LogErrorf("Invalid MAP: {0}", string.Join(' ', nodes.Select(node => node.Text)));
            return false;
        }

        for (int i = 0; i < nodes.Count; i += 2)
            map.Add(toKey(nodes[i]), toValue(nodes[i + 1]));
        return true;
    }

    /// <summary>
    /// Serves values that are not parsed nodes. The result tells whether the key exists, not
    /// whether pairs were copied: a key that holds a number gives true and leaves the map as it
    /// was.
    /// </summary>
    private bool CopyMap<TKey, TValue>(string key, IDictionary<TKey, TValue> map)
    {
        DataValue? stored = Get(key);
        if (stored?.value is IDictionary<TKey, TValue> own)
        {
            foreach (KeyValuePair<TKey, TValue> pair in own)
                map.Add(pair.Key, pair.Value);
        }
        return stored != null;
    }

    /// <summary>
    /// Text of either token must be a whole number or the parse throws; other nodes go through
    /// ToLong.
    /// </summary>
    private static int ToInt(ParseNode node) =>
        node.token is ParseToken.Str or ParseToken.Let ? int.Parse(node.Text, CultureInfo.InvariantCulture) : (int)ToLong(node);

    /// <summary>
    /// Cuts fractions like the readers above. Text is parsed only under the token Str, and whatever
    /// fits no case counts as 0.
    /// </summary>
    private static long ToLong(ParseNode node) =>
        node.value switch
        {
            long whole => whole,
            double real => (long)real,
            string text when node.token == ParseToken.Str => long.Parse(text, CultureInfo.InvariantCulture),
            _ => 0,
        };
}
