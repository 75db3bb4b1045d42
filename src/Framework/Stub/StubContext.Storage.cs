/*
 * Keeps a player's data in Preferences, one entry for each value, plus an index of the sections
 * and one of each section's keys and type tags, by which the data can be listed, sent and erased.
 * SetUid must run first: entry names start with the uid, and it loads the indexes into
 * sectionsCache and keysCache. Set stores a value, has UpdateCache extend the indexes and, unless
 * told otherwise, puts the value into the reply with Send. The getters read Preferences afresh and
 * ignore the tags; Load picks a getter by tag.
 */
namespace Vq8;

// Sections are listed as ":name:" and keys as ":key-type:"; lists and maps are stored as texts joined by commas.
public abstract partial class StubContext
{
    private const string ESCAPED_COMMA = "\\u002c";

    private readonly OrderedDictionary<string, string> keysCache = [];
    private string sectionsCache = "";

    private string SectionsEntry => uid + ":sectnames";

    public void SetUid(string uid)
    {
        this.uid = uid;
        sectionsCache = Preferences.GetText(SectionsEntry);
        keysCache.Clear();
        foreach (string section in Listed(sectionsCache))
            keysCache[section] = Preferences.GetText(KeysEntry(section));
        // With no section listed the player gets the start values. This has to follow the clearing
        // of the caches, because Set adds to them.
        if (sectionsCache == "")
            InitData();
    }

    public bool HasSection(string section) => keysCache.ContainsKey(section);

    public void SendAllData()
    {
        foreach (string section in keysCache.Keys)
        {
            foreach ((string key, string type) in KeysOf(section))
                Send(section, key, Load(section, key, type));
        }
        Send("", "fullSync", true);
    }

    public void ResetData()
    {
        // Erase removes from keysCache, so the loop runs over a copy of the keys.
        foreach (string section in keysCache.Keys.ToArray())
            Erase(section);
        // The Erase calls have emptied sectionsCache but not its stored entry. With both gone,
        // InitData lists its sections from nothing.
        Preferences.Delete(SectionsEntry);
        InitData();
        SendAllData();
    }

    public void DeleteSection(string section)
    {
        Erase(section);
        Preferences.SetText(SectionsEntry, sectionsCache);
        Send(section, "$delete", "1");
    }

    public void Set(string section, string key, object? val, bool send = true)
    {
        // Arrays in a client's message arrive as parse nodes; they are stored as a list of their
        // integers.
        if (val is List<ParseNode> nodes)
            val = IntegersOf(nodes);
        // A value of another type, such as null or a double, leaves both the old value and the
        // indexes untouched.
        if (Store(ValueEntry(section, key), val) is not { } type)
        {
            Debug.LogErrorf("[stub]setting unknown type: {0}.{1}={2} (type={3})", section, key, val, val?.GetType().ToString() ?? "<null>");
            return;
        }
        UpdateCache(section, key, type);
        if (send)
            Send(section, key, val);
    }

    /// <summary>
    /// Rewrites the whole map to change one key: with a=1 stored, setting b to 2 stores a,1,b,2.
    /// </summary>
    public void Set(string section, string key, string k, int amount) =>
        Set(section, key, new Dictionary<string, int>(GetIntDict(section, key)) { [k] = amount });

    public void Inc(string section, string key, int amount) => Set(section, key, GetInt(section, key) + amount);

    public void Inc(string section, string key, long amount) => Set(section, key, GetLong(section, key) + amount);

    public void Inc(string section, string key, string k, int amount) => Set(section, key, k, GetInt(section, key, k) + amount);

    public string GetStr(string section, string key) => Preferences.GetText(ValueEntry(section, key));

    public int GetInt(string section, string key) => (int)GetLong(section, key);

    /// <summary>The client's own writes arrive as 64-bit numbers, so either width is read as the other.</summary>
    public long GetLong(string section, string key) =>
        long.TryParse(GetStr(section, key), CultureInfo.InvariantCulture, out long wide)
            ? wide
            : Preferences.GetInt(ValueEntry(section, key));

    /// <summary>
    /// An index outside the list gives 0.
    /// </summary>
    public int GetInt(string section, string key, int idx) => GetIntList(section, key).ElementAtOrDefault(idx);

    public int GetInt(string section, string key, string subk) => GetIntDict(section, key).GetValueOrDefault(subk);

    public List<string> GetStrList(string section, string key) =>
        GetStr(section, key) is { Length: > 0 } joined ? [.. joined.Split(',').Select(text => text.Replace(ESCAPED_COMMA, ","))] : [];

    public List<int> GetIntList(string section, string key) => [.. GetStrList(section, key).Select(ParseInt)];

    /// <summary>
    /// Undoes the flat form: a,1,b,2 is cut into the pairs a,1 and b,2. An odd number of items or a
    /// repeated key throws.
    /// </summary>
    public Dictionary<string, int> GetIntDict(string section, string key) =>
        GetStrList(section, key).Chunk(2).ToDictionary(pair => pair[0], pair => ParseInt(pair[1]));

    public void UpdateCache(string section, string key, string type)
    {
        // A value without a section is stored but not indexed, so SendAllData and ResetData pass
        // it by.
        if (section == "")
            return;
        if (keysCache.TryAdd(section, ""))
            Preferences.SetText(SectionsEntry, sectionsCache += $":{section}:");
        // The colon and hyphen around the key make the match exact: "gold" is not found in
        // ":oldgold-i:". A listed key keeps its first tag; between "i" and "l" that makes no
        // difference, as Load reads both with GetLong.
        if (!keysCache[section].Contains($":{key}-", StringComparison.Ordinal))
            Preferences.SetText(KeysEntry(section), keysCache[section] += $":{key}-{type}:");
    }

    /// <summary>Gives the value's type tag, or null when values of its type cannot be stored.</summary>
    private static string? Store(string entry, object? val)
    {
        // Stored as a number, not as text, which is why GetLong falls back on Preferences.GetInt.
        if (val is int number)
        {
            Preferences.SetInt(entry, number);
            return "i";
        }
        (string? type, string text) = val switch
        {
            string plain => ("s", plain),
            long wide => ("l", Join([wide])),
            List<int> numbers => ("ai", Join(numbers)),
            List<string> texts => ("as", Join(texts)),
            Dictionary<string, int> map => ("mi", Join(map.SelectMany(pair => new object[] { pair.Key, pair.Value }))),
            _ => (null, ""),
        };
        if (type != null)
            Preferences.SetText(entry, text);
        return type;
    }

    private object Load(string section, string key, string type) =>
        type switch
        {
            "i" or "l" => GetLong(section, key),
            "ai" => GetIntList(section, key),
            "as" => GetStrList(section, key),
            "mi" => GetIntDict(section, key),
            _ => GetStr(section, key),
        };

    /// <summary>
    /// The values go first, because KeysOf needs the cached key list to find them. The section list
    /// changes in memory only; the callers store or delete its entry.
    /// </summary>
    private void Erase(string section)
    {
        foreach ((string key, _) in KeysOf(section))
            Preferences.Delete(ValueEntry(section, key));
        Preferences.Delete(KeysEntry(section));
        keysCache.Remove(section);
        sectionsCache = sectionsCache.Replace($":{section}:", "");
    }

    /// <summary>
    /// Cuts at the last hyphen, so a key may contain hyphens itself: "max-hp-i" gives "max-hp" and
    /// "i".
    /// </summary>
    private IEnumerable<(string Key, string Type)> KeysOf(string section) =>
        Listed(keysCache.GetValueOrDefault(section, ""))
            .Select(item => (item[..item.LastIndexOf('-')], item[(item.LastIndexOf('-') + 1)..]));

    private string KeysEntry(string section) => $"{uid}:{section}:keynames";

    /// <summary>
    /// Dots here and colons in KeysEntry keep a key named "keynames" apart from the section's
    /// index.
    /// </summary>
    private string ValueEntry(string section, string key) => $"{uid}.{section}.{key}";

    /// <summary>
    /// Section and key names must not contain a colon, since it would split them. The empty pieces
    /// between entries, as in ":a::b:", are dropped.
    /// </summary>
    private static string[] Listed(string list) => list.Split(':', StringSplitOptions.RemoveEmptyEntries);

    private static string Join<T>(IEnumerable<T> items) =>
        string.Join(',', items.Select(item => Convert.ToString(item, CultureInfo.InvariantCulture)!.Replace(",", ESCAPED_COMMA)));

    private static int ParseInt(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
