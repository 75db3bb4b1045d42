namespace Vq8;

public sealed partial class Dataset
{
    private const int DEVICE_HASH_LENGTH = 7;

    public static DataChange? FindChange(string sect, string key, List<DataChange> list) =>
        list.Find(change => change.sect == sect && change.key == key);

    /// <summary>Applies the payload of a reply or push to the mirror and tells the listeners.</summary>
    public void SyncReply(List<ParseNode> recv, Dictionary<string, ParseNode>? res, List<DataChange>? changes)
    {
        var seen = new HashSet<string>();
        string? newUid = null;
        string? newToken = null;
        bool fullSync = false;

        foreach ((string name, ParseNode node) in ParseNode.Members(recv))
        {
            switch (name)
            {
                case "uid":
                    newUid = node.token == ParseToken.Str ? node.Text : null;
                    break;
                case "token":
                    newToken = node.token == ParseToken.Str ? node.Text : null;
                    break;
                case "fullSync":
                    fullSync = true;
                    break;
                case "_custom":
                    CollectResult(node, res);
                    break;
                default:
                    if (TakeFact(name, node) || node.token != ParseToken.Brace)
                        break;
                    seen.Add(name);
                    ApplySection(name, node.List!, changes);
                    break;
            }
        }

        if (IsUser && newUid != null && newToken != null && (newUid != uniqueId || newToken != token))
        {
            // One that he has played before is his own, whatever became of his keys.
            if (uniqueId != "" && newUid != uniqueId && GetSection("stats")?.Get("timesLogin") is { l: 1 })
                messenger.Live()?.accountLost = true;
            TakeIdentity(newUid, newToken);
        }

        DataSection[] leftOut = fullSync ? [.. sections.Values.Where(section => !seen.Contains(section.name))] : [];
        foreach (DataSection section in leftOut)
            DeleteSection(section);

        if (seen.Count + leftOut.Length > 0)
        {
            Notify(SectionChange.Finish, null);
            lastChange = TimeHelper.now;
        }
        OnSyncReady?.Invoke();
        lastSync = TimeHelper.now;
    }

    /// <summary>Every dataset sees every push; one that names another record is not for this one.</summary>
    public void OnPushMessage(string id, List<ParseNode> payload)
    {
        if (id == "vq8sync" && !ParseNode.Members(payload).Any(member => member.Name == "uid" && member.Value.Text != uniqueId))
            SyncReply(payload, null, null);
    }

    private static void CollectResult(ParseNode custom, Dictionary<string, ParseNode>? result)
    {
        if (result == null || custom.List == null)
            return;
        foreach ((string name, ParseNode node) in ParseNode.Members(custom.List))
            result[name] = node;
    }

    /// <summary>Takes a member that is about the record as a whole; false when the member is none of those.</summary>
    private bool TakeFact(string name, ParseNode node)
    {
        switch (name, node.value)
        {
            case ("dev", long number):
                dev = number > 0;
                return true;
            case ("created", long time):
                created = time;
                return true;
            case ("reset", long time):
                reset = time;
                return true;
            case ("resetCount", long count) when IsUser:
                resetCount = (int)count;
                return true;
            case ("devhash", _) when IsUser:
                if (node.Text != DeviceHelper.GetDeviceHash("")[..DEVICE_HASH_LENGTH])
                    messenger.Live()?.OnPlayingOnAnotherDevice();
                return true;
            default:
                return name == "dev";
        }
    }

    private void ApplySection(string name, List<ParseNode> members, List<DataChange>? changes)
    {
        // By full name only: the fallbacks of GetSection would pour a new section "17" into "gadget_17".
        if (!sections.TryGetValue(name, out DataSection? section))
            section = CreateSection(name)!;

        foreach ((string key, ParseNode node) in ParseNode.Members(members))
        {
            if (key == "$delete")
            {
                DeleteSection(section);
                return;
            }

            DataValue stored = section.GetOrCreate(key);
            changes?.Add(new DataChange(name, key, section, stored.value, node.value));

            // A value changed here since the command went out is newer than the reply; the next command carries it.
            if (!stored.modified && KindOf(node.token) is { } kind)
                stored.Set(kind, node.value, modify: false);
        }
        Notify(SectionChange.Modified, section);
    }

    private void DeleteSection(DataSection section)
    {
        sections.Remove(section.name);
        Notify(SectionChange.Deleted, section);
    }

    private static DataType? KindOf(ParseToken token) =>
        token switch
        {
            ParseToken.Brace => DataType.Dictionary,
            ParseToken.Bracket => DataType.List,
            ParseToken.Str => DataType.Str,
            ParseToken.Int => DataType.Int,
            ParseToken.Float => DataType.Float,
            _ => null,
        };

    /// <summary>One key that a reply carried, with the value it had before; null when the key is new.</summary>
    public sealed class DataChange(string sect, string key, DataSection ds, object? oldv, object? newv)
    {
        public readonly string sect = sect;
        public readonly string key = key;
        public readonly DataSection ds = ds;
        public DataType type;
        public readonly object? oldv = oldv;
        public readonly object? newv = newv;
    }
}
