/*
 * Turns a message into a reply: the Execute that takes a payload empties request and response,
 * stores the client's writes, runs the subclass's command and formats response as JSON. Members of
 * "_custom" are the command's arguments, read with the Req methods; those of other sections go to
 * storage through Set. A command answers through Set and Send, which both fill response.
 */
namespace Vq8;

/// <summary>One player of a <see cref="StubConnection"/>, kept in the preferences. A subclass supplies the start values and the commands.</summary>
public abstract partial class StubContext
{
    protected readonly Dictionary<string, object?> request = [];
    protected readonly OrderedDictionary<string, object?> response = [];
    protected string uid = "";

    private bool connected;

    public abstract void InitData();

    /// <summary>Handles one command: reads <see cref="request"/> and fills <see cref="response"/>.</summary>
    public abstract void Execute(string msgId);

    /// <summary>Gives the payload of the reply. The first reply carries all that is stored.</summary>
    public string Execute(string msgId, List<ParseNode> payload)
    {
        request.Clear();
        response.Clear();
        // Runs before the client's writes are stored, so the first reply shows the data as it
        // stood before this message.
        if (!connected)
            SendAllData();
        connected = true;

        // Plain members such as uid are no sections and are skipped.
        foreach ((string section, ParseNode node) in ParseNode.Members(payload).Where(member => member.Value.token == ParseToken.Brace))
        {
            foreach ((string key, ParseNode value) in ParseNode.Members(node.List!))
            {
                if (section == "_custom")
                    request[key] = value.value;
                else
                    Set(section, key, value.value, send: false);
            }
        }
        Execute(msgId);
        return FormatResponse();
    }

    public string ReqStr(string key) => (string)request[key]!;

    public string ReqStr(string key, string dflt) => request.GetValueOrDefault(key) as string ?? dflt;

    /// <summary>
    /// The parser boxes integers as long, and unboxing one straight to int would throw. A missing
    /// key throws too; the overload with a default covers that case.
    /// </summary>
    public int ReqInt(string key) => (int)(long)request[key]!;

    public int ReqInt(string key, int dflt) => (int)(request.GetValueOrDefault(key) as long? ?? dflt);

    public List<int> ReqIntList(string key) => IntegersOf(request.GetValueOrDefault(key) as List<ParseNode> ?? []);

    public void Send(string key, object? val) => Send("_custom", key, val);

    /// <summary>Without a section the value stands at the top of the reply.</summary>
    public void Send(string section, string key, object? val)
    {
        // An existing section is kept, so sending x and then y to one section gives both members.
        if (section != "")
            response.TryAdd(section, new OrderedDictionary<string, object?>());
        (section == "" ? response : (OrderedDictionary<string, object?>)response[section]!)[key] = val;
    }

    public string FormatResponse() => FormatMembers(new Json(), response).ToString();

    public static void FormatValue(Json json, string key, object? val)
    {
        // The name is written inside each branch, so an unsupported value, null included, is
        // logged and leaves no name without a value in the reply.
        if (val is string or int or long or bool)
            json.Name(key).Value(val);
        else if (val is List<int> or List<string>)
            json.Name(key).ArrayValue((IEnumerable)val);
        else if (val is IDictionary<string, object?> or IDictionary<string, int>)
            FormatMembers(json.Name(key), (IDictionary)val);
        else
            Debug.LogErrorf("[stub]unsupported response value: {0}={1}", key, val);
    }

    private static Json FormatMembers(Json json, IDictionary members)
    {
        json.BeginObject();
        foreach (DictionaryEntry member in members)
            FormatValue(json, (string)member.Key, member.Value);
        return json.EndObject();
    }

    /// <summary>
    /// Commas are nodes with a null value, so the type filter removes them along with texts and
    /// fractions: [1,2] is three nodes and gives 1 and 2.
    /// </summary>
    private static List<int> IntegersOf(List<ParseNode> nodes) =>
        [.. nodes.Select(node => node.value).OfType<long>().Select(number => (int)number)];
}
